using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Engine.Animation;

namespace Brakmoor.Client.Content;

/// <summary>
/// Makes four legs trot to the beat of their animator. A foot stays where it came down until it is lifted again, and rests on the
/// ground below it. The body bobs with the steps.
/// </summary>
internal sealed class Gait(Leg[] legs, Action stepped) : Component
{
    /// <summary>Up to this speed (m/s) strides grow longer; above it they come faster.</summary>
    public const float Pace = 4.5f;

    private const float Beat = 0.7f, GroundShare = 0.5f;
    private const float StepHeight = 0.34f, LongestStride = 1.7f, BobHeight = 0.025f;

    /// <summary>How far from its rest position a foot can stay on the ground (m).</summary>
    private const float MaxReach = 1.2f;

    /// <summary>How far above and below its rest position a foot searches for ground (m).</summary>
    private const float Feel = 0.6f;

    /// <summary>How fast the legs fall into step and come to rest, per second.</summary>
    private const float StartRate = 24, StopRate = 6;

    /// <summary>A foot that returns to its rest position is lifted by this fraction of the way.</summary>
    private const float ReturnLift = 0.4f;

    private static readonly Clip Stand = new("Stand"), Walk = new("Walk", Beat) { IsLooping = true };

    private readonly Foot[] _feet = [.. legs.Select(leg => new Foot(leg))];
    private RigidBody? _body;
    private BodySway? _sway;
    private float _phase, _walking;

    public Animator Animator { get; } = new()
    {
        States = [Stand, Walk],
        Transitions = [new(Stand.Name, Walk.Name, "Idle", false), new(Walk.Name, Stand.Name, "Idle")],
        SpeedParameter = "AnimationSpeed",
    };

    protected override void OnStart()
    {
        _body = SceneObject.GetAbove<RigidBody>();
        _sway = _body?.SceneObject.GetBelow<BodySway>();
    }

    protected override void OnLateUpdate()
    {
        bool isWalking = Animator.State == Walk;
        _walking = MathX.MoveTowards(_walking, isWalking ? 1 : 0, (isWalking ? StartRate : StopRate) * Clock.Delta);
        if (isWalking)
            Advance(Animator.Time / Beat);

        float groundSeconds = Beat * GroundShare / MathF.Max(1, Animator.Number("AnimationSpeed"));
        foreach (var foot in _feet)
            Step(foot, groundSeconds);

        // Lowest when a pair of feet comes down.
        float rise = float.SinPi(_phase * 2);
        _sway?.Lift = rise * rise * BobHeight * _walking;
    }

    // One pair of feet comes down at the start of the beat, the other in its middle.
    private void Advance(float phase)
    {
        if (phase < 0.5f != _phase < 0.5f)
            stepped();
        _phase = phase;
    }

    private void Step(Foot foot, float groundSeconds)
    {
        // Diagonally opposite legs step together.
        var leg = foot.Leg;
        float phase = (_phase + (leg.Rest.X * leg.Rest.Z > 0 ? 0 : 0.5f)) % 1;
        float swing = MathX.InverseLerp(GroundShare, 1, phase);

        var velocity = _body?.VelocityAt(leg.Hip.TransformPoint(leg.Rest)) ?? Vector3.Zero;
        var stride = (leg.Hip.InverseTransformDirection(velocity).Flat() * groundSeconds).ClampLength(LongestStride);
        var landing = leg.Rest + stride / 2;
        if (_walking == 0)
            foot.Rest();
        else if (swing == 0)
            foot.StandAt(landing);
        else
            foot.Planted = null;

        var step = Vector3.Lerp(foot.LastStand, landing, MathX.SmoothStep(0, 1, swing));
        float returnLift = float.SinPi(_walking) * ReturnLift * Vector3.Distance(step, leg.Rest);
        var place = Vector3.Lerp(leg.Rest, step, _walking);
        float stepLift = float.SinPi(swing) * StepHeight * _walking + foot.EarlyLift * (1 - swing);
        place.Y += GroundRise(leg, place) + MathF.Max(returnLift, stepLift);
        leg.Reach(place);
    }

    private float GroundRise(Leg leg, Vector3 foot) =>
        World.Physics.RayCast(leg.Hip.TransformPoint(foot + Vector3.UnitY * Feel), -leg.Hip.Up, Feel * 2, Layers.Masks.Ground, out var hit)
            ? Feel - hit.Distance
            : 0;

    private sealed class Foot(Leg leg)
    {
        public Leg Leg => leg;

        /// <summary>Where it stands in the world, or null while it swings.</summary>
        public Vector3? Planted { get; set; }

        /// <summary>Where it stands or last stood, relative to the hip.</summary>
        public Vector3 LastStand { get; private set; } = leg.Rest;

        /// <summary>How high it is lifted because its place on the ground got out of reach (m).</summary>
        public float EarlyLift { get; private set; }

        public void Rest()
        {
            Planted = null;
            EarlyLift = 0;
            LastStand = leg.Rest;
        }

        /// <param name="landing">Relative to the hip. Matters only in the moment in which the foot comes down.</param>
        public void StandAt(Vector3 landing)
        {
            Planted ??= leg.Hip.TransformPoint(landing);
            var offset = (leg.Hip.InverseTransformPoint(Planted.Value) - leg.Rest).Flat();
            LastStand = leg.Rest + offset.ClampLength(MaxReach);
            EarlyLift = MathX.Clamp(offset.Length() - MaxReach, 0, StepHeight);
        }
    }
}
