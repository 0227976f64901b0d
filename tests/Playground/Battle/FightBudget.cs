using System.Diagnostics;
using Brakmoor.Testing;
using GameServerProtocol.Sources.Data;

namespace Brakmoor.Playground;

/// <summary>
/// What the frames of a fight cost without drawing, the player's interface included: in ordinary battles until a third of the
/// vehicles is gone, and in a brawl in which nobody falls and all fire without a pause.
/// </summary>
public static class FightBudget
{
    private const int Battles = 5, FewestVehicles = 8, MostFrames = 3000;
    private const float ApproachSeconds = 10, LastingHealth = 1e6f;

    [ConsoleRun("fight-budget")]
    private static int Run(string[] arguments)
    {
        using var game = RunningGame.InMenu();

        // The first one has the code compiled and the pools filled.
        Measure(game, seed: 0, lasts: _ => true);
        Report("battles", [.. Enumerable.Range(1, Battles).SelectMany(seed => Measure(game, seed, lasts: player => !player.IsBot))]);
        Report("brawl", Measure(game, seed: 1, lasts: _ => true));
        return game.Log.TakeErrors() is [] ? 0 : 1;
    }

    private static List<Cost> Measure(RunningGame game, int seed, Func<PlayerData, bool> lasts)
    {
        void Toughen(MatchData match)
        {
            foreach (var vehicle in match.PlayersData.Where(lasts).SelectMany(player => player.Vehicles))
                vehicle.MaxHealth = LastingHealth;
        }

        var battle = RunningBattle.Enter(game, new BattlePlan { Seed = seed, HasEvenStrength = true, Change = Toughen }).RunToStart();
        game.RunFor(ApproachSeconds);

        List<Cost> frames = [];
        while (frames.Count < MostFrames && battle.Vehicles.Count >= FewestVehicles && !battle.State.GameEnded)
        {
            long allocated = GC.GetAllocatedBytesForCurrentThread();
            long start = Stopwatch.GetTimestamp();
            game.Step();
            frames.Add(new Cost(Stopwatch.GetElapsedTime(start).TotalMilliseconds, GC.GetAllocatedBytesForCurrentThread() - allocated));
        }

        battle.Leave();
        return frames;
    }

    private static void Report(string name, List<Cost> frames)
    {
        Console.WriteLine($"{name}, {frames.Count} frames");
        Console.WriteLine($"  ms     {Distribution(frames.Select(frame => frame.Milliseconds))}");
        Console.WriteLine($"  bytes  {Distribution(frames.Select(frame => frame.Bytes))}");
    }

    private static string Distribution(IEnumerable<double> values)
    {
        double[] sorted = [.. values.Order()];
        double Below(int percent) => sorted[(sorted.Length - 1) * percent / 100];
        return $"mean {sorted.Average():0.##}, median {Below(50):0.##}, 90 % {Below(90):0.##}, "
            + $"99 % {Below(99):0.##}, most {Below(100):0.##}";
    }

    private readonly record struct Cost(double Milliseconds, double Bytes);
}
