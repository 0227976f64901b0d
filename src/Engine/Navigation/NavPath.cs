namespace Brakmoor.Engine.Navigation;

/// <summary>A partial path ends at the reachable position nearest to its target.</summary>
public enum PathStatus { Complete, Partial, Invalid }

/// <summary>A path over the mesh. Keep one for each driver: a search refills it without allocating.</summary>
public sealed class NavPath
{
    public PathStatus Status { get; internal set; } = PathStatus.Invalid;

    /// <summary>The ends and the turns between them.</summary>
    public List<Vector3> Corners { get; } = [];

    internal void Clear()
    {
        Corners.Clear();
        Status = PathStatus.Invalid;
    }
}
