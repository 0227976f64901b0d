using Brakmoor.Engine.Modelling;

namespace Brakmoor.Engine.Rendering;

/// <summary>
/// Shows the static scenery of a place. Everything of one material is merged once, when the place is baked, and cut into
/// squares so that unseen ones are culled; each square is one batch.
/// </summary>
public sealed class StaticBatchingVolume(Baked baked) : Component
{
    /// <summary>The vertex budget of one draw call. A larger batch takes several.</summary>
    public const int MaxBatchVertexCount = 64000;

    private static readonly float[] DetailDistances = [12, 40];

    /// <summary>The batches of each material.</summary>
    public List<StaticBatchingVolumeGroupData> BatchingGroups { get; } = [];

    public int RenderersCount => BatchingGroups.Sum(group => group.MeshRenderers.Count);

    /// <summary>Half the size of the box around all batches.</summary>
    public Vector3 Extents => BatchingGroups.Aggregate(Bounds.Empty, (bounds, group) => bounds.With(group.Bounds)).Extents;

    /// <summary>Returns the batches that were added under the given names.</summary>
    public MeshRenderer[] BatchesOf(params string[] names) =>
        [.. BatchingGroups.Where(group => names.Contains(group.MaterialName)).SelectMany(group => group.MeshRenderers)];

    /// <summary>Cuts merged scenery into one batch for each square of the map.</summary>
    /// <param name="levels">The levels of detail, the finest first.</param>
    public static IEnumerable<Mesh> Bake(float squareSize, params MeshData[] levels) =>
        MeshData.CutIntoSquares(squareSize, levels).Select(square => new Mesh(square));

    /// <summary>Adds a child object that shows the batches baked under a name.</summary>
    /// <param name="detailDistances">The distance at which each coarser level starts, if not the usual ones.</param>
    public StaticBatchingVolume Add(string name, Material material, Shadow shadow, float[]? detailDistances = null)
    {
        detailDistances ??= DetailDistances;
        MeshRenderer[] batches =
            [.. baked.Meshes(name).Select(mesh => new MeshRenderer(mesh, material) { Shadow = shadow, DetailDistances = detailDistances })];
        SceneObject.AddChild(new SceneObject(name) { Components = batches });
        BatchingGroups.Add(new StaticBatchingVolumeGroupData(name, batches));
        return this;
    }
}
