using Brakmoor.Engine.Graphics;

namespace Brakmoor.Client.Render;

/// <summary>A scene's fog. Without texture fog, as at graphics level 0, it has the same colour in every direction.</summary>
public sealed class FogSettings : SceneSettings
{
    private const ShaderFeatures TextureFogEnabledKeyword = ShaderFeatures.TextureFogEnabled;

    public bool EnableFog { get; set; } = true;

    /// <inheritdoc cref="Look.Haze"/>
    public float DistanceExponent { get; init; } = Look.Daylight.Haze;

    /// <inheritdoc cref="Look.HazeThinning"/>
    public float HeightExponent { get; init; } = Look.Daylight.HazeThinning;

    /// <inheritdoc cref="Look.HazeHeightOffset"/>
    public float HeightOffset { get; init; }

    /// <inheritdoc cref="Look.MaxHaze"/>
    public float MaxFogValue { get; init; } = 1;

    public Vector3 FogColor { get; init; } = Look.Daylight.HazeColour;

    /// <inheritdoc cref="Look.HazeSun"/>
    public float FogBloom { get; init; } = Look.Daylight.HazeSun;

    /// <inheritdoc cref="Look.HazeByDirection"/>
    public SphericalHarmonics FogTex { get; init; } = Look.Daylight.HazeByDirection;

    public bool UseFogTex { get; init; } = true;

    public override Look WriteTo(Look look) => look with
    {
        Haze = DistanceExponent,
        HazeThinning = HeightExponent,
        HazeHeightOffset = HeightOffset,
        MaxHaze = EnableFog ? MaxFogValue : 0,
        HazeColour = FogColor,
        HazeSun = FogBloom,
        HazeByDirection = FogTex,
    };

    protected override void OnApplySettings() => SceneLight.Look =
        WriteTo(SceneLight.Look).WithKeyword(TextureFogEnabledKeyword, UseFogTex && GraphicsService.TextureFogSupported);

    protected override void OnGraphicsLevelChanged() => OnRefreshSettings();
}
