using Brakmoor.Engine.Animation;

namespace Brakmoor.Client.Content;

/// <summary>
/// Makes four legs trot to the beat of their animator. A planted foot moves back exactly as fast as the vehicle moves over it,
/// in any direction, and rests on the ground below it.
/// </summary>
internal sealed class Gait(Leg[] legs, Action stepped) : Component
{
    /// <summary>Up to this speed (m/s) strides grow longer; above it they come faster.</summary>
    public const float Pace = 4.5f;

    private const float Beat = 0.7f, GroundShare = 0.5f;
    private const float StepHeight = 0.34f, LongestStride = 1.7f;

    /// <summary>How far above and below its rest position a foot searches for ground (m).</summary>
    private const float Feel = 0.6f;

    /// <summary>How fast the legs fall into step and come to rest, per second.</summary>
    private const float Readiness = 6;

    private static readonly Clip Stand = new("Stand"), Walk = new("Walk", Beat) { IsLooping = true };

    private RigidBody? _body;
    private float _phase, _walking;

    public Animator Animator { get; } = new()
    {
        States = [Stand, Walk],
        Transitions = [new(Stand.Name, Walk.Name, "Idle", false), new(Walk.Name, Stand.Name, "Idle")],
        SpeedParameter = "AnimationSpeed",
    };

    protected override void OnStart() => _body = SceneObject.GetAbove<RigidBody>();

    protected override void OnLateUpdate()
    {
        bool isWalking = Animator.State == Walk;
        _walking = MathX.MoveTowards(_walking, isWalking ? 1 : 0, Readiness * Clock.Delta);
        if (isWalking)
            Advance(Animator.Time / Beat);

        float groundSeconds = Beat * GroundShare / MathF.Max(1, Animator.Number("AnimationSpeed"));
        foreach (var leg in legs)
            Step(leg, groundSeconds);
    }

    // One pair of feet comes down at the start of the beat, the other in its middle.
    private void Advance(float phase)
    {
        if (phase < 0.5f != _phase < 0.5f)
            stepped();
        _phase = phase;
    }

    private void Step(Leg leg, float groundSeconds)
    {
        // Diagonally opposite legs step together.
        float phase = (_phase + (leg.Rest.X * leg.Rest.Z > 0 ? 0 : 0.5f)) % 1;
        float swing = MathX.InverseLerp(GroundShare, 1, phase);
        float ahead = phase < GroundShare ? 0.5f - phase / GroundShare : MathX.SmoothStep(0, 1, swing) - 0.5f;

        var velocity = _body?.VelocityAt(leg.Hip.TransformPoint(leg.Rest)) ?? Vector3.Zero;
        var stride = (leg.Hip.InverseTransformDirection(velocity).Flat() * groundSeconds).ClampLength(LongestStride);
        var foot = leg.Rest + stride * (ahead * _walking);
        foot.Y += GroundRise(leg, foot) + float.SinPi(swing) * StepHeight * _walking;
        leg.Reach(foot);
    }

    private float GroundRise(Leg leg, Vector3 foot) =>
        World.Physics.RayCast(leg.Hip.TransformPoint(foot + Vector3.UnitY * Feel), -leg.Hip.Up, Feel * 2, Layers.Masks.Ground, out var hit)
            ? Feel - hit.Distance
            : 0;
}
