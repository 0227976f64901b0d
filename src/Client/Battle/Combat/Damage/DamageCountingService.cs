using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Ui.Battle;
using GameServerCommon.Timer;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle.Combat;

/// <summary>Shows the damage dealt by the local player as numbers above the targets.</summary>
public sealed class DamageCountingService : ILoadableService, IUnloadableService
{
    /// <summary>How many numbers are visible at once under rapid fire. They are created while the battle loads.</summary>
    public const int UsualCounters = 20;

    /// <summary>Offset of the numbers above a target that has no anchor for them.</summary>
    private static readonly Vector3 DefaultOffset = new(0, 3, 0);

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly GameQueryService _QueryService = null!;
    [Dependency] private readonly IResourceLoaderService _ResourceLoader = null!;
    [Dependency] private readonly ITimerProvider _RoutineTimer = null!;

    private readonly Dictionary<IDamageable, DamageReportsQueue> _ReportQueues = [];
    private readonly Dictionary<IDamageable, Transform> _ProviderPositions = [];

    /// <summary>The counter pool. Expired counters are inactive.</summary>
    private readonly List<DamageCounterMarkerProvider> _ProvidersStash = [];

    public void Load()
    {
        _SignalBus.Subscribe<HealthRawChangedSignal>(OnHealthRawChanged, this);
        while (_ProvidersStash.Count < UsualCounters)
            AddCounter().SceneObject.IsActive = false;
    }

    public void Unload()
    {
        _SignalBus.UnSubscribeFromAll(this);
        foreach (var queue in _ReportQueues.Values)
            queue.Stop();
    }

    public void RegisterMarkerPosition(VehicleController vehicle, Transform anchor) => _ProviderPositions[vehicle] = anchor;

    private void OnHealthRawChanged(HealthRawChangedSignal hit)
    {
        if (hit.Target.OwnerUserId is { } owner && _QueryService.GetPlayerTeam(owner) == _QueryService.AlliedTeamId)
            return;

        if (_QueryService.IsLocalPlayer(_QueryService.IdConverter.GetVehicleOwnerStringId(hit.InstigatorVehicleId)))
            (_ReportQueues.GetValueOrDefault(hit.Target) ?? AddQueue(hit.Target)).AddDamage(hit.Damage);
    }

    private DamageReportsQueue AddQueue(IDamageable target) => _ReportQueues[target] = new(_RoutineTimer, () => StartCounter(target));

    private DamageCounterMarkerProvider StartCounter(IDamageable target)
    {
        var counter = TakeCounter();
        counter.Reset();

        // Numbers still queued when their target dies appear at its last position.
        counter.Transform.Position = target.DamageablePosition + DefaultOffset;
        if (_ProviderPositions.GetValueOrDefault(target).IfAlive() is { } anchor)
            counter.SetTrackingTarget(anchor, Vector3.Zero);
        else
            counter.SetTrackingTarget(target.Transform, DefaultOffset);
        return counter;
    }

    private DamageCounterMarkerProvider TakeCounter() =>
        _ProvidersStash.Find(static counter => counter.IsAlive() && !counter.SceneObject.IsActive) ?? AddCounter();

    private DamageCounterMarkerProvider AddCounter()
    {
        _ProvidersStash.Add(_ResourceLoader.Spawn<DamageCounterMarkerProvider>(Path.DamageCounterProvider, null));
        return _ProvidersStash[^1];
    }
}
