using System.Globalization;
using Brakmoor.Client.Render;
using Brakmoor.Testing;

namespace Brakmoor.Playground.Picture;

/// <summary>Measures frames of the home screen at each graphics level, at rest and while its camera turns.</summary>
internal static class HangarSpeedRun
{
    private const int Width = 1280, Height = 720;
    private const int Rounds = 5, FramesInRound = 10;

    [ConsoleRun("hangar-speed", "[WIDTH HEIGHT]")]
    private static int Run(string[] arguments)
    {
        int[] size = [.. arguments.Select(text => int.Parse(text, CultureInfo.InvariantCulture))];
        using var game = RunningGame.InMenu(size is [var width, var height] ? (width, height) : (Width, Height));
        game.RunFor(5);
        game.CloseWindows();
        for (int level = 0; level < 3; level++)
        {
            game.Get<GraphicsService>().ApplyGraphicSettings(level);
            game.RunFor(2);
            double atRest = Measure(game, _ => { });
            double turning = Measure(game, frame => game.World.Stage.MainCamera!.FarPlane += frame % 2 == 0 ? 1 : -1);
            Console.WriteLine($"level {level}: {atRest:F0} ms of work on all cores at rest, {turning:F0} ms while the view moves");
        }
        return game.ReportErrors();
    }

    /// <returns>The milliseconds of all cores for one frame, in the best round: other work on the machine only ever adds time.</returns>
    private static double Measure(RunningGame game, Action<int> beforeFrame) => Enumerable.Range(0, Rounds).Min(_ =>
    {
        var start = Environment.CpuUsage.TotalTime;
        for (int frame = 0; frame < FramesInRound; frame++)
        {
            beforeFrame(frame);
            game.Step();
        }
        return (Environment.CpuUsage.TotalTime - start).TotalMilliseconds / FramesInRound;
    });
}
