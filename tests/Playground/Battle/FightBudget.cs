/*
 * Measures the cost of frames in fights, undrawn and drawn, and prints how it is distributed. Run
 * picks the parts by its arguments and adds up the errors that their games logged, which alone
 * decide the exit code; slow frames do not fail it. Both parts play an approach whose frames are
 * dropped, then the stretch that counts, and leave the fight before the next one starts in the
 * same game. Report and Distribution turn the collected frames into text.
 */
using Brakmoor.Client.App;
using Brakmoor.Engine.Rendering;
using Brakmoor.Testing;

namespace Brakmoor.Playground;

/// <summary>What the frames of a fight cost, the player's interface included: first without drawing, then drawn.</summary>
public static class FightBudget
{
    /// <summary>
    /// The last drawn battle is the brawl, so two of them make one ordinary battle and one brawl.
    /// </summary>
    private const int Battles = 5, DrawnBattles = 2;
    private const float ApproachSeconds = 10, FightSeconds = 60, DrawnSeconds = 20;

    /// <param name="parts">"undrawn" needs no display; "drawn" is at 1280 x 720 and the middle quality. Both, if none is named.</param>
    [ConsoleRun("fight-budget")]
    private static int Run(string[] parts)
    {
        // An empty list of arguments asks for both parts.
        bool Asked(string part) => parts.Length == 0 || parts.Contains(part);

        // As the game does while its player is in the hangar.
        Preparations.RehearseFight();
        int errors = (Asked("undrawn") ? MeasureUndrawn() : 0) + (Asked("drawn") ? MeasureDrawn() : 0);
        return errors == 0 ? 0 : 1;
    }

    private static int MeasureUndrawn()
    {
        using var game = RunningGame.InMenu();
        // Plays the approach without keeping its frames, so that a report covers the 60 s after
        // it.
        List<FrameCost> Measure(int seed, bool isBrawl)
        {
            var fight = new MeasuredFight(game, seed, isBrawl);
            fight.Play(ApproachSeconds);
            var frames = fight.Play(FightSeconds);
            fight.Leave();
            return frames;
        }

        // Has to come first: later fights in this process run code that this one has already
        // warmed up.
        Report("first battle, in which the code is not optimised yet", Measure(seed: 0, isBrawl: false));
        // Pools the frames of five battles, so the percentiles describe 300 s of fighting and not
        // an average of five results.
        Report("battles", [.. Enumerable.Range(1, Battles).SelectMany(seed => Measure(seed, isBrawl: false))]);
        Report("brawl", Measure(seed: 1, isBrawl: true));
        return game.Log.TakeErrors().Length;
    }

    private static int MeasureDrawn()
    {
        using var game = new RunningGame((1280, 720)).Start();
        var window = game.Window!;
        // Menu and approach pass undrawn; drawing is switched on for the measured part and off
        // again before the fight is left.
        window.IsDrawn = false;
        game.RunTo(SceneType.Menu).World.Stage.Quality = Quality.Medium;
        for (int seed = 1; seed <= DrawnBattles; seed++)
        {
            bool isBrawl = seed == DrawnBattles;
            var fight = new MeasuredFight(game, seed, isBrawl);
            // Nine seconds pass undrawn and the tenth drawn but unreported, which keeps the cost
            // of the first drawn frames out of the figures.
            fight.Play(ApproachSeconds - 1);
            window.IsDrawn = true;
            fight.Play(1);
            Report(isBrawl ? "drawn brawl" : "drawn first battle", fight.Play(DrawnSeconds));
            // Read before the fight is left, while the count still belongs to the last measured
            // frame.
            var (calls, triangles) = game.World.Stage.Painter!.Count;
            Console.WriteLine($"  {calls} calls and {triangles} triangles in its last frame");
            window.IsDrawn = false;
            fight.Leave();
        }

        return game.Log.TakeErrors().Length;
    }

    /// <summary>
    /// The rate comes from the mean time: 8 ms a frame give 125 a second. Needs at least one frame.
    /// </summary>
    private static void Report(string name, List<FrameCost> frames)
    {
        Console.WriteLine($"{name}: {frames.Count} frames, {1000 / frames.Average(frame => frame.Milliseconds):0} a second");
        Console.WriteLine($"  ms               {Distribution(frames.Select(frame => frame.Milliseconds))}");
        Console.WriteLine($"  ms, not drawing  {Distribution(frames.Select(frame => frame.OwnMilliseconds))}");
        Console.WriteLine($"  ms of all cores  {Distribution(frames.Select(frame => frame.WorkMilliseconds))}");
        Console.WriteLine($"  bytes            {Distribution(frames.Select(frame => (double)frame.Bytes))}");
    }

    private static string Distribution(IEnumerable<double> values)
    {
        double[] sorted = [.. values.Order()];
        // Picks a value that was measured, without interpolation, and rounds the index down: of
        // 601 values, 99 % is index 594 and 100 % is the last, 600.
        double Below(int percent) => sorted[(sorted.Length - 1) * percent / 100];
        return $"mean {sorted.Average():0.##}, median {Below(50):0.##}, 90 % {Below(90):0.##}, "
            + $"99 % {Below(99):0.##}, most {Below(100):0.##}";
    }
}
