namespace Brakmoor.Client.Toolbox;

/// <summary>A claim on one particle of a shared system: what its owner wants it to look like.</summary>
public sealed class ParticlesCacheReference
{
    public Vector3 Position { get; set; }

    /// <summary>Euler degrees.</summary>
    public Vector3 Rotation { get; set; }

    public bool ApplyRotation { get; init; }

    public Colour StartColor { get; set; }

    public float StartSize { get; set; }

    public bool ApplyStartSize { get; set; }

    /// <summary>The owner has let go; the cache drops the claim after this frame's updates.</summary>
    public bool Killed { get; set; }
}
