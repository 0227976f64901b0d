using MorvelLib.SharedLogic.Modules;

namespace QV.UI;

/// <summary>An item as the menus show it: definition, count, tier and level, and the owned instance, if any.</summary>
public class InventoryItemDescriptor
{
    /// <summary>Without a state, an upgradable item gets its initial tier and level.</summary>
    public InventoryItemDescriptor(ItemDef itemDef, int count, IInventoryState? itemState)
    {
        var upgradable = GetIUpgradeableDef(itemDef);
        ItemDef = itemDef;
        ItemState = itemState;
        Id = itemState?.Id ?? "";
        CurrentTier = itemState?.Tier ?? upgradable?.StartTier ?? 0;
        MaxTier = upgradable?.MaxTier ?? 0;
        Level = itemState?.UpgradeLevel ?? (upgradable == null ? 0 : 1);
        MaxLevel = upgradable?.MaxLevel ?? 0;
        Count = count;
    }

    /// <summary>One owned vehicle, weapon, ability or suspension.</summary>
    public InventoryItemDescriptor(IInventoryState state, bool? equipped) : this(Row<ItemDef>(state.ItemId), count: 1, state) =>
        Equipped = equipped;

    public ItemDef ItemDef { get; set; }

    public IInventoryState? ItemState { get; set; }

    /// <summary>The owned id; empty for an item that is not an owned instance.</summary>
    public string Id { get; set; }

    /// <summary>Null if unknown.</summary>
    public bool? Equipped { get; set; }

    public int CurrentTier { get; set; }
    public int MaxTier { get; set; }
    public int Level { get; set; }
    public int Count { get; set; }
    public int MaxLevel { get; set; }

    public IUpgradableDef? GetUpgradeableDef => GetIUpgradeableDef(ItemDef);

    public static IUpgradableDef? GetIUpgradeableDef(ItemDef itemDef) => itemDef.ItemType switch
    {
        ItemType.Chassis => Row<ChassisDef>(itemDef.Id),
        ItemType.Weapon => Row<WeaponDef>(itemDef.Id),
        ItemType.Suspension => Row<SuspensionDef>(itemDef.Id),
        ItemType.Ability => Row<AbilityDef>(itemDef.Id),
        _ => null,
    };

    /// <summary>A copy without the state, for windows that must not offer actions on an owned instance.</summary>
    public InventoryItemDescriptor StripState() => ItemState == null ? this : new(ItemDef, Count, ItemState) { ItemState = null };

    private static TDef Row<TDef>(string itemId) => ContainerHolder.Container.Require<Dictionary<string, TDef>>()[itemId];
}
