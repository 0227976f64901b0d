using BenchmarkDotNet.Attributes;
using Brakmoor.Client.App;
using Brakmoor.Engine.Platform;
using Brakmoor.Engine.Rendering;
using Brakmoor.Playground.Picture;

namespace Brakmoor.Benchmarks;

/// <summary>Whole frames of the lumber mill with twelve vehicles at 1280 x 720, which takes a display. None allocates.</summary>
public class MillBenchmarks
{
    private const float FrameLength = 1 / 30f;

    private Window _window = null!;

    [GlobalSetup]
    public void Open()
    {
        _window = Window.Open(GameWorld.Create(), "Brakmoor benchmark", 1280, 720, waitsForDisplay: false)
            ?? throw new IOException("There is no display.");
        MillBattle.StageWithMovingEye(_window.World);
        _window.World.Run(seconds: 5);
    }

    [GlobalCleanup]
    public void Close() => _window.Dispose();

    [Benchmark]
    public void Low() => Frame(Quality.Low);

    [Benchmark(Baseline = true)]
    public void Medium() => Frame(Quality.Medium);

    [Benchmark]
    public void High() => Frame(Quality.High);

    private void Frame(Quality quality)
    {
        _window.World.Stage.Quality = quality;
        _window.Frame(FrameLength);
    }
}
