using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>Outlines a cut-out. Its inputs are the image, the image whose alpha is the cut-out, and that image blurred.</summary>
public sealed class ItemPreviewCombineModule : PostProcessModule
{
    public override string ShaderName => "Hidden/PostProcess/ItemPreviewCombine";

    public Colour OutlineColor { get; set; }

    private protected override void OnProcessImage(RenderTarget? destination, ReadOnlySpan<RenderTarget> source)
    {
        if (RenderMaterial.Begin(source[0], destination) is not { } program)
            return;

        program.SetTexture("_AlphaTex", 1, source[1].Texture);
        program.SetTexture("_BlurTex", 2, source[2].Texture);
        program.Set("_OutlineColor", OutlineColor.ToVector4());
        ImageMaterial.Draw();
    }
}
