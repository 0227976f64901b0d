/*
 * Checks how items are granted, removed, counted and announced through the routing module, and how
 * availability and rounding rules apply to them. The player holds 10 soft currency and knows a
 * bonus item that the router refuses to grant. The event tests subscribe first, act, and then call
 * DeliverEvents before they look at what was announced.
 */
using MorvelLib.SharedLogic.Modules;
using S;
using static CommonProtocol.Constants.ItemsConstants;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class ItemRoutingTests
{
    private readonly TestPlayer _player = new TestPlayer(
        TestPlayer.TablesWith(tables => tables.ItemDefs.Add(new ItemDef { Id = "bonus", ItemType = ItemType.Bonus })))
        .WithBalance(CurrencySoft, 10);

    private ItemRoutingModule Items => _player.Module<ItemRoutingModule>();

    [Fact]
    public void One_grant_is_announced_once_with_every_item_refused_ones_too()
    {
        var announced = new List<ItemAddResult[]>();
        Items.ItemAdded.Subscribe((results, _) => announced.Add(results));
        // The two display settings contradict each other for the same item; the expected result
        // has Show true, so the one added first wins.
        var transaction = new TransactionDataContainer()
            .Add(CurrencySoft, new ItemChangeSource(Source.Offers))
            .Add(CurrencySoft, new ShowReceivedItemData(true))
            .Add(CurrencySoft, new ShowReceivedItemData(false))
            .Add("bonus", new ItemRefundedFlag());

        Items.AddItems([new(CurrencySoft, 5), new("bonus", 1)], transaction);
        _player.DeliverEvents();

        // Count is the balance before the grant, 10, with the added 5 in Delta. The refused bonus
        // still appears, with Success and Count left at their defaults.
        Assert.Equal(
            [
                new ItemAddResult { Id = CurrencySoft, Count = 10, Delta = 5, Success = true, Show = true, Source = Source.Offers },
                new ItemAddResult { Id = "bonus", Delta = 1, IsRefund = true },
            ],
            Assert.Single(announced));
    }

    [Fact]
    public void Only_an_affordable_amount_is_removed_and_the_lifetime_total_is_unchanged()
    {
        var announced = new List<(string, int, long)>();
        Items.ItemRemoved.Subscribe((id, count, left) => announced.Add((id, count, left)));
        long earned = _player.Module<CurrencyModule>().GetTotalEarnedCurrency(CurrencySoft);

        // Removing 11 exceeds the balance of 10, so nothing is taken or announced; removing 3
        // gives the single event with 7 left.
        Assert.False(Items.RemoveItem(new(CurrencySoft, 11)));
        Assert.True(Items.RemoveItem(new(CurrencySoft, 3)));
        _player.DeliverEvents();

        Assert.Equal([(CurrencySoft, 3, 7)], announced);
        Assert.Equal(earned, _player.Module<CurrencyModule>().GetTotalEarnedCurrency(CurrencySoft));
    }

    [Fact]
    public void A_negative_amount_is_an_error()
    {
        Assert.Equal(
            "ITEM ADD ERROR! Negative amount of currency_soft to add supplied (-1). Use RemoveItem instead.",
            Assert.Throws<ArgumentException>(() => Items.AddItem(new(CurrencySoft, -1))).Message);
        Assert.Equal(
            "ITEM REMOVE ERROR! Negative amount of currency_soft to remove supplied (-1). Use AddItem instead.",
            Assert.Throws<ArgumentException>(() => Items.RemoveItem(new(CurrencySoft, -1))).Message);
    }

    [Fact]
    public void An_unknown_item_counts_nothing_and_cannot_be_granted()
    {
        Assert.Equal(0, Items.GetItemCount("unicorn"));
        Assert.Contains("unicorn", Assert.Throws<KeyNotFoundException>(() => Items.AddItem(new("unicorn", 1))).Message);
    }

    [Fact]
    public void A_currency_added_to_the_tables_reaches_old_players_with_its_default()
    {
        var tables = TestPlayer.TablesWith(tables =>
        {
            tables.ItemDefs.Add(new ItemDef { Id = "currency_peat", ItemType = ItemType.Currency });
            tables.CurrencyDefs.Add(new CurrencyDef { Id = "currency_peat", DefaultCount = 7 });
        });

        // The restart loads the saved profile with the new tables: peat is missing from the save
        // and starts at 7, while the saved 10 soft currency must survive.
        var restarted = _player.Restarted(tables);

        Assert.Equal((7, 10), (restarted.Count("currency_peat"), restarted.Count(CurrencySoft)));
    }

    /// <summary>
    /// An excess of 0.005 is dropped, while 0.02 rounds up to a whole unit. Negative amounts go up
    /// towards zero, so -1.5 gives -1.
    /// </summary>
    [Theory]
    [InlineData(2.005f, 2)]
    [InlineData(2.02f, 3)]
    [InlineData(-1.5f, -1)]
    public void Scaled_amounts_round_up_beyond_a_hundredth(float amount, int count) =>
        Assert.Equal(count, InventoryItemData.CeilToInt(amount));

    /// <summary>
    /// Flags are read regardless of case and outer spaces. A date opens the item from that day on,
    /// so the player's clock meets 10/3/2026 but not the day after; 31/2/2020 is no calendar day
    /// and gives false although its year has passed.
    /// </summary>
    [Theory]
    [InlineData("TRUE", true)]
    [InlineData(" false ", false)]
    [InlineData("10/3/2026", true)]
    [InlineData("11/3/2026", false)]
    [InlineData("31/2/2020", false)]
    [InlineData("", false)]
    public void An_item_and_its_shards_are_available_by_a_flag_or_from_a_day_of_the_given_clock(string text, bool available)
    {
        var tables = TestPlayer.TablesWith(tables =>
            tables.WeaponDefs.Change(def => def.Id == "weapon_lash", def => def with { Available = text }));
        var availability = new TestPlayer(tables).Module<ItemAvailabilityModule>();

        Assert.Equal(available, availability.GetItemAvailability("weapon_lash"));
        Assert.Equal(available, availability.GetItemAvailability("shard_weapon_lash"));
    }

    [Fact]
    public void The_holiday_currency_is_available_only_during_its_event()
    {
        var availability = _player.Module<ItemAvailabilityModule>();
        Assert.False(availability.GetItemAvailability(CurrencyHoliday));

        // A day is added because the start itself lies outside the event, and the upgrade command
        // then makes the event current.
        _player.Clock.Now = _player.Engine.Defs.HolidayEventDefs[0].StartTimeParsed.AddDays(1);
        _player.Run(new HolidayModule_UpgradeForNextEvent());

        Assert.True(availability.GetItemAvailability(CurrencyHoliday));
    }
}
