/*
 * Sets the world's dispatch of OnUpdate against a plain loop of virtual calls on the same 10,000
 * components. Count and OnUpdate do the same work in each class, so the difference is what the
 * frame itself costs.
 */
using BenchmarkDotNet.Attributes;
using Brakmoor.Engine.Scenes;

namespace Brakmoor.Benchmarks;

/// <summary>A frame of 10,000 components with an update should cost less than 0.05 ms more than 10,000 virtual calls.</summary>
public class WorldBenchmarks
{
    private const int Count = 10_000;

    private readonly World _world = new();
    private readonly List<Counter> _counters = [];

    [GlobalSetup]
    public void Fill()
    {
        // The two classes alternate, so the loop's call changes its target with each element and
        // cannot be bound to one method.
        for (int i = 0; i < Count; i++)
            _counters.Add(_world.Add<Counter>(i % 2 == 0 ? new Up() : new Down()));
        // One frame ahead of the measurements, so that the components' first frame is not among
        // them.
        _world.Frame(Clock.Step);
    }

    [Benchmark(Baseline = true)]
    public void VirtualCalls()
    {
        foreach (var counter in _counters)
            counter.Count();
    }

    [Benchmark]
    public void Frame() => _world.Frame(Clock.Step);

    private abstract class Counter : Component
    {
        protected int Value;

        public abstract void Count();
    }

    private sealed class Up : Counter
    {
        public override void Count() => Value++;

        protected override void OnUpdate() => Value++;
    }

    private sealed class Down : Counter
    {
        public override void Count() => Value--;

        protected override void OnUpdate() => Value--;
    }
}
