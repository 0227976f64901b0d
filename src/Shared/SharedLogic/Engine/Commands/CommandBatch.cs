namespace MorvelLib.SharedLogicBase;

/// <summary>A sequence of commands for the backend to replay, with the hash that the state must have after the last.</summary>
[Record]
public sealed class CommandBatch
{
    [Key(0)] public List<Command>? commandsList { get; set; } = [];
    [Key(1)] public int controlHash { get; set; }
    [Key(2)] public uint SharedLogicCrc { get; set; }
    [Key(3)] public uint DefinitionsVersion { get; set; }
    [Key(4)] public bool IsEditor { get; set; }
}
