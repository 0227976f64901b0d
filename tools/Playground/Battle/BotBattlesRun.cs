/*
 * Plays many bot battles and turns them into a printed summary and a list of faults. Both runs
 * share one path: Play reads the arguments, plays the series and prints the statistics, FindFaults
 * collects errors and long standstills, and each run adds checks of its own. Judge then prints the
 * faults and makes the exit code, 0 only for an empty list. The even run checks the balance of
 * sides and the endings, the other how often new players win.
 */
using System.Diagnostics;
using System.Globalization;
using Brakmoor.Client.Content;
using Brakmoor.Playground.Maps;
using Brakmoor.Testing;
using GameServerProtocol.Sources.Snapshots;

namespace Brakmoor.Playground;

/// <summary>Series of battles among twelve bots, without a window.</summary>
public static class BotBattlesRun
{
    /// <summary>Fewer battles say nothing about fairness, and do not show every ending.</summary>
    private const int TellingCount = 100;

    /// <summary>
    /// Height in metres under which a bot counts as being on the lower floor in the summary. It has
    /// no part in the verdict.
    /// </summary>
    private const float LowerFloorBelow = -5;
    private const int NewcomerBattles = 30;
    private const int MildBattles = 3;
    private const float MildBattlesWon = 0.9f;

    /// <summary>Bots of full strength, through all leagues: does anything go wrong, and is the map fair?</summary>
    [ConsoleRun("battles", "[BATTLES [CHART.png]] [MAP]")]
    private static int RunEven(string[] arguments)
    {
        // One pairing for each game number, so the count is the number of battles.
        var battles = Play(arguments, number => [new EvenPairing(number)]);
        var faults = FindFaults(battles);
        if (battles.Length >= TellingCount)
        {
            // A battle without a winner does not count for team 0 and so lowers its share. Exactly
            // 0.4 and 0.6 still pass.
            if (Share(battles, battle => battle.Winner == 0) is < 0.4f or > 0.6f)
                faults.Add("One side wins too often.");

            GameEndReason[] endings = [GameEndReason.CheckpointsWin, GameEndReason.KillWin, GameEndReason.Timeout];
            // Except leaves the expected endings that did not occur, and each becomes a fault.
            faults.AddRange(endings.Except(battles.Select(battle => battle.Ending)).Select(ending => $"No battle ended by {ending}."));
        }
        return Judge(faults);
    }

    /// <summary>New players, each through their first battles: are those easy, and then harder?</summary>
    [ConsoleRun("first-battles", "[PLAYERS [CHART.png]] [MAP]")]
    private static int RunFirst(string[] arguments)
    {
        // Each player goes through 30 battles in one game, so the default of 100 players makes
        // 3000 battles.
        var battles = Play(arguments, player => Enumerable.Range(0, NewcomerBattles).Select(played => new NewcomerPairing(player, played)));
        var faults = FindFaults(battles);
        // Played counts from 0, so whole division puts the first BattlesInRow battles of all
        // players into row 0. The cast holds because this run creates no other kind of pairing.
        foreach (var row in battles.GroupBy(battle => ((NewcomerPairing)battle.Pairing).Played / Series.BattlesInRow))
        {
            int first = row.Key * Series.BattlesInRow + 1;
            float won = Share([.. row], HasPlayerWon);
            float teamWon = Share([.. row], battle => battle.Winner == 0);
            Console.WriteLine(
                $"battles {first,2} to {first + Series.BattlesInRow - 1,2}   won {won,5:P0}, by the team {teamWon,5:P0}, "
                + $"alive for {row.Average(battle => battle.Watch.OwnSeconds):0} of {row.Average(battle => battle.Watch.Seconds):0} s");
        }

        // Takes the battles with 0, 1 or 2 played before them, of all players together; at least
        // 90 % must be won.
        var mild = battles.Where(battle => ((NewcomerPairing)battle.Pairing).Played < MildBattles);
        if (Share([.. mild], HasPlayerWon) < MildBattlesWon)
            faults.Add("The first battles are too hard.");
        return Judge(faults);

        // The team's win is not enough: the player must also have a vehicle left at the end. This
        // is why the table shows the team's share separately.
        static bool HasPlayerWon(BotBattle battle) => battle is { Winner: 0, HasOwnSeatSurvived: true };
    }

    /// <param name="pairingsOfGame">The battles to play in the game of a number.</param>
    private static BotBattle[] Play(string[] arguments, Func<int, IEnumerable<BotPairing>> pairingsOfGame)
    {
        // Takes the map's name out first, so that the count and the picture can be read by
        // position from what is left.
        var map = MapArgument.NamedOrMill(arguments)[0];
        arguments = MapArgument.Others(arguments);
        // The count is a number of games, not battles: each game may play several pairings.
        int count = arguments is [var first, ..] ? int.Parse(first, CultureInfo.InvariantCulture) : TellingCount;
        var time = Stopwatch.StartNew();
        var battles = Series.Play(count, number => BotBattle.PlayAll(map, pairingsOfGame(number)));

        Summarize(battles, time.Elapsed);
        // The chart is drawn only when exactly two arguments remain, the count and the path.
        if (arguments is [_, var picture])
            TrackChart.Save(picture, battles, MapScenes.PlanOf(map).Land.Reach);
        return battles;
    }

    private static void Summarize(BotBattle[] battles, TimeSpan taken)
    {
        BotWatch[] watches = [.. battles.Select(battle => battle.Watch)];
        // Sorted, so the first and last are the extremes. For an even count the median is the
        // upper of the middle two: index 50 of 100. At least one battle is needed, or the index
        // fails.
        float[] lengths = [.. watches.Select(watch => watch.Seconds).Order()];
        var looks = watches.SelectMany(watch => watch.Tracks).SelectMany(track => track.Points);
        // Turns a point's number into a letter, 0 into A and 1 into B.
        var pointsTaken = watches.SelectMany(watch => watch.Captures).Select(capture => $"{(char)('A' + capture.Point)}");
        // Each look stands for one LookInterval of one bot's time, so their number gives the
        // minutes that all bots spent together. Reversals are divided by this for a rate per bot.
        float botMinutes = looks.Count() * BotWatch.LookInterval / 60;
        // Battle time over elapsed time: 6000 s of battles in 60 s make 100.
        double pace = lengths.Sum() / taken.TotalSeconds;

        Console.WriteLine($"\n{battles.Length} battles in {taken.TotalSeconds:0} s, {pace:0} times real time");
        Console.WriteLine($"wins        {Tally(battles.Select(battle => $"team {battle.Winner}"))}");
        Console.WriteLine($"endings     {Tally(battles.Select(battle => battle.Ending.ToString()))}");
        Console.WriteLine($"length      {lengths[0]:0} to {lengths[^1]:0} s, median {lengths[lengths.Length / 2]:0} s");
        Console.WriteLine($"kills       {watches.Sum(watch => watch.Kills)}");
        Console.WriteLine($"captures    {Tally(pointsTaken)}");
        Console.WriteLine($"bots seen   {Tally(looks.Select(look => look.Reason?.ToString() ?? "Standing"))}");
        Console.WriteLine($"heights     {looks.Min(look => look.Position.Y):0.0} to {looks.Max(look => look.Position.Y):0.0} m");
        Console.WriteLine($"lower floor {looks.Average(look => look.Position.Y < LowerFloorBelow ? 1 : 0):P0} of the time");
        Console.WriteLine($"backing off {watches.Sum(watch => watch.Reversals) / botMinutes:0.00} times a minute for each bot");
        Console.WriteLine($"still       {watches.Max(watch => watch.LongestStandstill.Seconds):0.0} s at most");
        Console.WriteLine($"errors      {battles.Sum(battle => battle.Errors.Length)}");
    }

    private static string Tally(IEnumerable<string> names) =>
        string.Join(", ", names.CountBy(name => name).OrderBy(row => row.Key).Select(row => $"{row.Key}: {row.Value}"));

    /// <summary>
    /// An error that recurs in several battles is listed once, but each battle with too long a
    /// standstill gets its own line, with the pairing to replay.
    /// </summary>
    private static List<string> FindFaults(BotBattle[] battles) =>
    [
        .. battles.SelectMany(battle => battle.Errors).Distinct(),
        .. from battle in battles
           let still = battle.Watch.LongestStandstill
           where still.Seconds > BotWatch.LongestAllowedStandstill
           select $"{battle.Pairing}: {still.Vehicle} stood at {still.Position:0.0} for {still.Seconds} s.",
    ];

    /// <summary>
    /// The cast comes before the division, which would otherwise drop the fraction. An empty array
    /// gives NaN, and no comparison with a limit is true for that.
    /// </summary>
    private static float Share(BotBattle[] battles, Func<BotBattle, bool> counts) => (float)battles.Count(counts) / battles.Length;

    private static int Judge(List<string> faults)
    {
        faults.ForEach(Console.Error.WriteLine);
        Console.WriteLine(faults.Count == 0 ? "passed" : "FAILED");
        return faults.Count == 0 ? 0 : 1;
    }
}
