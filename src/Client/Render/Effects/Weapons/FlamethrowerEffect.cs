namespace Brakmoor.Client.Render.Effects;

/// <summary>A jet of fire. Stopped, it only runs dry: the flames that are on their way burn out.</summary>
public sealed class FlamethrowerEffect : AttachedParticleEffect
{
    /// <summary>How much faster flames run sideways once they have met something.</summary>
    private const float Splash = 2.5f;

    /// <summary>Metres to what is in the way; there the flames spread out and go no farther.</summary>
    public float Reach { get; set; } = float.MaxValue;

    private List<ParticleSystem> ParticleSystems => field ??= SceneObject.AllBelow<ParticleSystem>();

    public override void Stop() => MainParticleSystem.Stop();

    protected override void OnLateUpdate()
    {
        foreach (var spray in ParticleSystems)
        {
            if (!spray.ParticlesFollow)
                Deflect(spray.Particles);
        }
    }

    private void Deflect(Span<Particle> flames)
    {
        Vector3 nozzle = Transform.Position, ahead = Transform.Forward;
        foreach (ref var flame in flames)
        {
            float forwards = Vector3.Dot(flame.Velocity, ahead);
            if (forwards > flame.Velocity.Length() / 2 && Vector3.Dot(flame.Position - nozzle, ahead) + forwards * Clock.Delta > Reach)
                flame.Velocity = (flame.Velocity - ahead * forwards) * Splash;
        }
    }
}
