using static MorvelLib.SharedLogic.Modules.ConditionModule;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Conditions on what the player owns. One on vehicles is met by any single vehicle.</summary>
internal sealed class ItemsConditions : IConditionHandlerSet
{
    [Dependency] private readonly VehicleModule _VehicleModule = null!;
    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;
    [Dependency] private readonly Dictionary<string, ChassisDef> _ChassisDefs = null!;

    /// <summary>Excludes vehicles whose chassis was removed from the tables.</summary>
    private IEnumerable<VehicleState> Vehicles =>
        _VehicleModule.OwnedVehiclesCopy.Where(vehicle => _ChassisDefs.ContainsKey(vehicle.ItemId));

    [ConditionHandler("ItemLessThan")]
    private bool ItemLessThan(string itemId, int count) => _ItemRoutingModule.GetItemCount(itemId) < count;

    [ConditionHandler("ItemMoreThan")]
    private bool ItemMoreThan(string itemId, int count) => _ItemRoutingModule.GetItemCount(itemId) > count;

    [ConditionHandler("HaveChassisOfTierMoreThan")]
    private bool HaveChassisOfTierMoreThan(int tier) => Vehicles.Any(vehicle => vehicle.Tier > tier);

    [ConditionHandler("HaveChassisOfTierLessThan")]
    private bool HaveChassisOfTierLessThan(int tier) => Vehicles.Any(vehicle => vehicle.Tier < tier);

    [ConditionHandler("HaveChassisOfTypeOfTierMoreThan")]
    private bool HaveChassisOfTypeOfTierMoreThan(string type, int tier) => VehiclesOfType(type).Any(vehicle => vehicle.Tier > tier);

    [ConditionHandler("HaveChassisOfTypeOfTierLessThan")]
    private bool HaveChassisOfTypeOfTierLessThan(string type, int tier) => VehiclesOfType(type).Any(vehicle => vehicle.Tier < tier);

    [ConditionHandler("HaveChassisOfRarityMoreThan")]
    private bool HaveChassisOfRarityMoreThan(int rarity) => Vehicles.Any(vehicle => RarityOf(vehicle) > rarity);

    [ConditionHandler("HaveChassisOfRarityLessThan")]
    private bool HaveChassisOfRarityLessThan(int rarity) => Vehicles.Any(vehicle => RarityOf(vehicle) < rarity);

    [ConditionHandler("HaveChassisOfTypeOfRarityMoreThan")]
    private bool HaveChassisOfTypeOfRarityMoreThan(string type, int rarity) =>
        VehiclesOfType(type).Any(vehicle => RarityOf(vehicle) > rarity);

    [ConditionHandler("HaveChassisOfTypeOfRarityLessThan")]
    private bool HaveChassisOfTypeOfRarityLessThan(string type, int rarity) =>
        VehiclesOfType(type).Any(vehicle => RarityOf(vehicle) < rarity);

    private IEnumerable<VehicleState> VehiclesOfType(string type) =>
        Vehicles.Where(vehicle => _ChassisDefs[vehicle.ItemId].ChassisType.ToString() == type);

    private int RarityOf(VehicleState vehicle) => _ItemRoutingModule.GetItemRarity(vehicle.ItemId);
}
