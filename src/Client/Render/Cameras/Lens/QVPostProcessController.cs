using Brakmoor.Engine.Graphics;

namespace Brakmoor.Client.Render;

/// <summary>Post-processing by graphics level: none at 0, colour correction at 1, and bloom before that at 2.</summary>
public abstract class QVPostProcessController : ImageEffect
{
    private readonly RenderBuffer _BloomBuffer = new(requireDepth: false, TargetFormat.Light) { Name = "Bloom" };
    private bool _BloomSupported;

    public QVBloomModule QVBloom { get; } = new();
    public ColorCorrectionModule ColorCorrection { get; } = new();

    /// <summary>Whether the bloom module runs.</summary>
    public bool HasBloom => IsEnabled && _BloomSupported && QVBloom.Intensity > 0;

    public void ApplySettings()
    {
        _BloomSupported = GraphicsService.BloomSupported;
        IsEnabled = GraphicsService.PostProcessingSupported;
        ReleaseBuffers();
    }

    protected void Configure(PostProcessingSettings settings)
    {
        QVBloom.Strength = settings.Glow;
        QVBloom.Threshold = settings.GlowFrom;
        ColorCorrection.LUT = settings.LUT;
        ColorCorrection.VignetteAmmount = settings.Vignette;
    }

    protected override void OnCreated()
    {
        GraphicsService.Follow(this, ApplySettings);
        ApplySettings();
    }

    protected override void OnRenderImage(RenderTarget source, RenderTarget? destination)
    {
        if (HasBloom)
        {
            var bloomed = _BloomBuffer.SizedFor(source);
            QVBloom.ProcessImage(bloomed, source);
            source = bloomed;
        }

        ColorCorrection.ProcessImage(Camera, destination, source);
    }

    protected override void OnDestroyed() => ReleaseBuffers();

    private void ReleaseBuffers()
    {
        _BloomBuffer.ReleaseRT();
        QVBloom.Dispose();
    }
}
