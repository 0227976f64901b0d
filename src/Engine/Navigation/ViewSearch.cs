using static Brakmoor.Engine.Navigation.NavMesh;

namespace Brakmoor.Engine.Navigation;

/// <summary>
/// Finds the shortest path between two positions. The search expands views: what is seen from a corner through one side of a
/// polygon. A view continues through the polygon behind that side; what it cannot see there starts a new view, from the
/// corner that blocks it.
/// </summary>
internal sealed class ViewSearch(NavMesh mesh)
{
    private const float Tolerance = 1e-4f;
    /// <summary>Ends a search that loops because of rounding errors. Long paths need a few thousand views.</summary>
    private const int MaxViews = 100_000;

    private const int UsualViews = 4096;

    /// <summary>A position on the side of a polygon, and the mesh point there (−1 between two points).</summary>
    private readonly record struct End(Vector2 Place, int Point);

    /// <summary>What is seen from an eye between two ends of a side. The eye is the mesh point <c>Turn</c>, or the start (−1).</summary>
    private readonly record struct View(int Parent, int Turn, float Length, Vector2 Eye, End Left, End Right, int Side);

    private readonly List<View> _views = new(UsualViews);
    private readonly PriorityQueue<int, float> _open = new(UsualViews);
    private readonly float[] _lengths = new float[mesh.Points.Length];   // the shortest distance so far to each point
    private int _start;
    private Vector2 _target;

    /// <summary>Adds the corners between two positions in different polygons of one island.</summary>
    public bool AddCorners(NavPoint start, NavPoint end, List<Vector3> corners)
    {
        _views.Clear();
        _open.Clear();
        Array.Fill(_lengths, float.MaxValue);
        _start = start.Polygon;
        _target = new(end.Position.X, end.Position.Z);
        // Nothing along a wall is visible from a position on it: start a little farther inside.
        var eye = new Vector2(start.Position.X, start.Position.Z);
        var inward = mesh.Centre(_start) - eye;
        eye += inward * MathF.Min(0.5f, 0.002f / inward.Length());
        for (int side = mesh.First[_start]; side < mesh.First[_start + 1]; side++)
            Open(new(-1, -1, 0, eye, EndAt(mesh.Next[side]), EndAt(side), mesh.Twin[side]));

        while (_views.Count < MaxViews && _open.TryDequeue(out int index, out _))
        {
            var view = _views[index];
            if (mesh.Polygon[view.Side] == end.Polygon)
            {
                Trace(index, corners);
                return true;
            }
            if (view.Turn < 0 || view.Length <= _lengths[view.Turn] + Tolerance)
                Continue(index, view);
        }
        return false;
    }

    /// <summary>Continues a view through the polygon behind its side, from the right end of that side round to the left one.</summary>
    private void Continue(int index, in View view)
    {
        Vector2 leftRay = Ray(view.Eye, view.Left, view.Right), rightRay = Ray(view.Eye, view.Right, view.Left);
        for (int side = mesh.Next[view.Side]; side != view.Side; side = mesh.Next[side])
        {
            int twin = mesh.Twin[side];
            if (twin < 0)
                continue;

            End a = EndAt(side), b = EndAt(mesh.Next[side]);
            Vector2 toA = a.Place - view.Eye, toB = b.Place - view.Eye;
            float leftA = Cross(leftRay, toA), leftB = Cross(leftRay, toB), rightA = Cross(rightRay, toA), rightB = Cross(rightRay, toB);
            // The visible part of the side, as fractions of the distance from a to b.
            float begin = MathF.Max(rightA, rightB) <= Tolerance ? 1 : rightA >= -Tolerance ? 0 : rightA / (rightA - rightB);
            float end = MathF.Min(leftA, leftB) >= -Tolerance ? 0 : leftB <= Tolerance ? 1 : leftA / (leftA - leftB);
            End first = Between(a, b, begin), last = Between(a, b, end);
            if (begin > 0)
                Turn(index, view, rightA >= -Tolerance ? a : view.Right, first, a, twin);
            if (begin < end)
                Open(view with { Parent = index, Left = last, Right = first, Side = twin });
            if (end < 1)
                Turn(index, view, leftB <= Tolerance ? b : view.Left, b, last, twin);
        }
    }

    /// <summary>Starts a view at the edge of another one, if a path can turn there.</summary>
    private void Turn(int index, in View view, End at, End left, End right, int side)
    {
        if (at.Point < 0 || !mesh.Turns[at.Point])
            return;

        float length = view.Length + Vector2.Distance(view.Eye, at.Place);
        if (length > _lengths[at.Point] + Tolerance)
            return;

        _lengths[at.Point] = MathF.Min(length, _lengths[at.Point]);
        Open(new(index, at.Point, length, at.Place, left, right, side));
    }

    private void Open(in View view)
    {
        if (view.Side < 0 || mesh.Polygon[view.Side] == _start)
            return;

        _views.Add(view);
        _open.Enqueue(_views.Count - 1, view.Length + Remaining(view, out _));
    }

    /// <summary>The length of the path from a view's eye through its gap straight to the target, and where it bends.</summary>
    private float Remaining(in View view, out Vector2? bend)
    {
        Vector2 left = view.Left.Place, right = view.Right.Place, gap = right - left, target = _target;
        float ahead = Cross(gap, target - left);
        if (ahead < 0)
            target += 2 * ahead / gap.LengthSquared() * new Vector2(gap.Y, -gap.X);   // as far as its mirror image
        var line = target - view.Eye;
        bend = Cross(left - view.Eye, line) > Tolerance ? left : Cross(right - view.Eye, line) < -Tolerance ? right : null;
        return bend is { } at ? Vector2.Distance(view.Eye, at) + Vector2.Distance(at, target) : line.Length();
    }

    private void Trace(int index, List<Vector3> corners)
    {
        int from = corners.Count;
        Remaining(_views[index], out var bend);
        if (bend is { } at)
            corners.Add(new(at.X, mesh.HeightAt(mesh.Polygon[_views[index].Side], at), at.Y));
        for (int last = -1; index >= 0; index = _views[index].Parent)
        {
            var view = _views[index];
            if (view.Turn >= 0 && view.Turn != last)
                corners.Add(new(view.Eye.X, mesh.Level[view.Turn], view.Eye.Y));
            last = view.Turn;
        }
        corners.Reverse(from, corners.Count - from);
    }

    private End EndAt(int side) => new(mesh.Points[mesh.Corner[side]], mesh.Corner[side]);
    private static End Between(End a, End b, float share) =>
        share == 0 ? a : share == 1 ? b : new(Vector2.Lerp(a.Place, b.Place, share), -1);

    /// <summary>Direction to one end of a gap; an eye at that very end looks along the gap.</summary>
    private static Vector2 Ray(Vector2 eye, End end, End other) => (end.Place - (end.Place == eye ? other.Place : eye)).Normalized();
}
