using Brakmoor.Client.Match;
using Brakmoor.Shared.Matchmaking;
using Brakmoor.Shared.Realtime;
using Common.Core.Features.Matchmaker;
using Common.Network;
using Common.Network.Configuration;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using MorvelLib.SharedLogic;

namespace Brakmoor.Client.App;

/// <summary>Registers the services of an online match, and connects to the room server.</summary>
public sealed class PhotonInitializationTask : WaitingTask
{
    private const float LimitSeconds = 25;

    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly RealtimeClient _RealtimeClient = null!;

    private bool _isConnected;
    private DisconnectCause? _failure;

    public override void Run()
    {
        if (Attempt(Connect))
            CompleteWhen(HasConnected, LimitSeconds, "the room server");
    }

    private void Connect()
    {
        _Container.RegisterAndLoadNewService<ClientConfigsService>();
        _Container.RegisterAndLoadService<IMessageProcessor>(new MessageHandlerProcessor(typeof(GameServerNetworkService).Assembly));
        _Container.RegisterEngineSingletonLazyOrNot<PhotonEventsProvider>(persistent: true, lazyInit: false);

        var network = _Container.RegisterAndLoadNewService<GameServerNetworkService>();
        _Container
            .RegisterInstance<IMessageSender>(network)
            .RegisterInstance<IGameServer>(network)
            .RegisterInstance<INetworkMessageSender<ClientMessageParameters>>(network);
        _Container.RegisterAndLoadNewService<TimeSynchronizationService>();

        EngineLog.Info("waiting for connection to photon");
        network.Connect(() => _isConnected = true, cause => _failure = cause, autoReconnect: true);
        network.Initialize();
    }

    private bool HasConnected()
    {
        if (_failure is { } cause)
            throw new TaskFailedException(Explain(cause), "photon server connection failed");

        if (_isConnected)
            EngineLog.Info("connected to photon");

        return _isConnected;
    }

    // Whoever has a ticket has reached the server, so only the rooms' own port can be closed.
    private FailureText Explain(DisconnectCause cause) => cause == DisconnectCause.ServerUnreachable && _RealtimeClient.Ticket is { } ticket
        ? FailureText.PortClosed($"UDP {ticket.RoomsPort}")
        : new FailureText("Error/PhotonConnectionTimeout/Title", $"{cause}", "Error/PhotonConnectionTimeout/Hint");
}

/// <summary>
/// Creates the match's room as its host, or joins it, and takes over the room's match record. A host who was not the first to create the
/// room is let in as a guest.
/// </summary>
public sealed class PhotonJoinRoomTask : WaitingTask
{
    private const float ResponseTimeout = 25;

    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly MatchData _MatchData = null!;
    [Dependency] private readonly ClientMatchData _ClientMatchData = null!;
    [Dependency] private readonly GameServerNetworkService _GameServerNetworkService = null!;
    [Dependency] private readonly RealtimeClient _RealtimeClient = null!;
    [Dependency] private readonly IDataProvider<Definitions> _Definitions = null!;

    private IReadOnlyDictionary<string, byte[]>? _roomProperties;
    private string? _refusal;

    private bool IsHost => _ClientMatchData.MasterClient;

    private MatchmakingService? Matchmaking => _Container.ResolveOptional<MatchmakingService>();

    public override void Run()
    {
        if (Attempt(Enter))
            CompleteWhen(HasEntered, ResponseTimeout, () => GiveUp("Timeout"));
    }

    private void Enter()
    {
        if (IsHost)
            _GameServerNetworkService.CreateRoom(_ClientMatchData.RoomName, _MatchData, OnEntered, OnRefused);
        else
            _GameServerNetworkService.JoinRoom(_ClientMatchData.RoomName, OnEntered, OnRefused);
    }

    private void OnEntered() => _roomProperties = _RealtimeClient.RoomProperties ?? new Dictionary<string, byte[]>();

    private void OnRefused(string code, string message) => _refusal = message;

    private bool HasEntered()
    {
        if (_refusal != null)
            throw GiveUp(_refusal);
        if (_roomProperties == null)
            return false;

        if (IsHost)
        {
            Matchmaking?.OnRoomCreated(success: true);
            _ClientMatchData.MasterClient = _RealtimeClient.ActorNumber == RealtimeClient.FirstActorNumber;
        }

        EngineLog.Info(IsHost ? "created photon room" : "joined photon room");
        AdoptRecord(RoomProtocol.ReadMatch(_roomProperties));
        return true;
    }

    /// <summary>The host's own record may differ: bots have taken the seats of players who left before the room was open.</summary>
    private void AdoptRecord(MatchData? match)
    {
        if (new MatchValidator(_Definitions.Data).FindProblem(match) is { } problem)
            throw GiveUp(problem);
        if (!IsHost && !match!.PlayersData.Any(player => player.UserId == _ClientMatchData.LocalPlayer && !player.IsBot))
            throw GiveUp("the player is not in the match");

        _Container.Unregister<MatchData>();
        _Container.RegisterInstance(match!);
    }

    /// <summary>The scene manager then disconnects, so an answer that comes later has no effect.</summary>
    private TaskFailedException GiveUp(string reason)
    {
        EngineLog.Info(IsHost ? "room creation fail" : "room join fail");
        Matchmaking?.OnRoomCreated(success: false);

        const string Message = "Error/GameServerError/Message";

        // The names of the two groups of keys are swapped; their texts suit both cases.
        var text = IsHost
            ? new FailureText("Error/PhotonRoomJoinFailed/Title", Message, "Error/PhotonRoomJoinFailed/Hint")
            : new FailureText("Error/PhotonRoomCreationFailed/Title", Message, "Error/PhotonRoomCreationFailed/Hint");
        return new TaskFailedException(text, $"photon server connection failed: game server error {reason}");
    }
}

/// <summary>Disconnects from the room server and unregisters the services of an online match.</summary>
public sealed class PhotonUnloadTask : AutoCompletedTask
{
    [Dependency] private readonly Container _Container = null!;

    protected override void AutoCompletedRun()
    {
        _Container.Resolve<GameServerNetworkService>()?.Disconnect();
        _Container.Unregister<IMessageSender>();
        _Container.Unregister<IGameServer>();
        _Container.Unregister<INetworkMessageSender<ClientMessageParameters>>();
        _Container.Unregister<GameServerNetworkService>();
        _Container.UnregisterAndUnloadService<TimeSynchronizationService>();

        var events = _Container.Resolve<PhotonEventsProvider>();
        _Container.Unregister<PhotonEventsProvider>();
        events?.Destroy();

        _Container.Unregister<IMessageProcessor>();
        _Container.UnregisterAndUnloadService<ClientConfigsService>();
    }
}
