using System.Buffers.Binary;
using MorvelLib.ClientConfig;
using MorvelLib.SharedLogicBase;

namespace MorvelLib.SaveSystem.FileSystemStorage;

/// <summary>The format of the legacy command log. A record is a length, a compressed batch and its CRC-32, all little-endian.</summary>
internal static class CommandLog
{
    private const int FieldLength = sizeof(int);

    public static byte[] Encode(Command command)
    {
        byte[] payload = RecordSerializer.SerializeCompressed(new CommandBatch
        {
            commandsList = [command.ToCommand()],
            controlHash = command.Hash ?? 0,
            SharedLogicCrc = command.SharedLogicCrc,
            DefinitionsVersion = command.DefinitionsVersion,
        });
        byte[] record = new byte[payload.Length + 2 * FieldLength];
        BinaryPrimitives.WriteInt32LittleEndian(record, payload.Length);
        payload.CopyTo(record, FieldLength);
        BinaryPrimitives.WriteUInt32LittleEndian(record.AsSpan(^FieldLength), Crc32.Compute(payload));
        return record;
    }

    /// <summary>Yields the commands of each record, with the position of its end. Throws on reaching a damaged record.</summary>
    /// <exception cref="CommandLogException">A checksum does not match.</exception>
    /// <exception cref="RecordFormatException">A record is cut off or is not a batch.</exception>
    public static IEnumerable<(List<Command> Commands, int End)> Decode(byte[] log)
    {
        for (int position = 0; position < log.Length;)
        {
            int room = log.Length - position - 2 * FieldLength;
            int length = room < 0 ? -1 : BinaryPrimitives.ReadInt32LittleEndian(log.AsSpan(position));
            if (length < 0 || length > room)
                throw new RecordFormatException("The last record is cut off.");

            byte[] payload = log[(position + FieldLength)..(position + FieldLength + length)];
            position += length + 2 * FieldLength;
            uint stored = BinaryPrimitives.ReadUInt32LittleEndian(log.AsSpan(position - FieldLength)), computed = Crc32.Compute(payload);
            if (stored != computed)
                throw new CommandLogException($"Broken command in log, wrong CRC {stored} {computed}");

            yield return (CommandsOf(RecordSerializer.DeserializeCompressed<CommandBatch>(payload, int.MaxValue) ?? new()), position);
        }
    }

    private static List<Command> CommandsOf(CommandBatch batch)
    {
        var versions = new SharedConfig { SharedLogicCrc = batch.SharedLogicCrc, DefinitionsVersion = batch.DefinitionsVersion };
        List<Command> commands = [.. from command in batch.commandsList ?? [] where command != null select Command.From(command, versions)];
        if (commands is [.., var last])
            last.Hash = batch.controlHash;

        return commands;
    }
}

/// <summary>A record of the legacy command log does not match its checksum.</summary>
internal sealed class CommandLogException(string message) : FormatException(message);
