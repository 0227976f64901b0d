namespace Brakmoor.Client.Toolbox;

/// <summary>Has its camera offer depth and normals to its image effect.</summary>
public sealed class RenderDepth : CameraComponent
{
    protected override void OnEnabled() => Camera.DepthTextureMode = DepthTextureMode.DepthNormals;
}
