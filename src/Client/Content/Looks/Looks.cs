using Brakmoor.Client.Render;

namespace Brakmoor.Client.Content;

/// <summary>
/// The lighting of each kind of scene. By day the sun is 100 to 130 degrees off the main driving direction; moody scenes put it
/// ahead, but never straight behind the camera. Shade is never black and never grey.
/// </summary>
public static class Looks
{
    /// <summary>Day: warm light from the side, long but readable shadows, blue haze in the distance.</summary>
    public static SceneLook LumberMill => new()
    {
        Vegetation = new()
        {
            GrassVariationTex = VegetationSettings.Patches(new(0.16f, 0.05f, -0.1f), patches: 14),
            TreeVariationTex = VegetationSettings.Patches(new(0.3f, 0.14f, -0.12f), patches: 7),
        },
    };

    /// <summary>Last light: long red rays, violet shade, lamps do the rest.</summary>
    public static SceneLook GhostTown => new()
    {
        Light = new()
        {
            SunTurn = 300, SunHeight = 10, Sun = new(5.6f, 2.2f, 0.70f),
            Shade = new(0.20f, 0.21f, 0.40f), Ground = new(0.09f, 0.06f, 0.08f),
        },
        Sky = Sky(top: new(0.06f, 0.09f, 0.30f), edge: new(0.72f, 0.36f, 0.27f), clouds: 0.62f, treeline: new(0.05f, 0.035f, 0.05f, 0.2f)),
        Fog = new() { FogColor = new(0.30f, 0.19f, 0.25f), DistanceExponent = 0.0040f, FogBloom = 0.16f },
        PostProcessing = new()
        {
            Exposure = 1.12f, Contrast = 0.25f, Glow = 0.30f, GlowFrom = 1.1f, Vignette = 0.5f,
            ShadowTint = new(0.90f, 0.92f, 1.16f), LightTint = new(1.06f, 0.99f, 0.90f),
        },
    };

    /// <summary>Open water: a hard high sun, blue light from all sides, a clean horizon.</summary>
    public static SceneLook Carrier => new()
    {
        Light = new() { SunTurn = 128, SunHeight = 52, Sun = new(4.3f, 3.9f, 3.3f), Ground = new(0.10f, 0.15f, 0.19f) },
        Sky = Sky(top: new(0.07f, 0.26f, 0.74f), edge: new(0.55f, 0.78f, 1.0f), clouds: 0.42f, treeline: new(0.04f, 0.14f, 0.22f, 0.03f)),
        Fog = new() { FogColor = new(0.50f, 0.68f, 0.86f), DistanceExponent = 0.0012f },
        Colours = new() { Mud = new(0.12f, 0.12f, 0.12f) },
        PostProcessing = new()
        {
            Exposure = 0.82f, Contrast = 0.35f, Saturation = 1.06f,
            ShadowTint = new(0.94f, 1.0f, 1.08f), LightTint = new(1.01f, 1.0f, 0.98f),
        },
    };

    /// <summary>Overcast: light from all sides, 70 metres of visibility, colour only on vehicles.</summary>
    public static SceneLook Snowstorm => new()
    {
        Light = new() { SunTurn = 140, SunHeight = 38, Sun = new(0.72f, 0.74f, 0.80f), Ground = new(0.40f, 0.45f, 0.52f), Rim = 0.12f },
        Sky = Sky(top: new(0.50f, 0.58f, 0.70f), edge: new(0.74f, 0.82f, 0.92f), clouds: 1.1f, treeline: new(0.42f, 0.48f, 0.56f, 0.2f)),
        Fog = new() { FogColor = new(0.66f, 0.74f, 0.84f), DistanceExponent = 0.022f, HeightExponent = 0.004f, FogBloom = 0.03f },
        Colours = new() { Mud = new(0.55f, 0.60f, 0.68f), Snow = 1 },
        PostProcessing = new()
        {
            Exposure = 0.84f, Contrast = 0.45f, Saturation = 1.12f, Glow = 0.12f,
            ShadowTint = new(0.92f, 0.98f, 1.10f), LightTint = new(1.0f, 1.0f, 1.02f),
        },
    };

    /// <summary>Under the trees: a low gold sun through green air.</summary>
    public static SceneLook Forest => new()
    {
        Light = new() { SunTurn = 38, SunHeight = 27, Sun = new(4.6f, 3.5f, 1.7f), Ground = new(0.12f, 0.13f, 0.06f) },
        Sky = Sky(top: new(0.13f, 0.28f, 0.36f), edge: new(0.56f, 0.72f, 0.56f), clouds: 0.35f, treeline: new(0.05f, 0.09f, 0.04f, 0.45f)),
        Fog = new() { FogColor = new(0.30f, 0.40f, 0.24f), DistanceExponent = 0.0062f, HeightExponent = 0.05f, FogBloom = 0.17f },
        Colours = new() { Mud = new(0.10f, 0.08f, 0.045f) },
        PostProcessing = new()
        {
            Exposure = 0.92f, Contrast = 0.35f, Glow = 0.28f, Vignette = 0.45f,
            ShadowTint = new(0.92f, 1.03f, 0.98f), LightTint = new(1.05f, 1.01f, 0.88f),
        },
    };

    /// <summary>A warm spotlight on the vehicle, cold light from the windows behind it.</summary>
    public static SceneLook Hangar => new()
    {
        Light = new()
        {
            SunTurn = 230, SunHeight = 56, Sun = new(4.6f, 3.3f, 2.1f), Pool = 8, Ground = new(0.05f, 0.045f, 0.04f), Rim = 0.5f,
            IsIndoors = true, HasMirrorFloor = true,
        },
        Sky = Sky(top: new(0.05f, 0.07f, 0.10f), edge: new(0.16f, 0.21f, 0.28f), clouds: 0, treeline: new(0.03f, 0.035f, 0.045f, 0.3f)),
        Fog = new() { FogColor = new(0.10f, 0.13f, 0.17f), DistanceExponent = 0.006f, HeightExponent = 0, UseFogTex = false },
        PostProcessing = new() { Exposure = 1, Glow = 0.2f, GlowFrom = 1.5f, Vignette = 0.7f },
        Shadows = new() { StillShadowReach = 15, MovingShadowReach = 5.5f },
        Wind = [],
    };

    private static SkyboxSettings Sky(Vector3 top, Vector3 edge, float clouds, Vector4 treeline) =>
        new() { SkyboxMaterial = new() { Top = top, Edge = edge, Clouds = clouds, Treeline = treeline } };
}
