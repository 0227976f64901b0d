namespace Brakmoor.Engine.Rendering;

/// <summary>
/// Draws many static copies of one mesh in one call per level of detail, culling each on its own. The copies cast no shadows,
/// and are drawn only while the stage supports instancing.
/// </summary>
public class InstancedRenderer : MeshRenderer
{
    public const int MaxInstancesPerBatch = 1023;

    private static readonly Mesh NoMesh = new(new Modelling.MeshData());
    private static readonly Material NoMaterial = new();

    private Matrix4x4[] _SourceTransformMatrices = [];
    private Bounds _origins = Bounds.Empty;

    public InstancedRenderer() : base(NoMesh, NoMaterial) => Shadow = Shadow.None;

    /// <summary>Selects the markers that belong to this renderer.</summary>
    public required string InstancingGroup { get; init; }

    /// <summary>Where the copies of a <see cref="FadedInstancedRenderer"/> have faded out, in metres.</summary>
    public float MaxRenderDistance { get; init; } = 100;

    /// <summary>The radius of each copy's culling sphere.</summary>
    public float InstanceRadius { get; init; } = 1;

    public IReadOnlyList<RenderInstance> Instances { get; private set; } = [];

    public int InstancesCount => _SourceTransformMatrices.Length;

    public bool InstancingIsSupported => World.Stage.SupportsInstancing;

    public override Bounds Bounds =>
        _origins.IsEmpty ? _origins : Bounds.Around(_origins.Centre, _origins.Size + new Vector3(InstanceRadius * 2));

    /// <summary>Collects the group's markers in its hierarchy. The first marker supplies the mesh and material if they are unset.</summary>
    public void OnGatherInstances()
    {
        var markers = SceneObject.Root.AllBelow<RenderInstance>(includeInactive: true);
        Instances = [.. markers.Where(marker => marker.InstancingGroup == InstancingGroup).Take(MaxInstancesPerBatch)];
        if (Instances is not [var first, ..])
            return;

        if (Mesh == NoMesh && first.Mesh != null)
            Mesh = first.Mesh;
        if (Material == NoMaterial && first.Material != null)
            Material = first.Material;
    }

    /// <summary>Records the markers' placements. Copies do not follow a marker that moves afterwards.</summary>
    public void Initialize()
    {
        _SourceTransformMatrices = [.. Instances.Select(marker => marker.Transform.ToWorld)];
        _origins = _SourceTransformMatrices.Aggregate(Bounds.Empty, (bounds, placement) => bounds.With(placement.Translation));
        SetupMaterial();
    }

    /// <summary>Writes the placements of the copies that a view sees at one level of detail, and returns their count.</summary>
    internal int Cull(in CameraView view, int level, Span<Matrix4x4> visible)
    {
        float begin = Material.GetFloat(MaterialProperty.BeginFadeDistanceSqr);
        float end = Material.GetFloat(MaterialProperty.EndFadeDistanceSqr);
        var size = new Vector3(InstanceRadius * 2);
        int count = 0;
        foreach (ref readonly var placement in _SourceTransformMatrices.AsSpan())
        {
            float distanceSquared = Vector3.DistanceSquared(view.Eye, placement.Translation);
            float scale = 1 - MathX.InverseLerp(begin, end, distanceSquared);
            if (scale == 0 || !view.MayShow(Bounds.Around(placement.Translation, size)))
                continue;

            // Transposed, because a vertex attribute is read column by column.
            if (level == Math.Min(LevelAt(view.DetailDistance(MathF.Sqrt(distanceSquared))), Mesh.LevelCount - 1))
                visible[count++] = Matrix4x4.Transpose(Matrix4x4.CreateScale(scale) * placement);
        }

        return count;
    }

    protected virtual void SetupMaterial() { }

    protected override void OnCreated() => Initialize();
}
