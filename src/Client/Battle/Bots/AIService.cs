using System.Collections;
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Match;
using Common.Core.Features.Matchmaker;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle.Bots;

/// <summary>Adds AI controllers to the bots while this client is the master, and ticks them in turn.</summary>
public sealed class AIService : Scheduler<VehicleAIController>, ILoadableService, IUnloadableService
{
    /// <summary>One bot thinks in each turn, so twelve bots think five times a second (s).</summary>
    private const float TurnLength = 1 / 60f;

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly ClientMatchData _ClientMatchData = null!;
    [Dependency] private readonly VehicleSpawnService _VehicleSpawnService = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly IRealtimeService _RealtimeService = null!;
    [Dependency] private readonly Settings _Settings = null!;

    private bool _hasBattleEnded;
    private float _turnsDue;
    private int _turn;

    private IEnumerable<VehicleController> BotVehicles =>
        _VehicleSpawnService.VehicleControllers.Where(vehicle => vehicle.OwnerUserId is { } owner && PlayerIsBot(owner));

    /// <summary>Returns null and logs an error if the object already has such a controller.</summary>
    public static T? AddAIController<T>(SceneObject sceneObject) where T : VehicleAIController, new()
    {
        if (sceneObject.Get<T>() == null)
            return sceneObject.AddComponent<T>();

        EngineLog.Error($"{typeof(T).Name} already exists!");
        return null;
    }

    public void Load()
    {
        _SignalBus.Subscribe<VehicleConstructedSignal>(OnVehicleConstructed, this);
        _SignalBus.Subscribe<CurrentClientMasterStateChangedSignal>(OnMasterStateChanged, this);
        _SignalBus.Subscribe<GameEndSignal>(OnGameEnd, this);
        _SignalBus.Subscribe<ReconnectStartedSignal>(_ => ReleaseBots(), this);
        _SignalBus.Subscribe<ReconnectCompleteSignal>(OnReconnectComplete, this);
        Play(_EngineEventProvider);
    }

    public void Unload()
    {
        _SignalBus.UnSubscribeFromAll(this);
        Stop();
    }

    public bool PlayerIsBot(string playerId) => _GameQueryService.IsBot(playerId);

    public void AddAIController(VehicleController vehicle)
    {
        if (_hasBattleEnded || vehicle.SceneObject.Get<VehicleAIController>() != null)
            return;

        // The previous master's last inputs would otherwise stay on, and its triggers would now deal damage.
        vehicle.SceneObject.Get<VehicleNetworkController>()?.ReleaseControls();
        vehicle.SceneObject.AddComponent((VehicleAIController)Activator.CreateInstance(_Settings.AIControllerType)!);
        vehicle.PhotonView?.TransferOwnership(_RealtimeService.ActorNumber);
    }

    public void RemoveAIController(VehicleController vehicle)
    {
        vehicle.SceneObject.Get<VehicleAIController>()?.RemoveComponentNow();
        if (!TryHandToMaster(vehicle))
            EngineLog.Error(
                $"can't transfer ownership, master {_RealtimeService.MasterActorNumber} connected {_RealtimeService.IsConnected}");
    }

    /// <summary>Turns depend on the time that has passed, not on frames, so that bots fight equally well at every frame rate.</summary>
    protected override IEnumerator UpdateTask()
    {
        while (_IsPlaying)
        {
            // No bot thinks twice in a frame.
            _turnsDue = Math.Min(_turnsDue + _EngineEventProvider.World.Clock.Delta / TurnLength, RegistrySize);
            for (; _turnsDue >= 1; _turnsDue--)
            {
                _turn = (_turn + 1) % RegistrySize;
                if (_turn < _Registry.Count)
                    Visit(_Registry[_turn]);
            }

            yield return null;
        }
    }

    protected override void UpdateObject(VehicleAIController target)
    {
        if (target.VehicleController.Alive)
            target.UpdateBT();
    }

    private void OnVehicleConstructed(VehicleConstructedSignal signal)
    {
        if (signal.PlayerData.IsBot && _ClientMatchData.MasterClient)
            AddAIController(signal.VehicleController);
    }

    private void OnMasterStateChanged(CurrentClientMasterStateChangedSignal signal)
    {
        if (_hasBattleEnded)
            return;

        if (signal.Master)
            TakeOverBots();
        else
            ReleaseBots();
    }

    private void OnReconnectComplete(ReconnectCompleteSignal signal)
    {
        if (_RealtimeService.MasterActorNumber == null)
            EngineLog.Error("master is null");
        else if (_GameQueryService.LocalPlayerIsMaster() && _RealtimeService.MasterActorNumber == _RealtimeService.ActorNumber)
            TakeOverBots();
    }

    private void OnGameEnd(GameEndSignal signal)
    {
        ReleaseBots();
        _hasBattleEnded = true;
    }

    private void TakeOverBots()
    {
        foreach (var vehicle in BotVehicles)
            AddAIController(vehicle);
    }

    /// <summary>Tutorial bots keep their scripted controller.</summary>
    private void ReleaseBots()
    {
        foreach (var vehicle in BotVehicles)
        {
            // Removed immediately: the master role may return within the frame and would find a controller about to be destroyed.
            vehicle.SceneObject.Get<BotAIController>()?.RemoveComponentNow();
            TryHandToMaster(vehicle);
        }
    }

    private bool TryHandToMaster(VehicleController vehicle)
    {
        if (_RealtimeService is not { IsConnected: true, MasterActorNumber: { } master })
            return false;

        vehicle.PhotonView?.TransferOwnership(master);
        return true;
    }

    /// <summary>The kind of <see cref="VehicleAIController"/> that the bots of a game mode get.</summary>
    public sealed record Settings(Type AIControllerType);
}
