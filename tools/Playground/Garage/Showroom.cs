using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Core;
using Brakmoor.Engine.Physics;
using Common.Core.Features.Stats;
using EngineDI;
using MorvelLib.Serialization;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Playground.Garage;

/// <summary>The ids of what a vehicle is made of; the weapons by slot.</summary>
internal sealed record Outfit(string Chassis, string? Suspension, IReadOnlyList<string?> Weapons)
{
    public Outfit WithWeapon(int slot, string? id) => this with { Weapons = [.. Weapons.Select((old, i) => i == slot ? id : old)] };
}

/// <summary>Builds vehicles to look at, with the game's own creators.</summary>
internal sealed class Showroom
{
    private readonly VehicleCreatorService _vehicles;
    private readonly WeaponCreatorService _weapons;
    private readonly StatsService _stats;
    private readonly Dictionary<string, string> _names;

    public Showroom()
    {
        var container = ContainerHolder.Container;
        container.RegisterSingleton<IResourceLoaderService, ResourceLoaderService>().RegisterTables(Tables);
        _vehicles = container.RegisterAndLoadNewService<VehicleCreatorService>();
        _weapons = container.RegisterAndLoadNewService<WeaponCreatorService>();
        _stats = container.RegisterAndLoadNewService<StatsService>();
        _names = (DefinitionsLoader.LoadShippedTexts().LocalizationDef ?? [])
            .Select(text => (Key: text.Id.Split('/'), Name: text.en_US))
            .Where(text => text.Key is ["Vehicles" or "Suspensions" or "Weapons", _])
            .ToDictionary(text => text.Key[1], text => text.Name ?? text.Key[1]);
    }

    public Definitions Tables { get; } = DefinitionsLoader.LoadShipped();

    /// <summary>What players call a part, which is also the name of its recipe.</summary>
    public string NameOf(string? id) => id == null ? "None" : _names[id];

    /// <summary>A chassis on its own suspension. Each variant gives it other weapons of the sizes that it takes.</summary>
    public Outfit OutfitOf(string chassis, int variant = 0)
    {
        var weapons = Tables.WeaponSlotDefs.Where(slot => slot.ChassisId == chassis).Select(slot =>
        {
            var fitting = Tables.WeaponDefs.Where(weapon => weapon.WeaponType == slot.SlotType).ToArray();
            return fitting[(variant * 2 + slot.SlotIndex) % fitting.Length].Id;
        });
        return new Outfit(chassis, Tables.ChassisDefDict[chassis].DefaultSuspensionId, [.. weapons]);
    }

    /// <summary>The stats of the whole vehicle, with those of its weapons as children; all parts are upgraded alike.</summary>
    public StatsController StatsOf(Outfit outfit, int tier, int level)
    {
        var stats = _stats.CreateStatsControllerWithHealthBonus(
            Part(outfit.Chassis, ItemType.Chassis), Part(outfit.Suspension, ItemType.Suspension));
        stats.AddChildren(outfit.Weapons.OfType<string>().Select(id => _stats.CreateStatsController(Part(id, ItemType.Weapon))));
        return stats;

        StatsDescriptor Part(string? id, ItemType type) => new(id, type, tier, level);
    }

    /// <summary>Builds a static vehicle at a point on the ground.</summary>
    public SceneObject Show(Outfit outfit, Vector3 ground, float heading)
    {
        var vehicle = _vehicles.CreateVehicle(outfit.Chassis, outfit.Suspension, false, out float rideHeight, true);
        _weapons.CreateWeapons(outfit.Weapons, outfit.Chassis, vehicle.VehicleView.ChassisView.WeaponPlatformPivot, out _).Sleep();
        vehicle.SceneObject.Get<RigidBody>()!.RemoveComponentNow();
        vehicle.Transform.SetPositionAndRotation(ground + Vector3.UnitY * rideHeight, Quaternion.Yaw(heading));
        return vehicle.SceneObject;
    }

    public SceneObject ShowWeapon(string id) => _weapons.CreateWeapon(id, null).SceneObject;
}
