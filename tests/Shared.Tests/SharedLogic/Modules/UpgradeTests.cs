/*
 * Checks what each upgrade step of an item costs and how an item climbs through levels and tiers.
 * Within a tier the steps are paid in soft currency; the last one is paid in gears and leads to
 * the next tier. The prices are calculated from definitions passed in directly, while the climb
 * uses the player's own tables, where the weapon is cut down to two levels and two tiers.
 */
using MorvelLib.SharedLogic.Modules;
using S;
using static CommonProtocol.Constants.ItemsConstants;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class UpgradeTests
{
    private static readonly WeaponDef Gun = new()
    {
        Id = "weapon_lash",
        MaxLevel = 9,
        StartTier = 1,
        MaxTier = 5,
        LvlUpgradeStartPriceSoft = 100,
        TierUpgradeStartPriceGears = 10,
    };

    private readonly TestPlayer _player = new(TestPlayer.TablesWith(tables =>
        tables.WeaponDefs.Change(def => def.Id == Gun.Id, _ => Gun with { MaxLevel = 2, MaxTier = 2 })));

    /// <summary>
    /// The prices fit a growth by half per level, rounded to two significant digits at the end:
    /// 100, 150, 225 to 220, 337.5 to 340. A higher tier starts at 1.3 times the one before, and
    /// its gears double. A start price set for a tier replaces the derived one; the 35 gears apply
    /// only to the step from tier 2 to tier 3, so the step after it costs 40 again.
    /// </summary>
    public static TheoryData<WeaponDef, int, int[]> Prices => new()
    {
        { Gun, 1, [100, 150, 220, 340, 510, 760, 1100, 1700, 10] },
        { Gun with { MaxLevel = 2 }, 2, [130, 20] },
        { Gun with { MaxLevel = 2 }, 3, [170, 40] },
        { Gun with { MaxLevel = 3, T2LvlUpgradeStartPriceSoft = 300, Tier3UpgradeStartPriceGears = 35 }, 2, [300, 450, 35] },
        { Gun with { MaxLevel = 3, T3LvlUpgradeStartPriceSoft = 999, Tier3UpgradeStartPriceGears = 35 }, 3, [1000, 1500, 40] },
        { Gun with { MaxLevel = 3, LvlUpgradeStartPriceSoft = 1 }, 1, [1, 2, 10] },
        { Gun with { MaxLevel = 2, LvlUpgradeStartPriceSoft = 0 }, 1, [0, 10] },
    };

    [Theory, MemberData(nameof(Prices), DisableDiscoveryEnumeration = true)]
    public void The_steps_of_a_tier_cost_rounded_prices_the_last_one_in_gears(WeaponDef def, int tier, int[] prices)
    {
        var upgrades = _player.Module<UpgradeModule>();

        // Single makes sure that a step has exactly one price line.
        var steps = Enumerable.Range(1, def.MaxLevel).Select(level => upgrades.CalculateUpgradePrice(def, tier, level)!.Single()).ToList();

        Assert.Equal(prices, steps.Select(step => step.Count));
        Assert.Equal([.. Enumerable.Repeat(CurrencySoft, def.MaxLevel - 1), CurrencyGears], steps.Select(step => step.ItemId));
    }

    [Fact]
    public void An_item_climbs_through_levels_and_tiers_and_every_attempt_is_announced()
    {
        var results = new List<string>();
        _player.Module<UpgradeModule>().ItemUpgraded.Subscribe(result => results.Add(
            $"{result.OldTier}.{result.OldLvl} > {result.Tier}.{result.Lvl} {result.Success} {result.TierUp} {result.ErrorId}"));
        // The two level steps cost 100 and 130, so 231 leaves 1 at the end. The same command is
        // sent five times, and only the state of the item decides what it does.
        var upgrade = new UpgradeModule_UpgradeItem { ownedId = _player.WithBalance(CurrencySoft, 231).Acquire(Gun.Id) };

        _player.Run(upgrade);
        // The second level is the last of its tier, so this step asks for 10 gears and 9 are not
        // enough. After it the level starts again from 1.
        _player.WithBalance(CurrencyGears, 9).Refused(upgrade);
        _player.WithBalance(CurrencyGears, 10).Run(upgrade);
        _player.Run(upgrade);
        _player.Refused(upgrade);

        Assert.Equal(
            [
                "1.1 > 1.2 True False None",
                "1.2 > 1.2 False False NotEnoughCurrency",
                "1.2 > 2.1 True True None",
                "2.1 > 2.2 True False None",
                "2.2 > 2.2 False False MaxLvlAndTierReached",
            ],
            results);
        Assert.Equal((1, 0), (_player.Count(CurrencySoft), _player.Count(CurrencyGears)));
    }

    [Fact]
    public void An_item_that_is_not_owned_is_an_error() => Assert.Equal(
        "you are trying to upgrade nonexistent item with id: 77",
        _player.Fails<KeyNotFoundException>(new UpgradeModule_UpgradeItem { ownedId = "77" }));
}
