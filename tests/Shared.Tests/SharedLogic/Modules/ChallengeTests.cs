/*
 * Checks how daily challenges are drawn, progressed, completed and paid. PlayerWith builds tables
 * from the given rows and opens a season, after which the drawn challenges can be read from the
 * modules. Progress wraps an amount and optional parameters in the command that reports an event.
 * Claims and new draws go through BattlePassModule commands, while progress is read back from
 * ChallengeModule.
 */
using MorvelLib.SharedLogic.Modules;
using S;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class ChallengeTests
{
    private static readonly BattlePassDailyChallenge Daily = new()
    {
        Id = "daily",
        ChallengeType = ChallengeType.OpenChest,
        CollectAmount = 10,
        RewardItemId = "battle_pass_experience",
        RewardCount = 7,
        AvailableInPool = true,
    };

    /// <summary>
    /// Sum adds up and stops at the CollectAmount of 10, so 8 + 5 gives 10. Adding int.MaxValue to
    /// 8 has to end at 10 as well, though a plain int sum would overflow. Max keeps the larger
    /// amount: 3 then 2 stays 3, and 6 then 7 becomes 7.
    /// </summary>
    [Theory]
    [InlineData(CollectType.Sum, 3, 2, 5)]
    [InlineData(CollectType.Sum, 8, 5, 10)]
    [InlineData(CollectType.Sum, 8, int.MaxValue, 10)]
    [InlineData(CollectType.Max, 3, 2, 3)]
    [InlineData(CollectType.Max, 6, 7, 7)]
    public void Progress_sums_the_amounts_or_keeps_the_largest(CollectType type, int first, int second, int progress)
    {
        var player = PlayerWith(Daily with { CollectType = type });

        player.Run(Progress(first));
        player.Run(Progress(second));

        var challenge = Assert.Single(player.Module<ChallengeModule>().CurrentChallengesCopy);
        Assert.Equal((progress, progress == 10), (challenge.Progress, challenge.Completed));
    }

    [Fact]
    public void Only_events_of_the_right_kind_and_parameter_count()
    {
        var player = PlayerWith(Daily with { ParameterType = ChallengeParameterType.ItemId, ParameterValue = "chest_tin" });

        // The refused events carry the full amount of 10, so a single one let through by mistake
        // would complete the challenge. They fail in turn on missing parameters, the wrong
        // parameter type, the wrong value and the wrong challenge type.
        player.Refused(Progress(10));
        player.Refused(Progress(10, new() { [ChallengeParameterType.ItemType] = "chest_tin" }));
        player.Refused(Progress(10, new() { [ChallengeParameterType.ItemId] = "chest_crate" }));
        player.Refused(Progress(10, new() { [ChallengeParameterType.ItemId] = "chest_tin" }, ChallengeType.EndBattle));
        player.Run(Progress(10, new() { [ChallengeParameterType.ItemId] = "chest_tin" }));

        Assert.True(player.Module<ChallengeModule>().GetChallengeCompleted("daily"));
    }

    [Fact]
    public void A_challenge_pays_once_when_it_is_complete()
    {
        var player = PlayerWith(Daily);
        var claim = new BattlePassModule_ClaimChallengeReward { id = "daily" };
        // A refused claim still returns a result, here false, both before completion and after the
        // payment.
        Assert.Equal(false, player.Refused(claim));

        player.Run(new ChallengeModule_ForceCompleteChallenge { challengeId = "daily" });

        Assert.True(player.Run<bool>(claim));
        Assert.Equal(false, player.Refused(claim));
        Assert.Equal(7, player.Count("battle_pass_experience"));
    }

    /// <summary>
    /// One tick short of 22 hours the draw is refused, and at exactly 22 hours it runs. The
    /// completed challenge was not claimed, so the draw itself pays its 7. The pool has one row,
    /// which is therefore drawn again and starts from 0.
    /// </summary>
    [Fact]
    public void A_new_draw_comes_after_22_hours_and_pays_what_was_not_claimed()
    {
        var player = PlayerWith(Daily);
        player.Run(Progress(10));
        player.Clock.Advance(TimeSpan.FromHours(22) - TimeSpan.FromTicks(1));
        Assert.Equal(false, player.Refused(new BattlePassModule_RefreshDailyChallenges()));

        player.Clock.Advance(TimeSpan.FromTicks(1));

        Assert.True(player.Run<bool>(new BattlePassModule_RefreshDailyChallenges()));
        Assert.Equal(7, player.Count("battle_pass_experience"));
        Assert.Equal(0, Assert.Single(player.Module<ChallengeModule>().CurrentChallengesCopy).Progress);
    }

    /// <summary>
    /// A letter stands for one row, and equal letters share a group. From "aaab" come two
    /// challenges, one for a and one for b; from "abcde" three, though five groups are on offer.
    /// The retired row is in the tables too but is not available for drawing.
    /// </summary>
    [Theory]
    [InlineData("", 0)]
    [InlineData("aaab", 2)]
    [InlineData("abcde", 3)]
    public void At_most_three_are_drawn_and_one_of_a_group(string groups, int drawn)
    {
        var player = PlayerWith(
        [
            Daily with { Group = "retired", AvailableInPool = false },
            .. groups.Select((group, index) => Daily with { Id = $"{group}{index}", Group = $"{group}" }),
        ]);

        var dailies = player.Module<BattlePassModule>().CurrentDailyChallenges;

        // Ids begin with their group's letter, so as many distinct first letters as challenges
        // means that no group was drawn twice.
        Assert.Equal((drawn, drawn), (dailies.Count, dailies.DistinctBy(daily => daily.Id[0]).Count()));
    }

    [Fact]
    public void A_challenge_whose_row_is_gone_is_dropped_at_the_start()
    {
        // The player drew the challenge under the old tables and restarts on tables with no
        // challenge rows. Progress then finds nothing to count for, and starting the challenge by
        // its id throws an error that names it.
        var player = PlayerWith(Daily).Restarted(Tables());

        player.Refused(Progress(1));

        Assert.Empty(player.Module<BattlePassModule>().CurrentDailyChallenges);
        var error = Assert.Throws<KeyNotFoundException>(() => player.Module<ChallengeModule>().StartChallenge("daily"));
        Assert.Equal("no def for challenge daily found", error.Message);
    }

    private static ChallengeModule_AddProgress Progress(
        int amount, Dictionary<ChallengeParameterType, string>? parameters = null, ChallengeType type = ChallengeType.OpenChest) =>
        new() { challengeEvent = new ChallengeEvent { ChallengeType = type, Amount = amount, Parameters = parameters } };

    /// <summary>
    /// The tables must be complete before the player is built, and the season must be open before a
    /// test looks for its challenges.
    /// </summary>
    private static TestPlayer PlayerWith(params BattlePassDailyChallenge[] dailies)
    {
        var player = new TestPlayer(Tables(dailies));
        player.OpenSeason();
        return player;
    }

    private static Definitions Tables(params BattlePassDailyChallenge[] dailies) => TestPlayer.TablesWith(tables =>
    {
        tables.BattlePassDailyChallenges = [.. dailies];
        // With no epic rows, the current challenges are the daily ones alone, which the
        // Assert.Single calls rely on.
        tables.BattlePassEpicChallenges = [];
    });
}
