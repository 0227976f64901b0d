namespace Brakmoor.Client.Content;

/// <summary>A lamp whose light is baked into the scenery; see <see cref="Lamplight"/>.</summary>
/// <param name="Reach">The distance at which its light has faded to nothing.</param>
/// <param name="Halo">The width of the glow around it in metres; 0 for the light of a window.</param>
public readonly record struct BakedLamp(Vector3 At, float Reach, float Strength = 1, float Halo = 3)
{
    /// <summary>Whether a visible cone of light hangs below it.</summary>
    public bool HasBeam { get; init; }

    /// <summary>How much of its light it throws straight down, 0 to 1.</summary>
    public float Focus { get; init; }

    /// <summary>Adds an inverse-square falloff that halves its light at this distance. Without it the lamp floods its reach.</summary>
    public float? HalfDistance { get; init; }

    /// <summary>Returns the light that arrives at a distance, before shadows.</summary>
    /// <param name="downwards">1 straight below the lamp, 0 level with it.</param>
    public float IntensityAt(float distance, float downwards)
    {
        float fade = 1 - distance * distance / (Reach * Reach);
        float falloff = HalfDistance is { } half ? 1 + distance * distance / (half * half) : 1;
        float cone = float.Lerp(1, MathF.Pow(MathF.Max(downwards, 0), 9), Focus);
        return Strength * cone * fade * fade * fade / falloff;
    }
}
