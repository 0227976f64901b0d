using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Logger;
using TarvexPlugin.Services.Synchronization;

namespace GameServerProtocol;

/// <summary>Encodes and decodes the content of room events. A message that the receiving side must not get is logged and dropped.</summary>
public static class MessageCodec
{
    // The largest honest message of a client, a scene's configuration, takes a few kilobytes.
    public const int MaxClientMessageBytes = 64 * 1024;

    private const int MaxRoomMessageBytes = 1024 * 1024;

    // Shot reports are nine in ten messages of a fight, so they are pooled. Their handlers must not keep them.
    private static readonly Type[] ShotReports =
        [typeof(SetProjectileStatus), typeof(ProjectileStatusChanged), typeof(ProjectileStatus), typeof(List<DamageInfoData>)];

    public static RecordPool CreateSparesForRoom() => new(ShotReports);

    /// <summary>Pools shot reports, and also shares the snapshot parts that equal those of the previous snapshot.</summary>
    public static RecordPool CreateSparesForClient() =>
        new(ShotReports) { Shared = typeof(CheckpointsModeSnapshot).GetProperties().Select(part => part.PropertyType) };

    public static byte[] Write(GameMessage message, ByteArrayPool? spares = null) => RecordSerializer.SerializeCompressed(message, spares);

    public static GameMessage? ReadFromClient(object? content, ILogger logger, RecordPool? spares = null) =>
        Read<IClientMessage>(content, MaxClientMessageBytes, logger, spares);

    public static GameMessage? ReadFromRoom(object? content, ILogger logger, RecordPool? spares = null) =>
        Read<IRoomMessage>(content, MaxRoomMessageBytes, logger, spares);

    /// <summary>Returns the uncompressed length that an event's content declares.</summary>
    public static int PlainLength(object? content) => content is byte[] bytes ? CompressedForm.PlainLength(bytes) : 0;

    private static GameMessage? Read<TDirection>(object? content, int maxBytes, ILogger logger, RecordPool? spares)
    {
        if (content is not byte[] bytes)
            return Drop("its content is not a byte array", logger);

        try
        {
            if (RecordSerializer.DeserializeCompressed<GameMessage>(bytes, maxBytes, spares) is not { } message)
                return Drop("its message is unknown", logger);

            return message is TDirection ? message : Drop($"{message.GetType().Name} does not travel this way", logger);
        }
        catch (RecordFormatException exception)
        {
            return Drop(exception.Message, logger);
        }
    }

    private static GameMessage? Drop(string reason, ILogger logger)
    {
        logger.LogWarning($"event dropped: {reason}");
        return null;
    }
}
