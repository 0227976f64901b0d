namespace Brakmoor.Engine.Rendering;

/// <summary>The batches of one material in a <see cref="StaticBatchingVolume"/>.</summary>
public sealed record StaticBatchingVolumeGroupData(string MaterialName, IReadOnlyList<MeshRenderer> MeshRenderers)
{
    /// <summary>At the finest level of detail.</summary>
    public int VertexCount => MeshRenderers.Sum(renderer => renderer.Mesh.VertexCount);

    public Bounds Bounds => MeshRenderers.Aggregate(Bounds.Empty, (bounds, renderer) => bounds.With(renderer.Bounds));
}
