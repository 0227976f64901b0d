using Brakmoor.Client.Match;
using Common.Core.Features.Matchmaker;
using Common.Network;
using Common.Network.Configuration;
using GameServerProtocol;
using GameServerProtocol.Sources.Data;

namespace Brakmoor.Client.App;

/// <summary>Starts the server that hosts a room inside the game, and the services that the client uses to talk to it.</summary>
public sealed class OfflineGameServerInitializationTask : AutoCompletedTask
{
    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly IRealtimeService _RealtimeService = null!;

    protected override void AutoCompletedRun()
    {
        _RealtimeService.OfflineMode = true;
        _Container.RegisterAndLoadNewService<ClientConfigsService>();
        _Container.RegisterAndLoadService<IMessageProcessor>(new MessageHandlerProcessor(typeof(OfflineGameServer).Assembly));

        var server = _Container.RegisterAndLoadNewService<OfflineGameServer>();
        _Container
            .RegisterInstance<IMessageSender>(server)
            .RegisterInstance<IGameServer>(server)
            .RegisterInstance<INetworkMessageSender<ClientMessageParameters>>(server);
        server.Init();
        _Container.RegisterAndLoadNewService<TimeSynchronizationService>();
    }
}

/// <summary>Opens the match's room in the game's own server.</summary>
public sealed class CreateOfflineRoomTask : AutoCompletedTask
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly OfflineGameServer _OfflineGameServer = null!;
    [Dependency] private readonly MatchData _MatchData = null!;

    protected override void AutoCompletedRun()
    {
        _OfflineGameServer.JoinRoom(_MatchData);
        ContainerHolder.Container.ResolveOptional<MatchmakingService>()?.OnRoomCreated(success: true);
        _SignalBus.FireSignal(new JoinedRoomSignal());
    }
}

/// <summary>Shuts down the game's own server, even if it was only partly started.</summary>
public sealed class UnloadOfflineGameServerTask : AutoCompletedTask
{
    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly IRealtimeService _RealtimeService = null!;

    protected override void AutoCompletedRun()
    {
        _RealtimeService.OfflineMode = false;
        _Container.Resolve<IGameServer>()?.Disconnect();
        _Container.UnregisterAndUnloadService<ClientConfigsService>();
        _Container.Unregister<IMessageSender>();
        _Container.Unregister<IGameServer>();
        _Container.Unregister<INetworkMessageSender<ClientMessageParameters>>();
        _Container.Unregister<IMessageProcessor>();
        _Container.Unregister<OfflineGameServer>();
        _Container.UnregisterAndUnloadService<TimeSynchronizationService>();
    }
}

/// <summary>Waits until the clock is synchronized with the room.</summary>
public sealed class WaitForTimeSynchronizationTask : WaitingTask
{
    private const float LimitSeconds = 25;

    public override void Run()
    {
        EngineLog.Info("wait for time sync");
        CompleteWhen(IsSynchronized, LimitSeconds, "the room's time");
    }

    private static bool IsSynchronized()
    {
        if (!TimeSynchronizationService.TimeSynchronized)
            return false;

        EngineLog.Info("time sync complete");
        return true;
    }
}
