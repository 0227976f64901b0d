namespace Brakmoor.Client.Content;

/// <summary>
/// The lighting of each kind of scene. By day the sun is 100 to 130 degrees off the main driving direction; moody scenes put it
/// ahead, but never straight behind the camera. Shade is never black and never grey.
/// </summary>
public static class Looks
{
    /// <summary>Day: warm light from the side, long but readable shadows, blue haze in the distance.</summary>
    public static readonly Look LumberMill = Look.Daylight;

    /// <summary>Last light: long red rays, violet shade, lamps do the rest.</summary>
    public static readonly Look GhostTown = new()
    {
        SunTurn = 300, SunHeight = 10, Sun = new(5.6f, 2.2f, 0.70f),
        SkyTop = new(0.06f, 0.09f, 0.30f), SkyEdge = new(0.72f, 0.36f, 0.27f), Shade = new(0.20f, 0.21f, 0.40f),
        Ground = new(0.09f, 0.06f, 0.08f),
        HazeColour = new(0.30f, 0.19f, 0.25f), Haze = 0.0040f, HazeSun = 0.16f,
        Treeline = new(0.05f, 0.035f, 0.05f, 0.2f),
        Clouds = 0.62f, Exposure = 1.12f, Glow = 0.30f, GlowFrom = 1.1f, Contrast = 0.25f,
        ShadowTint = new(0.90f, 0.92f, 1.16f), LightTint = new(1.06f, 0.99f, 0.90f), Vignette = 0.5f,
    };

    /// <summary>Open water: a hard high sun, blue light from all sides, a clean horizon.</summary>
    public static readonly Look Carrier = new()
    {
        SunTurn = 128, SunHeight = 52, Sun = new(4.3f, 3.9f, 3.3f),
        SkyTop = new(0.07f, 0.26f, 0.74f), SkyEdge = new(0.55f, 0.78f, 1.0f), Ground = new(0.10f, 0.15f, 0.19f),
        HazeColour = new(0.50f, 0.68f, 0.86f), Haze = 0.0012f, Treeline = new(0.04f, 0.14f, 0.22f, 0.03f),
        Mud = new(0.12f, 0.12f, 0.12f),
        Clouds = 0.42f, Exposure = 0.82f, Contrast = 0.35f, Saturation = 1.06f,
        ShadowTint = new(0.94f, 1.0f, 1.08f), LightTint = new(1.01f, 1.0f, 0.98f),
    };

    /// <summary>Overcast: light from all sides, 70 metres of visibility, colour only on vehicles.</summary>
    public static readonly Look Snowstorm = new()
    {
        SunTurn = 140, SunHeight = 38, Sun = new(0.72f, 0.74f, 0.80f),
        SkyTop = new(0.50f, 0.58f, 0.70f), SkyEdge = new(0.74f, 0.82f, 0.92f), Ground = new(0.40f, 0.45f, 0.52f),
        HazeColour = new(0.66f, 0.74f, 0.84f), Haze = 0.022f, HazeThinning = 0.004f, HazeSun = 0.03f,
        Treeline = new(0.42f, 0.48f, 0.56f, 0.2f),
        Mud = new(0.55f, 0.60f, 0.68f), Clouds = 1.1f, Snow = 1, Rim = 0.12f, Exposure = 0.84f, Glow = 0.12f,
        Contrast = 0.45f, Saturation = 1.12f,
        ShadowTint = new(0.92f, 0.98f, 1.10f), LightTint = new(1.0f, 1.0f, 1.02f),
    };

    /// <summary>Under the trees: a low gold sun through green air.</summary>
    public static readonly Look Forest = new()
    {
        SunTurn = 38, SunHeight = 27, Sun = new(4.6f, 3.5f, 1.7f),
        SkyTop = new(0.13f, 0.28f, 0.36f), SkyEdge = new(0.56f, 0.72f, 0.56f), Ground = new(0.12f, 0.13f, 0.06f),
        HazeColour = new(0.30f, 0.40f, 0.24f), Haze = 0.0062f, HazeThinning = 0.05f, HazeSun = 0.17f,
        Treeline = new(0.05f, 0.09f, 0.04f, 0.45f),
        Mud = new(0.10f, 0.08f, 0.045f), Clouds = 0.35f, Exposure = 0.92f, Glow = 0.28f, Contrast = 0.35f,
        ShadowTint = new(0.92f, 1.03f, 0.98f), LightTint = new(1.05f, 1.01f, 0.88f), Vignette = 0.45f,
    };

    /// <summary>A warm spotlight on the vehicle, cold light from the windows behind it.</summary>
    public static readonly Look Hangar = new()
    {
        SunTurn = 230, SunHeight = 56, Sun = new(4.6f, 3.3f, 2.1f), Pool = 8,
        SkyTop = new(0.05f, 0.07f, 0.10f), SkyEdge = new(0.16f, 0.21f, 0.28f), Ground = new(0.05f, 0.045f, 0.04f),
        Treeline = new(0.03f, 0.035f, 0.045f, 0.3f),
        Haze = 0.006f, HazeThinning = 0, HazeColour = new(0.10f, 0.13f, 0.17f), HazeSun = 0,
        Rim = 0.5f, Exposure = 1.0f, Glow = 0.2f, GlowFrom = 1.5f, Contrast = 0.3f, Vignette = 0.7f,
    };
}
