using System.Diagnostics;
using Brakmoor.Testing;

namespace Brakmoor.Playground;

/// <summary>What the frames of a fight cost without drawing: twelve vehicles that last, one of them the player's, with its interface.</summary>
public static class FightBudget
{
    private const int WarmUpSeconds = 40, Frames = 3000;
    private const float LastingHealth = 1e6f;
    private const int UnreachedPoints = 10_000;

    [ConsoleRun("fight-budget")]
    private static int Run(string[] arguments)
    {
        using var game = RunningGame.InMenu();
        var plan = new BattlePlan
        {
            Seed = 1,
            Change = match =>
            {
                match.GameModeParameter = UnreachedPoints;
                foreach (var vehicle in match.PlayersData.SelectMany(player => player.Vehicles))
                    vehicle.MaxHealth = LastingHealth;
            },
        };
        RunningBattle.Enter(game, plan).RunToStart();
        game.RunFor(WarmUpSeconds);

        var (milliseconds, bytes) = (new double[Frames], new double[Frames]);
        for (int frame = 0; frame < Frames; frame++)
        {
            long allocated = GC.GetAllocatedBytesForCurrentThread();
            long start = Stopwatch.GetTimestamp();
            game.Step();
            milliseconds[frame] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
            bytes[frame] = GC.GetAllocatedBytesForCurrentThread() - allocated;
        }

        Report("ms a frame", milliseconds);
        Report("bytes a frame", bytes);
        return game.Log.TakeErrors() is [] ? 0 : 1;
    }

    private static void Report(string unit, double[] values)
    {
        Array.Sort(values);
        double Below(int percent) => values[(values.Length - 1) * percent / 100];
        Console.WriteLine(
            $"{unit}: mean {values.Average():0.##}, median {Below(50):0.##}, 90 % {Below(90):0.##}, 99 % {Below(99):0.##}, most {Below(100):0.##}");
    }
}
