/*
 * Walks a running game through the hangar and a fight, saving pictures and counting GPU objects as
 * the graphics level changes. Run fixes the order: hangar levels, a window, the cost of edge
 * smoothing, then the fight and its levels. SwitchLevels freezes the clock for its rounds and lets
 * it run again, since the later steps need time to pass. A growing object count makes the exit
 * code 1; otherwise the game's own error report decides it.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Signals;
using Brakmoor.Engine.Rendering;
using Brakmoor.Testing;
using GameServerProtocol.Sources.SignalBus;

namespace Brakmoor.Playground.Picture;

/// <summary>Takes pictures of the hangar and of a fight at each graphics level, and checks that switching levels leaks nothing.</summary>
internal sealed class LevelTour(RunningGame game, string folder)
{
    private const int Levels = 3, Rounds = 4;

    [ConsoleRun("level-tour", "FOLDER WIDTH HEIGHT")]
    private static int Run(string[] arguments)
    {
        if (arguments is not [var folder, var width, var height])
            return ConsoleRun.WrongArguments;

        using var game = TourGame.Start(width, height, "en");
        var tour = new LevelTour(game, Directory.CreateDirectory(folder).FullName);
        game.RunFor(3);
        // Called first on purpose: the hangar must be seen before MeasuredFight takes the game
        // into battle.
        bool leaks = tour.SwitchLevels("hangar");
        tour.OpenWindow();
        tour.MeasureSmoothing();
        new MeasuredFight(game, seed: 1, FightKind.Brawl).Play(seconds: 12);
        leaks |= tour.SwitchLevels("battle");
        return leaks ? 1 : game.ReportErrors();
    }

    /// <summary>Returns true if the last round ends with more GPU objects than the one before.</summary>
    private bool SwitchLevels(string place)
    {
        // Frozen, or the fight would bring new meshes into view.
        game.World.Clock.Scale = 0;
        List<int> counts = [];
        // Repeats the levels because the first rounds may create objects that are then kept for
        // good. Only the last two counts are compared: 100, 120, 120, 120 passes, while 100, 120,
        // 120, 121 counts as a leak. File names do not contain the round, so each round writes
        // over the pictures of the one before.
        for (int round = 0; round < Rounds; round++)
        {
            for (int level = 0; level < Levels; level++)
            {
                game.Get<SettingsService>().Settings.GraphicsLevel.SetValue(level);
                // One step with the new level before the picture is taken.
                game.Step();
                Take($"{place}-{level}");
            }

            counts.Add(Window.GraphicsObjects);
        }

        game.World.Clock.Scale = 1;
        Console.WriteLine($"{place}: {string.Join(", ", counts)} GPU objects after each round of all levels");
        return counts[^1] > counts[^2];
    }

    private void MeasureSmoothing()
    {
        const int turns = 60;
        game.RunFor(2);
        game.Get<SettingsService>().Settings.GraphicsLevel.SetValue(1);
        game.Window!.IsDrawn = true;
        Quality smooth = game.World.Stage.Quality, rough = smooth with { SmoothsSubjectIndoors = false };
        // The two qualities take turns, so that slow changes in the machine's load fall on both
        // alike. The first pair is dropped, which leaves 59. The array keeps the results: without
        // it, each Average below would run the whole measurement again.
        var costs = Enumerable.Range(0, turns).Select(_ => (Smooth: Measure(smooth), Rough: Measure(rough))).ToArray()[1..];
        Console.WriteLine($"hangar at level 1: {costs.Average(cost => cost.Smooth):F0} ms of all cores, "
            + $"{costs.Average(cost => cost.Rough):F0} ms without edge smoothing");
        game.Window.IsDrawn = false;

        // The other quality has the frame drawn; a second one would only show it again.
        double Measure(Quality quality)
        {
            game.World.Stage.Quality = quality;
            // Counts processor time on all threads of the process, not time on the clock, so the
            // figure can exceed the length of the frame.
            var start = Environment.CpuUsage.TotalTime;
            game.Step();
            return (Environment.CpuUsage.TotalTime - start).TotalMilliseconds;
        }
    }

    /// <summary>
    /// Brings up the window with a level-up signal and saves twelve pictures in a row, 00 to 11. It
    /// is closed again so that MeasureSmoothing measures the hangar without it.
    /// </summary>
    private void OpenWindow()
    {
        game.Get<SignalBus>().FireSignal(new PlayerLevelChangedSignal(3));
        for (int frame = 0; frame < 12; frame++)
            Take($"window-{frame:00}");
        game.CloseWindows();
    }

    private void Take(string name) => game.TakePicture(System.IO.Path.Combine(folder, $"{name}.png"));
}
