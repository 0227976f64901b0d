using MorvelLib.ClientConfig;
using SQLite;

namespace MorvelLib.SaveSystem;

/// <summary>A command as it is stored: with the versions of the rules and tables under which it ran.</summary>
public sealed record Command
{
    [PrimaryKey, Unique] public int SerialNumber { get; set; }
    public byte[]? SerializedCommandData { get; set; }
    public uint SharedLogicCrc { get; set; }
    public uint DefinitionsVersion { get; set; }

    /// <summary>The control hash of the state after it; only the last of the commands that were stored together has one.</summary>
    public int? Hash { get; set; }

    public long Timestamp { get; set; }

    public static Command From(SharedLogicBase.Command command, SharedConfig? versions) => new()
    {
        SerialNumber = command.SerialNumber,
        SerializedCommandData = command.SerializedCommandData,
        SharedLogicCrc = versions?.SharedLogicCrc ?? 0,
        DefinitionsVersion = versions?.DefinitionsVersion ?? 0,
        Timestamp = command.Timestamp,
    };

    public SharedLogicBase.Command ToCommand() =>
        new() { SerialNumber = SerialNumber, SerializedCommandData = SerializedCommandData, Timestamp = Timestamp };
}
