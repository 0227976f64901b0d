/*
 * Two console runs play series of bot battles and end with an exit code. Each run gives Play a
 * function that turns a game's number into the battles of that game; Play spreads the games over a
 * few workers, prints a summary and returns the battles in one array. The run then collects faults
 * as text: FindFaults supplies errors and long standstills, and the run adds its own checks on who
 * won and how. Judge prints the list and turns an empty one into 0.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using Brakmoor.Testing;
using GameServerProtocol.Sources.Snapshots;

namespace Brakmoor.Playground;

/// <summary>Series of battles among twelve bots, without a window. Both take a count, and a file for a picture of the tracks.</summary>
public static class BotBattlesRun
{
    /// <summary>
    /// Limits the games that run side by side. The battles of one game stay together on one worker.
    /// </summary>
    private const int MostAtOnce = 4;

    /// <summary>Fewer battles say nothing about fairness, and do not show every ending.</summary>
    private const int TellingCount = 100;

    /// <summary>
    /// Numbers the battles from 0 to 10, which the table prints as 1 to 11.
    /// </summary>
    private const int NewcomerBattles = 11;
    /// <summary>
    /// Fails the run when a smaller share is won; exactly 90 % still passes.
    /// </summary>
    private const float FirstBattlesWon = 0.9f;

    /// <summary>Bots of full strength, through all leagues: does anything go wrong, and is the map fair?</summary>
    [ConsoleRun("battles")]
    private static int RunEven(string[] arguments)
    {
        // One battle per game, so here the count argument is the number of battles.
        var battles = Play(arguments, number => [new EvenPairing(number)]);
        var faults = FindFaults(battles);
        // A shorter series is judged by errors and standstills alone.
        if (battles.Length >= TellingCount)
        {
            // Battles that team 0 did not win count against it, whatever their outcome. With 100
            // battles, 40 to 60 wins pass and 39 or 61 do not.
            if (Share(battles, battle => battle.Winner == 0) is < 0.4f or > 0.6f)
                faults.Add("One side wins too often.");

            GameEndReason[] endings = [GameEndReason.CheckpointsWin, GameEndReason.KillWin, GameEndReason.Timeout];
            // Except leaves the endings that did not occur, so a series without a timeout adds one
            // fault that names Timeout.
            faults.AddRange(endings.Except(battles.Select(battle => battle.Ending)).Select(ending => $"No battle ended by {ending}."));
        }
        return Judge(faults);
    }

    /// <summary>New players, each through their first battles and into the first even one: are those easy, and then harder?</summary>
    [ConsoleRun("first-battles")]
    private static int RunFirst(string[] arguments)
    {
        // Here the count argument is the number of players: 100 of them play 1100 battles, with
        // one game for the eleven of each player.
        var battles = Play(arguments, player => Enumerable.Range(0, NewcomerBattles).Select(played => new NewcomerPairing(player, played)));
        var faults = FindFaults(battles);
        // A group holds the battles that the players fought at the same point of their career. The
        // cast holds because this run creates no other kind of pairing.
        foreach (var round in battles.GroupBy(battle => ((NewcomerPairing)battle.Pairing).Played))
        {
            // Stricter than the team's share, as the own seat must also survive. This is the value
            // that the check below uses.
            float won = Share([.. round], battle => battle is { Winner: 0, HasOwnSeatSurvived: true });
            float teamWon = Share([.. round], battle => battle.Winner == 0);
            float seconds = round.Average(battle => battle.Watch.Seconds);
            Console.WriteLine($"battle {round.Key + 1,2}   won {won,5:P0}, by the team {teamWon,5:P0}, in {seconds:0} s");
            // Later rounds are printed for comparison but cannot fail the run.
            if (round.Key == 0 && won < FirstBattlesWon)
                faults.Add("The first battle is too hard.");
        }
        return Judge(faults);
    }

    /// <param name="pairingsOfGame">The battles to play in the game of a number.</param>
    private static BotBattle[] Play(string[] arguments, Func<int, IEnumerable<BotPairing>> pairingsOfGame)
    {
        // Without arguments 100 games are played; a first argument that is not a whole number
        // throws.
        int count = arguments is [var first, ..] ? int.Parse(first, CultureInfo.InvariantCulture) : TellingCount;
        var time = Stopwatch.StartNew();
        // Without buffering a worker fetches one game at a time, so a long game does not hold back
        // others already handed to the same worker.
        var games = Partitioner.Create(Enumerable.Range(0, count).Select(pairingsOfGame), EnumerablePartitionerOptions.NoBuffering);
        // The parallel query is unordered, so battles may arrive in another order than their
        // numbers. The summary and the faults rely on counts, sums and groups instead.
        BotBattle[] battles = [.. games.AsParallel().WithDegreeOfParallelism(MostAtOnce).SelectMany(PlayAndTell)];

        Summarize(battles, time.Elapsed);
        if (arguments is [_, var picture])
            TrackChart.Save(picture, battles);
        return battles;
    }

    /// <summary>
    /// Runs on several workers at once. The lines of a game are joined and written in one call, so
    /// that those of other games do not get in between.
    /// </summary>
    private static BotBattle[] PlayAndTell(IEnumerable<BotPairing> pairings)
    {
        var battles = BotBattle.PlayAll(pairings);
        Console.WriteLine(string.Join<BotBattle>('\n', battles));
        return battles;
    }

    /// <summary>
    /// Needs at least one battle, since it reads the shortest and the longest length.
    /// </summary>
    private static void Summarize(BotBattle[] battles, TimeSpan taken)
    {
        BotWatch[] watches = [.. battles.Select(battle => battle.Watch)];
        // Sorted, so that the ends are the extremes and the middle is the median; of 100 lengths
        // that is the one at index 50, the upper of the middle two.
        float[] lengths = [.. watches.Select(watch => watch.Seconds).Order()];
        var looks = watches.SelectMany(watch => watch.Tracks).SelectMany(track => track.Points);
        var pointsTaken = watches.SelectMany(watch => watch.Captures).Select(capture => $"{(char)('A' + capture.Point)}");
        // Battle time of all games together per second of waiting: 100 battles of 180 s, done in
        // 60 s, give 300.
        double pace = lengths.Sum() / taken.TotalSeconds;

        Console.WriteLine($"\n{battles.Length} battles in {taken.TotalSeconds:0} s, {pace:0} times real time");
        Console.WriteLine($"wins        {Tally(battles.Select(battle => $"team {battle.Winner}"))}");
        Console.WriteLine($"endings     {Tally(battles.Select(battle => battle.Ending.ToString()))}");
        Console.WriteLine($"length      {lengths[0]:0} to {lengths[^1]:0} s, median {lengths[lengths.Length / 2]:0} s");
        Console.WriteLine($"kills       {watches.Sum(watch => watch.Kills)}");
        Console.WriteLine($"captures    {Tally(pointsTaken)}");
        Console.WriteLine($"bots seen   {Tally(looks.Select(look => look.Reason?.ToString() ?? "Standing"))}");
        Console.WriteLine($"still       {watches.Max(watch => watch.LongestStandstill.Seconds):0.0} s at most");
        Console.WriteLine($"errors      {battles.Sum(battle => battle.Errors.Length)}");
    }

    /// <summary>
    /// Sorted by name and not by count, so that the output of two runs can be compared: "team 0:
    /// 52, team 1: 48".
    /// </summary>
    private static string Tally(IEnumerable<string> names) =>
        string.Join(", ", names.CountBy(name => name).OrderBy(row => row.Key).Select(row => $"{row.Key}: {row.Value}"));

    /// <summary>
    /// An error that recurs in many battles is listed once, while a standstill gets a line for its
    /// battle.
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
    /// The cast comes before the division, which would otherwise cut the share to a whole number.
    /// Callers pass at least one battle.
    /// </summary>
    private static float Share(BotBattle[] battles, Func<BotBattle, bool> counts) => (float)battles.Count(counts) / battles.Length;

    /// <summary>
    /// Faults go to the error stream and the verdict to standard output.
    /// </summary>
    private static int Judge(List<string> faults)
    {
        faults.ForEach(Console.Error.WriteLine);
        Console.WriteLine(faults.Count == 0 ? "passed" : "FAILED");
        return faults.Count == 0 ? 0 : 1;
    }
}
