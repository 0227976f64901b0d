using Brakmoor.Client.App;
using Brakmoor.Client.Core;
using Brakmoor.Client.Render;
using Brakmoor.Playground.Maps;
using Brakmoor.Testing;

namespace Brakmoor.Playground;

/// <summary>What the frames of a fight cost from its first on, the player's interface included: without drawing, then drawn.</summary>
/// <remarks>The game runs without services, which would deliver some of the maps only after battles on the others.</remarks>
public static class FightBudget
{
    private const int Battles = 5;
    private const float FightSeconds = 70, DrawnSeconds = 40;

    /// <param name="arguments">
    /// The maps, and the parts to run (both by default): "undrawn" needs no display, "drawn" is at 1280 x 720 and graphics level 1,
    /// "drawn-low" is the same at level 0 and runs only when named. The name of a kind of fight limits the drawn parts to it.
    /// </param>
    [ConsoleRun("fight-budget", "[undrawn] [drawn] [drawn-low] [OneLife] [ThreeLives] [Brawl] [MAP …]")]
    private static int Run(string[] arguments)
    {
        var maps = MapArgument.NamedOrMill(arguments);
        FightKind[] named = [.. Enum.GetValues<FightKind>().Where(kind => arguments.Contains($"{kind}"))];
        var kinds = named.Length > 0 ? named : Enum.GetValues<FightKind>();
        string[] parts = [.. MapArgument.Others(arguments).Except(named.Select(kind => $"{kind}"))];
        bool Asked(string part) => parts.Length == 0 || parts.Contains(part);

        // As the game does while its player is in the hangar.
        BackgroundWarmUp.RehearseFight();
        int errors = Asked("undrawn") ? maps.Sum(MeasureUndrawn) : 0;
        errors += Asked("drawn") ? maps.Sum(map => MeasureDrawn(map, kinds, level: 1)) : 0;
        errors += parts.Contains("drawn-low") ? maps.Sum(map => MeasureDrawn(map, kinds, level: 0)) : 0;
        return errors == 0 ? 0 : 1;
    }

    private static int MeasureUndrawn(SceneType map)
    {
        using var game = RunningGame.InMenu().ReachLevel(2).StartSeason();   // open challenges watch the fight
        List<FrameCost> Measure(int seed, FightKind kind)
        {
            var fight = new MeasuredFight(game, seed, kind, map: map);
            var frames = fight.Play(FightSeconds);
            fight.Leave();
            return frames;
        }

        Report("first battle, in which the code is not optimised yet", Measure(seed: 0, FightKind.OneLife));
        foreach (var kind in Enum.GetValues<FightKind>())
            Report($"{map}, {Battles} battles, {kind}", [.. Enumerable.Range(1, Battles).SelectMany(seed => Measure(seed, kind))]);
        return game.ReportErrors();
    }

    private static int MeasureDrawn(SceneType map, FightKind[] kinds, int level)
    {
        using var game = new RunningGame((1280, 720)).Start();
        game.Window!.IsDrawn = false;
        game.RunTo(SceneType.Menu).Get<GraphicsService>().ApplyGraphicSettings(level);
        foreach (var kind in kinds)
        {
            var fight = new MeasuredFight(game, seed: 1, kind, isDrawn: true, map);
            Report($"{map} drawn at level {level}, {kind}", fight.Play(DrawnSeconds));
            var (calls, triangles) = game.World.Stage.Painter!.Count;
            Console.WriteLine($"  {calls} calls and {triangles} triangles in its last frame");
            fight.Leave();
        }

        return game.ReportErrors();
    }

    private static void Report(string name, List<FrameCost> frames)
    {
        Console.WriteLine($"{name}: {frames.Count} frames, {1000 / frames.Average(frame => frame.Milliseconds):0} a second");
        Console.WriteLine($"  ms               {new Distribution(frames.Select(frame => frame.Milliseconds))}");
        Console.WriteLine($"  ms, not drawing  {new Distribution(frames.Select(frame => frame.OwnMilliseconds))}");
        Console.WriteLine($"  ms of all cores  {new Distribution(frames.Select(frame => frame.WorkMilliseconds))}");
        Console.WriteLine($"  bytes            {new Distribution(frames.Select(frame => (double)frame.Bytes))}");
    }
}
