/*
 * Checks when the daily reward and its advert variant can be claimed and which division's reward
 * is paid. The tests use the shipped tables, so they take rating limits and reward contents from
 * there instead of writing them out. Commands make the claims, and DailyRewardModule is read in
 * between to see which reward is due.
 */
using MorvelLib.SharedLogic.Modules;
using S;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class DailyRewardTests
{
    private readonly TestPlayer _player = new();

    private DailyRewardModule Rewards => _player.Module<DailyRewardModule>();

    [Fact]
    public void The_next_claim_needs_more_than_22_hours_and_pays_for_the_best_division()
    {
        _player.Run(new DailyRewardModule_ClaimReward());
        _player.Give("league_rating", TestPlayer.ShippedTables.DivisionDefs[1].RequiredPoints);
        // The defeat drops the player below the second division's limit again, so the later
        // "daily_2" can come only from the best division reached.
        _player.FinishBattle(false, 0);
        Assert.Equal("daily_1", Rewards.GetActualReward(_player.Clock.Now.Ticks, null));
        // At exactly 22 hours the claim is still refused; one tick more lets it through.
        _player.Clock.Advance(TimeSpan.FromHours(22));
        _player.Refused(new DailyRewardModule_ClaimReward());
        // The expected balances are worked out before the claim, as the present count plus the
        // reward.
        var expected = Rewards.GetDailyRewardsCopy("daily_2")
            .ToDictionary(item => item.ItemId, item => _player.Count(item.ItemId) + item.Count);

        _player.Clock.Advance(TimeSpan.FromTicks(1));
        _player.Run(new DailyRewardModule_ClaimExtraReward { extraType = "" });

        Assert.Equal(("daily_2", _player.Clock.Now), (Rewards.CurrentReward, Rewards.LastRewardReceived));
        Assert.Equal(expected, expected.Keys.ToDictionary(item => item, _player.Count));
    }

    [Fact]
    public void An_extra_reward_has_its_own_cooldown_and_is_saved_only_once_claimed()
    {
        _player.Run(new DailyRewardModule_ClaimReward());
        // Asking for the extra reward must not change the state, so the hash has to be the same
        // afterwards.
        int hash = _player.Engine.GetStateControlHash();
        Assert.Equal("daily_advert_1", Rewards.CurrentExtraReward("Ads"));
        Assert.Equal(hash, _player.Engine.GetStateControlHash());

        // The ordinary reward was claimed at this same moment, which shows that its cooldown does
        // not block the advert reward.
        _player.Run(new DailyRewardModule_ClaimExtraReward { extraType = "Ads" });
        _player.Refused(new DailyRewardModule_ClaimExtraReward { extraType = "Ads" });

        Assert.Equal(_player.Clock.Now, Rewards.LastExtraRewardReceived("Ads"));
    }

    [Fact]
    public void A_reward_or_a_division_that_newer_tables_lack_is_replaced_by_the_next_best()
    {
        _player.Give("league_rating", TestPlayer.ShippedTables.DivisionDefs[2].RequiredPoints);
        _player.Run(new DailyRewardModule_ClaimReward());
        Assert.Equal("daily_3", Rewards.CurrentReward);

        // The player claimed "daily_3", whose row the new tables lack. The clock has not moved, so
        // the fallback to "daily_2" comes from the tables and not from a new day.
        var player = _player.Restarted(TestPlayer.TablesWith(tables => tables.DailyRewardDefs.RemoveAll(row => row.RequiredLeagueId > 2)));

        Assert.Equal("daily_2", player.Module<DailyRewardModule>().GetActualReward(_player.Clock.Now.Ticks, null));
    }

    [Fact]
    public void An_unknown_type_is_named_in_the_error() =>
        Assert.Contains("'Moon'", _player.Fails(new DailyRewardModule_ClaimExtraReward { extraType = "Moon" }));
}
