/*
 * Runs a match room inside the client process. Init builds the room and starts the delivery
 * routine, JoinRoom enters the player, and Disconnect tears both down. Send serializes a message
 * and raises it in the room at once, while BroadcastMessage only queues the room's bytes with the
 * current frame number. Deliver passes them to the preprocessor in a later frame.
 */
using System.Collections;
using Brakmoor.Client.Match;
using Common.Network.Configuration;
using GameServerCommon.Context;
using GameServerCommon.Timer;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Logger;
using Menu.UserInfoManagement;
using TarvexPlugin.Services;

namespace Common.Network;

/// <summary>
/// Hosts a room in-process, behind the same interfaces as a network connection.
/// The room receives a message immediately; its replies arrive in the next frame, never inside the call that caused them.
/// </summary>
public sealed class OfflineGameServer : IGameServer, IMessageSender, IGlobalContext, INetworkMessageSender<ClientMessageParameters>
{
    private const int ActorNumber = RealtimeClient.FirstActorNumber;

    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly TimeProvider _TimeProvider = null!;
    [Dependency] private readonly ITimerProvider _TimerProvider = null!;
    [Dependency] private readonly ILogger _Logger = null!;
    [Dependency] private readonly AccountInfoService _AccountInfoService = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly ClientConfigsService _ClientConfigsService = null!;

    private readonly ClientMessagePreprocessor _MessagePreprocessor = new();
    /// <summary>
    /// Frame is the frame in which the room sent the content. Entries are added in frame order, so
    /// Deliver needs to look only at the head.
    /// </summary>
    private readonly Queue<(int Frame, byte[] Content)> _onTheirWay = new();

    /// <summary>
    /// Null before Init and after Disconnect, which the other methods take as the sign that no room
    /// is running.
    /// </summary>
    private RoomContext? _RoomContext;
    private Routine? _delivery;
    private string _playerId = "";

    public void Init()
    {
        _playerId = _AccountInfoService.PlayerId;
        // The preprocessor is created with new, so the container has to fill in its dependencies
        // separately.
        _Container.BuildUp(_MessagePreprocessor);
        _RoomContext = new RoomContext(_TimeProvider, _World.Random.Range(0, int.MaxValue));
        _RoomContext.Setup(this, new DefaultServicesProvider(), _Logger, _TimerProvider, new OfflineServerConfigsProvider());
        _delivery = _EngineEventProvider.StartRoutine(Deliver());
    }

    public void JoinRoom(MatchData matchData)
    {
        var room = _RoomContext ?? throw new InvalidOperationException("The offline server is not running.");
        room.OnCreateGame(_playerId, ActorNumber, _ClientConfigsService.GetRoomProperties(matchData));
    }

    public void Disconnect()
    {
        if (_RoomContext is not { } room)
            return;

        // Cleared before the room is told, so a nested Disconnect returns at the guard and
        // messages sent during the teardown are dropped.
        _RoomContext = null;
        room.OnLeave(_playerId, ActorNumber);
        room.Dispose();
        _MessagePreprocessor.Dispose();
        // Comes after OnLeave and Dispose, so anything the room broadcasts while closing is
        // discarded too.
        _onTheirWay.Clear();
        _delivery?.Stop();
    }

    public void SendMessage<T>(T message, bool reliable) where T : GameMessage
    {
        if (_RoomContext != null)
            _MessagePreprocessor.SendToRoom(message, reliable);
    }

    public void Send<T>(T message, ClientMessageParameters parameters, bool forceDisableReliable)
    {
        if (message is not GameMessage gameMessage || _RoomContext is not { } room)
            return;

        byte[] content = MessageCodec.Write(gameMessage, room.SpareBytes);
        room.OnRaiseEvent(MessageSettings.ClientToServerCode, content, _playerId, ActorNumber);
        // The array goes back to the pool once OnRaiseEvent returns, so the room must not hold on
        // to it.
        room.SpareBytes.Return(content);
    }

    /// <summary>
    /// There is only one client, so receivers, reliability and channel are ignored. The array is
    /// queued without a copy, and Receive returns it to the pool.
    /// </summary>
    public void BroadcastMessage(byte[] serializedMessage, List<int>? receivers, bool reliable, byte channelId) =>
        _onTheirWay.Enqueue((_World.Clock.Frame, serializedMessage));

    private IEnumerator Deliver()
    {
        while (true)
        {
            // Content queued in frame 10 waits until the frame is 11. Replies queued by a handler
            // in this loop carry the current frame, so they end the loop instead of prolonging it.
            while (_onTheirWay.TryPeek(out var message) && message.Frame < _World.Clock.Frame)
                Receive(_onTheirWay.Dequeue().Content);

            yield return null;
        }
    }

    private void Receive(byte[] content)
    {
        // An exception that escaped here would end the delivery routine; caught, it costs only
        // this one message.
        try
        {
            _MessagePreprocessor.ReceiveFromRoom(content);
            // The handler may have called Disconnect, in which case there is no pool left to
            // return to.
            _RoomContext?.SpareBytes.Return(content);
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, this);
        }
    }
}
