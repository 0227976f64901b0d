using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>The global shader parameters of a scene. The defaults are a clear day. Colours are linear light, and may exceed 1.</summary>
public sealed record Look
{
    public static readonly Look Daylight = new();

    /// <summary>The global keywords, with which every lit shader is compiled.</summary>
    public ShaderFeatures Keywords { get; init; } = ShaderFeatures.TextureFogEnabled;

    /// <summary>Degrees: 0 is north (+z), 90 east (+x).</summary>
    public float SunTurn { get; init; } = 112;

    /// <summary>Degrees above the horizon.</summary>
    public float SunHeight { get; init; } = 36;

    public Vector3 Sun { get; init; } = new(4.0f, 3.1f, 2.1f);

    /// <summary>Edges along it cast the smoothest shadows; slanting ones show the shadow map's steps.</summary>
    public Vector3 ShadowAxis { get; init; } = Vector3.UnitY;

    /// <summary>Indoors the sun stands in for a spotlight, and this is the radius of its pool of light; 0 lights everything.</summary>
    public float Pool { get; init; }

    public Sky Sky { get; init; } = new();

    /// <summary>The ambient light from above; mixed from the sky if null.</summary>
    public Vector3? Shade { get; init; }

    /// <summary>The ambient light from below, reflected by the land.</summary>
    public Vector3 Ground { get; init; } = new(0.20f, 0.17f, 0.12f);

    /// <summary>If set, it replaces <see cref="Shade"/> and <see cref="Ground"/>.</summary>
    public SphericalHarmonics? AmbientProbe { get; init; }

    /// <summary>How strongly the sky lights up outlines.</summary>
    public float Rim { get; init; } = 0.25f;

    /// <summary>The fog's density: 0.002 is a clear day, 0.022 leaves a visibility of 70 metres.</summary>
    public float Haze { get; init; } = 0.0020f;

    public Vector3 HazeColour { get; init; } = new(0.48f, 0.62f, 0.80f);

    /// <summary>How much thinner the fog is with each metre of height.</summary>
    public float HazeThinning { get; init; } = 0.025f;

    /// <summary>The height above the scene's light at which the fog has its nominal density.</summary>
    public float HazeHeightOffset { get; init; }

    /// <summary>The most that fog can hide, 0 to 1.</summary>
    public float MaxHaze { get; init; } = 1;

    /// <summary>With texture fog: how much the fog glows towards the sun.</summary>
    public float HazeSun { get; init; } = 0.12f;

    /// <summary>With texture fog: multiplies the fog's colour, by view direction.</summary>
    public SphericalHarmonics HazeByDirection { get; init; } = SphericalHarmonics.Uniform(Vector3.One);

    /// <summary>Multiplies the colour of every lit surface.</summary>
    public Vector3 AlbedoTint { get; init; } = Vector3.One;

    /// <summary>What wheels throw onto the lower parts of models.</summary>
    public Vector3 Mud { get; init; } = new(0.17f, 0.115f, 0.07f);

    /// <summary>1 covers everything that faces up.</summary>
    public float Snow { get; init; }

    /// <summary>How bumpy the ground is: 1 for earth, less for concrete or steel.</summary>
    public float Gravel { get; init; } = 1;

    /// <summary>The colour of baked lamplight at full strength; zero in a scene without any.</summary>
    public Vector3 Lamplight { get; init; }

    /// <summary>They move foliage while <see cref="ShaderFeatures.WindSupported"/> is on.</summary>
    public IReadOnlyList<WindWave> WindWaves { get; init; } = [];

    /// <summary>Tints grass by its position; mid grey is neutral.</summary>
    public Texture? GrassVariation { get; init; }

    /// <summary>Tints all other foliage by its position; mid grey is neutral.</summary>
    public Texture? TreeVariation { get; init; }

    /// <summary>Half the side of the square around the origin that the variation textures cover.</summary>
    public float VariationSize { get; init; } = 100;

    public ToneCurve ToneCurve { get; init; } = ToneCurve.Default;

    public Vector3 TowardsSun => Quaternion.Euler(-SunHeight, SunTurn, 0).Rotate(Vector3.UnitZ);

    public SphericalHarmonics Ambient =>
        AmbientProbe ?? SphericalHarmonics.Hemispheres(Shade ?? Sky.Edge * 0.72f + Sky.Top * 0.18f, Ground);

    public Look WithKeyword(ShaderFeatures keyword, bool isOn) => this with { Keywords = isOn ? Keywords | keyword : Keywords & ~keyword };
}
