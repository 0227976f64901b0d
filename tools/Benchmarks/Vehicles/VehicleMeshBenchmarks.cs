using BenchmarkDotNet.Attributes;
using Brakmoor.Client.Content;
using Brakmoor.Engine.Rendering;

namespace Brakmoor.Benchmarks.Vehicles;

/// <summary>The meshes of all vehicle parts may take 1.5 s to bake at a first start, and 0.2 s to read at a later one.</summary>
[WarmupCount(1), IterationCount(5), InvocationCount(1, 1)]
public class VehicleMeshBenchmarks
{
    private readonly BakeCache _usual = BakeCache.Shared;
    private DirectoryInfo _cache = null!;

    [GlobalSetup]
    public void BakeOnce()
    {
        _cache = Directory.CreateTempSubdirectory("brakmoor-");
        LoadFrom(_cache.FullName);
    }

    [GlobalCleanup]
    public void RemoveCache()
    {
        BakeCache.Shared = _usual;
        _cache.Delete(recursive: true);
    }

    [Benchmark(Baseline = true)]
    public void Bake() => LoadFrom(_cache.CreateSubdirectory(Path.GetRandomFileName()).FullName);

    [Benchmark]
    public void ReadFromCache() => LoadFrom(_cache.FullName);

    private static void LoadFrom(string folder)
    {
        BakeCache.Shared = new BakeCache(folder);
        VehicleCatalogue.LoadMeshes();
    }
}
