namespace S;

/// <summary>The header of a response.</summary>
[Record]
public sealed class Response
{
    [Key(1)] public ResponseCode ResponseCode { get; set; }
    [Key(2)] public string? ServerStackTrace { get; set; }
    [Key(3)] public byte[]? PlayerId { get; set; }

    /// <summary>The backend's UTC time, in ticks.</summary>
    [Key(4)] public long Timestamp { get; set; }

    [Key(6)] public DefsData? DefsData { get; set; }

    /// <summary>The start of the next maintenance in ticks; 0 when none is planned.</summary>
    [Key(7)] public long MaintenanceTimestamp { get; set; }

    [Key(8)] public byte[]? Inbox { get; set; }
    [Key(9)] public bool Banned { get; set; }

    /// <summary>After a failed hash check, a <see cref="HashMismatchInfo"/> as JSON.</summary>
    [Key(10)] public string? DebugInfo { get; set; }

    [Key(11)] public long SessionId { get; set; }

    /// <summary>The backend's copy of the profile, when it refuses the client's.</summary>
    [Key(12)] public byte[]? ActualUserProfile { get; set; }
}
