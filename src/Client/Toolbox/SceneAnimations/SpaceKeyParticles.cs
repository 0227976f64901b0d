/*
 * Acts on the press and the release of the key, not on its held state, so a subclass that
 * overrides OnUpdate must call the base method.
 */
namespace Brakmoor.Client.Toolbox;

/// <summary>Plays a particle system while the space bar is held.</summary>
public abstract class SpaceKeyParticles : Component
{
    public required ParticleSystem Particles { get; init; }

    protected override void OnCreated()
    {
        Particles.PlaysWhenEnabled = false;
        Particles.Stop();
    }

    protected override void OnUpdate()
    {
        if (World.Input.WasPressed(Key.Space))
            Particles.Play();
        if (World.Input.WasReleased(Key.Space))
            Particles.Stop();
    }
}
