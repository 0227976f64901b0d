/*
 * Checks the life of an offer: placed in a slot, active, cooling down, bought, purged or brought
 * up by a trigger. The tables have one slot for priorities 1 to 9, so Shown tells which offer won,
 * and null means that the slot is empty. Tests advance the clock with Wait and then run a command
 * such as Refresh, which applies what has become due. Start replaces the player to use other
 * tables.
 */
using MorvelLib.SharedLogic.Modules;
using S;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class OfferTests
{
    private static readonly OfferDef Plain = new() { Id = "plain", ProductId = "hardpack_1", Priority = 1, Lifetime = 100, Cooldown = 50 };
    private static readonly OfferDef Best = Plain with { Id = "best", Priority = 9 };
    private static readonly OfferModule_RefreshOffers Refresh = new();

    private TestPlayer _player = new(Tables([Plain, Best]));

    /// <summary>
    /// Looked up on each use, since tests replace _player and a kept module would belong to the old
    /// one.
    /// </summary>
    private OfferModule Offers => _player.Module<OfferModule>();
    private string? Shown => Assert.Single(Offers.OffersSlotsCopy).OfferId;

    [Fact]
    public void An_offer_runs_out_cools_down_from_the_end_of_its_lifetime_and_comes_back()
    {
        _player.Run(Refresh);
        // At exactly 100 seconds a refresh finds nothing to do and the offer is still active.
        Wait(100);
        _player.Refused(Refresh);
        Assert.True(Offers.GetOfferActive("best"));

        // The refresh at 149 seconds ends the offer, yet it keeps the slot while it cools down.
        // The cooldown counts from 100, not from this refresh, so the offer is back at 150.
        Wait(49);
        _player.Run(Refresh);
        Assert.Equal(("best", false), (Shown, Offers.GetOfferActive("best")));

        Wait(1);
        _player.Run(Refresh);
        Assert.Equal((true, 2), (Offers.GetOfferActive("best"), Offers.GetOfferGenerateCount("best")));
    }

    [Fact]
    public void Timers_act_exactly_when_they_are_due_and_draw_no_random_number()
    {
        _player.Run(Refresh);
        byte[] seed = _player.Module<RandomModule>().SerializedState;
        List<string> events = [];
        Offers.OfferDeactivated.Subscribe(offer => events.Add($"{offer} ended"));
        Offers.OfferRemoved.Subscribe(offer => events.Add($"{offer} removed"));
        Offers.OfferAdded.Subscribe((offer, slot) => events.Add($"{offer} in {slot}"));

        // Unlike a refresh, the lifetime timer acts at exactly 100 seconds; at 99 it is refused.
        // The cooldown timer follows at 150, and for plain it is refused because plain was never
        // placed.
        Wait(99);
        _player.Refused(new OfferModule_OfferLifetimeTimerExpired { offerId = "best" });
        Wait(1);
        _player.Run(new OfferModule_OfferLifetimeTimerExpired { offerId = "best" });
        Wait(49);
        _player.Refused(new OfferModule_OfferCooldownTimerExpired { offerId = "best" });
        Wait(1);
        _player.Refused(new OfferModule_OfferCooldownTimerExpired { offerId = "plain" });
        _player.Run(new OfferModule_OfferCooldownTimerExpired { offerId = "best" });

        Assert.Equal(["best ended", "best removed", "best in slot"], events);
        Assert.Equal(seed, _player.Module<RandomModule>().SerializedState);
    }

    [Theory]
    [InlineData(999, "plain")]
    [InlineData(1000, "best")]
    public void Buying_an_offer_grants_its_product_and_pauses_its_group(int secondsLater, string next)
    {
        Start([Plain, Best with { GroupId = "group" }]);
        long hard = _player.Count("currency_hard");
        int bought = TestPlayer.ShippedTables.ProductDefs.Single(row => row.ProductId == Best.ProductId).Count;
        // The second before the purchase separates its time from the offer's start: the group's
        // 1000 seconds count from the purchase, so 999 later plain still holds the slot.
        Wait(1);

        Assert.True(_player.Run<bool>(new OfferModule_PurchaseOffer { offerId = "best" }));
        Assert.Equal((hard + bought, 1), (_player.Count("currency_hard"), Offers.GetOfferPurchaseCount("best")));
        Assert.False(Offers.GetOfferActive("best"));

        Wait(secondsLater);
        _player.Run(Refresh);
        Assert.Equal(next, Shown);
    }

    [Fact]
    public void An_offer_whose_product_is_refused_stays_on_sale()
    {
        Start([Best with { ProductId = "battle_pass" }]);
        List<PurchaseResult> results = [];
        Offers.ProductPurchaseResult.Subscribe(results.Add);

        // A refused purchase still reports a result, exactly one and marked as failed.
        Assert.Equal(false, _player.Refused(new OfferModule_PurchaseOffer { offerId = "best" }));

        Assert.Equal([new PurchaseResult("best", 1, false, null, "")], results);
    }

    [Fact]
    public void Offers_without_a_suitable_slot_or_with_an_unavailable_item_are_skipped()
    {
        // The four other offers outrank plain, so plain shows only if each is skipped: the slot
        // takes neither featured nor triggered offers, 10 is above its range, and lanterns yield
        // holiday currency outside a holiday.
        Start(
        [
            Plain,
            Best with { Id = "featured", Featured = true },
            Best with { Id = "triggered", Triggered = true },
            Best with { Id = "too high", Priority = 10 },
            Best with { Id = "out of season", ProductId = "lanterns" },
        ]);

        Assert.Equal("plain", Shown);
    }

    /// <summary>
    /// Operators have equal rank: yes || no &amp;&amp; no is read as (yes || no) &amp;&amp; no and
    /// fails, though binding &amp;&amp; first would make it true. A broken link raises an error
    /// only when it is reached.
    /// </summary>
    [Theory]
    [InlineData("no", false)]
    [InlineData("no || yes", true)]
    [InlineData("yes || no && no", false)]
    [InlineData("no && yes || yes", true)]
    [InlineData("no && broken", false)]
    [InlineData("yes || broken", true)]
    public void Conditions_are_read_from_left_to_right_and_only_as_needed(string chain, bool met)
    {
        Start([Plain, Best with { ConditionId = "chain" }], Chain(chain));

        Assert.Equal(met ? "best" : "plain", Shown);
    }

    [Theory]
    [InlineData("chain", "no xor yes", "operator xor not supported in condition LevelMoreThan")]
    [InlineData("chain", "no  yes", "operator EMPTY OPERATOR not supported in condition LevelMoreThan")]
    [InlineData("lost", "yes", "Condition ID F-UP: lost: exc:")]
    public void A_broken_chain_of_conditions_is_named_in_the_error(string conditionId, string chain, string message)
    {
        // Start is not used because its refresh has to succeed, while here the failure is what is
        // checked.
        _player = new TestPlayer(Tables([Best with { ConditionId = conditionId }], Chain(chain)));

        Assert.StartsWith(message, _player.Fails(Refresh));
    }

    [Fact]
    public void A_trigger_brings_up_its_offer_for_fifteen_minutes_and_asking_for_it_writes_nothing()
    {
        var trigger = new ItemAddedTrigger { ItemId = "weapon_dart", Source = "Shop", Count = 2 };
        // The argument lists item, count and source; a trigger with count 1 falls short of the 2.
        OfferConditionDef link = new() { ConditionId = "chain", Condition = "ItemAddedTrigger", Argument = "weapon_dart,2,Shop" };
        Start([Best with { ConditionId = "chain" }], link);
        _player.Run(new OfferModule_AddTrigger { trigger = trigger with { Count = 1 } });
        Assert.Null(Shown);
        _player.Run(new OfferModule_AddTrigger { trigger = trigger });
        Assert.Equal("best", Shown);

        // The trigger still holds at exactly 900 seconds and is gone a second later. The state is
        // saved after the new session, so the comparison covers CheckTrigger alone.
        Wait(15 * 60);
        _player.Run(new AccountInfoModule_NewSessionStarted());
        Assert.True(Offers.CheckTrigger(trigger));
        Wait(1);
        _player.Run(new AccountInfoModule_NewSessionStarted());
        byte[] saved = Offers.SerializedState;

        Assert.False(Offers.CheckTrigger(trigger));
        Assert.Equal(saved, Offers.SerializedState);
    }

    [Fact]
    public void A_purged_offer_is_free_at_once_and_only_a_placed_one_can_be_purged()
    {
        _player.Run(Refresh);

        // Purging leaves no cooldown behind, so the next refresh places the offer again at once.
        // Plain cannot be purged because best holds the only slot.
        _player.Run(new OfferModule_PurgeOffer { offerId = "best" });
        Assert.Null(Shown);
        _player.Run(Refresh);

        Assert.Equal("best", Shown);
        Assert.Contains("plain", _player.Fails(new OfferModule_PurgeOffer { offerId = "plain" }));
        Assert.Contains("lost", _player.Fails(new OfferModule_PurchaseOffer { offerId = "lost" }));
    }

    [Fact]
    public void An_offer_and_a_purchase_from_a_session_with_the_clock_far_ahead_block_nothing()
    {
        _player = new TestPlayer(Tables([Best with { GroupId = "group" }]));
        _player.Clock.Advance(TimeSpan.FromDays(400));
        _player.Run(Refresh);
        _player.Run(new OfferModule_PurchaseOffer { offerId = "best" });
        // The recorded start and purchase now lie 400 days ahead; if they still counted, the offer
        // and its group would stay blocked until the clock caught up.
        _player.Clock.Advance(TimeSpan.FromDays(-400));

        _player.Run(new AccountInfoModule_NewSessionStarted());
        _player.Run(Refresh);

        Assert.Equal(_player.Clock.Now, Offers.GetOfferStateCopy("best")?.LastOfferStartTime);
        Assert.True(Offers.GetOfferActive("best"));
    }

    [Fact]
    public void A_changed_table_frees_the_slot_of_an_offer_that_is_gone()
    {
        _player.Run(Refresh);

        // Best sits in the only slot but has no row in the new tables; unless the slot is freed,
        // the new offer cannot be placed.
        _player = _player.Restarted(Tables([Plain with { Id = "new" }]));
        _player.Run(Refresh);

        Assert.Equal("new", Shown);
    }

    [Fact]
    public void Offers_that_the_upgrade_of_an_old_profile_placed_come_alive_at_the_first_refresh()
    {
        var old = new DefaultStateFactory().MakeDefaultState(TestPlayer.Id);
        old.Version = 5;
        // Version 5 makes the player upgrade the state while it is built. That alone fills the
        // slot, before a refresh has run.
        _player = new TestPlayer(Tables([Best]), old);
        Assert.Equal("best", Shown);

        _player.Run(Refresh);

        Assert.True(Offers.GetOfferActive("best"));
    }

    private void Wait(int seconds) => _player.Clock.Advance(TimeSpan.FromSeconds(seconds));

    private void Start(List<OfferDef> offers, params OfferConditionDef[] conditions)
    {
        _player = new TestPlayer(Tables(offers, conditions));
        _player.Run(Refresh);
    }

    /// <summary>Links that hold ("yes"), do not hold ("no") or fail when they are evaluated, with operators between them.</summary>
    private static OfferConditionDef[] Chain(string text) =>
    [
        .. text.Split(' ').Chunk(2).Select(link => new OfferConditionDef
        {
            ConditionId = "chain",
            Condition = "LevelMoreThan",
            Argument = link[0] switch { "yes" => "0", "no" => "99", _ => "too,many" },
            Operator = link.ElementAtOrDefault(1),
        }),
    ];

    private static Definitions Tables(List<OfferDef> offers, params OfferConditionDef[] conditions) => TestPlayer.TablesWith(tables =>
    {
        tables.OfferDefs = offers;
        tables.OfferConditionDefs = [.. conditions];
        tables.OfferSlotDefs = [new() { Id = "slot", MinPriority = 1, MaxPriority = 9 }];
        tables.OfferGroupDefs = [new() { Id = "group", Cooldown = 1000 }];
        tables.ProductDefs.Add(new() { ProductId = "lanterns", ItemId = "currency_holiday", Count = 1 });
    });
}
