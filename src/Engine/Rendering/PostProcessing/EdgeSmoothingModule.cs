using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>Softens the stair steps of a finished image.</summary>
internal sealed class EdgeSmoothingModule : PostProcessModule
{
    public override string ShaderName => "Hidden/PostProcess/EdgeSmoothing";

    private protected override void OnProcessImage(RenderTarget? destination, ReadOnlySpan<RenderTarget> source) =>
        RenderMaterial.Blit(source[0], destination);
}
