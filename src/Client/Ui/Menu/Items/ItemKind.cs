/*
 * Picks icon and name key by the type of the definition that GetIUpgradeableDef returns for an
 * item. Chassis and suspensions carry their class in the definition, while a weapon's has to be
 * read from its stats. Whatever matches no case is described by the item's own type.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Stats;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>What sort of vehicle or part an item is, as an icon and the key of a name.</summary>
public readonly record struct ItemKind(string Icon, string NameKey)
{
    public static ItemKind Of(ItemDef item) => InventoryItemDescriptor.GetIUpgradeableDef(item) switch
    {
        ChassisDef chassis => new(MenuIcons.OfChassis(chassis.ChassisType), LocalizationKeys.GetChassisClassKey($"{chassis.ChassisType}")),
        WeaponDef weapon => OfWeapon(weapon),
        SuspensionDef { SuspensionType: var type } => new(MenuIcons.OfSuspension(type), LocalizationKeys.GetSuspensionTypeKey(type)),
        AbilityDef => new(MenuIcons.OfAbility(item.Id), LocalizationKeys.GetItemTypeNameKey(item.ItemType)),
        _ => new(MenuIcons.OfItem(item), LocalizationKeys.GetItemTypeNameKey(item.ItemType)),
    };

    private static ItemKind OfWeapon(WeaponDef weapon)
    {
        // The weapon type is a stat, so a controller is created for the weapon at its start tier
        // and level 1 just to read it.
        var stats = ContainerHolder.Container.Require<IStatsService>()
            .CreateStatsController(new StatsDescriptor(weapon.Id, ItemType.Weapon, weapon.StartTier, UpgradeLevel: 1));
        stats.TryGetStatValue(StatId.WeaponType, out string? kind);
        // A missing stat leaves the kind null, and the name key is then built from an empty
        // string.
        return new ItemKind(MenuIcons.OfWeapon(kind), LocalizationKeys.GetWeaponTypeKey(kind ?? ""));
    }
}
