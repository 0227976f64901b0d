/*
 * Plays each chosen scenario in a room of its own and compares how the game ended with what the
 * scenario expects. A Narrator prints the changes as the first client receives its snapshots. The
 * exit code is 0 only if every chosen scenario ended as expected; if no name fits, the known names
 * are printed instead.
 */
using System.Diagnostics;
using Brakmoor.Client.Core;
using Brakmoor.Testing.Room;
using QVUtils.Sources.Extensions;

namespace Brakmoor.Playground.Room;

/// <summary>Plays scripted matches on the console, all of them or the named ones, and prints what happens.</summary>
public static class MatchStories
{
    [ConsoleRun("match", "[NAME …]")]
    public static int Run(string[] names)
    {
        var scenarios = Scenario.All.Where(scenario => names.Length == 0 || names.Contains(scenario.Name)).ToList();
        if (scenarios.Count == 0)
        {
            Console.WriteLine($"The matches are: {string.Join(", ", Scenario.All.Select(scenario => scenario.Name))}");
            return ConsoleRun.WrongArguments;
        }

        // Count goes through all the scenarios, so those after a failed one are still played and
        // told.
        return scenarios.Count(scenario => !Tell(scenario)) == 0 ? 0 : 1;
    }

    private static bool Tell(Scenario scenario)
    {
        Console.WriteLine($"\n{scenario.Name}");
        var watch = Stopwatch.StartNew();
        var match = new ScriptedMatch(scenario.Plan);
        var narrator = new Narrator(match.Room);
        // Subscribed before Play, so that the narrator also gets the snapshots from the script's
        // beginning.
        match.Room.Clients[0].Restored += (_, snapshot) => narrator.Tell(snapshot);
        match.Play(scenario.Script);
        match.Room.Context.Dispose();

        Console.WriteLine($"        {match.Room.Time.ElapsedMs / 1000} s of the room's time took {watch.ElapsedMilliseconds} ms");
        match.Room.Log.Errors.ForEach(Console.WriteLine);
        // Both have to fit: the right winner for another reason is a failure too.
        return match.GameState.GameEndReason == scenario.Reason && match.GameState.WinnerTeamIndex == scenario.Winner;
    }
}
