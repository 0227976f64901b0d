namespace Brakmoor.Engine.Rendering;

/// <summary>The light, air and grading of a scene; unchanged, a clear day. Colours are linear light, and may be above 1.</summary>
public sealed record Look
{
    public static readonly Look Daylight = new();

    /// <summary>Degrees: 0 is north (+z), 90 east (+x).</summary>
    public float SunTurn { get; init; } = 112;

    /// <summary>Degrees above the horizon.</summary>
    public float SunHeight { get; init; } = 36;

    public Vector3 Sun { get; init; } = new(4.0f, 3.1f, 2.1f);

    /// <summary>Indoors the sun stands for a spotlight, and this is the radius of its pool of light; 0 lights everything.</summary>
    public float Pool { get; init; }

    public Vector3 SkyTop { get; init; } = new(0.12f, 0.32f, 0.78f);
    public Vector3 SkyEdge { get; init; } = new(0.62f, 0.80f, 1.0f);

    /// <summary>How much of the sky is clouded, 0 to about 1.</summary>
    public float Clouds { get; init; } = 0.5f;

    /// <summary>Light in the shade; mixed from the sky when not given.</summary>
    public Vector3? Shade { get; init; }

    /// <summary>Light thrown back by the land.</summary>
    public Vector3 Ground { get; init; } = new(0.20f, 0.17f, 0.12f);

    /// <summary>The dark band that metal, glass and puddles mirror above the horizon; w is its height.</summary>
    public Vector4 Treeline { get; init; } = new(0.07f, 0.11f, 0.09f, 0.26f);

    /// <summary>How strongly the sky lights up outlines.</summary>
    public float Rim { get; init; } = 0.25f;

    /// <summary>The fog's density: 0.002 is a clear day, 0.022 leaves a sight of 70 metres.</summary>
    public float Haze { get; init; } = 0.0020f;

    public Vector3 HazeColour { get; init; } = new(0.48f, 0.62f, 0.80f);

    /// <summary>How much thinner the fog is with each metre of height.</summary>
    public float HazeThinning { get; init; } = 0.025f;

    /// <summary>How much the fog glows towards the sun.</summary>
    public float HazeSun { get; init; } = 0.12f;

    /// <summary>What wheels throw onto the lower parts of models.</summary>
    public Vector3 Mud { get; init; } = new(0.17f, 0.115f, 0.07f);

    /// <summary>1 covers all that faces up.</summary>
    public float Snow { get; init; }

    /// <summary>How bumpy the ground is: 1 for earth, less for concrete or steel.</summary>
    public float Gravel { get; init; } = 1;

    /// <summary>The colour of baked lamplight at full strength; zero in a scene without any.</summary>
    public Vector3 Lamplight { get; init; }

    /// <summary>How much bright parts spill over their surroundings.</summary>
    public float Glow { get; init; } = 0.22f;

    /// <summary>The brightness from which they do.</summary>
    public float GlowFrom { get; init; } = 1.6f;

    public float Exposure { get; init; } = 0.88f;
    public float Contrast { get; init; } = 0.3f;
    public float Saturation { get; init; } = 1.04f;
    public Vector3 ShadowTint { get; init; } = new(0.95f, 0.99f, 1.07f);
    public Vector3 LightTint { get; init; } = new(1.03f, 1.0f, 0.95f);
    public float Vignette { get; init; } = 0.35f;

    public Vector3 TowardsSun => Quaternion.Euler(-SunHeight, SunTurn, 0).Rotate(Vector3.UnitZ);
}
