namespace Brakmoor.Engine.Navigation;

/// <summary>Finds paths over a mesh, one at a time and without allocating.</summary>
public sealed class PathFinder(NavMesh mesh)
{
    /// <summary>An end within this distance counts as on the mesh: agents scrape along walls and bounce.</summary>
    private const float Reach = 2f;

    private readonly ViewSearch _search = new(mesh);
    private readonly CornerRoom _room = new(mesh);

    /// <summary>
    /// Returns false if an end is off the mesh. If the target is unreachable, the path ends as near to it as possible.
    /// </summary>
    public bool Find(Vector3 from, Vector3 to, NavPath path)
    {
        path.Clear();
        if (!mesh.FindNearest(from, Reach, out var start) || !mesh.FindNearest(to, Reach, out var end))
            return false;

        int island = mesh.Island[start.Polygon];
        bool reachable = mesh.Island[end.Polygon] == island;
        if (!reachable)
            mesh.FindNearest(to, float.MaxValue, out end, island);

        path.Corners.Add(start.Position);
        if (start.Polygon != end.Polygon && !_search.AddCorners(start, end, path.Corners))
        {
            path.Clear();
            return false;
        }
        path.Corners.Add(end.Position);
        _room.Widen(path.Corners);
        path.Status = reachable ? PathStatus.Complete : PathStatus.Partial;
        return true;
    }
}
