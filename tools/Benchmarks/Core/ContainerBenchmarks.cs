/*
 * Sets the container's look-up and its field injection against a bare dictionary read. The
 * constructor puts one Service into the dictionary and another into the container under the same
 * type, so both look-ups hit. BuildUp works on a single Needy object over and over.
 */
using BenchmarkDotNet.Attributes;
using Brakmoor.Engine.Scenes;
using EngineDI;

namespace Brakmoor.Benchmarks.Core;

/// <summary>Resolving may cost twice a dictionary look-up; building up allocates nothing.</summary>
public class ContainerBenchmarks
{
    private readonly Dictionary<Type, object> _dictionary = [];
    private readonly Container _container = new() { IsAlive = Liveness.IsAlive };
    /// <summary>
    /// Made once and reused, so that its own allocation stays out of the figures.
    /// </summary>
    private readonly Needy _needy = new();

    public ContainerBenchmarks()
    {
        _dictionary[typeof(Service)] = new Service();
        _container.RegisterInstance(new Service());
    }

    [Benchmark(Baseline = true)]
    public Service DictionaryLookUp() => (Service)_dictionary[typeof(Service)];

    [Benchmark]
    public Service? Resolve() => _container.Resolve<Service>();

    [Benchmark]
    public void BuildUpTenFields() => _container.BuildUp(_needy);

    public sealed class Service;

    /// <summary>
    /// Its ten fields ask for the one registered type.
    /// </summary>
    private class Needy
    {
        [Dependency] protected Service? _First = null, _Second = null, _Third = null, _Fourth = null, _Fifth = null;
        [Dependency] protected Service? _Sixth = null, _Seventh = null, _Eighth = null, _Ninth = null, _Tenth = null;
    }
}
