using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>Lets the bright parts of an HDR image spill over their surroundings. Works at a quarter of its size and below.</summary>
public sealed class QVBloomModule : PostProcessModule
{
    public const float BaseDownsample = 0.25f;

    private const int FilterPass = 0, ShrinkPass = 1, SpreadPass = 2, CompositePass = 3;

    /// <summary>The size of each downsampling step, as a fraction of the base size.</summary>
    private static readonly float[] BlurDownsamples = [0.5f, 0.25f];

    private readonly RenderBuffer _bright = Buffer(BaseDownsample), _spread = Buffer(BaseDownsample);
    private readonly RenderBuffer[] _steps = [.. BlurDownsamples.Select(Buffer)];

    public override string ShaderName => "Hidden/PostProcess/QVBloom";

    /// <summary>Scales the scene's <see cref="Strength"/>; 0 switches bloom off.</summary>
    public float Intensity { get; set; } = 1;

    public float Radius { get; set; } = 1;

    /// <summary>The fraction of the excess light that is spread.</summary>
    public float Strength { get; set; } = 0.22f;

    /// <summary>The brightness above which light is spread.</summary>
    public float Threshold { get; set; } = 1.6f;

    public override void Dispose()
    {
        _bright.ReleaseRT();
        _spread.ReleaseRT();
        foreach (var step in _steps)
            step.ReleaseRT();
    }

    private protected override void OnProcessImage(RenderTarget? destination, ReadOnlySpan<RenderTarget> source)
    {
        var image = source[0];
        var bright = _bright.SizedFor(image);
        var near = _steps[0].SizedFor(bright);
        var wide = _steps[1].SizedFor(bright);
        var spread = _spread.SizedFor(image);

        RunPass(FilterPass, image, bright);
        RunPass(ShrinkPass, bright, near, sampleScale: Radius);
        RunPass(ShrinkPass, near, wide, sampleScale: Radius);
        RunPass(SpreadPass, wide, spread, blurred: near);
        RunPass(CompositePass, image, destination, blurred: spread);
    }

    private static RenderBuffer Buffer(float downsample) => new(requireDepth: false, TargetFormat.Light, downsample);

    private void RunPass(int pass, RenderTarget from, RenderTarget? to, float sampleScale = 1, RenderTarget? blurred = null)
    {
        if (RenderMaterial.Begin(from, to, pass) is not { } program)
            return;

        program.Set("_Threshold", Threshold);
        program.Set("_SampleScale", sampleScale);
        program.Set("_BloomIntensity", Intensity * Strength);
        if (blurred != null)
            program.SetTexture("_BlurTex", 1, blurred.Texture);
        ImageMaterial.Draw();
    }
}
