/*
 * Plays whole matches from scripts and checks how they end, that they are repeatable, and how much
 * traffic they cause. ScriptedMatch drives the room, and the tests then read its state, its log
 * and the byte counts of its clients.
 */
using Brakmoor.Testing.Room;

namespace Brakmoor.Shared.Tests.Room;

public sealed class WholeMatchTests
{
    public static TheoryData<string> Scenarios => [.. Scenario.All.Select(scenario => scenario.Name)];

    [Theory, MemberData(nameof(Scenarios))]
    public void A_scripted_match_of_twelve_ends_as_its_script_means_it_to(string name)
    {
        var scenario = Scenario.All.Single(scenario => scenario.Name == name);
        var match = new ScriptedMatch(scenario.Plan);

        match.Play(scenario.Script);

        Assert.Equal((scenario.Reason, scenario.Winner), (match.GameState.GameEndReason, match.GameState.WinnerTeamIndex));
        Assert.Empty(match.Room.Log.Errors);
        Assert.Empty(match.Room.Log.Warnings);
        // Scenarios whose names start with "time-" must finish with equal points for all teams,
        // and the others must not.
        Assert.Equal(name.StartsWith("time-"), match.Room.Points().Distinct().Count() == 1);
    }

    [Fact]
    public void Rooms_on_many_threads_play_as_one_alone_does()
    {
        static string Play()
        {
            var match = new ScriptedMatch(new MatchPlan { Humans = 4, Bots = 2, SpawnTimeoutMs = 500 });
            match.Play(fight => Scenario.Brawl(fight, 40, 40), seconds: 20);
            return match.Room.State.Hex();
        }

        var together = ParallelEnumerable.Range(0, 16).WithDegreeOfParallelism(8).Select(_ => Play()).ToList();

        // Sixteen matches on up to eight threads must collapse to one distinct state, the same as
        // that of a match played alone.
        Assert.Equal([Play()], together.Distinct());
    }

    [Fact]
    public void In_a_heavy_fight_a_client_receives_at_most_four_kilobytes_a_second()
    {
        var match = new ScriptedMatch(new MatchPlan { Humans = 12, Lives = 3, Health = 6000 });
        match.Play(_ => { }, seconds: 1);
        // What the clients received during the first second is subtracted later, so the cost of
        // starting does not count.
        var before = match.Room.Clients.Select(client => client.BytesReceived).ToList();

        match.Play(fight => Scenario.Brawl(fight, 40, 40), seconds: 41);

        long most = match.Room.Clients.Select((client, index) => client.BytesReceived - before[index]).Max() / 40;
        TestContext.Current.TestOutputHelper?.WriteLine($"{most} bytes a second");
        // A match that had ended early could make the traffic look smaller than it is in a fight.
        Assert.Null(match.GameState.GameEndReason);
        Assert.InRange(most, 1, 4000);
    }
}
