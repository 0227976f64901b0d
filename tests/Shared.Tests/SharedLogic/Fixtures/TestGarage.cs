/*
 * Builds definition tables in which a new player starts with a vehicle whose slots, guns and
 * energy are fixed here. Tables edits the private copy that TestPlayer.TablesWith makes, then lets
 * the caller adjust the result. The constants give tests the cart's definition id and the owned
 * ids of the cart and its default items.
 */
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Shared.Tests.SharedLogic;

/// <summary>Tables with one default vehicle of known stats: four weapon slots, one ability slot and 100 energy.</summary>
public static class TestGarage
{
    public const string Cart = "vehicle_cart";

    // The owned ids of a new player's cart and of what it carries.
    public const string FirstCart = "0";
    public const string Wheels = "1";
    public const string Gun30 = "2";
    public const string Gun50 = "3";
    public const string Shield = "4";

    public static Definitions Tables(Action<Definitions>? change = null) => TestPlayer.TablesWith(tables =>
    {
        // The rows are shared with the shipped tables, so the flag is cleared on copies; the cart
        // added next is then the one default.
        tables.ChassisDefs.Change(def => def.Default, def => def with { Default = false });
        tables.ChassisDefs.Add(tables.ChassisDefs[0] with { Id = Cart, Default = true });
        tables.ItemDefs.Add(new ItemDef { Id = Cart, ItemType = ItemType.Chassis });
        tables.ChassisEnergyDefs.Add(new ChassisEnergyDef { ChassisId = Cart, Tier = 1, Level = 1, Energy = 100 });
        tables.AbilitySlotDefs.Add(new AbilitySlotDef { ChassisId = Cart, DefaultAbilityId = "ability_shield" });

        var slot = new WeaponSlotDef { ChassisId = Cart, SlotType = WeaponSlotType.Light };
        // The default guns cost 30 + 50 = 80 against the cart's 100 energy. Slots 2 and 3 name no
        // default weapon.
        tables.WeaponSlotDefs.AddRange(
            slot with { SlotIndex = 0, DefaultWeaponId = "gun_30" },
            slot with { SlotIndex = 1, DefaultWeaponId = "gun_50" },
            slot with { SlotIndex = 2, UnlockUpgradeLevel = 3 },
            slot with { SlotIndex = 3, SlotType = WeaponSlotType.Heavy });

        var gun = tables.WeaponDefs[0] with { WeaponType = WeaponSlotType.Light };
        foreach (int energy in (int[])[20, 30, 40, 50])
        {
            tables.ItemDefs.Add(new ItemDef { Id = $"gun_{energy}", ItemType = ItemType.Weapon });
            tables.WeaponDefs.Add(gun with { Id = $"gun_{energy}", EnergyCost = energy });
        }

        // Runs last, so a caller can also change the cart's own rows.
        change?.Invoke(tables);
    });
}
