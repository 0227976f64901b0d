using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>Shows the depth of a camera's image, or the normals derived from it, as the camera's depth mode allows.</summary>
public sealed class DepthViewModule(Camera camera) : PostProcessModule
{
    public override string ShaderName => "Hidden/PostProcess/DepthView";

    /// <summary>The distance in metres that is shown as black.</summary>
    public float Range { get; set; } = 40;

    private protected override void OnProcessImage(RenderTarget? destination, ReadOnlySpan<RenderTarget> source)
    {
        if (camera.DepthTextureMode == DepthTextureMode.None)
        {
            ImageMaterial.Copy(source[0], destination);
            return;
        }

        int pass = camera.DepthTextureMode == DepthTextureMode.DepthNormals ? 1 : 0;
        if (RenderMaterial.Begin(source[0], destination, pass) is not { } program)
            return;

        program.SetDepth("_CameraDepthTexture", 1, source[0]);
        program.Set("_Lens", new Vector4(camera.HalfView, camera.NearPlane, camera.FarPlane));
        program.Set("_Range", Range);
        ImageMaterial.Draw();
    }
}
