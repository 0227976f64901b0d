/*
 * Moves a saved state to version 2 in two independent steps. ConvertShards first exchanges the
 * listed shards for hard currency; then UpgradeState walks the owned vehicles, suspensions,
 * weapons and abilities and adds to each tier the difference that TierShift finds between the
 * current definition and OldTiers. The shift is relative to the stored tier, so running the
 * upgrade twice on one state would move the tiers twice.
 */
using CommonProtocol.Constants;
using log4net;
using MorvelLib.SharedLogic.Modules;

namespace MorvelLib.SharedLogic.StateUpgrading;

/// <summary>The great rebalance: two retired shards are bought back, and each item keeps its distance from its new start tier.</summary>
internal sealed class StateUpgrader2Rebalance : IStateUpgrader
{
    private const int OneShardPrice = 5;

    private static readonly ILog _log = LogManager.GetLogger(typeof(StateUpgrader2Rebalance));
    private static readonly string[] _ShardsToConvert = ["shard_vehicle_enterprise", "shard_weapon_lash"];

    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;
    [Dependency] private readonly VehicleModuleState _VehicleModuleState = null!;
    [Dependency] private readonly SuspensionModuleState _SuspensionModuleState = null!;
    [Dependency] private readonly WeaponModuleState _WeaponModuleState = null!;
    [Dependency] private readonly AbilityModuleState _AbilityModuleState = null!;
    [Dependency] private readonly Dictionary<string, ChassisDef> _ChassisDefs = null!;
    [Dependency] private readonly Dictionary<string, SuspensionDef> _SuspensionDefs = null!;
    [Dependency] private readonly Dictionary<string, WeaponDef> _WeaponDefs = null!;
    [Dependency] private readonly Dictionary<string, AbilityDef> _AbilitiesDefs = null!;

    public int TargetStateId => 2;

    public void UpgradeState()
    {
        ConvertShards();

        foreach (var vehicle in _VehicleModuleState.OwnedVehicles)
            vehicle.Tier += TierShift(vehicle.ItemId, OldTiers.Chassis, _ChassisDefs);

        foreach (var suspension in _SuspensionModuleState.OwnedSuspensions)
            suspension.Tier += TierShift(suspension.ItemId, OldTiers.Suspensions, _SuspensionDefs);

        foreach (var weapon in _WeaponModuleState.OwnedWeapons)
            weapon.Tier += TierShift(weapon.ItemId, OldTiers.Weapons, _WeaponDefs);

        foreach (var ability in _AbilityModuleState.OwnedAbilities)
            ability.Tier += TierShift(ability.ItemId, OldTiers.Abilities, _AbilitiesDefs);
    }

    /// <summary>
    /// Sums the payment over all listed shards and grants it once: 3 of one and 4 of the other give
    /// 5 * 3 + 5 * 4 = 35.
    /// </summary>
    private void ConvertShards()
    {
        int compensation = 0;
        foreach (string shardId in _ShardsToConvert)
        {
            int count = (int)_ItemRoutingModule.GetItemCount(shardId);
            // A shard the player does not own is skipped, so no removal of zero items is
            // requested.
            if (count == 0)
                continue;

            _ItemRoutingModule.RemoveItem(new InventoryItemData(shardId, count));
            compensation += OneShardPrice * count;
        }

        _ItemRoutingModule.AddItem(new InventoryItemData(ItemsConstants.CurrencyHard, compensation));
    }

    /// <summary>
    /// The lookup uses the item id, so all owned copies of an item move by the same amount. An item
    /// missing from the old table stays where it is, without a warning.
    /// </summary>
    private int TierShift<TDef>(string itemId, Dictionary<string, (int Start, int Max)> oldTiers, Dictionary<string, TDef> defs)
        where TDef : IUpgradableDef
    {
        if (!oldTiers.TryGetValue(itemId, out var old))
            return 0;

        // With an old start of 2 and a new one of 4 the shift is 2, so tier 3 becomes 5, still one
        // above the start. The result is negative when the start tier was lowered.
        if (defs.TryGetValue(itemId, out var def))
            return def.StartTier - old.Start;

        _log.Warn($"An owned {itemId} keeps its old tier: it has no definition.");
        return 0;
    }
}
