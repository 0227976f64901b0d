/*
 * Picks a way to build the model from the item's type. A chassis becomes a whole vehicle, a weapon
 * is instantiated alone from its resource, and a suspension is shown on a fixed preview chassis.
 * Vehicles all go through CreateVehicle, which turns off physics and shadow. The constructor
 * injects the services, so an instance made with new is ready for use.
 */
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Features;
using MorvelLib.SharedLogic.Modules;
using QV.Gameplay.Vehicle;

namespace QV.UI;

/// <summary>Builds the model of a vehicle or part for a picture: without physics, shadow or behaviour.</summary>
public sealed class ItemModelBuilder
{
    [Dependency] private readonly IResourceLoaderService _ResourceLoaderService = null!;
    [Dependency] private readonly VehicleCreatorService _VehicleCreatorService = null!;
    [Dependency] private readonly WeaponCreatorService _WeaponCreatorService = null!;
    [Dependency] private readonly VehicleManagementService _VehicleManagementService = null!;
    [Dependency] private readonly Dictionary<string, ChassisDef> _ChassisDefs = null!;

    public ItemModelBuilder() => ContainerHolder.Inject(this);

    /// <summary>The bounds of a model's meshes, in world space.</summary>
    public static Bounds BoundsOf(SceneObject model) =>
        model.AllBelow<MeshRenderer>().Aggregate(Bounds.Empty, (all, part) => all.With(part.Bounds));

    /// <summary>An owned vehicle comes with its parts. Returns null for an item that has no model.</summary>
    public SceneObject? ConstructItem(InventoryItemDescriptor item) => item.ItemDef.ItemType switch
    {
        ItemType.Chassis => ConstructChassisPreview(item),
        ItemType.Weapon => ConstructWeaponPreview(item.ItemDef.Id),
        ItemType.Suspension => CreateVehicle(VehicleCreatorService.PreviewChassisId, item.ItemDef.Id).SceneObject,
        _ => null,
    };

    private SceneObject ConstructChassisPreview(InventoryItemDescriptor item)
    {
        string chassisId = item.ItemDef.Id;
        // Without a vehicle descriptor, the chassis gets its default suspension and no weapons.
        if (_VehicleManagementService.GetVehicleDescriptor(item.ItemState?.Id) is not { } owned)
            return CreateVehicle(chassisId, _ChassisDefs[chassisId].DefaultSuspensionId).SceneObject;

        var vehicle = CreateVehicle(chassisId, owned.SuspensionDef?.Id).SceneObject;
        // Empty slots stay in the array as null, so each weapon id keeps the position of its slot.
        string?[] weaponIds = [.. owned.WeaponDefs.Select(weapon => weapon?.Id)];
        // Comes after the vehicle is created, because the weapons are attached to the pivot of its
        // first ChassisView. A model without one would throw here.
        _WeaponCreatorService.CreateWeapons(weaponIds, chassisId, vehicle.AllBelow<ChassisView>()[0].WeaponPlatformPivot, out _).Sleep();
        return vehicle;
    }

    private SceneObject? ConstructWeaponPreview(string weaponId)
    {
        // The loaded object serves as the template, and the caller receives an instance of it. A
        // failed load is logged and gives null, which callers cannot tell from an item type that
        // has no model.
        if (_ResourceLoaderService.LoadResource<SceneObject>(Path.FindWeapon(weaponId)) is { } turret)
            return turret.Instantiate();

        EngineLog.Error($"Cant load turret prefab - {weaponId}");
        return null;
    }

    private VehicleRoot CreateVehicle(string chassisId, string? suspensionId) =>
        _VehicleCreatorService.CreateVehicle(chassisId, suspensionId, spawnPhysicsModel: false, spawnShadow: false);
}
