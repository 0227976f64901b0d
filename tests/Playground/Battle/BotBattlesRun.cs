using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using Brakmoor.Testing;
using GameServerProtocol.Sources.Snapshots;

namespace Brakmoor.Playground;

/// <summary>Series of battles among twelve bots, without a window. Both take a count, and a file for a picture of the tracks.</summary>
public static class BotBattlesRun
{
    private const int MostAtOnce = 4;

    /// <summary>Fewer battles say nothing about fairness, and do not show every ending.</summary>
    private const int TellingCount = 100;

    /// <summary>Bots of full strength, through all leagues: does anything go wrong, and is the map fair?</summary>
    [ConsoleRun("battles")]
    private static int RunEven(string[] arguments)
    {
        var battles = Play(arguments, BotPairing.Even);
        var faults = FindFaults(battles);
        if (battles.Length >= TellingCount)
        {
            if (Share(battles, battle => battle.Winner == 0) is < 0.4f or > 0.6f)
                faults.Add("One side wins too often.");

            GameEndReason[] endings = [GameEndReason.CheckpointsWin, GameEndReason.KillWin, GameEndReason.Timeout];
            faults.AddRange(endings.Except(battles.Select(battle => battle.Ending)).Select(ending => $"No battle ended by {ending}."));
        }
        return Judge(faults);
    }

    /// <summary>A new player's first battle, with a bot in their seat: can it be won?</summary>
    [ConsoleRun("first-battles")]
    private static int RunFirst(string[] arguments)
    {
        var battles = Play(arguments, BotPairing.First);
        float won = Share(battles, battle => battle.Winner == battle.Pairing.OwnTeam && battle.HasOwnSeatSurvived);
        Console.WriteLine($"The new player wins, and lives to see it, in {won:P0}.");
        return Judge([.. FindFaults(battles), .. won < 0.8f ? ["The first battle is too hard."] : Array.Empty<string>()]);
    }

    private static BotBattle[] Play(string[] arguments, Func<int, BotPairing> pair)
    {
        int count = arguments is [var first, ..] ? int.Parse(first, CultureInfo.InvariantCulture) : TellingCount;
        var time = Stopwatch.StartNew();
        BotBattle[] battles =
        [
            .. Partitioner.Create(Enumerable.Range(0, count).Select(pair), EnumerablePartitionerOptions.NoBuffering)
                .AsParallel().WithDegreeOfParallelism(Math.Min(MostAtOnce, Environment.ProcessorCount)).Select(PlayAndTell),
        ];

        Summarize(battles, time.Elapsed);
        if (arguments is [_, var picture])
            TrackChart.Save(picture, battles);
        return battles;
    }

    private static BotBattle PlayAndTell(BotPairing pairing)
    {
        var battle = BotBattle.Play(pairing);
        Console.WriteLine(battle);
        return battle;
    }

    private static void Summarize(BotBattle[] battles, TimeSpan taken)
    {
        float[] lengths = [.. battles.Select(battle => battle.Watch.Seconds).Order()];
        TrackPoint[] looks = [.. battles.SelectMany(battle => battle.Watch.Tracks).SelectMany(track => track.Points)];
        var doings = looks.CountBy(look => look.Reason?.ToString() ?? "Standing").OrderByDescending(doing => doing.Value);

        Console.WriteLine($"\n{battles.Length} battles in {taken.TotalSeconds:0} s, {lengths.Sum() / taken.TotalSeconds:0} times real time");
        Console.WriteLine($"wins        south {battles.Count(battle => battle.Winner == 0)}, north {battles.Count(battle => battle.Winner == 1)}");
        Console.WriteLine($"endings     {string.Join(", ", battles.CountBy(battle => battle.Ending).Select(ending => $"{ending.Key} {ending.Value}"))}");
        Console.WriteLine($"length      {lengths[0]:0} to {lengths[^1]:0} s, median {lengths[lengths.Length / 2]:0} s");
        Console.WriteLine($"a battle    {battles.Average(battle => battle.Watch.Kills):0.0} kills, {battles.Average(battle => battle.Watch.Captures):0.0} captures");
        Console.WriteLine($"bots' time  {string.Join(", ", doings.Select(doing => $"{doing.Key} {(float)doing.Value / looks.Length:P0}"))}");
        Console.WriteLine($"still       {battles.Max(battle => battle.Watch.LongestStandstill.Seconds):0.0} s at most, without a target");
        Console.WriteLine($"errors      {battles.Sum(battle => battle.Errors.Length)}");
    }

    private static List<string> FindFaults(BotBattle[] battles) =>
    [
        .. battles.SelectMany(battle => battle.Errors).Distinct(),
        .. from battle in battles
           let still = battle.Watch.LongestStandstill
           where still.Seconds > BotWatch.LongestAllowedStandstill
           select $"Seed {battle.Pairing.Seed}: {still.Vehicle} stood at {still.Position:0.0} for {still.Seconds} s.",
    ];

    private static float Share(BotBattle[] battles, Func<BotBattle, bool> counts) => (float)battles.Count(counts) / battles.Length;

    private static int Judge(List<string> faults)
    {
        faults.ForEach(Console.Error.WriteLine);
        Console.WriteLine(faults.Count == 0 ? "passed" : "FAILED");
        return faults.Count == 0 ? 0 : 1;
    }
}
