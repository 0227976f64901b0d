using Brakmoor.Client.Battle;
using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Match;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Client.Render.Effects;
using Common.Core.Features.Stats;
using QV.Gameplay.Weapons;

namespace QV.Gameplay.Vehicle;

/// <summary>A vehicle's main component: its owner, its health and its parts.</summary>
public sealed class VehicleController : Component, IInitialized, ICameraTarget, IFocusable, IDamageable, IShooter
{
    private GameQueryService? _GameQueryService;
    private VehicleUpsideDownScheduler? _VehicleUpsideDownScheduler;
    private AimTransformsContainer? _AimTransformsContainer;

    public static VehicleController? LocalPlayerVehicle => PlayerController.LocalPlayer?.VehicleController;

    /// <summary>Its id in the match.</summary>
    public string Id { get; set; } = "";

    /// <summary>Null for a vehicle on display.</summary>
    public string? OwnerUserId { get; set; }

    public string? OwnerId => OwnerUserId;
    public string OwnerNickname { get; set; } = "";
    public byte TeamIndex { get; set; }
    public bool IsLocalPlayerVehicle => this == LocalPlayerVehicle;

    /// <summary>Whether this client drives it: the local player's, and a bot's on the master client.</summary>
    public bool IsLocallyControlled => _GameQueryService?.IsLocallyControlled(OwnerUserId) ?? false;

    public required VehicleRoot Root { get; init; }
    public VehicleView View => Root.VehicleView;
    public RigidBody Rigidbody { get; private set; } = null!;
    public Collider Collider => View.ChassisView.Collider;
    public StatsController? StatsController { get; set; }
    public VehicleMovementController? MovementController { get; private set; }
    public FocusController? FocusController { get; private set; }
    public DamageBuffer? DamageBuffer { get; private set; }
    public WeaponsController? WeaponsController { get; private set; }
    public VehicleVFXController? VFXController { get; private set; }
    public NetworkView? PhotonView { get; set; }
    public WeaponPlatformController? WeaponPlatform { get; set; }
    public Transform WeaponPlatformPivot => View.ChassisView.WeaponPlatformPivot;

    /// <summary>The origin of its aim.</summary>
    public Transform FocusPivot { get => field ?? WeaponPlatformPivot; private set; }

    public bool Alive { get; private set; } = true;
    public bool IsInvisible { get; set; }
    public float HealthApproved { get; set; }
    public float HealthRaw { get; set; }
    public int LastHealthRawChangeTimestamp { get; set; }
    public float MaxHealth { get; set; }
    public float HealCap { get; set; }
    public float NormalizedHealthApproved => MaxHealth > 0 ? HealthApproved / MaxHealth : 0;
    public float NormalizedHealthRaw => MaxHealth > 0 ? HealthRaw / MaxHealth : 0;

    /// <summary>Its position at its last update; remains valid after it is destroyed.</summary>
    public Vector3 DamageablePosition { get; private set; }

    public Vector3 CenterPosition => Transform.Position;
    public Vector3 Velocity => Rigidbody.Velocity;
    public Vector3 CurrentVelocity => MovementController?.Velocity ?? Vector3.Zero;
    public Vector3 AngularVelocity => MovementController?.AngularVelocity ?? Vector3.Zero;
    public float Speed => MovementController?.Speed ?? 0;
    public float NormalizedSpeed => MovementController?.NormalizedSpeed ?? 0;
    public float SpreadModifier => MovementController?.SpreadModifier ?? 0;

    public CameraBehaviourType RequestedCameraBehaviour => CameraBehaviourType.Vehicle;
    public ViewRail CameraTargetRail { get; private set; } = null!;
    public AimRail AimRail { get; private set; } = null!;
    public Vector3 FocusPosition => AimRail.Transform.Position;
    public Collider FocusCollider => Collider;
    public IReadOnlyList<Transform>? AimTransforms => _AimTransformsContainer?.AimTransforms;

    Transform? IDamageable.Transform => IsDestroyed ? null : Transform;

    // The camera lags by the velocity, so the raw value would make it shake with every physics step.
    Vector3 ICameraTarget.CurrentVelocity => MovementController?.InterpolatedVelocity ?? Vector3.Zero;

    /// <summary>Call once, after its stats and weapons have been added.</summary>
    public void Initialize()
    {
        MovementController = SceneObject.Get<VehicleMovementController>();
        WeaponsController = SceneObject.Get<WeaponsController>();
        FocusController = SceneObject.Get<FocusController>();
        VFXController = SceneObject.GetBelow<VehicleVFXController>();
        VFXController?.Initialize(this);
        DamageBuffer = SceneObject.Get<DamageBuffer>();
        DamageablePosition = Transform.Position;
        foreach (var part in SceneObject.All<IInitialized>().Where(part => part != this).ToArray())
            part.Initialize();

        if (WeaponPlatform?.SceneObject.AllBelow<TurretView>() is { Count: > 0 } turrets)
            FocusPivot = CreateFocusPivot(WeaponPlatform, turrets);
    }

    public void InitializeDamageable(string id, string? ownerUserId, float maxHealth)
    {
        Id = id;
        OwnerUserId = ownerUserId;
        MaxHealth = HealCap = maxHealth;
    }

    public void SetWorldInput(Vector3 value) => MovementController?.SetWorldInput(value);

    public void SetThrottle(float value) => MovementController?.SetThrottle(value);

    public void SetRudder(float value) => MovementController?.SetRudder(value);

    public void Kill() => Alive = false;

    protected override void OnCreated()
    {
        _GameQueryService = ContainerHolder.Container.ResolveOptional<GameQueryService>();
        Rigidbody = SceneObject.Require<RigidBody>();
        CameraTargetRail = SceneObject.Require<ViewRail>();
        AimRail = SceneObject.Require<AimRail>();
        _AimTransformsContainer = SceneObject.GetBelow<AimTransformsContainer>();
    }

    protected override void OnStart()
    {
        _VehicleUpsideDownScheduler = ContainerHolder.Container.ResolveOptional<VehicleUpsideDownScheduler>();
        _VehicleUpsideDownScheduler?.Register(this);
    }

    protected override void OnUpdate() => DamageablePosition = Transform.Position;

    protected override void OnDestroyed() => _VehicleUpsideDownScheduler?.Unregister(this);

    /// <summary>On the tower's axis, at the mean height of the muzzles; it tilts with the weapons.</summary>
    private Transform CreateFocusPivot(WeaponPlatformController platform, List<TurretView> turrets)
    {
        var muzzles = turrets.Select(turret => turret.ShootTransform.Position).Aggregate(Vector3.Add) / turrets.Count;
        var pivot = platform.HorizontalJoint.SceneObject.AddChild(new SceneObject("FocusPivot")).Transform;
        pivot.Position = WeaponPlatformPivot.Position + (muzzles - WeaponPlatformPivot.Position).Project(WeaponPlatformPivot.Up);
        return pivot;
    }
}
