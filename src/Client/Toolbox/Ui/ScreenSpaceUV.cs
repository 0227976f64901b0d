namespace Brakmoor.Client.Toolbox;

/// <summary>Stretches its image's texture over the whole screen, so that the image shows the part behind it.</summary>
public sealed class ScreenSpaceUV : MeshEffect
{
    public override void ModifyMesh(Span<UiVertex> vertices)
    {
        foreach (ref var vertex in vertices)
            vertex.Uv0 = vertex.ScreenPosition / World.Screen.Size;
    }
}
