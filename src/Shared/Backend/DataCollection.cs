namespace S;

/// <summary>The body of every request to the backend and of every response. Each side leaves the other's slots null.</summary>
[Record]
public sealed class DataCollection
{
    /// <summary>The bytes of a <see cref="S.Request"/>.</summary>
    [Key(1)] public byte[]? Request { get; set; }

    /// <summary>The bytes of a <see cref="S.Response"/>.</summary>
    [Key(2)] public byte[]? Response { get; set; }

    /// <summary>The call's payload, or its response record.</summary>
    [Key(3)] public byte[]? Data { get; set; }

    /// <summary>The player's profile, for the calls that carry it.</summary>
    [Key(4)] public byte[]? State { get; set; }
}
