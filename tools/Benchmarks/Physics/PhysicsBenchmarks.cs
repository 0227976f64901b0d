/*
 * Times rays, casts, overlaps and path searches on the field from Hills. The constructor adds the
 * colliders before the bake, which reads its ground from them, and then picks 1,024 places on the
 * finished mesh. The benchmarks walk through these places in turn, so a mean covers many spots and
 * not a single cheap or costly one.
 */
using BenchmarkDotNet.Attributes;
using Brakmoor.Engine.Navigation;
using Brakmoor.Engine.Physics;
using Brakmoor.Engine.Scenes;

namespace Brakmoor.Benchmarks.Physics;

/// <summary>The cost of queries against a map-sized world, relative to one ray. None of it allocates.</summary>
public class PhysicsBenchmarks
{
    private readonly World _world = new();
    private readonly Vector3[] _places;
    private readonly List<Collider> _found = [];
    private readonly NavPath _path = new();
    private int _next;

    public PhysicsBenchmarks()
    {
        Hills.AddTo(_world);
        var mesh = NavMeshBake.Run(new ColliderGround(_world.Physics), new BakeSettings { Half = Hills.Half }, [Vector3.Zero]);
        _world.Add(new NavigationSurface(mesh));
        // Raised by 1 m, so that the downward casts of 2 m start above the ground and can reach
        // it.
        _places = [.. Enumerable.Range(0, 1024).Select(_ => NearestGround(Hills.Anywhere(_world.Random)) + Vector3.UnitY)];
        _world.Run(2);

        // Keeps the place as it is when the mesh has nothing within 100 m.
        Vector3 NearestGround(Vector3 place) => mesh.FindNearest(place, Hills.Half, out var point) ? point.Position : place;
    }

    /// <summary>
    /// Each read moves on, so a benchmark that reads it twice gets neighbours in the list, such as
    /// 6 and 7; after 1,023 comes 0 again.
    /// </summary>
    private Vector3 NextPlace => _places[_next++ % _places.Length];

    [Benchmark(Baseline = true)]
    public bool RayToTheGround() => _world.Physics.RayCast(NextPlace, -Vector3.UnitY, 2, LayerMask.All, out _);

    [Benchmark]
    public bool LineOfSight() => _world.Physics.LineCast(NextPlace, NextPlace, LayerMask.All, out _);

    [Benchmark]
    public bool SphereToTheGround() => _world.Physics.SphereCast(NextPlace, 0.4f, -Vector3.UnitY, 2, LayerMask.All, out _);

    [Benchmark]
    public void OverlapOfAnExplosion() => _world.Physics.OverlapSphere(NextPlace, 4, LayerMask.All, _found);

    [Benchmark]
    public bool NearestPlaceOnTheMesh() => _world.Navigation.FindNearest(NextPlace, 10, out _);

    [Benchmark]
    public bool PathAcrossTheMap() => _world.Navigation.FindPath(NextPlace, NextPlace, _path);
}
