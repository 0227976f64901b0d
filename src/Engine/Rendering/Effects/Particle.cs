namespace Brakmoor.Engine.Rendering;

/// <summary>One live particle, in the world or, where the system's particles follow it, in its object's space.</summary>
public struct Particle
{
    public Vector3 Position, Velocity;

    /// <summary>Euler degrees; only z counts while it faces the camera.</summary>
    public Vector3 Rotation;

    /// <summary>Degrees a second about z.</summary>
    public float Spin;

    public Colour StartColour;

    /// <summary>Its width in metres.</summary>
    public float StartSize;

    public float StartLifetime;

    /// <summary>At 0 or below, it is removed with the next step.</summary>
    public float RemainingLifetime;

    /// <summary>Its serial number in the system. Selects its outline, and whether lower quality levels skip it.</summary>
    internal int Number;

    /// <summary>From born (0) to dead (1).</summary>
    public readonly float Age => MathX.Clamp01(1 - RemainingLifetime / StartLifetime);
}

/// <summary>A range from which each particle gets a random value. A single number converts to a constant.</summary>
public readonly record struct Between(float Min, float Max)
{
    public static implicit operator Between(float value) => new(value, value);

    public float Sample(RandomSource random) => random.Range(Min, Max);
}

/// <summary>Two colours between which each particle gets a random mix. A single colour converts to a constant.</summary>
public readonly record struct ColourBetween(Colour Min, Colour Max)
{
    public static implicit operator ColourBetween(Colour colour) => new(colour, colour);

    public Colour Sample(RandomSource random) => Colour.Mix(Min, Max, random.Value());
}

/// <summary>How a particle's sprite is turned.</summary>
public enum ParticleFacing
{
    Camera,

    /// <summary>Faces the camera and is stretched along its velocity, like a spark.</summary>
    Velocity,

    /// <summary>By its own rotation alone; turned 90 degrees about x it lies on the ground.</summary>
    Fixed,
}
