namespace Brakmoor.Engine.Navigation;

/// <summary>Navigation queries for a world. Without a mesh, all of them fail.</summary>
public sealed class Navigator
{
    private PathFinder? _finder;

    /// <summary>The mesh of the active <see cref="NavigationSurface"/>.</summary>
    public NavMesh? Mesh
    {
        get;
        internal set
        {
            field = value;
            _finder = value == null ? null : new PathFinder(value);
        }
    }

    /// <inheritdoc cref="PathFinder.Find"/>
    public bool FindPath(Vector3 from, Vector3 to, NavPath path)
    {
        if (_finder != null)
            return _finder.Find(from, to, path);

        path.Clear();
        return false;
    }

    /// <summary>Finds the nearest position on the mesh within a distance.</summary>
    public bool FindNearest(Vector3 position, float distance, out NavPoint point)
    {
        point = default;
        return Mesh != null && Mesh.FindNearest(position, distance, out point);
    }
}
