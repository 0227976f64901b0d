using Brakmoor.Engine.Graphics;

namespace Brakmoor.Client.Render;

/// <summary>A scene's tone curve, which every camera applies, and the values for the modules of a post-process controller.</summary>
public sealed class PostProcessingSettings : RegisteredSceneSettings<PostProcessingSettings>
{
    public float Exposure { get; init; } = ToneCurve.Default.Exposure;
    public float Contrast { get; init; } = ToneCurve.Default.Contrast;
    public float Saturation { get; init; } = 1.04f;
    public Vector3 ShadowTint { get; init; } = new(0.95f, 0.99f, 1.07f);
    public Vector3 LightTint { get; init; } = new(1.03f, 1.0f, 0.95f);

    /// <inheritdoc cref="ColorCorrectionModule.VignetteAmmount"/>
    public float Vignette { get; init; } = 0.35f;

    /// <inheritdoc cref="QVBloomModule.Strength"/>
    public float Glow { get; init; } = 0.22f;

    /// <inheritdoc cref="QVBloomModule.Threshold"/>
    public float GlowFrom { get; init; } = 1.6f;

    /// <summary>Made from the saturation and the tints on first use.</summary>
    public Texture LUT => field ??= new ColourGrading(Saturation, ShadowTint, LightTint).CreateTable();

    public override Look WriteTo(Look look) => look with { ToneCurve = new ToneCurve(Exposure, Contrast) };
}
