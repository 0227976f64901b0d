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

    /// <summary>Last light. The sun is almost square to the line between the bases, so neither team drives into it.</summary>
    public static SceneLook GhostTown => new()
    {
        Light = new()
        {
            SunTurn = 279, SunHeight = 13, Sun = new(4.3f, 1.45f, 0.45f), Rim = 0.4f,
            Shade = new(0.32f, 0.42f, 0.64f), Ground = new(0.20f, 0.19f, 0.22f), Lamplight = new(3.2f, 1.56f, 0.45f),
        },
        Sky = Sky(top: new(0.015f, 0.06f, 0.19f), edge: new(0.5f, 0.3f, 0.26f), clouds: 0.46f, treeline: new(0.05f, 0.035f, 0.05f, 0.2f)),
        Fog = new() { FogColor = new(0.14f, 0.15f, 0.25f), DistanceExponent = 0.0046f, HeightExponent = 0.045f, FogBloom = 0.085f },
        PostProcessing = new()
        {
            Exposure = 1.1f, Contrast = 0.25f, Saturation = 0.98f, Glow = 0.30f, GlowFrom = 1.1f, Vignette = 0.5f,
            ShadowTint = new(0.92f, 0.98f, 1.1f), LightTint = new(1.06f, 0.99f, 0.90f),
        },
        HaloStrength = 0.16f,
    };

    /// <summary>
    /// Open water. The sun is high and to port, so it lights the island's face and reaches the bottom of the lift well. Most edges run
    /// along the ship.
    /// </summary>
    public static SceneLook Carrier => new()
    {
        Light = new()
        {
            SunTurn = 236, SunHeight = 48, Sun = new(4.0f, 3.3f, 2.4f), ShadowAxis = Vector3.UnitZ,
            Shade = new(0.58f, 0.70f, 0.92f), Ground = new(0.34f, 0.30f, 0.26f), Lamplight = new(4, 2.4f, 1.08f),
        },
        Sky = Sky(top: new(0.06f, 0.24f, 0.72f), edge: new(0.58f, 0.80f, 1.02f), clouds: 0.5f, treeline: new(0.04f, 0.14f, 0.22f, 0.03f)),
        Fog = new() { FogColor = new(0.36f, 0.56f, 0.80f), DistanceExponent = 0.00024f, HeightExponent = 0.006f, FogBloom = 0.08f },
        Colours = new() { Mud = new(0.12f, 0.12f, 0.12f), Gravel = 0.25f },
        PostProcessing = new()
        {
            Exposure = 0.82f, Contrast = 0.35f, Saturation = 1.06f,
            ShadowTint = new(0.94f, 1.0f, 1.08f), LightTint = new(1.01f, 1.0f, 0.98f),
        },
        Shadows = new() { StillShadowReach = 122 },
    };

    /// <summary>The blue hour in a ground blizzard: 70 metres of visibility, more for what is tall, and amber lamps.</summary>
    public static SceneLook Snowstorm => new()
    {
        Light = new()
        {
            SunTurn = 245, SunHeight = 30, Sun = new(0.50f, 0.60f, 0.72f), Rim = 0.3f,
            Shade = new(0.23f, 0.34f, 0.53f), Ground = new(0.22f, 0.28f, 0.40f), Lamplight = new(2.7f, 1.32f, 0.3f),
        },
        Sky = Sky(top: new(0.03f, 0.06f, 0.15f), edge: new(0.21f, 0.31f, 0.49f), clouds: 0.85f, treeline: new(0.14f, 0.2f, 0.3f, 0.2f)),
        Fog = new() { FogColor = new(0.20f, 0.30f, 0.47f), DistanceExponent = 0.022f, HeightExponent = 0.05f, FogBloom = 0.14f },
        Colours = new() { Mud = new(0.55f, 0.60f, 0.68f), Snow = 1 },
        PostProcessing = new()
        {
            Exposure = 0.9f, Contrast = 0.4f, Saturation = 1.08f, Glow = 0.3f, GlowFrom = 1.1f, Vignette = 0.45f,
            ShadowTint = new(0.94f, 0.99f, 1.08f), LightTint = new(1.02f, 1.0f, 0.98f),
        },
        Shadows = new() { StillShadowReach = 90 },
        HaloStrength = 0,
    };

    /// <summary>Under the trees: a low gold sun from the east, cool shade, and haze between the trunks.</summary>
    public static SceneLook Forest => new()
    {
        Light = new()
        {
            SunTurn = 72, SunHeight = 22, Sun = new(6.0f, 3.6f, 1.35f), Rim = 0.16f,
            Shade = new(0.48f, 0.58f, 0.68f), Ground = new(0.26f, 0.22f, 0.14f),
        },
        Sky = Sky(top: new(0.20f, 0.44f, 0.60f), edge: new(1.5f, 1.02f, 0.34f), clouds: 0.52f, treeline: new(0.04f, 0.07f, 0.04f, 0.45f)),
        Fog = new() { FogColor = new(0.25f, 0.34f, 0.29f), DistanceExponent = 0.0052f, HeightExponent = 0.02f, FogBloom = 0.13f },
        Colours = new() { Mud = new(0.10f, 0.08f, 0.045f) },
        PostProcessing = new()
        {
            Exposure = 1.04f, Contrast = 0.35f, Glow = 0.28f, GlowFrom = 1.2f, Vignette = 0.32f,
            ShadowTint = new(0.92f, 1.01f, 1.06f), LightTint = new(1.05f, 1.0f, 0.90f),
        },
        Shadows = new() { StillShadowReach = 95 },
        HaloStrength = 0.1f,
    };

    /// <summary>An hour after sunrise: gold from the south-east, violet shade, and clear air in which the fells turn blue.</summary>
    public static SceneLook FirstBattle => new()
    {
        Light = new()
        {
            SunTurn = 154, SunHeight = 22, Sun = new(4.7f, 3.4f, 2.1f), Shade = new(0.40f, 0.48f, 0.70f), Ground = new(0.62f, 0.46f, 0.34f),
        },
        Sky = Sky(top: new(0.015f, 0.15f, 0.55f), edge: new(0.70f, 0.76f, 0.86f), clouds: 0.48f, treeline: new(0.2f, 0.15f, 0.14f, 0.06f)),
        Fog = new() { FogColor = new(0.32f, 0.43f, 0.64f), DistanceExponent = 0.00046f, HeightExponent = 0.008f, FogBloom = 0.09f },
        Colours = new() { Mud = new(0.34f, 0.23f, 0.12f) },
        PostProcessing = new()
        {
            Exposure = 0.81f, Contrast = 0.42f, Saturation = 1.02f, Glow = 0.24f, Vignette = 0.38f,
            ShadowTint = new(0.96f, 0.97f, 1.10f), LightTint = new(1.04f, 1.0f, 0.94f),
        },
        Shadows = new() { StillShadowReach = 135 },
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
