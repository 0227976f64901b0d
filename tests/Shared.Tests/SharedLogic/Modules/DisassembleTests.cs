/*
 * Checks what taking items apart pays back. ChangePrices sets round upgrade prices and base
 * rewards, so that the expected amounts can be worked out by hand. The Disassemble helper empties
 * both balances before it runs the command, so its result is the payout alone. The item id given
 * to the helper and the owned ids listed under it need not match, which two of the tests make use
 * of.
 */
using MorvelLib.SharedLogic.Modules;
using S;
using static CommonProtocol.Constants.ItemsConstants;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class DisassembleTests
{
    private const string Gun = "weapon_lash";
    private const string GunWithoutGears = "weapon_dart";

    private readonly TestPlayer _player = new(TestPlayer.TablesWith(ChangePrices));

    /// <summary>
    /// The base is 100 soft and 4 gears. Three upgrades cost 1300 soft and 40 gears, of which a
    /// tenth and a quarter come back: 100 + 130 = 230 and 4 + 10 = 14. The perk's 0.5 raises the
    /// gears by half, 14 to 21, and leaves the soft currency alone. An item whose price row has no
    /// gears pays none, even for the gears spent on it.
    /// </summary>
    [Theory]
    [InlineData(Gun, 0, false, 100, 4)]
    [InlineData(Gun, 3, false, 230, 14)]
    [InlineData(Gun, 3, true, 230, 21)]
    [InlineData(GunWithoutGears, 3, true, 230, 0)]
    public void An_item_returns_its_base_and_a_share_of_its_upgrades(string itemId, int upgrades, bool perk, int soft, int gears)
    {
        // 40 gears are just what the second step, the change of tier, costs.
        string ownedId = _player.WithBalance(CurrencyGears, 40).Acquire(itemId);
        for (int step = 0; step < upgrades; step++)
            _player.Run(new UpgradeModule_UpgradeItem { ownedId = ownedId });

        if (perk)
            _player.Give("disassemble_gears_boost");

        Assert.Equal((soft, gears), Disassemble(itemId, ownedId));
        Assert.Equal(0, _player.Count(itemId));
    }

    [Fact]
    public void Each_instance_is_paid_once_and_what_names_none_is_skipped()
    {
        var (first, second) = (_player.Acquire(Gun), _player.Acquire(Gun));

        // Two guns pay 2 * 100 and 2 * 4; the repeated first id adds nothing, and neither does
        // "77", which names no instance.
        Assert.Equal((200, 8), Disassemble(Gun, first, "", "77", second, first));
    }

    [Fact]
    public void An_instance_listed_under_another_item_is_removed_as_what_it_is()
    {
        string ownedId = _player.Acquire(Gun);

        // Listed under the other weapon, the gun pays nothing and stays owned. Listed under a
        // currency, it is removed and pays its own price of 100 and 4, not one for keys.
        Assert.Equal((0, 0), Disassemble(GunWithoutGears, ownedId));
        Assert.Equal((100, 4), Disassemble(CurrencyKeys, ownedId));
        Assert.Equal(0, _player.Count(Gun));
    }

    private (long Soft, long Gears) Disassemble(string itemId, params List<string> ownedIds)
    {
        _player.WithBalance(CurrencySoft, 0).WithBalance(CurrencyGears, 0).Run(new DisassembleModule_DisassembleItems
        {
            itemIds = [itemId],
            transactionDataContainer = new TransactionDataContainer().Add(itemId, new OwnedItemIdData(ownedIds)),
        });
        return (_player.Count(CurrencySoft), _player.Count(CurrencyGears));
    }

    /// <summary>The three steps to the last level of tier 2 cost 1000 soft, 40 gears and 300 soft.</summary>
    private static void ChangePrices(Definitions tables)
    {
        tables.PerkDefs.Change(def => def.Id == "disassemble_gears_boost", def => def with { Parameter = "0.5" });
        tables.WeaponDefs.Change(def => def.Id is Gun or GunWithoutGears, def => def with
        {
            MaxLevel = 2,
            LvlUpgradeStartPriceSoft = 1000,
            TierUpgradeStartPriceGears = 40,
            T2LvlUpgradeStartPriceSoft = 300,
        });

        // Both weapons share the soft reward; the second reward is added for the one that returns
        // gears.
        var row = new ItemDisassemblePriceDef { FirstRewardItemId = CurrencySoft, FirstRewardItemCount = 100 };
        tables.ItemDisassemblePriceDefs =
        [
            row with { ItemId = Gun, SecondRewardItemId = CurrencyGears, SecondRewardItemCount = 4 },
            row with { ItemId = GunWithoutGears },
        ];
    }
}
