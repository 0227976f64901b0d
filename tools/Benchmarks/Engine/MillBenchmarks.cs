/*
 * Times whole frames of one staged battle at three graphics levels. Open has to create the window
 * first, since the container and the battle are set up on its world, and then plays five seconds
 * before the measurements. The benchmarks differ only in the level they hand to Frame.
 */
using BenchmarkDotNet.Attributes;
using Brakmoor.Client.App;
using Brakmoor.Client.Render;
using Brakmoor.Engine.Platform;
using Brakmoor.Playground.Picture;
using EngineDI;

namespace Brakmoor.Benchmarks;

/// <summary>Whole frames of the lumber mill with twelve vehicles at 1280 x 720, which takes a display. None allocates.</summary>
public class MillBenchmarks
{
    /// <summary>
    /// The game advances by this much in each measured frame, however long the frame really takes.
    /// </summary>
    private const float FrameLength = 1 / 30f;

    private Window _window = null!;

    [GlobalSetup]
    public void Open()
    {
        _window = Window.Open(GameWorld.Create(), "Brakmoor benchmark", 1280, 720, waitsForDisplay: false)
            ?? throw new IOException("There is no display.");
        ContainerHolder.Open(_window.World, TimeProvider.System);
        MillBattle.StageWithMovingEye(_window.World);
        _window.World.Run(seconds: 5);
    }

    [GlobalCleanup]
    public void Close() => _window.Dispose();

    [Benchmark]
    public void Low() => Frame(level: 0);

    [Benchmark(Baseline = true)]
    public void Medium() => Frame(level: 1);

    [Benchmark]
    public void High() => Frame(level: 2);

    private void Frame(int level)
    {
        _window.World.MakeCurrent();
        // Assigned only on a change, so that a switch falls on the first frame of a level and not
        // on those after it.
        if (GraphicsService.Level != level)
            GraphicsService.Level = level;
        _window.Frame(FrameLength);
    }
}
