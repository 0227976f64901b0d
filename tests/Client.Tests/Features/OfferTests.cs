/*
 * Follows special offers and daily rewards from their appearance to purchase, expiry or claim.
 * Tests bring offers up through EarnOffers, a trigger or a shard purchase, then move the clock,
 * restart or click, and compare the open windows, the cards in the panel and the items owned.
 * Signals are recorded only from the call of Listen on, so it has to come before the action under
 * test.
 */
using Brakmoor.Client.App;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Purchasing;
using Common.Core.Features.Shards;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;

namespace Brakmoor.Client.Tests.Features;

public sealed class OfferTests : StoreTest
{
    private const string FirstSteps = "first_steps";

    /// <summary>
    /// Searched anew at each read: null while no card shows the offer, and an exception if two do.
    /// </summary>
    private OfferWidget? Card => Game.World.FindAll<OfferWidget>().SingleOrDefault(card => card.CurrentOfferId == FirstSteps);

    /// <summary>
    /// The former price and the discount must agree: $9.98 is twice $4.99, hence 50%, while $3.00
    /// off $7.99 is 37.5%, shown as 38%.
    /// </summary>
    [Theory]
    [InlineData("wolfstone_rest", "$4.99", "$9.98", "50%")]
    [InlineData("pass", "$4.99", "$7.99", "38%")]
    public void An_offer_names_its_price_before_the_discount(string offerId, string price, string former, string discount) => Assert.Equal(
        new OfferPrice(price, former, discount),
        OfferPrice.Of(Offers.GetOfferDef(offerId), Game.Get<InappService>(), Game.Get<PurchaseService>()));

    [Fact]
    public void An_offer_blinks_in_its_last_seconds_expires_and_leaves_after_its_cooldown()
    {
        EarnOffers();
        Click("Menu/UI/Home/Offers");
        var def = Offers.GetOfferDef(FirstSteps);
        var end = Offers.GetOfferState(FirstSteps).LastOfferStartTime + def.LifetimeParsed;
        var calm = Card!.SignalColour;

        // Leaves 52 seconds. After 1.5 more, 50.5 remain and the card is calm; at 49.25 it is rust
        // and at 48.75 bone, so blinking starts between the first two checks and then alternates.
        Game.Time.Skip(end.AddSeconds(-52) - Game.Time.GetUtcNow().UtcDateTime);
        Game.RunFor(1.5f);
        Assert.Equal(calm, Card.SignalColour);
        Game.RunFor(1.25f);
        Assert.Equal(Hue.Rust, Card.SignalColour);
        Game.RunFor(.5f);
        Assert.Equal(Hue.Bone, Card.SignalColour);

        // With 48.75 seconds left, this passes the end by just over a second: the card must still
        // be there, marked as expired.
        Game.RunFor(50);
        Assert.Contains(TextOf("Menu/Offers/Expired"), Card.SceneObject.AllBelow<Text>().Select(text => text.Value));

        var removed = Listen<OfferRemovedSignal>();
        // Card finds nothing once the offer is removed, so the widget is kept here to ask later
        // whether it is alive.
        var expired = Card;
        Game.Time.Skip(def.CooldownParsed);
        Settle();
        Assert.Contains(new OfferRemovedSignal(FirstSteps), removed);
        Assert.False(expired.IsAlive());
    }

    [Fact]
    public void The_panel_opens_at_the_free_reward_while_it_is_due()
    {
        EarnOffers();
        Click("Menu/UI/Home/Offers");
        var free = Game.World.FindAll<DailyRewardWidget>().First().BuyButtonRoot;
        Player.Click(free);
        Settle();
        Game.CloseWindows();
        Escape();

        Click("Menu/UI/Home/Offers");
        Assert.Equal(0, The<OffersPanel>().ScrollRect.Offset);
    }

    [Fact]
    public void A_one_time_offer_pops_up_once_and_stays_in_the_panel()
    {
        EarnOffers();
        Restart();
        Assert.True(IsOpen<OfferWindow>());
        Game.CloseWindows();

        // The second restart shows that the pop-up is remembered as seen, while the card in the
        // panel stays.
        Restart();

        Assert.False(IsOpen<OfferWindow>());
        Game.CloseWindows();
        Click("Menu/UI/Home/Offers");
        Assert.NotNull(Card);
    }

    [Fact]
    public void The_window_of_the_season_pass_lists_what_the_pass_grants()
    {
        Game.ReachLevel(6);
        EarnOffers();
        Game.CloseAllWindows();

        Game.Get<UIWindowsService>().ScheduleWindowOpening<OfferWindow, bool>(
            WindowParameters.DefaultUncached, new SetupDataContainer().Set("pass"));
        Settle();

        var texts = The<OfferWindow>().SceneObject.AllBelow<Text>().Select(text => text.Value);
        Assert.Contains(TextOf("UI/BattlePass/Perk2"), texts);
    }

    [Fact]
    public void A_triggered_offer_waits_for_the_end_of_a_chest_opening()
    {
        // Silence has to begin before the trigger; the offer then waits through five seconds and
        // opens only after the silence is lifted.
        Fire(new SetActiveSilenceModeSignal(true));
        Offers.AddOfferTrigger(new ItemAddedNoCountTrigger { ItemId = "shard_vehicle_predator", Source = "Shop" });
        Game.RunFor(5);
        Assert.False(IsOpen<OfferWindow>());

        Fire(new SetActiveSilenceModeSignal(false));
        Settle();
        Click(Game.World.Screen.Language.Format("Menu/Offers/BuyFor", "$4.99"));
        Click("Menu/Store/Demo/Get");

        Assert.Equal(60, Owned("shard_vehicle_predator"));
        Assert.False(IsOpen<OfferWindow>());
        Assert.True(IsOpen<RewardsWindow>());
    }

    /// <summary>
    /// With false the vehicle's offers are purged first, so the purchase must not add one anew;
    /// with true they are left alone, and any for the rest of the vehicle must be gone afterwards.
    /// </summary>
    [Theory, InlineData(false), InlineData(true)]
    public void The_rest_of_a_vehicle_is_not_offered_to_its_owner(bool wasOffered)
    {
        const string shard = "shard_vehicle_predator";
        PlayerScript.Give(ItemsConstants.CurrencyHard, 10_000);
        PlayerScript.Give(shard, 70);
        if (!wasOffered)
            Offers.PurgeOffersOfVehicle("vehicle_predator");
        var added = Listen<OfferAddedSignal>();

        Game.Get<ShardsService>().TryPurchaseShards(shard, showWindow: false);
        Settle();
        Click(The<PurchaseWindow>().AcceptRoot);
        Game.RunFor(5);

        Assert.Empty(added);
        Assert.DoesNotContain("wolfstone_rest", Offers.CurrentOffers.Select(offer => offer.Id));
        Assert.False(IsOpen<OfferWindow>());
    }

    [Fact]
    public void An_offer_that_waits_does_not_open_while_the_game_closes()
    {
        PlayerScript.Give(ItemsConstants.CurrencyKeys, 100);
        Click("Menu/UI/Home/Chests");
        // The text is only the label, so the click goes to the control above it.
        Click(Game.World.FindAll<Text>().First(text => text.Value == TextOf("Menu/Chests/Open")).SceneObject.GetAbove<Control>()!);
        Offers.AddOfferTrigger(new ItemAddedNoCountTrigger { ItemId = "shard_vehicle_predator", Source = "Shop" });

        // Closes while the chest opening still holds the offer back; the check is that shutdown
        // logs no error.
        Game.Close();

        Assert.Empty(Game.Log.TakeErrors());
    }

    [Fact]
    public void The_daily_reward_is_claimed_once_and_returns_while_the_panel_is_open()
    {
        long keys = Owned(ItemsConstants.CurrencyKeys);
        Click("Menu/UI/Home/Offers");

        Player.Click("DailyRewards/Free");
        // A second press at the same spot, before the game settles, must not claim again: 5 keys
        // are added, not 10.
        Player.Press(Key.MouseLeft);
        Settle();
        Game.CloseWindows();
        Assert.Equal(keys + 5, Owned(ItemsConstants.CurrencyKeys));

        // The panel isn't reopened, so the button has to come back by itself once the cooldown has
        // passed.
        Game.Time.Skip(DailyRewardModule.RewardCooldown);
        Settle();
        Click("DailyRewards/Free");
        Assert.Equal(keys + 10, Owned(ItemsConstants.CurrencyKeys));
    }

    [Fact]
    public void The_extra_daily_reward_needs_a_completed_advert_and_shows_none_during_its_cooldown()
    {
        long gears = Owned(ItemsConstants.CurrencyGears);
        Click("Menu/UI/Home/Offers");
        Click("DailyRewards/Ads");
        // Leaving the advert early must give nothing and must not use up the claim, since the next
        // click starts an advert again.
        Escape();
        Assert.Equal(gears, Owned(ItemsConstants.CurrencyGears));

        Click("DailyRewards/Ads");
        WatchAdvert();
        // Asks the service directly during the cooldown: the gears stay at one more than before
        // and no advert opens.
        Game.Get<DailyRewardsService>().ClaimReward("Ads");
        Settle();

        Assert.Equal(gears + 1, Owned(ItemsConstants.CurrencyGears));
        Assert.False(IsOpen<DemoAdvertCard>());
    }
}
