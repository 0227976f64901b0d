using Brakmoor.Client.Battle;
using Brakmoor.Engine.Graphics;

namespace Brakmoor.Client.Render;

/// <summary>Varies the colour of a map's plants from place to place, and lets them sway at graphics level 2.</summary>
public sealed class VegetationSettings : SceneSettings
{
    private const int MinWindLevel = 2;

    /// <inheritdoc cref="Look.GrassVariation"/>
    public Texture? GrassVariationTex { get; init; }

    /// <inheritdoc cref="Look.TreeVariation"/>
    public Texture? TreeVariationTex { get; init; }

    protected override bool ApplySettingsOnAwake => false;

    /// <summary>Creates a variation texture whose patches drift towards a tint and towards its opposite.</summary>
    /// <param name="tint">The largest relative change of red, green and blue.</param>
    /// <param name="patches">About how many patches there are across the map.</param>
    public static Texture Patches(Vector3 tint, int patches) => Texture.Paint(64, (u, v) =>
    {
        float drift = MathX.Clamp((Noise.Cloud(u * patches, v * patches, octaves: 2, period: patches) - 0.5f) * 4, -1, 1);
        return new Vector4((Vector3.One + tint * drift) / 2, 1);
    }, repeats: true);

    public void OnApplyGraphicSettings() =>
        SceneLight.Look = SceneLight.Look.WithKeyword(ShaderFeatures.WindSupported, GraphicsService.Level >= MinWindLevel);

    public override Look WriteTo(Look look) => look with { GrassVariation = GrassVariationTex, TreeVariation = TreeVariationTex };

    protected override void OnApplySettings()
    {
        base.OnApplySettings();
        if (SceneObject.GetAbove<MapBounds>() is { } bounds)
            SceneLight.Look = SceneLight.Look with { VariationSize = bounds.ArtworkBoundsSize };
        OnApplyGraphicSettings();
    }

    protected override void OnGraphicsLevelChanged() => OnApplyGraphicSettings();

    // Not in OnStart, which may come after the first image and would have every shader compiled twice.
    protected override void OnEnabled() => ApplySettings(force: false);
}
