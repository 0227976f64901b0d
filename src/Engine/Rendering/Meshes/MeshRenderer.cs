namespace Brakmoor.Engine.Rendering;

/// <summary>Which shadow map something is drawn into.</summary>
public enum Shadow
{
    /// <summary>The small one around the camera, every frame.</summary>
    Moving,

    /// <summary>The map of the whole scene, redrawn only when one of its casters is added, removed or moved.</summary>
    Still,

    None,
}

/// <summary>Draws a mesh at its object's transform, with a level of detail chosen by distance.</summary>
public class MeshRenderer(Mesh mesh, Material? material = null) : Renderer(material ?? new Material())
{
    private static readonly float[] ModelDistances = [5, 12, 20];

    private Bounds _bounds;
    private (Mesh? Mesh, int Version) _boundsFor;

    public Mesh Mesh { get; set; } = mesh;

    /// <summary>Transparent and mostly dissolved materials cast no shadow, whatever is set here.</summary>
    public Shadow Shadow { get; set; }

    /// <summary>The distance in metres at which each coarser level starts, before scaling by the quality.</summary>
    public IReadOnlyList<float> DetailDistances { get; set; } = ModelDistances;

    /// <summary>Metres added to its distance from the camera, so that it is drawn later and in less detail.</summary>
    public float DistanceBias { get; set; }

    public override Bounds Bounds
    {
        get
        {
            if (_boundsFor != (Mesh, Transform.Version))
            {
                _bounds = Mesh.Bounds.Transformed(Transform.ToWorld);
                _boundsFor = (Mesh, Transform.Version);
            }
            return _bounds;
        }
    }

    /// <summary>Changes whenever what it shows may have moved.</summary>
    internal virtual int Version => Transform.Version;

    /// <summary>Returns the level of detail for a distance, which may exceed the mesh's last level.</summary>
    public int LevelAt(float distance)
    {
        int level = 0;
        while (level < DetailDistances.Count && distance >= DetailDistances[level])
            level++;
        return level;
    }
}
