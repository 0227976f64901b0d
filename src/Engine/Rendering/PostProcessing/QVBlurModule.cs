using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>A <see cref="BlurModule"/> with two preset intensities.</summary>
public sealed class QVBlurModule : PostProcessModule
{
    private readonly BlurModule _BlurModule = new();

    public override string ShaderName => _BlurModule.ShaderName;

    public float IntensityPass0 { get; set; } = 0.2f;
    public float IntensityPass1 { get; set; } = 0.2f;

    /// <summary>0 selects the first intensity, any other value the second.</summary>
    public int PassIndex { get; set; }

    public override void Dispose() => _BlurModule.Dispose();

    private protected override void OnProcessImage(RenderTarget? destination, ReadOnlySpan<RenderTarget> source)
    {
        _BlurModule.Intensity = PassIndex == 0 ? IntensityPass0 : IntensityPass1;
        _BlurModule.ProcessImage(destination, source[0]);
    }
}
