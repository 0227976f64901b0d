using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>Adds the bright parts of a blurred copy to an image. Its inputs are the image and that copy.</summary>
public sealed class BloomModule : PostProcessModule
{
    public override string ShaderName => "Hidden/PostProcess/Bloom";

    public float Intensity { get; set; }
    public float Threshold { get; set; }

    private protected override void OnProcessImage(RenderTarget? destination, ReadOnlySpan<RenderTarget> source)
    {
        if (RenderMaterial.Begin(source[0], destination) is not { } program)
            return;

        program.SetTexture("_BlurTex", 1, source[1].Texture);
        program.Set("_Intensity", Intensity);
        program.Set("_Threshold", Threshold);
        ImageMaterial.Draw();
    }
}
