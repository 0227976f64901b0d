using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Brakmoor.Engine.Physics;

/// <summary>The callbacks and lists of one cast, kept for each thread so that casting allocates nothing.</summary>
internal sealed class Query
{
    [ThreadStatic] private static Query? _current;

    private CastFilter _filter;

    private Query()
    {
        BeforeRay = Sees;
        BeforeSweep = Sees;
        CollectRay = Collect;
    }

    // The solver returns a zero normal for a cast that starts inside a shape; rejecting that hit finds what is behind.
    public static DynamicTree.RayCastFilterPost AfterRay { get; } = static hit => hit.Normal != JVector.Zero;
    public static DynamicTree.SweepCastFilterPost AfterSweep { get; } = static hit => hit.Normal != JVector.Zero;

    public DynamicTree.RayCastFilterPre BeforeRay { get; }
    public DynamicTree.SweepCastFilterPre BeforeSweep { get; }

    /// <summary>Records every hit in <see cref="RayHits"/> and rejects it, so that the ray continues.</summary>
    public DynamicTree.RayCastFilterPost CollectRay { get; }

    public List<DynamicTree.RayCastResult> RayHits { get; } = [];
    public List<IDynamicTreeProxy> Candidates { get; } = [];

    public static Query For(CastFilter filter)
    {
        var query = _current ??= new Query();
        query._filter = filter;
        query.RayHits.Clear();
        query.Candidates.Clear();
        return query;
    }

    public static Collider ColliderOf(IDynamicTreeProxy? proxy) => Collider.Of((RigidBodyShape)proxy!);

    private bool Sees(IDynamicTreeProxy proxy) => _filter.Sees(ColliderOf(proxy));

    private bool Collect(DynamicTree.RayCastResult hit)
    {
        if (AfterRay(hit))
            RayHits.Add(hit);
        return false;
    }
}
