/*
 * Follows the badges of the menu from the moment something calls for attention until the player
 * has seen or used it. Most tests bring about the state through services, compare BadgeCount for a
 * path, then open the panel and compare again. Where a badge goes only when its entry comes into
 * view, ScrollThrough moves the list past its entries. CloseAllWindows comes before the clicks
 * where earned things may have opened windows over the menu.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Tests.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;

namespace Brakmoor.Client.Tests.Ui.Menu;

public sealed class MenuBadgeTests : StoreTest
{
    private BattlePassService Pass => Game.Get<BattlePassService>();

    [Fact]
    public void The_pass_tile_stops_asking_for_a_level_that_is_reached_in_the_menu()
    {
        Assert.Contains(TextOf("Menu/UI/Map/OpensAtLevel", 2), Words);

        Game.ReachLevel(2);

        Assert.DoesNotContain(TextOf("Menu/UI/Map/OpensAtLevel", 2), Words);
        Assert.Contains(TextOf("Menu/UI/BattlePass/OpensAfterBattle"), Words);
    }

    [Fact]
    public void A_reward_keeps_its_badge_until_it_is_scrolled_into_view()
    {
        Game.ReachLevel(2).StartSeason();
        // Experience for 20 levels earns more rewards than fit into the view at once, which the
        // check after opening the tab needs.
        PlayerScript.Give(BattlePassModule.ExperienceItemId, Pass.GetLevelRequiredExperience(20));
        Game.CloseAllWindows();
        // Premium rewards are left out of the expected number, so the badge must not count them
        // either.
        int owed = Pass.GetPengingRewards().Count(reward => !reward.IsPremium);
        Assert.Equal(owed, BadgeCount(BadgePaths.Rewards));

        Click(The<BattlePassButton>());
        Click("Menu/UI/BattlePass/Tab/Rewards");
        Settle();
        // Some badges must go on opening and at least one must stay: with 20 owed, 1 to 19 would
        // pass.
        Assert.InRange(BadgeCount(BadgePaths.Rewards), 1, owed - 1);

        ScrollThrough(The<BattlePassPanel>().RewardsTab.ScrollRect);
        Assert.Equal(0, BadgeCount(BadgePaths.Rewards));
    }

    [Fact]
    public void A_new_challenge_keeps_its_badge_until_it_is_scrolled_into_view()
    {
        Game.Time.Skip(TimeSpan.FromDays(25));
        Game.ReachLevel(2).StartSeason();
        int open = Pass.CurrentDailyChallenges.Count + Pass.CurrentEpicChallenges.Count;
        Assert.Equal(open, BadgeCount(BadgePaths.Challenges));

        Click(The<BattlePassButton>());
        // Opening the panel shows at least four challenges and leaves at least one unseen. The
        // rest must be in the epic list, since that is the one scrolled next.
        Assert.InRange(BadgeCount(BadgePaths.Challenges), 1, open - 4);

        ScrollThrough(The<BattlePassPanel>().ChallengesTab.EpicsScrollRect);
        Assert.Equal(0, BadgeCount(BadgePaths.Challenges));
    }

    [Fact]
    public void Offers_and_the_daily_reward_lose_their_badges_when_seen()
    {
        EarnOffers();
        Game.CloseAllWindows();
        // The one on top of the active offers is the daily reward, which shares this path.
        Assert.Equal(Offers.CurrentActiveOffers.Count + 1, BadgeCount(BadgePaths.Offers));

        Click("Menu/UI/Home/Offers");
        ScrollThrough(The<OffersPanel>().SceneObject.GetBelow<ScrollView>()!);

        Assert.Equal(0, BadgeCount(BadgePaths.Offers));
    }

    [Fact]
    public void An_offer_that_ends_unseen_loses_its_badge()
    {
        const string OfferId = "first_steps";
        EarnOffers();
        Assert.Equal(1, BadgeCount(BadgePaths.Offer(OfferId)));

        // One second past the lifetime, so the offer has surely ended when its timer is reported
        // as expired.
        Game.Time.Skip(Offers.GetOfferDef(OfferId).LifetimeParsed + TimeSpan.FromSeconds(1));
        Offers.OfferLifetimeTimerExpired(OfferId);
        Settle();

        // The ended offer is still in the list, so the badge cannot simply follow from being
        // listed.
        Assert.Contains(Offers.CurrentOffers, offer => offer.Id == OfferId);
        Assert.Equal(0, BadgeCount(BadgePaths.Offer(OfferId)));
    }

    [Fact]
    public void The_great_chest_has_a_badge_until_it_is_opened()
    {
        var chests = Game.Get<ChestsService>();
        PlayerScript.Give(ItemsConstants.CurrencyKeys, 100_000);
        Assert.Equal(0, BadgeCount(BadgePaths.Chests));

        // Opens ordinary chests until the great one is earned. Each opening is asserted, so
        // running out of keys fails the test instead of looping forever.
        while (!chests.IsMegaChestAvailable())
            Assert.True(chests.OpenChest("product_chest_strongbox", 1, out _));
        Assert.Equal(1, BadgeCount(BadgePaths.Chests));

        Assert.True(chests.OpenChest("product_chest_mega", 1, out _));
        Assert.Equal(0, BadgeCount(BadgePaths.Chests));
    }

    [Fact]
    public void A_complete_set_of_shards_has_a_badge_in_the_shop()
    {
        PlayerScript.Give("shard_vehicle_journey", 100);
        Game.CloseAllWindows();
        Assert.Equal(1, BadgeCount(BadgePaths.Shop));

        Click("Menu/UI/Shop");
        ScrollThrough(The<InventoryPanel>().SceneObject.GetBelow<ScrollView>()!);

        Assert.Equal(0, BadgeCount(BadgePaths.Shop));
    }

    /// <summary>
    /// Moves in 27 stops, from 0 to 7800, and runs three steps at each, so that entries along the
    /// way come into view. A jump to the end would pass over those in the middle.
    /// </summary>
    private void ScrollThrough(ScrollView view)
    {
        for (int offset = 0; offset < 8000; offset += 300)
        {
            view.MoveTo(offset);
            Game.Step(3);
        }
    }
}
