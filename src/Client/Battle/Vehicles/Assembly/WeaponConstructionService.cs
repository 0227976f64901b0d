/*
 * Puts working weapons on a vehicle. ConstructWeapons has WeaponCreatorService build the tower and
 * turrets, links their renderers to the view, and then gives each occupied slot a Weapon component
 * with its own stats. The slot number ties record, turret and weapon together throughout.
 */
using Common.Core.Features.Stats;
using GameServerProtocol.Sources.Data;
using MorvelLib.SharedLogic.Modules;
using QV.Gameplay.Vehicle;
using QV.Gameplay.Weapons;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Mounts the weapons of a battle vehicle, and gives each the behaviour of its kind.</summary>
public sealed class WeaponConstructionService
{
    [Dependency] private readonly IStatsService _StatsService = null!;
    [Dependency] private readonly WeaponCreatorService _WeaponCreatorService = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;

    /// <param name="weapons">By slot; null for an empty slot.</param>
    /// <returns>The vehicle's weapons by slot.</returns>
    public Dictionary<int, Weapon> ConstructWeapons(VehicleController vehicle, IReadOnlyList<WeaponData?> weapons, string chassisId)
    {
        var controller = vehicle.SceneObject.AddComponent<WeaponsController>();
        // Empty slots stay in the array as null, so that an index is still a slot number.
        string?[] ids = [.. weapons.Select(weapon => weapon?.WeaponId)];
        vehicle.WeaponPlatform = _WeaponCreatorService.CreateWeapons(ids, chassisId, vehicle.WeaponPlatformPivot, out var turrets);
        vehicle.View.TowerRenderersContainer = vehicle.WeaponPlatform.SceneObject.Get<RenderersContainer>();
        // Empty slots are dropped here, so an index into this list is not a slot number.
        vehicle.View.WeaponsRenderersContainer =
            [.. turrets.Select(turret => turret?.SceneObject.Get<RenderersContainer>()).OfType<RenderersContainer>()];

        foreach (var (slot, turret) in turrets.Index())
        {
            // The turret list can be shorter than the records, as a weapon beyond the tower's
            // mounts adds no entry; such a weapon is not registered.
            if (turret != null && weapons[slot] is { } record)
                controller.RegisterWeapon(CreateProjectileController(vehicle, turret, record, slot));
        }
        return controller.Weapons;
    }

    /// <summary>
    /// The strings must equal the BulletType stat exactly. Another value, or null, throws, and
    /// VehicleConstructionService then discards the whole vehicle.
    /// </summary>
    private static Weapon BehaviourFor(string? bulletType) => bulletType switch
    {
        "rocket" => new RocketWeapon(),
        "bullet" => new BulletWeapon(),
        "grapeshot" => new ShotgunWeapon(),
        "flame" => new FlamethrowerWeapon(),
        "laserCannon" => new LaserCannonWeapon(),
        "laserBeam" => new LaserBeamWeapon(),
        _ => throw new NotSupportedException($"bullet type {bulletType} not supported"),
    };

    private Weapon CreateProjectileController(VehicleController vehicle, TurretView turret, WeaponData record, int slot)
    {
        var item = new StatsDescriptor(record.WeaponId, ItemType.Weapon, record.Tier, record.UpgradeLevel);
        // Stats come before the component because the bullet type that selects its class is read
        // from them.
        var stats = _StatsService.CreateStatsController(item);
        var weapon = turret.SceneObject.AddComponent(BehaviourFor(stats.GetStatValue<string>(StatId.BulletType)));
        // The id is derived from vehicle and slot, not from the weapon's type, so two equal
        // weapons on one vehicle are looked up separately.
        int sourceId = _GameQueryService.IdConverter.GetWeaponId(vehicle.Id, slot);
        string owner = _GameQueryService.IdConverter.GetVehicleOwnerStringId(vehicle.Id);
        weapon.Initialize(stats, turret, sourceId, slot, owner, ownerDamageable: vehicle, shooter: vehicle, record.WeaponId);
        return weapon;
    }
}
