/*
 * Turns a spawn signal into a finished battle vehicle. Load subscribes the handler, which looks up
 * the owner and the record and passes them to ConstructVehicle. That method has
 * VehicleCreatorService build the model, then hands one VehicleController through placement,
 * identity, focus, networking, weapons and stats before initializing it; the local player's
 * vehicle also gets the camera, controls and effects. Other systems hear of the vehicle through
 * two signals, fired only once the whole build has succeeded.
 */
using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Content;
using Brakmoor.Client.Match;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Client.Render.Effects;
using Brakmoor.Client.Ui.Framework;
using Common.Core.Features.Stats;
using GameServerProtocol.Sources.Data;
using Gameplay.Abilities;
using MorvelLib.SharedLogic.Modules;
using QV.Gameplay.Vehicle;
using QV.Gameplay.WorldWidget;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Builds a vehicle from the match record when the room spawns it: armed, damageable and placed on its spawn point.</summary>
public sealed class VehicleConstructionService : ILoadableService, IUnloadableService
{
    /// <summary>The ground cast starts this high above a spawn point and goes this far down (m).</summary>
    private const float UpOffset = 2, GroundSearch = 999;

    /// <summary>How long a vehicle remembers who has hit it (s).</summary>
    private const float SafeTime = 5;

    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly Container _container = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly GameCameraBehaviour _CameraBehaviour = null!;
    [Dependency] private readonly WeaponConstructionService _WeaponConstructionService = null!;
    [Dependency] private readonly AbilitiesService _AbilitiesService = null!;
    [Dependency] private readonly StateService _StateService = null!;
    [Dependency] private readonly VehicleCreatorService _VehicleCreatorService = null!;
    [Dependency] private readonly IStatsService _StatsService = null!;
    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;
    [Dependency] private readonly IRealtimeService _RealtimeService = null!;
    [Dependency] private readonly Dictionary<string, ChassisDef> _ChassisDefs = null!;

    public void Load() => _SignalBus.Subscribe<PlayerSpawningVehicleSignal>(OnPlayersSpawned, this);

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    /// <summary>Adds the map's slip effect to every wheel and its dust trail to the rear ones.</summary>
    public void AttachWheelsVFX(VehicleView view)
    {
        // Without a scene status or a current scene there is no map to choose effects for, so the
        // wheels stay bare.
        if (_container.ResolveOptional<ISceneStatus>()?.CurrentScene is not { } map)
            return;

        foreach (var wheel in view.WheelsVFXViews)
        {
            if (VisualEffect.GetEffect<WheelSlipEffect>(Path.GetSlipEffectForScene(map)) is { } slip)
                wheel.AddSlipEffect(slip);
            // The dust effect is looked up for back wheels only, as the left operand is tested
            // first; a map without one leaves the wheel unchanged.
            if (wheel.BackWheel && VisualEffect.GetEffect<AttachedParticleEffect>(Path.GetDustEffectForScene(map)) is { } dust)
                wheel.AddDustEffect(dust);
        }
    }

    private void OnPlayersSpawned(PlayerSpawningVehicleSignal signal)
    {
        // A spawn signal that arrives after the end of the game is dropped before the ids are
        // looked up.
        if (_StateService.GameEnded)
            return;

        var owner = _GameQueryService.IdConverter.GetPlayer(signal.PlayerId);
        var record = _GameQueryService.IdConverter.GetVehicle(signal.VehicleId);
        bool isLocal = _GameQueryService.IsLocalPlayer(owner.UserId);
        // A failed build ends here, so subscribers are never told of a vehicle that has already
        // been destroyed.
        if (ConstructVehicle(owner, isLocal, record, signal.SpawnData) is not { } vehicle)
            return;

        _SignalBus.FireSignal(new VehicleConstructedSignal(vehicle, owner, owner.UserId, isLocal));
        _SignalBus.FireSignal(new DamageableSpawnedSignal(vehicle));
    }

    /// <summary>Returns null if the record cannot be built, so that a bad remote record does not block the rest of the snapshot.</summary>
    private VehicleController? ConstructVehicle(PlayerData owner, bool isLocal, VehicleData record, SpawnData spawn)
    {
        // Declared outside the try so that the catch can destroy a half-built vehicle. It is still
        // null when CreateVehicle throws, and in that case VehicleCreator has removed its own
        // remains.
        VehicleController? vehicle = null;
        try
        {
            // The ride height goes both to the controller and to Place, so the two agree on how
            // far the vehicle's origin is above the ground.
            vehicle = _VehicleCreatorService
                .CreateVehicle(record.ChassisId, record.SuspensionId, spawnPhysicsModel: true, out float rideHeight, spawnShadow: true)
                .AddController(rideHeight);
            Place(vehicle, FindSpawnTransform(isLocal, spawn), rideHeight);
            Identify(vehicle, owner, record);
            AddFocus(vehicle, owner, isLocal);
            vehicle.SceneObject.AddComponent<DamageBuffer>().Initialize(vehicle, SafeTime);
            SetupVehiclePhotonView(vehicle, spawn.ViewId, isLocal);
            Arm(vehicle, record);
            Paintwork.ShowTeam(vehicle, isOwnTeam: owner.TeamIndex == _GameQueryService.AlliedTeamId);
            vehicle.Initialize();
            // This runs inside the try as well: an exception while the camera or controls are
            // attached also destroys the vehicle and suppresses the signals.
            if (isLocal)
                HandToLocalPlayer(vehicle, owner, record);
            return vehicle;
        }
        catch (Exception exception)
        {
            EngineLog.Error($"The vehicle {record.VehicleId} cannot be built: {exception}");
            vehicle?.SceneObject.DestroyNow();
            return null;
        }
    }

    /// <summary>
    /// The spawn service is asked first. The overriding provider is used if that service is absent
    /// or has no transform for this group and point; if both yield nothing, the result is null and
    /// Place falls back to the world origin.
    /// </summary>
    private Transform? FindSpawnTransform(bool isLocal, SpawnData spawn) =>
        _container.ResolveOptional<VehicleSpawnService>()?.GetSpawnTransform(isLocal, spawn.SpawnGroup, spawn.SpawnPoint)
        ?? _container.ResolveOptional<OverridingSpawnTransformProvider>()?.SpawnTransform;

    private void Place(VehicleController vehicle, Transform? spawnPoint, float rideHeight)
    {
        var rotation = spawnPoint?.Rotation ?? Quaternion.Identity;
        var ground = spawnPoint == null ? Vector3.Zero : GetGroundPointUnder(vehicle, spawnPoint.Position, rotation);
        // The cast gives the ground height, and the vehicle's origin belongs rideHeight above it:
        // ground at 9 with a ride height of 0.25 puts the origin at 9.25.
        vehicle.Rigidbody.Teleport(ground + Vector3.UnitY * rideHeight, rotation);
    }

    /// <summary>Where the box around the chassis comes to rest when it is lowered onto a point.</summary>
    private Vector3 GetGroundPointUnder(VehicleController vehicle, Vector3 point, Quaternion rotation)
    {
        // Read before Teleport turns the vehicle, since the cast applies the spawn rotation to the
        // box itself.
        var halfSize = vehicle.Collider.Bounds.Extents;
        // Starting above the point lets the cast find ground that is somewhat higher than the
        // spawn point. With the point at 10 and a half height of 0.5, the box centre starts at
        // 12.5 and its underside at 12.
        var start = point + Vector3.UnitY * (halfSize.Y + UpOffset);
        // The vehicle's own body is left out, or the cast could stop on the vehicle that is being
        // placed.
        var allElse = new CastFilter(Layers.Masks.Solid) { Except = vehicle.Rigidbody };
        // The first UpOffset metres only bring the box down to the point, so they are subtracted.
        // From an underside at 12, ground at 9 gives a distance of 3 and a result of 10 - (3 - 2)
        // = 9; ground at 11 gives 10 - (1 - 2) = 11. If nothing is hit, the spawn point itself
        // serves as ground.
        return _World.Physics.BoxCast(start, halfSize, rotation, -Vector3.UnitY, GroundSearch, allElse, out var hit)
            ? point - Vector3.UnitY * (hit.Distance - UpOffset)
            : point;
    }

    private static void Identify(VehicleController vehicle, PlayerData owner, VehicleData record)
    {
        vehicle.SceneObject.Name = record.VehicleId;
        vehicle.OwnerNickname = owner.Nickname;
        vehicle.TeamIndex = owner.TeamIndex;
        vehicle.InitializeDamageable(record.VehicleId, owner.UserId, record.MaxHealth);
        // Both health values start at the record's maximum, so they are equal when the vehicle
        // enters the battle.
        vehicle.HealthApproved = vehicle.HealthRaw = record.MaxHealth;
    }

    private void AddFocus(VehicleController vehicle, PlayerData owner, bool isLocal)
    {
        // The processor depends on who steers: the local player, a bot run by this client, or
        // somebody else. The local player is tested first.
        var focus = vehicle.SceneObject.AddComponent<FocusController>();
        if (isLocal)
            focus.SetProcessorType<PlayerFocusProcessor>();
        else if (_GameQueryService.IsLocallyControlledBot(owner.UserId))
            focus.SetProcessorType<BotFocusProcessor>();
        else
            focus.SetProcessorType<ExternalFocusProcessor>();
    }

    private void SetupVehiclePhotonView(VehicleController vehicle, int viewId, bool isLocal)
    {
        var state = vehicle.SceneObject.AddComponent<VehicleNetworkController>();
        // IsLocallyControlled is a delegate, so each query reads the vehicle's present state
        // instead of the value at spawn time.
        var view = new NetworkView { ViewId = viewId, Observed = state, IsLocallyControlled = () => vehicle.IsLocallyControlled };
        vehicle.PhotonView = vehicle.SceneObject.AddComponent(view);
        if (isLocal)
            vehicle.PhotonView.TransferOwnership(_RealtimeService.ActorNumber);
    }

    private void Arm(VehicleController vehicle, VehicleData record)
    {
        // The vehicle's controller is the parent of the weapon and ability stats, and it is
        // assigned before the weapons are constructed on the vehicle.
        var stats = vehicle.StatsController = _StatsService.CreateStatsControllerWithHealthBonus(
            new StatsDescriptor(record.ChassisId, ItemType.Chassis, record.ChassisTier, record.ChassisUpgradeLevel),
            new StatsDescriptor(record.SuspensionId, ItemType.Suspension, record.SuspensionTier, record.SuspensionUpgradeLevel));
        var weapons = _WeaponConstructionService.ConstructWeapons(vehicle, record.Weapons, record.ChassisId);
        stats.AddChildren(weapons.Values.Select(weapon => weapon.Stats));
        // The record holds a factor while the buff takes a difference: 1.2 becomes +0.2, 0.8
        // becomes -0.2, and 1 changes nothing.
        stats.AddBuffToStat(StatId.Damage, new PercentageBuff(record.DamageCoefficient - 1));
        stats.AddChildren(_AbilitiesService.ConstructAbilities(record.Abilities));
    }

    private void HandToLocalPlayer(VehicleController vehicle, PlayerData owner, VehicleData record)
    {
        // The target must be set before the next two calls, which take no argument and work on the
        // current target.
        _CameraBehaviour.SetFocusController(vehicle.FocusController);
        _CameraBehaviour.SetTarget(vehicle);
        _CameraBehaviour.SetCurrentTargetRotation();
        _CameraBehaviour.SnapToTarget();

        vehicle.SceneObject.AddComponent<PlayerController>().Initialize(owner.UserId, owner.Nickname);
        vehicle.View.ArrowView = _ResourceLoaderService.Spawn<MovementArrowWorldView>(Path.MovementArrowView, vehicle.Transform);
        // The indexer throws for a chassis that is not in the table, which ConstructVehicle turns
        // into a failed build.
        vehicle.SceneObject.Require<FakeEngineController>().StartEngine(_ChassisDefs[record.ChassisId].ChassisType);
        AttachWheelsVFX(vehicle.View);
    }
}
