namespace MorvelLib.SharedLogicBase;

/// <summary>One command as it is logged and replayed.</summary>
[Record]
public sealed class Command
{
    /// <summary>When it was issued, in ticks of the backend's clock.</summary>
    [Key(0)] public long Timestamp { get; set; }

    [Key(1)] public int SerialNumber { get; set; }

    /// <summary>The bytes of its <see cref="S.CommandContainer"/>.</summary>
    [Key(2)] public byte[]? SerializedCommandData { get; set; }
}
