namespace Brakmoor.Client.Render.Effects;

/// <summary>A jet of fire. Stopping only ends emission; flames in flight burn out.</summary>
public sealed class FlamethrowerEffect : AttachedParticleEffect
{
    /// <summary>Sideways speed factor for flames that hit something.</summary>
    private const float Splash = 2.5f;

    /// <summary>Distance to the obstacle in metres, where the flames stop and spread out.</summary>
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
