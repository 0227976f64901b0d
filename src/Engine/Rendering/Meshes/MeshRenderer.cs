namespace Brakmoor.Engine.Rendering;

/// <summary>Which shadow map something is drawn into.</summary>
public enum Shadow
{
    /// <summary>The small one around the camera, every frame.</summary>
    Moving,

    /// <summary>The one of the whole scene, which is drawn again only when such a thing comes, goes or moves.</summary>
    Still,

    None,
}

/// <summary>Shows a mesh at its object's place, at the level of detail that its distance calls for.</summary>
public class MeshRenderer(Mesh mesh, Material? material = null) : Renderer(material ?? new Material())
{
    private static readonly float[] ModelDistances = [5, 12, 20];

    private Bounds _bounds;
    private (Mesh? Mesh, int Version) _boundsFor;

    public Mesh Mesh { get; set; } = mesh;

    /// <summary>See-through and mostly dissolved materials throw none, whatever is set here.</summary>
    public Shadow Shadow { get; set; }

    /// <summary>From how many metres on each coarser level takes over, before the quality stretches them.</summary>
    public IReadOnlyList<float> DetailDistances { get; set; } = ModelDistances;

    public override Bounds Bounds
    {
        get
        {
            if (_boundsFor != (Mesh, Transform.Version))
                (_bounds, _boundsFor) = (Mesh.Bounds.Transformed(Transform.ToWorld), (Mesh, Transform.Version));
            return _bounds;
        }
    }

    /// <summary>Changes whenever what it shows may have moved.</summary>
    internal virtual int Version => Transform.Version;

    /// <summary>The level of detail for a distance; it may lie beyond the mesh's last.</summary>
    public int LevelAt(float distance)
    {
        int level = 0;
        while (level < DetailDistances.Count && distance >= DetailDistances[level])
            level++;
        return level;
    }
}
