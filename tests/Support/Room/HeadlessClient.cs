/*
 * Runs the real client delivery layer with this class at both of its ends. Send passes a message
 * to Delivery, which hands it back through the sender interface to be serialized and raised as an
 * event. Receive feeds bytes to Delivery, which passes messages on to ProcessMessage, where
 * snapshots are restored and acknowledged.
 */
using Brakmoor.Shared.Serialization;
using EngineDI;
using GameServerCommon.Timer;
using GameServerProtocol;
using GameServerProtocol.Sources.Logger;
using GameServerProtocol.Sources.Snapshots;
using TarvexPlugin.Services.Synchronization;

namespace Brakmoor.Testing.Room;

/// <summary>The client end of the protocol without a game: it delivers messages, restores snapshots and acknowledges them.</summary>
public sealed class HeadlessClient : INetworkMessageSender<ClientMessageParameters>, IMessageProcessor
{
    private readonly Action<byte[]> _raiseEvent;
    /// <summary>
    /// The value -1 means that no snapshot has been restored yet, and View then gives an empty one.
    /// </summary>
    private int _newestId = -1;

    public HeadlessClient(ManualTime time, ILogger logger, Action<byte[]> raiseEvent)
    {
        _raiseEvent = raiseEvent;
        // Everything must be registered before BuildUp, which fills in the dependencies of the
        // existing Delivery object.
        new Container()
            .RegisterInstance<INetworkMessageSender<ClientMessageParameters>>(this)
            .RegisterInstance<IMessageProcessor>(this)
            .RegisterInstance<ITimerProvider>(time)
            .RegisterInstance<TimeProvider>(time)
            .RegisterInstance(logger)
            .BuildUp(Delivery);
    }

    /// <summary>Called with the update and the full snapshot that was restored from it.</summary>
    public event Action<CheckpointsModeSnapshotUpdate, CheckpointsModeSnapshot>? Restored;

    public ClientMessagePreprocessor Delivery { get; } = new();

    public Dictionary<int, CheckpointsModeSnapshot> Snapshots { get; } = [];

    /// <summary>Everything that the delivery layer passed on, in order.</summary>
    public List<GameMessage> Received { get; } = [];

    public long BytesReceived { get; private set; }

    /// <summary>
    /// Newest by id, not by arrival: if 7 comes before 5, the view stays at 7.
    /// </summary>
    public CheckpointsModeSnapshot View => Snapshots.GetValueOrDefault(_newestId) ?? new();

    public void Send(GameMessage message) => Delivery.SendToRoom(message, reliable: true);

    public void Receive(byte[] content)
    {
        // Counted ahead of the delivery layer, so repeated content adds to the total each time.
        BytesReceived += content.Length;
        Delivery.ReceiveFromRoom(content);
    }

    /// <summary>
    /// T is not known to be a GameMessage here, so the cast has to go through object.
    /// </summary>
    void INetworkMessageSender<ClientMessageParameters>.Send<T>(T message, ClientMessageParameters parameters, bool forceDisableReliable) =>
        _raiseEvent(MessageCodec.Write((GameMessage)(object)message!));

    void IMessageProcessor.ProcessMessage(Type messageType, object messageData, MessageHeader header)
    {
        // Copied, because shot reports are pooled.
        Received.Add(RecordSerializer.Deserialize<GameMessage>(RecordSerializer.Serialize((GameMessage)messageData))!);
        if (messageData is not CheckpointsModeSnapshotUpdate { CheckpointsModeSnapshot: { } content } update)
            return;

        // A difference against a snapshot that this client does not hold throws, rather than
        // giving a wrong state.
        var restored = update.SourceSnapshotId is { } source ? SnapshotOverlay.GetSnapshotFromDiff(Snapshots[source], content) : content;
        // For a repeated id, the snapshot restored first is kept.
        Snapshots.TryAdd(update.SnapshotId, restored);
        _newestId = Math.Max(_newestId, update.SnapshotId);
        Restored?.Invoke(update, restored);
        Send(new SnapshotReceived { SnapshotId = update.SnapshotId });
    }
}
