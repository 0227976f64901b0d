using BenchmarkDotNet.Attributes;
using Brakmoor.Engine.Scenes;
using Brakmoor.Testing;

namespace Brakmoor.Benchmarks.WholeGame;

/// <summary>A frame of the steady hangar with its interface, without drawing: it takes less than 1 ms, and allocates nothing.</summary>
public class HangarBenchmarks
{
    private readonly World _empty = new();
    private RunningGame _game = null!;

    [GlobalSetup]
    public void Start()
    {
        _game = RunningGame.InMenu();
        _game.RunFor(seconds: 10);
    }

    [GlobalCleanup]
    public void Close() => _game.Dispose();

    [Benchmark(Baseline = true)]
    public void EmptyWorld() => _empty.Frame(Clock.Step);

    [Benchmark]
    public void SteadyHangar() => _game.Step();
}
