namespace Brakmoor.Client.Render.Effects;

/// <summary>A blast whose pellets show the spread and the range of the gun.</summary>
public sealed class ShotgunShotEffect : AttachedParticleEffect
{
    /// <summary>The speed of the pellet that just reaches the range, as a fraction from slowest to fastest.</summary>
    private const float ReachingSpeed = 0.65f;

    private bool _arePelletsAimed;

    public required ParticleSystem ConeBulletsEffect { get; init; }

    /// <param name="spreadAngle">Degrees from the middle of the cone to its side.</param>
    /// <param name="spreadYScale">The cone's height divided by its width.</param>
    public void Setup(float spreadAngle, float spreadYScale, float maxRange)
    {
        var speed = ConeBulletsEffect.StartSpeed;
        ConeBulletsEffect.Emitter = ConeBulletsEffect.Emitter with { Angle = spreadAngle, Scale = new(1, spreadYScale, 1) };
        ConeBulletsEffect.StartLifetime = maxRange / MathX.Lerp(speed.Min, speed.Max, ReachingSpeed);
    }

    protected override void OnParticleEffectStarted() => _arePelletsAimed = false;

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (_arePelletsAimed)
            return;

        // Each pellet ends at its first hit; otherwise pellets would visibly pass through cover.
        foreach (ref var pellet in ConeBulletsEffect.Particles)
        {
            float speed = pellet.Velocity.Length(), way = speed * pellet.RemainingLifetime;
            if (World.Physics.RayCast(pellet.Position, pellet.Velocity / speed, way, Layers.Masks.ProjectileObstacle, out var hit))
                pellet.StartLifetime = pellet.RemainingLifetime = hit.Distance / speed;
            _arePelletsAimed = true;
        }
    }
}
