/*
 * Runs a battle as a list of scenarios, played one after another through StartNextScenario.
 * Initialize maps spawn points to vehicles, loads the dialog, hint and gesture managers, and
 * subscribes to the signals through which scenarios give orders. Each order names a vehicle by
 * team and index; the handlers look it up in that map and skip it if it is gone. Deaths remove
 * vehicles from the map, and teleports may leave a routine behind that keeps the vehicle moving.
 */
using System.Collections;
using Brakmoor.Client.Battle;
using Brakmoor.Client.Battle.Bots;
using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;
using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Tutorials;

/// <summary>The base of a scripted battle: plays its scenarios and carries out their orders for vehicles and camera.</summary>
public abstract class GameTutorialController : TutorialController
{
    /// <summary>
    /// How far below the given point Teleport looks for ground.
    /// </summary>
    private const float GroundSearch = 1000;

    [Dependency] protected readonly Container _Container = null!;
    [Dependency] protected readonly VehicleSpawnService _VehicleSpawnService = null!;
    [Dependency] protected readonly GameCameraBehaviour _GameCameraBehaviour = null!;
    [Dependency] protected readonly CutscenePanel _CutscenePanel = null!;
    [Dependency] protected readonly UIManager _UIManager = null!;
    [Dependency] protected readonly GameHUD _GameHUD = null!;
    [Dependency] protected readonly GameQueryService _GameQueryService = null!;
    [Dependency] protected readonly HealthService _HealthService = null!;
    [Dependency] protected readonly IResourceLoaderService _ResourceLoader = null!;
    [Dependency] protected readonly UIWindowsService _UIWindowsService = null!;

    /// <summary>
    /// Filled once in Initialize and only reduced afterwards, so a vehicle that spawns later cannot
    /// be given orders.
    /// </summary>
    private readonly Dictionary<SpawnPointInfo, VehicleController> _VehicleIndexes = [];
    /// <summary>
    /// The latest speed routine of each teleported vehicle, kept so that the next teleport can stop
    /// it.
    /// </summary>
    private readonly Dictionary<VehicleController, Routine?> _pushes = [];
    /// <summary>
    /// The common parent of the three managers, which lets OnUpdate hide them together. Null until
    /// Initialize has run.
    /// </summary>
    private CanvasGroup? _guidance;

    public IReadOnlyList<TutorialScenario> TutorialScenarios { get; init; } = [];

    /// <summary>The living vehicles by spawn point.</summary>
    public IReadOnlyDictionary<SpawnPointInfo, VehicleController> VehicleIndexes => _VehicleIndexes;

    /// <summary>-1 before the first scenario.</summary>
    public int CurrentScenarioIndex { get; private set; } = -1;

    /// <summary>The scenario that is playing, or null.</summary>
    public TutorialScenario? CurrentScenario =>
        TutorialScenarios.ElementAtOrDefault(CurrentScenarioIndex) is { IsPlaying: true } scenario ? scenario : null;

    protected DialogManager DialogManager { get; private set; } = null!;

    protected TextHintManager HintManager { get; private set; } = null!;

    protected GestureHintManager GestureManager { get; private set; } = null!;

    /// <summary>
    /// Null for an unknown spawn point, and also for a vehicle that is destroyed but still in the
    /// map.
    /// </summary>
    public VehicleController? GetVehicleByTeamAndIndex(byte team, byte index) =>
        _VehicleIndexes.GetValueOrDefault(new SpawnPointInfo(team, index)).IfAlive();

    public void StartNextScenario()
    {
        // The old scenario is skipped before the index moves, because CurrentScenario is found
        // through the index. The first call goes from -1 to 0 and skips nothing; a call after the
        // last scenario plays nothing.
        CurrentScenario?.Skip();
        CurrentScenarioIndex++;
        TutorialScenarios.ElementAtOrDefault(CurrentScenarioIndex)?.Play();
    }

    /// <summary>
    /// Leaves the index as it is and does not itself start the next scenario.
    /// </summary>
    public virtual void ForceSkipCurrentScenario() => CurrentScenario?.Skip();

    protected override void Initialize()
    {
        // If two vehicles report the same spawn point, TryAdd keeps the first.
        foreach (var vehicle in _VehicleSpawnService.VehicleControllers)
            _VehicleIndexes.TryAdd(_VehicleSpawnService.GetSpawnPointInfo(vehicle.OwnerUserId!), vehicle);

        // Must come before the managers are loaded, since LoadManager places them below this
        // element.
        _UIManager.SceneObject.AddChild(new Element { Name = "Guidance", Inset = 0, Components = [_guidance = new CanvasGroup()] });
        DialogManager = LoadManager<DialogManager>(DialogManager.TemplatePath);
        HintManager = LoadManager<TextHintManager>(TextHintManager.TemplatePath);
        HintManager.Dialogs = DialogManager;
        GestureManager = LoadManager<GestureHintManager>(GestureHintManager.TemplatePath);
        // Scenarios are numbered from 1, while CurrentScenarioIndex counts from 0: the scenario at
        // index 0 receives 1.
        foreach (var (index, scenario) in TutorialScenarios.Index())
            scenario.Initialize(index + 1);

        this.Listen<DamageableDiedSignal<VehicleController>>(OnVehicleDeath);
        this.Listen<SetCutsceneCameraSignal>(SetCutsceneCameraTarget);
        this.Listen<VehicleGroupTeleportSignal>(TeleportVehicleGroup);
        this.Listen<VehicleGroupFollowTransformSignal>(SetTargetTransformsToAI);
        // The attacked vehicle is looked up when the signal arrives, not when the order is set up,
        // so one that has died by then gives a null target.
        this.Listen<VehicleGroupAttackVehicleSignal>(
            signal => SetAttackTargetsToAI(signal, order => GetVehicleByTeamAndIndex(order.AttackedTeam, order.AttackedIndex)));
        this.Listen<VehicleGroupAttackTargetSignal>(signal => SetAttackTargetsToAI(signal, order => order.Target));
        this.Listen<VehicleGroupDeathSignal>(KillVehicle);
    }

    // Dialogs, hints and gestures lie above the windows, and would cover the question whether to quit.
    protected override void OnUpdate() => _guidance?.Alpha = _UIWindowsService.AnyWindow ? 0 : 1;

    /// <summary>
    /// Called once after a whole group has been handled, even if some of its vehicles were missing
    /// or found no ground.
    /// </summary>
    protected virtual void OnVehiclesTeleported() { }

    /// <summary>Puts a vehicle on the ground below a point, if there is any.</summary>
    protected void Teleport(VehicleController vehicle, Vector3 above, Quaternion rotation, float speed)
    {
        // Without a movement controller or ground below the point, the vehicle stays where it is
        // and an earlier push goes on.
        if (vehicle.MovementController is not { } movement
            || !World.Physics.RayCast(above, -Vector3.UnitY, GroundSearch, Layers.Masks.NavigationSurface, out var hit))
            return;

        // An earlier push would otherwise carry it away from its new place.
        _pushes.GetValueOrDefault(vehicle)?.Stop();
        // The ray hits the ground itself, so the ride height is added: ground at 10 and a ride
        // height of 0.5 put the body at 10.5.
        vehicle.Rigidbody.Teleport(hit.Point + Vector3.UnitY * movement.RideHeight, rotation);
        vehicle.Rigidbody.AngularVelocity = Vector3.Zero;
        // Started even for speed 0, because the routine's first assignment is what clears the old
        // velocity.
        _pushes[vehicle] = StartRoutine(VehicleSpeedRoutine(vehicle, speed));
    }

    /// <summary>Registers something in the container until the controller is destroyed.</summary>
    protected T Register<T>(T instance) where T : class
    {
        // Registered and removed under T, the static type at the call, not the instance's runtime
        // type.
        _Container.RegisterInstance(instance);
        Destroying += () => _Container.Unregister<T>();
        return instance;
    }

    private T LoadManager<T>(string path) where T : class =>
        Register(_ResourceLoader.LoadResourceOnScene<T>(path, _guidance!.SceneObject) ?? throw new MissingResourceException(path));

    /// <summary>
    /// Null if the vehicle is gone or has no bot controller; callers then drop the order.
    /// </summary>
    private TutorialBotAIController? BotFor(VehicleOrder order) =>
        GetVehicleByTeamAndIndex(order.Team, order.Index)?.SceneObject.Get<TutorialBotAIController>();

    private void OnVehicleDeath(DamageableDiedSignal<VehicleController> signal)
    {
        // Dictionary allows Remove during enumeration in current .NET, but adding an entry here
        // would break the loop.
        foreach (var (point, vehicle) in _VehicleIndexes)
        {
            if (vehicle == signal.Damageable)
                _VehicleIndexes.Remove(point);
        }
    }

    private void SetCutsceneCameraTarget(SetCutsceneCameraSignal signal)
    {
        // A disabled signal does not restore the previous target; the camera keeps the one it has.
        if (signal.Enabled)
            _GameCameraBehaviour.SetTarget(signal.CameraTarget);
    }

    private void SetTargetTransformsToAI(VehicleGroupFollowTransformSignal signal)
    {
        if (!signal.Enabled)
            return;

        foreach (var order in signal.Data)
            BotFor(order)?.SetTargetMovePoint(order.Transform);
    }

    private void SetAttackTargetsToAI<TOrder>(VehicleGroupSignal<TOrder> signal, Func<TOrder, IFocusable?> targetOf)
        where TOrder : VehicleAttackOrder
    {
        // Enabling and disabling pick different orders. One with only StartAttackOnEnable gets its
        // target when the signal is enabled and keeps it when the signal is disabled;
        // StopAttackOnDisable clears the target then.
        foreach (var order in signal.Data.Where(order => signal.Enabled ? order.StartAttackOnEnable : order.StopAttackOnDisable))
            BotFor(order)?.SetAttackTarget(signal.Enabled ? targetOf(order) : null);
    }

    private void TeleportVehicleGroup(VehicleGroupTeleportSignal signal)
    {
        if (!signal.Enabled)
            return;

        foreach (var order in signal.Data)
        {
            if (GetVehicleByTeamAndIndex(order.Team, order.Index) is { } vehicle)
                Teleport(vehicle, order.Transform.Position, order.Transform.Rotation, order.Speed);
        }
        OnVehiclesTeleported();
    }

    /// <summary>Keeps a vehicle at a speed until its driver applies full throttle.</summary>
    private static IEnumerator VehicleSpeedRoutine(VehicleController vehicle, float speed)
    {
        var body = vehicle.Rigidbody;
        body.Velocity = vehicle.Transform.Forward * speed;
        // Full throttle in reverse ends the push too, as the absolute value is compared. IsAlive
        // is tested first so that a destroyed vehicle's controller is not read. At speed 0 the
        // loop is skipped, leaving the vehicle at rest.
        while (speed > 0 && vehicle.IsAlive() && MathF.Abs(vehicle.MovementController!.Throttle) < 1)
        {
            // It keeps falling, or it would fly off a ramp.
            body.Velocity = (vehicle.Transform.Forward * speed) with { Y = body.Velocity.Y };
            yield return null;
        }
    }

    private void KillVehicle(VehicleGroupDeathSignal signal)
    {
        if (!signal.Enabled)
            return;

        foreach (var order in signal.Data)
        {
            var killed = GetVehicleByTeamAndIndex(order.KilledTeam, order.KilledIndex);
            var killer = GetVehicleByTeamAndIndex(order.KillerTeam, order.KillerIndex);
            // Both vehicles must be alive, since the damage is dealt in the killer's name; if
            // either is missing, the order does nothing.
            if (killed != null && killer != null)
                _HealthService.DealDamage(killed, killer.Id, float.MaxValue);
        }
    }
}
