using System.Collections;
using GameServerCommon.RandomProvider;
using GameServerCommon.ScheduledActions;
using GameServerCommon.Services;
using GameServerCommon.Services.Configuration;
using GameServerCommon.Signals;
using GameServerCommon.Timer;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Extensions;
using GameServerProtocol.Sources.Logger;
using TarvexPlugin.MessageHandlers;
using TarvexPlugin.Services;
using TarvexPlugin.Services.MasterClientManagement;
using TarvexPlugin.Services.Spawn;

namespace GameServerCommon.Context;

/// <summary>One battle room: the authority over a match, between its host's events and its host's broadcasts.</summary>
/// <remarks>
/// The host calls <see cref="Setup"/>, <see cref="OnCreateGame"/> and then the other entry points, and runs the timers' callbacks,
/// one at a time. Rooms share no mutable state, so each may run on its own thread.
/// </remarks>
/// <param name="clock">The room's time. The host's timers must run by the same clock.</param>
/// <param name="randomSeed">Decides the spawn points and the bots' choices.</param>
public sealed class RoomContext(TimeProvider clock, int randomSeed)
    : IMessageBroadcaster, INetworkMessageSender<ServerMessageParameters>, IDisposable
{
    private readonly RecordPool _spares = MessageCodec.CreateSparesForRoom();

    // Null before setup and after disposal; the room then ignores all calls.
    private Parts? _parts;

    /// <summary>The pool to which the host may return a broadcast's buffer when it is done with it.</summary>
    public ByteArrayPool SpareBytes { get; } = new();

    /// <summary>Whether a master has described the scene. Nobody can spawn before that.</summary>
    public bool HasScene => _parts?.Container.Resolve<CheckpointsModeStateService>()?.SnapshotData.SceneConfigsReceived != false;

    public void Setup(
        IGlobalContext globalContext,
        IServicesProvider servicesProvider,
        ILogger logger,
        ITimerProvider timerProvider,
        IServerConfigurationService serverConfigurationService)
    {
        var timers = new RoomTimerProvider(timerProvider, logger);

        // Failed look-ups are silent: a handler asks for services that only some game modes have.
        var container = new Container { IgnoreResolveErrors = true };
        container
            .RegisterInstance(container)
            .RegisterSingleton<SignalBus>()
            .RegisterInstance(logger)
            .RegisterInstance(clock)
            .RegisterInstance<ITimerProvider>(timers)
            .RegisterSingleton<IScheduledActionsProvider, FastScheduledActionsProvider>()
            .RegisterInstance<IRandomProvider>(new RandomProvider.RandomProvider(randomSeed))
            .RegisterInstance<IMessageBroadcaster>(this)
            .RegisterInstance<INetworkMessageSender<ServerMessageParameters>>(this)
            .RegisterSingleton<ReportGuard>()
            .RegisterSingleton<IMessageProcessor, MessageHandlerProcessor>()
            .RegisterSingleton<MessagePreprocessor<GameMessage, ServerMessageParameters>, ServerMessagePreprocessor>();

        var floodGate = new FloodGate(clock, logger);
        _parts = new Parts(globalContext, servicesProvider, logger, serverConfigurationService, container, timers, floodGate);
    }

    /// <summary>Builds the match from the room's properties and lets its creator join. Throws if they describe no match.</summary>
    public void OnCreateGame(string userId, int actorNr, IDictionary clientConfigs)
    {
        var parts = _parts ?? throw new InvalidOperationException("The room is not set up.");
        parts.Container.BuildUp(parts.ServerConfigurationService.GetType(), parts.ServerConfigurationService);
        parts.ServerConfigurationService.LoadAndRegisterConfigs(parts.Container);
        new ClientConfigurationService().LoadAndRegisterConfigs(parts.Container, clientConfigs);
        StartServices(parts.ServicesProvider, parts.Container);
        OnJoin(userId, actorNr);
    }

    public void OnJoin(string userId, int actorNr) => _parts?.SignalBus.FireSignal(new PlayerJoinedSignal(userId, actorNr));

    public void OnLeave(string userId, int actorNr) => _parts?.SignalBus.FireSignal(new PlayerLeftSignal(userId, actorNr));

    public void OnMasterChange(int oldActorNr, int newActorNr) =>
        _parts?.SignalBus.FireSignal(new MasterClientChangedSignal(oldActorNr, newActorNr));

    /// <summary>Returns whether a user may stream a view's state: that of their own vehicle or, as the master, of a bot's.</summary>
    public bool ControlsView(string userId, int viewId) =>
        _parts?.Container is { } services
        && services.Resolve<SpawnService>()?.FindViewOwner(viewId) is { } ownerId
        && services.Require<MasterClientService>().PlayerControlledBy(ownerId, userId);

    /// <summary>Handles one client event. Never throws, whatever the content.</summary>
    public void OnRaiseEvent(byte eventCode, object? content, string userId, int actorNr)
    {
        if (_parts is not { } parts || eventCode != MessageSettings.ClientToServerCode || !parts.FloodGate.Admits(userId))
            return;

        using var loan = _spares.Lend();
        var message = MessageCodec.ReadFromClient(content, parts.Logger, _spares);
        parts.FloodGate.Charge(userId, message, MessageCodec.PlainLength(content));
        if (message is null)
            return;

        try
        {
            parts.MessagePreprocessor.ProcessMessage(message, userId, actorNr);
        }
        catch (Exception exception)
        {
            parts.Logger.LogError($"{message.GetType().Name} from player {userId} failed: {exception}");
        }
    }

    public void BroadcastMessage<T>(T message, List<int>? receivers, bool reliable, byte channelId)
    {
        if (message is GameMessage gameMessage)
            _parts?.MessagePreprocessor.SendMessage(gameMessage, new ServerMessageParameters(receivers, reliable, channelId), receivers);
    }

    public void Send<T>(T message, ServerMessageParameters parameters, bool forceDisableReliable)
    {
        if (message is not GameMessage gameMessage)
            return;

        bool reliable = parameters.Reliable && !forceDisableReliable;
        byte[] content = MessageCodec.Write(gameMessage, SpareBytes);
        _parts?.GlobalContext.BroadcastMessage(content, parameters.Receivers, reliable, parameters.ChannelId);
    }

    public void Dispose()
    {
        if (_parts is not { } parts)
            return;

        _parts = null;
        parts.SignalBus.FireSignal(new ForceRoomCloseSignal());
        parts.Container.Require<IScheduledActionsProvider>().Dispose();
        parts.MessagePreprocessor.Dispose();
        parts.Timers.Dispose();
    }

    private static void StartServices(IServicesProvider provider, Container container)
    {
        byte gameMode = container.Require<MatchData>().GameModeIndex;
        IService[] services = [.. provider.Services, .. provider.GameplayServicesMap.GetValueOrDefault(gameMode, [])];
        foreach (var service in services)
        {
            container.BuildUp(service.GetType(), service);
            container.RegisterInstanceAs(service.GetType(), service);
            container.RegisterInstanceInterfaces(service, typeof(IService));
        }

        foreach (var service in services)
            service.Initialize();
    }

    private sealed record Parts(
        IGlobalContext GlobalContext,
        IServicesProvider ServicesProvider,
        ILogger Logger,
        IServerConfigurationService ServerConfigurationService,
        Container Container,
        RoomTimerProvider Timers,
        FloodGate FloodGate)
    {
        public SignalBus SignalBus { get; } = Container.Require<SignalBus>();

        public MessagePreprocessor<GameMessage, ServerMessageParameters> MessagePreprocessor { get; } =
            Container.Require<MessagePreprocessor<GameMessage, ServerMessageParameters>>();
    }
}
