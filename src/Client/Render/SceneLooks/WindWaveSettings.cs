namespace Brakmoor.Client.Render;

/// <summary>One wave of a scene's wind. It runs along its object's forward axis; <see cref="WindWave"/> explains the values.</summary>
public sealed class WindWaveSettings : Component
{
    public float Amplitude { get; init; }
    public float Length { get; init; } = 1;

    /// <summary>Metres per second.</summary>
    public float Speed { get; init; }

    public float Steepness { get; init; }

    /// <summary>Turns its object to a heading in degrees.</summary>
    public float Heading { init => Transform.LocalRotation = Quaternion.Yaw(value); }

    public WindWave Wave => new(Amplitude, Length, -Speed, Steepness, Transform.Forward.Flat().Normalized());
}
