using Brakmoor.Engine.Graphics;

namespace Brakmoor.Client.Render;

/// <summary>The plain post-processing of previews: colour correction alone, at every graphics level.</summary>
public sealed class PostProcessController : ImageEffect
{
    public ColorCorrectionModule ColorCorrection { get; } = new();

    protected override void OnRenderImage(RenderTarget source, RenderTarget? destination) =>
        ColorCorrection.ProcessImage(Camera, destination, source);
}
