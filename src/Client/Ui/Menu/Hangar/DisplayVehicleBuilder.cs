/*
 * Assembles a vehicle model with its stats and weapons from a descriptor, and puts its movement
 * and weapons to sleep. CreateVehicle does the whole job, while CreateVehicleWeapons and
 * CreateVehicleStats can also be called alone to renew one part of a standing vehicle. The builder
 * keeps no vehicles; the caller holds the result and destroys it.
 */
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Features;
using Common.Core.Features.Stats;
using MorvelLib.SharedLogic.Modules;
using QV.Gameplay.Vehicle;

namespace Menu.VehiclesManagement;

/// <summary>Builds the player's vehicles for display: complete, but neither driving nor aiming.</summary>
public sealed class DisplayVehicleBuilder
{
    [Dependency] private readonly VehicleCreatorService _VehicleCreatorService = null!;
    [Dependency] private readonly WeaponCreatorService _WeaponCreatorService = null!;
    [Dependency] private readonly IStatsService _StatsService = null!;

    /// <summary>
    /// Injects on construction, so the container has to be set up before a builder is created.
    /// </summary>
    public DisplayVehicleBuilder() => ContainerHolder.Inject(this);

    public VehicleController CreateVehicle(VehicleDescriptor descriptor, bool spawnShadow, out float rideHeight)
    {
        var vehicle = _VehicleCreatorService
            .CreateVehicle(descriptor.State.ItemId, descriptor.SuspensionDef?.Id, spawnPhysicsModel: true, out rideHeight, spawnShadow)
            .AddController(rideHeight);
        var movement = vehicle.SceneObject.Require<VehicleMovementController>();
        movement.Sleep();
        movement.ReceiveInput = false;
        // Stats and weapons are attached before Initialize is called on the vehicle.
        vehicle.StatsController = CreateVehicleStats(descriptor);
        CreateVehicleWeapons(descriptor, vehicle);
        vehicle.Initialize();
        return vehicle;
    }

    /// <summary>Destroys the weapons that the vehicle carried before.</summary>
    public void CreateVehicleWeapons(VehicleDescriptor descriptor, VehicleController vehicle)
    {
        vehicle.WeaponPlatform.IfAlive()?.SceneObject.Destroy();
        // Empty mounts stay in the array as null, so each ID keeps the position of its mount.
        string?[] weaponIds = [.. descriptor.WeaponDefs.Select(weapon => weapon?.Id)];
        vehicle.WeaponPlatform =
            _WeaponCreatorService.CreateWeapons(weaponIds, descriptor.State.ItemId, vehicle.WeaponPlatformPivot, out _);
        vehicle.WeaponPlatform.Sleep();
    }

    public StatsController CreateVehicleStats(VehicleDescriptor descriptor) => _StatsService.CreateVehicleStats(descriptor);

    /// <summary>
    /// OfType skips empty mounts, so an index in this list need not match the mount's index.
    /// </summary>
    public List<StatsController> CreateWeaponStats(VehicleDescriptor descriptor) =>
    [
        .. from weapon in descriptor.WeaponStates.OfType<WeaponState>()
           select _StatsService.CreateStatsController(weapon.ToStatsDescriptor()),
    ];
}
