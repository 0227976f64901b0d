namespace Brakmoor.Client.Toolbox;

/// <summary>Writes second texture coordinates that repeat at a fixed distance, whatever the size of its image.</summary>
public sealed class ScreenTileUV : MeshEffect
{
    /// <summary>The size of a tile, in reference units.</summary>
    public float Downscale { get; init; } = 50;

    public override void ModifyMesh(Span<UiVertex> vertices)
    {
        foreach (ref var vertex in vertices)
            vertex.Uv1 = vertex.Position / Downscale;
    }
}
