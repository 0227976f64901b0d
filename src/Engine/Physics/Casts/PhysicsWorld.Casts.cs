using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Brakmoor.Engine.Physics;

// A cast never hits a collider in which it starts, and one that has no direction or is not finite hits nothing.
public sealed partial class PhysicsWorld
{
    public bool RayCast(Vector3 origin, Vector3 direction, float length, CastFilter filter, out CastHit hit)
    {
        hit = default;
        if (Prepare(origin, ref direction, length) is not { } tree)
            return false;

        var query = Query.For(filter);
        if (!tree.RayCast(origin.ToSolver(), direction.ToSolver(), length, query.BeforeRay, Query.AfterRay,
                out var proxy, out var normal, out float distance))
            return false;

        hit = new(Query.ColliderOf(proxy), origin + direction * distance, normal.ToEngine(), distance);
        return true;
    }

    public bool LineCast(Vector3 from, Vector3 to, CastFilter filter, out CastHit hit) =>
        RayCast(from, to - from, Vector3.Distance(from, to), filter, out hit);

    /// <summary>Fills a list with every face that a ray enters, the nearest first.</summary>
    public void RayCastAll(Vector3 origin, Vector3 direction, float length, CastFilter filter, List<CastHit> hits)
    {
        hits.Clear();
        if (Prepare(origin, ref direction, length) is not { } tree)
            return;

        var query = Query.For(filter);
        tree.RayCast(origin.ToSolver(), direction.ToSolver(), length, query.BeforeRay, query.CollectRay, out _, out _, out _);
        foreach (var found in query.RayHits)
            hits.Add(new(Query.ColliderOf(found.Entity), origin + direction * found.Lambda, found.Normal.ToEngine(), found.Lambda));
        hits.Sort(static (first, second) => first.Distance.CompareTo(second.Distance));
    }

    /// <summary>Costs about as much as a dozen rays.</summary>
    public bool SphereCast(Vector3 origin, float radius, Vector3 direction, float length, CastFilter filter, out CastHit hit) => radius > 0
        ? Sweep(SupportPrimitives.CreateSphere(radius), origin, Quaternion.Identity, direction, length, filter, out hit)
        : RayCast(origin, direction, length, filter, out hit);

    public bool BoxCast(
        Vector3 centre, Vector3 halfSize, Quaternion rotation, Vector3 direction, float length, CastFilter filter, out CastHit hit) =>
        Sweep(SupportPrimitives.CreateBox(halfSize.ToSolver()), centre, rotation, direction, length, filter, out hit);

    /// <summary>Fills a list with the colliders that overlap a sphere.</summary>
    public void OverlapSphere(Vector3 centre, float radius, CastFilter filter, List<Collider> colliders) =>
        Overlap(SupportPrimitives.CreateSphere(radius), centre, Quaternion.Identity, radius, filter, colliders);

    private DynamicTree? Prepare(Vector3 origin, ref Vector3 direction, float length)
    {
        CatchUp();
        direction = direction.Normalized();
        return origin.IsFinite() && direction != Vector3.Zero && length > 0 ? _solver?.DynamicTree : null;
    }

    private bool Sweep<TShape>(
        TShape shape, Vector3 origin, Quaternion rotation, Vector3 direction, float length, CastFilter filter, out CastHit hit)
        where TShape : struct, ISupportMappable
    {
        hit = default;
        if (Prepare(origin, ref direction, length) is not { } tree)
            return false;

        var query = Query.For(filter);
        if (!tree.SweepCast(shape, rotation.ToSolver(), origin.ToSolver(), direction.ToSolver(), length, query.BeforeSweep,
                Query.AfterSweep, out var proxy, out _, out var point, out var normal, out float distance))
            return false;

        hit = new(Query.ColliderOf(proxy), point.ToEngine(), -normal.ToEngine(), distance);
        return true;
    }

    private void Overlap<TShape>(TShape shape, Vector3 centre, Quaternion rotation, float reach, CastFilter filter, List<Collider> found)
        where TShape : struct, ISupportMappable
    {
        found.Clear();
        CatchUp();
        if (_solver == null || !centre.IsFinite())
            return;

        var candidates = Query.For(filter).Candidates;
        var around = Bounds.Around(centre, new Vector3(2 * reach));
        _solver.DynamicTree.Query(candidates, new JBoundingBox(around.Min.ToSolver(), around.Max.ToSolver()));
        foreach (var candidate in candidates)
        {
            var other = (RigidBodyShape)candidate;
            var collider = Collider.Of(other);
            if (!filter.Sees(collider) || found.Contains(collider))
                continue;

            var body = other.RigidBody!;
            if (NarrowPhase.Overlap(shape, other, rotation.ToSolver(), body.Orientation, centre.ToSolver(), body.Position))
                found.Add(collider);
        }
    }
}
