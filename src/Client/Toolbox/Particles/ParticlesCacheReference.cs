namespace Brakmoor.Client.Toolbox;

/// <summary>A claim on one particle of a shared system, with the look that its owner wants.</summary>
public sealed class ParticlesCacheReference
{
    public Vector3 Position { get; set; }

    /// <summary>Euler degrees.</summary>
    public Vector3 Rotation { get; set; }

    public bool ApplyRotation { get; init; }

    public Colour StartColor { get; set; }

    public float StartSize { get; set; }

    public bool ApplyStartSize { get; set; }

    /// <summary>True once the owner has released the claim; the cache drops it after this frame's updates.</summary>
    public bool Killed { get; set; }
}
