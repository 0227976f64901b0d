/*
 * Advances a clock of real seconds that returns to zero at the cooldown, and reads both curves at
 * that time to set scale and rotation.
 */
namespace Brakmoor.Client.Toolbox;

/// <summary>Wobbles and swells its object once in each cooldown, to draw attention to it.</summary>
public sealed class Jiggle(Curve amplitudePattern, Curve sizePattern) : Component
{
    private float _AnimationTime;

    /// <summary>In radians a second.</summary>
    public float Frequency { get; init; } = 30;

    /// <summary>In degrees.</summary>
    public float AmplitudeDelta { get; init; } = 10;

    /// <summary>
    /// Added to a scale of one: a pattern value of 0.5 gives 1.6 by default.
    /// </summary>
    public float SizeDelta { get; init; } = 1.2f;

    public float Cooldown { get; init; } = 1.5f;

    public void SetStill()
    {
        Transform.LocalScale = Vector3.One;
        Transform.LocalRotation = Quaternion.Identity;
        // If left enabled, the next update would overwrite the rest pose.
        IsEnabled = false;
    }

    /// <summary>
    /// Starting in the second half brings the first restart within half a cooldown, 0.75 seconds by
    /// default.
    /// </summary>
    protected override void OnEnabled() => _AnimationTime = World.Random.Range(Cooldown / 2, Cooldown);

    protected override void OnUpdate()
    {
        _AnimationTime += Clock.RealDelta;
        if (_AnimationTime >= Cooldown)
            _AnimationTime = 0;

        float degrees = AmplitudeDelta * amplitudePattern.Evaluate(_AnimationTime) * MathF.Sin(_AnimationTime * Frequency);
        Transform.LocalScale = new Vector3(1 + SizeDelta * sizePattern.Evaluate(_AnimationTime));
        Transform.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees));
    }
}
