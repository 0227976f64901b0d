using Brakmoor.Client.Match;
using Brakmoor.Client.Render.Cameras;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Tracks the enemies a vehicle can lock on to, and lets its processor pick one every frame.</summary>
public sealed class FocusController : Component, ICameraFocus
{
    /// <summary>The assumed width of a target (m).</summary>
    public const float FocusItemDiameter = 5;

    /// <summary>Minimum target width per metre of distance, so that far targets can still be aimed at.</summary>
    public const float MinFocusSize = 0.075f;

    public const float MaxAimSizeDistance = FocusItemDiameter / MinFocusSize;
    public const float ReachableDistanse = 200;

    /// <summary>How far above or below the weapons a target right beside them may be (m).</summary>
    public const float ZeroDistanceMargin = 0.5f;

    /// <summary>The additional height allowed at maximum reach (m).</summary>
    private const float RiseAtFullReach = 84.02365f;

    [Dependency] private readonly VehicleSpawnService _VehiclesProvider = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly StateService _StateService = null!;

    private readonly List<IFocusable> _focusedObjects = [];

    public VehicleController Owner { get; private set; } = null!;
    public IFocusable? FocusedTarget { get => field.IfAlive(); private set; }
    public IReadOnlyList<IFocusable> FocusedObjects => _focusedObjects;
    public FocusProcessor FocusProcessor { get; private set; } = new ExternalFocusProcessor();

    public float MaxVertViewAngle => 25;
    public float MinVertViewAngle => -25;
    public float FocusedTargetDistance => FocusProcessor.FocusTargetDist;
    public bool FocusedTargetReachable => FocusProcessor.FocusTargetReachable;
    public bool FocusedTargetVisible => FocusProcessor.FocusTargetVisible;
    public Vector3? TargetAimPoint => FocusProcessor.FocusTargetVisiblePoint;
    public float TargetSignedHorizontalAngle => FocusProcessor.FocusTargetSignedHorAngle;
    public float VerticalTargetAngle => FocusProcessor.FocusTargetVertAngle;
    public bool WeaponsCanBeDirected => FocusProcessor.WeaponsCanBeDirected;
    public bool AimIsValid => FocusProcessor.AimIsValid;

    /// <summary>In degrees, positive when the target is above.</summary>
    public static float GetTargetVertAngle(Vector3 source, Vector3 target)
    {
        var way = target - source;
        return MathF.Atan2(way.Y, way.Flat().Length()) * MathX.Rad2Deg;
    }

    /// <summary>The new processor starts without a target.</summary>
    public T SetProcessorType<T>() where T : FocusProcessor, new()
    {
        var processor = new T();
        processor.Initialize(this);
        FocusProcessor = processor;
        FocusedTarget = null;
        return processor;
    }

    /// <summary>Lets the vehicle lock on to something that is not an enemy vehicle.</summary>
    public void AddFocusObject(IFocusable target) => _focusedObjects.Add(target);

    public void RemoveFocusObject(IFocusable target) => _focusedObjects.Remove(target);

    public float SqrDistanceToOther(IFocusable other) => Vector3.DistanceSquared(Owner.CenterPosition, other.FocusPosition);

    public bool CheckReachability(IFocusable other, out float distance)
    {
        distance = MathF.Sqrt(SqrDistanceToOther(other));
        return distance <= ReachableDistanse;
    }

    public bool CheckWeaponsCanBeDirected(IFocusable other, out float vertAngle)
    {
        var way = other.FocusPosition - Owner.FocusPivot.Position;
        vertAngle = GetTargetVertAngle(Vector3.Zero, way);
        float allowedRise = MathF.Min(way.Flat().Length() / ReachableDistanse, 1) * RiseAtFullReach;
        return MathF.Abs(way.Y) <= allowedRise + ZeroDistanceMargin;
    }

    /// <summary>Whether the weapons have a clear line of sight to a point.</summary>
    public bool CanSee(Vector3 point) => !World.Physics.LineCast(point, Owner.FocusPivot.Position, Layers.Masks.DamageObstacle, out _);

    protected override void OnCreated()
    {
        Owner = SceneObject.Require<VehicleController>();
        this.Inject();
    }

    protected override void OnStart()
    {
        if (_StateService.GameStarted)
            CollectFocusObjects();

        this.Listen<GameStartedSignal>(_ => CollectFocusObjects());
        this.Listen<VehicleConstructedSignal>(OnVehicleConstructed);
        this.Listen<DamageableDiedSignal<VehicleController>>(OnVehicleDied);
        this.Listen<CurrentClientMasterStateChangedSignal>(OnMasterStateChanged);
    }

    protected override void OnUpdate() => FocusedTarget = FocusProcessor.RefreshFocusTarget(_focusedObjects);

    private void CollectFocusObjects()
    {
        foreach (var vehicle in _VehiclesProvider.VehicleControllers)
            AddIfEnemy(vehicle);
    }

    private void AddIfEnemy(VehicleController vehicle)
    {
        if (vehicle.TeamIndex != Owner.TeamIndex && !_focusedObjects.Contains(vehicle))
            _focusedObjects.Add(vehicle);
    }

    private void OnVehicleConstructed(VehicleConstructedSignal signal)
    {
        if (_StateService.GameStarted)
            AddIfEnemy(signal.VehicleController);
    }

    private void OnVehicleDied(DamageableDiedSignal<VehicleController> signal)
    {
        _focusedObjects.Remove(signal.Damageable);
        if (FocusedTarget == signal.Damageable)
            FocusedTarget = null;
        if (signal.Damageable == Owner)
            ClearTargets();
    }

    /// <summary>Refreshes once with no candidates; otherwise the HUD would keep marking the target for the next vehicle.</summary>
    private void ClearTargets()
    {
        _focusedObjects.Clear();
        FocusedTarget = FocusProcessor.RefreshFocusTarget(_focusedObjects);
    }

    private void OnMasterStateChanged(CurrentClientMasterStateChangedSignal signal)
    {
        if (Owner.OwnerUserId is not { } owner || !_GameQueryService.IsBot(owner))
            return;

        if (signal.Master)
            SetProcessorType<BotFocusProcessor>();
        else
            SetProcessorType<ExternalFocusProcessor>();
    }
}
