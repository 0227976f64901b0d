/*
 * Measures what the bus adds to calling ten delegates directly. Both benchmarks send an equal
 * signal to the same ten listeners, one through the array and the other through the subscriptions
 * made in the constructor.
 */
using BenchmarkDotNet.Attributes;
using GameServerProtocol.Sources.SignalBus;

namespace Brakmoor.Benchmarks.Core;

/// <summary>Firing to ten listeners may cost three times a plain loop over them, and allocates nothing.</summary>
public class SignalBusBenchmarks
{
    private readonly SignalBus _bus = new();
    /// <summary>
    /// Each delegate has a Listener of its own, so no two are equal.
    /// </summary>
    private readonly Action<HitSignal>[] _callbacks = [.. Enumerable.Range(0, 10).Select(_ => (Action<HitSignal>)new Listener().OnHit)];

    public SignalBusBenchmarks()
    {
        foreach (var callback in _callbacks)
            _bus.Subscribe(callback, callback);
    }

    [Benchmark(Baseline = true)]
    public void PlainLoop()
    {
        foreach (var callback in _callbacks)
            callback(new HitSignal(1));
    }

    [Benchmark]
    public void FireSignal() => _bus.FireSignal(new HitSignal(1));

    private readonly record struct HitSignal(int Damage);

    private sealed class Listener
    {
        private int _damage;

        /// <summary>
        /// The sum gives the call an effect, so it is not an empty method.
        /// </summary>
        public void OnHit(HitSignal signal) => _damage += signal.Damage;
    }
}
