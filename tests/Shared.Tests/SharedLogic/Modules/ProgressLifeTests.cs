/*
 * Plays simulated days for one TestPlayer and hands each step to a TwinReplay as a batch, so that
 * client and backend can be compared as the states build up. A day goes through the menu, four
 * battles, one refunded admission and the collecting of rewards; payments are a separate batch
 * placed between days. The steps share one player and one clock, and each depends on what the
 * earlier ones left behind, such as an admission that a battle then uses up. Reads that only a
 * client makes are mixed in to show that they do not disturb the replay.
 */
using MorvelLib.SharedLogic.Modules;
using S;

namespace Brakmoor.Shared.Tests.SharedLogic;

/// <summary>Some weeks of a player's life on the shipped tables, which the backend must replay to the same states.</summary>
public sealed class ProgressLifeTests
{
    private const string Admission = "admission_battle_rating";

    /// <summary>
    /// The start lies a few days before the month ends. A LiveDay moves the clock 23 hours plus 4 ×
    /// 12 minutes, so five of them make 119 hours and stay in December, while the sixth crosses
    /// into January. Moving the start or the advances shifts the season checks below.
    /// </summary>
    private readonly TestPlayer _player = new(clock: new TestClock { Now = new DateTime(2026, 12, 26, 18, 0, 0, DateTimeKind.Utc) });

    private BattlePassModule Pass => _player.Module<BattlePassModule>();
    private OfferModule Offers => _player.Module<OfferModule>();
    private HolidayModule Holidays => _player.Module<HolidayModule>();

    [Fact]
    public void Client_and_backend_agree_over_a_months_end_and_a_holiday()
    {
        var twins = new TwinReplay(_player);
        for (int day = 0; day < 5; day++)
            LiveDay(twins);
        twins.Batch(_ => PayAndRedeem());
        Assert.Equal(("season_december", true, 1), (Pass.CurrentSeason, Pass.HasPremium, _player.Count("arena_reward_amount_perk")));
        Assert.NotEmpty(Holidays.CompletedCostSteps);

        for (int day = 0; day < 11; day++)
            LiveDay(twins);

        // The season switch takes away what was paid for in December: premium is off again and the
        // perk count falls from 1 to 0.
        Assert.Equal(("season_january", false, 0), (Pass.CurrentSeason, Pass.HasPremium, _player.Count("arena_reward_amount_perk")));
        Assert.Null(Holidays.CurrentEventDef);
        Assert.InRange(_player.Module<LeagueModule>().CurrentLeague, 4, 15);
        Assert.InRange(Offers.GetOfferGenerateCount("toolbox") + Offers.GetOfferGenerateCount("keyring"), 4, 30);
        Assert.Equal(1, Offers.GetOfferGenerateCount("wolfstone_rest"));
    }

    [Fact]
    public void Client_and_backend_agree_after_a_reset()
    {
        var twins = new TwinReplay(_player);
        LiveDay(twins);
        // The reset follows the payments, so it has premium, bought levels and a redeemed offer to
        // wipe. The two days after it must then replay from default states.
        twins.Batch(_ => PayAndRedeem()).Batch(player => player.Run(new AccountInfoModule_SetAllModulesToDefaultState()));

        LiveDay(twins);
        LiveDay(twins);

        Assert.Contains(Offers.OffersSlotsCopy, slot => slot.OfferId != null);
    }

    private void LiveDay(TwinReplay twins)
    {
        _player.Clock.Advance(TimeSpan.FromHours(23));
        twins.Batch(_ => OpenMenu());
        for (int battle = 0; battle < 4; battle++)
        {
            // The third battle (index 2) is the lost one, so a day covers both outcomes.
            twins.Batch(_ => Admit());
            twins.Batch(_ => Fight(victory: battle != 2));
        }
        // This fifth admission is never fought; its refund is executed while still pending, the
        // path that Fight cuts off by cancelling.
        twins.Batch(_ => Admit()).Batch(player => player.Run(new TicketModule_ExecuteTicketRefund()));
        twins.Batch(_ => Collect());
    }

    private void OpenMenu()
    {
        _player.Run(new AccountInfoModule_IncrementLogin { applicationVersion = "1.0" });
        _player.Run(new TutorialModule_StartNextTutorial());
        _player.Run(new TicketModule_UpdateState());
        _player.Run(new HolidayModule_UpgradeForNextEvent());
        // The season is switched before the challenges are refreshed, so the refreshes work on the
        // new season.
        if (_player.Run<bool>(new BattlePassModule_TryToStartSeasonSwitch()))
            _player.Run(new BattlePassModule_SwitchSeason());
        _player.Run(new BattlePassModule_RefreshDailyChallenges());
        _player.Run(new BattlePassModule_RefreshEpicChallenges());
        RunOfferTimers();
        _player.Run(new OfferModule_RefreshOffers());
        LookAround();
    }

    /// <summary>Only those of the last offer: the others are left to the refresh.</summary>
    private void RunOfferTimers()
    {
        if (Offers.OffersSlotsCopy.LastOrDefault(slot => slot.OfferId != null)?.OfferId is not { } offerId)
            return;

        _player.Run(new OfferModule_OfferLifetimeTimerExpired { offerId = offerId });
        // The cooldown is ended only if the expired lifetime really left the offer inactive.
        if (!Offers.GetOfferActive(offerId))
            _player.Run(new OfferModule_OfferCooldownTimerExpired { offerId = offerId });
    }

    private void Admit()
    {
        Assert.True(_player.Buy(Admission));
        _player.Run(new TicketModule_ScheduleTicketRefund { productId = Admission });
    }

    private void Fight(bool victory)
    {
        // A started battle keeps its ticket, so the refund that Admit scheduled is cancelled
        // before anything else.
        _player.Run(new TicketModule_CancelTicketRefund());
        _player.Clock.Advance(TimeSpan.FromMinutes(12));
        _player.ScheduleBattle(victory, victory ? 8000 : 2000);
        LookAround();
        // Doubling applies to a reward not yet given, so it has to come before GiveReward.
        if (victory)
            _player.Run(new BattleRewardModule_DoubleReward());
        _player.Run(new BattleRewardModule_GiveReward());
        _player.Run(new BattleStatisticsModule_FinishScheduledBattle());
        _player.Run(new ChallengeModule_AddProgress { challengeEvent = new() { ChallengeType = ChallengeType.EndBattle, Amount = 1 } });
    }

    private void Collect()
    {
        _player.Run(new TutorialModule_CompleteCurrentTutorial());
        _player.Run(new TicketModule_AdWatched());
        _player.Run(new DailyRewardModule_ClaimReward());
        _player.Run(new DailyRewardModule_ClaimExtraReward { extraType = "Ads" });
        _player.Run(new HolidayModule_GetFreePoints());
        _player.Run(new HolidayModule_CollectAllCompletedStepsRewards { addProgress = true });
        _player.Run(new ChallengeModule_ForceCompleteChallenge { challengeId = Pass.CurrentDailyChallenges[0].Id });
        _player.Run(new BattlePassModule_ClaimChallengeReward { id = Pass.CurrentDailyChallenges[0].Id });
        _player.Run(new BattlePassModule_TakeReward { rewardId = "pass_1_free" });
    }

    private void PayAndRedeem()
    {
        Assert.True(_player.PayFor("battle_pass"));
        Assert.True(_player.PayFor("hardpack_3"));
        _player.Run(new PromoModule_UsePromo { promocode = "MOOR", function = "add_pack", parameter = "toolbox" });
        // Each purchase is asserted, so a refused level ends the test instead of looping for ever.
        while (Pass.GetCurrentLvl() < 6)
            Assert.True(_player.Run<bool>(new BattlePassModule_PurchaseNextLevel()));
        // The trigger comes first because the offer bought a minute later is the one it brings up.
        _player.Run(new OfferModule_AddTrigger { trigger = ShardFound });
        _player.Clock.Advance(TimeSpan.FromMinutes(1));
        Assert.True(_player.Run<bool>(new OfferModule_PurchaseOffer { offerId = "wolfstone_rest" }));
        _player.Clock.Advance(TimeSpan.FromMinutes(20));
        _player.Run(new AccountInfoModule_NewSessionStarted());
        LookAround();
    }

    /// <summary>What the menu reads between commands, and the backend never does.</summary>
    private void LookAround()
    {
        // The results are dropped on purpose. If one of these reads changed saved state, the
        // client would drift from a backend that never made it.
        var now = _player.Clock.Now;
        Offers.CheckTrigger(ShardFound);
        _player.Module<DailyRewardModule>().GetActualReward(now.Ticks, "Ads");
        _player.Module<DailyRewardModule>().GetExtraRewardState("Ads", initIfNull: true);
        _player.Module<HolidayInappPointsModule>().GetProductPointsCount("hardpack_3", now);
        _player.Module<TutorialModule>().GetNextTutorialId();
        _ = Pass.AllCurrentSeasonRewards;
        _ = Holidays.StepsCount;
    }

    private static OfferTrigger ShardFound => new ItemAddedNoCountTrigger { ItemId = "shard_vehicle_predator", Source = "Shop" };
}
