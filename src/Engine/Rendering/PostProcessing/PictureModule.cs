using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>Shows a picture in place of the camera's image, stretched to its size.</summary>
public sealed class PictureModule(Texture picture) : PostProcessModule
{
    /// <summary>For tools that list what is drawn.</summary>
    public string Name { get; init; } = "";

    public override string ShaderName => "Hidden/PostProcess/Copy";

    private protected override void OnProcessImage(RenderTarget? destination, ReadOnlySpan<RenderTarget> source)
    {
        if (RenderMaterial.Begin(source[0], destination) is not { } program)
            return;

        program.SetTexture("_MainTex", 0, picture);
        ImageMaterial.Draw();
    }
}
