using MorvelLib.UniversalSerializer;

namespace S;

/// <summary>The envelope of a command: which one it is, and the bytes of its argument record.</summary>
[Record]
public sealed class CommandContainer
{
    [Key(1)] public int CommandId { get; set; }
    [Key(2)] public string? DebugInfo { get; set; }
    [Key(3), TextForm(typeof(CommandDataConverter))] public byte[]? CommandData { get; set; }

    /// <summary>The bytes of the envelope around an argument record, as a <see cref="Command"/> carries them.</summary>
    public static byte[] Pack<TArguments>(TArguments arguments, ISerializer serializer) where TArguments : class =>
        serializer.Serialize(new CommandContainer
        {
            CommandId = CommandCode.CodeByName(typeof(TArguments).Name),
            CommandData = serializer.Serialize(arguments),
        });
}
