using System.Diagnostics;
using Brakmoor.Client.App;
using Brakmoor.Client.Core;
using Brakmoor.Client.Render;
using EngineDI;

namespace Brakmoor.Playground.Picture;

/// <summary>Measures whole frames of the lumber mill with twelve vehicles at 1280 x 720, at each quality.</summary>
internal static class FrameRateRun
{
    private const int Rounds = 8, FramesInRound = 12;
    private const float FrameLength = 1 / 30f;

    private static readonly string[] Levels = ["low", "medium", "high"];

    /// <param name="names">The qualities to measure; all, if none is named.</param>
    [ConsoleRun("mill-speed", "[low] [medium] [high]")]
    private static int Run(string[] names)
    {
        var world = GameWorld.Create();
        using var window = Window.Open(world, "Brakmoor playground", 1280, 720, waitsForDisplay: false);
        if (window == null)
            return 1;

        ContainerHolder.Open(world, TimeProvider.System);
        MillBattle.StageWithMovingEye(world);
        foreach (var (level, name) in Levels.Index().Where(level => names.Length == 0 || names.Contains(level.Item)))
        {
            GraphicsService.Level = level;
            for (int i = 0; i < 5 / FrameLength; i++)
                window.Frame(FrameLength);

            // The best round counts: other work on the machine only ever adds time.
            var rounds = Enumerable.Range(0, Rounds).Select(_ => MeasureRound(window)).ToArray();
            double time = rounds.Min(round => round.Time), work = rounds.Min(round => round.Work);
            var (calls, triangles) = world.Stage.Painter!.Count;
            Console.WriteLine($"{name,-7}{time,6:F1} ms a frame ({1000 / time:F0} a second), {work:F0} ms of work on all cores, "
                + $"{calls} calls, {triangles} triangles, {rounds.Min(round => round.Bytes)} bytes allocated");
        }
        return 0;
    }

    /// <returns>The middle frame's milliseconds, those of all cores for one frame, and the bytes of all frames.</returns>
    private static (double Time, double Work, long Bytes) MeasureRound(Window window)
    {
        double[] times = new double[FramesInRound];
        var workBefore = Environment.CpuUsage.TotalTime;
        long bytesBefore = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < times.Length; i++)
        {
            long start = Stopwatch.GetTimestamp();
            window.Frame(FrameLength);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        long bytes = GC.GetAllocatedBytesForCurrentThread() - bytesBefore;
        double work = (Environment.CpuUsage.TotalTime - workBefore).TotalMilliseconds / times.Length;
        return (times.Order().ElementAt(times.Length / 2), work, bytes);
    }
}
