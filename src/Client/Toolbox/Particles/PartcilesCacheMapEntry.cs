namespace Brakmoor.Client.Toolbox;

/// <summary>A shared system and the claims on it. Each claim drives the live particle of the same index.</summary>
internal sealed class PartcilesCacheMapEntry(ParticleSystem system)
{
    private readonly List<ParticlesCacheReference> _references = [];

    public void Add(ParticlesCacheReference reference, Colour colour)
    {
        system.Emit(reference.Position, colour);
        _references.Add(reference);
    }

    /// <summary>Claims beyond the system's max particle count are not drawn.</summary>
    public void Update()
    {
        _references.RemoveAll(static reference => reference.Killed);
        system.Emit(Math.Max(0, _references.Count - system.Particles.Length));

        var particles = system.Particles;
        for (int index = 0; index < particles.Length; index++)
        {
            if (index < _references.Count)
                Drive(ref particles[index], _references[index]);
            else
                particles[index].RemainingLifetime = -1;
        }
    }

    private static void Drive(ref Particle particle, ParticlesCacheReference reference)
    {
        particle.Position = reference.Position;
        particle.StartColour = reference.StartColor;
        if (reference.ApplyStartSize)
            particle.StartSize = reference.StartSize;

        if (reference.ApplyRotation)
            particle.Rotation = reference.Rotation;
    }
}
