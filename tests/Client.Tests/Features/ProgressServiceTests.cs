/*
 * Checks how gains in experience and league rating are announced, and how a league's promised
 * reward is rounded. The class is itself a handler of level signals and collects the new levels,
 * while the league test records its signals with Listen.
 */
using Brakmoor.Client.Backend;
using Brakmoor.Client.Features;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Tests.Features;

public sealed class ProgressServiceTests : PlayerTest, IScheduledEventHandler<PlayerLevelChangedSignal>
{
    private readonly List<int> _announcedLevels = [];

    void IScheduledEventHandler<PlayerLevelChangedSignal>.HandleEvents(IEnumerable<PlayerLevelChangedSignal> data) =>
        _announcedLevels.AddRange(data.Select(gain => gain.NewLevel));

    [Fact]
    public void Gained_levels_are_announced_once_a_handler_is_registered()
    {
        var levels = Game.Get<List<PlayerLevelDef>>();

        // The first two amounts lift the player from level 1 to 3, and half of the third leaves
        // progress at 0.5. All this happens before the handler is registered, so the levels must
        // be kept for it.
        PlayerScript.Give(ItemsConstants.Experience, levels[0].RequiredXP + levels[1].RequiredXP + (levels[2].RequiredXP / 2));
        Game.Get<SheduledEventService>().RegisterHandler(this);

        Assert.Equal([2, 3], _announcedLevels);
        Assert.Equal(0.5f, Game.Get<PlayerLevelManagementService>().LevelUpProgress, tolerance: 0.01f);
    }

    [Fact]
    public void A_rating_that_reaches_the_next_stage_announces_both_changes()
    {
        var leagues = Game.Get<LeagueService>();
        var first = leagues.GetLeagueDef(leagues.CurrentLeagueId)!;
        var next = leagues.GetNextLeagueDef(first)!;
        // The nested call makes both kinds of signal share one list, so their order is checked
        // too: rating first, then league.
        var heard = Listen<LeagueIdChangedSignal>(Listen<LeagueRatingChangedSignal>());

        PlayerScript.Give(ItemsConstants.LeagueRating, next.RequiredPoints);

        Assert.Equal([new LeagueRatingChangedSignal(0, next.RequiredPoints), new LeagueIdChangedSignal(first.Id, next.Id)], heard);
        // Stages count downwards: in a league of three, the first has index 3 and the next 2.
        Assert.Equal(leagues.GetLeagueStages(first.LeagueId).Count, leagues.GetStageIndex(first));
        Assert.Equal(leagues.GetStageIndex(first) - 1, leagues.GetStageIndex(next));
    }

    /// <summary>
    /// Halves go to the even hundred: 2.5 becomes 2 and 3.5 becomes 4, so 250 promises 200 and 350
    /// promises 400.
    /// </summary>
    [Theory, InlineData(250, 200), InlineData(350, 400)]
    public void A_promised_reward_is_rounded_to_the_even_hundred(int reward, int promised) =>
        Assert.Equal(promised, Game.Get<LeagueService>().GetLeagueBaseReward(new DivisionDef { VictorySoftReward = reward }).Count);
}
