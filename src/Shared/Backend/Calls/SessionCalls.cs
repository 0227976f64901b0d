namespace S;

/// <summary>Logs in; the response's data is the player's profile. Its own state is no longer read.</summary>
[Record]
public sealed class InitRequest
{
    [Key(1)] public byte[]? State { get; set; }
}

/// <summary>Replaces the stored profile.</summary>
[Record]
public sealed class ReplaceStateRequest
{
    [Key(1)] public byte[]? State { get; set; }
}

/// <summary>Resets the player's progress.</summary>
[Record]
public sealed class ResetRequest;

/// <summary>Deletes the player.</summary>
[Record]
public sealed class DeleteUserRequest;

/// <summary>Asks whether the session is still the player's latest.</summary>
[Record]
public sealed class ValidateSessionRequest;

/// <summary>Announces the batch of commands in the envelope's data, and the expected state hash.</summary>
[Record]
public sealed class ProcessCommandsBatchRequest
{
    [Key(2)] public int hashCode { get; set; }
    [Key(3)] public int CommandCount { get; set; }
    [Key(4)] public bool IsEditor { get; set; }
}

/// <summary>Asks for the backend's time, which comes in the response header.</summary>
[Record]
public sealed class SyncTime;

/// <summary>Asks for newer tables.</summary>
[Record]
public sealed class DefsRequest;

/// <summary>Pages of the tables: each text belongs to the name at the same index.</summary>
[Record]
public sealed class DefsData
{
    [Key(1)] public List<string>? PageName { get; set; } = [];
    [Key(2)] public List<string>? Json { get; set; } = [];
    [Key(3)] public int Version { get; set; }
}

/// <summary>A log of whole request bodies, to be replayed as a load test.</summary>
[Record]
public sealed class BenchmarkRequest
{
    [Key(1)] public List<byte[]>? SerializedRequest { get; set; } = [];
}

/// <summary>One operation of a typed interface, with the bytes of its argument record.</summary>
[Record]
public sealed class TypedApiCall
{
    [Key(0)] public int Type { get; set; }
    [Key(1)] public byte[]? Data { get; set; }
}
