namespace Brakmoor.Client.Render.Effects;

/// <summary>A blast whose pellets show the spread and the range of the gun.</summary>
public sealed class ShotgunShotEffect : AttachedParticleEffect
{
    /// <summary>The pellet that just reaches the range lies here between the slowest and the fastest.</summary>
    private const float ReachingSpeed = 0.65f;

    public required ParticleSystem ConeBulletsEffect { get; init; }

    /// <param name="spreadAngle">Degrees from the middle of the cone to its side.</param>
    /// <param name="spreadYScale">The cone's height by its width.</param>
    public void Setup(float spreadAngle, float spreadYScale, float maxRange)
    {
        var speed = ConeBulletsEffect.StartSpeed;
        ConeBulletsEffect.Emitter = ConeBulletsEffect.Emitter with { Angle = spreadAngle, Scale = new(1, spreadYScale, 1) };
        ConeBulletsEffect.StartLifetime = maxRange / MathX.Lerp(speed.Min, speed.Max, ReachingSpeed);
    }
}
