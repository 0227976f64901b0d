/*
 * Follows the wheel's ground contact every frame, but passes the slip strength to the particle
 * systems below it only once per SlipInterval. Show is the single place that sets the strength and
 * restarts that countdown.
 */
using QV.Gameplay.Vehicle.Drivetrain;

namespace Brakmoor.Client.Render.Effects;

/// <summary>What a spinning wheel throws up where it touches the ground.</summary>
public sealed class WheelSlipEffect : ParticleEffect
{
    private const float SlipInterval = 0.1f;

    private List<InterpolatedParticleSystem> _InterpolatedParticleSystems = [];
    private float _untilNextSlip;

    public Transform? WheelView { get; set; }
    public WheelController? WheelController { get; set; }

    protected override void OnCreated() => _InterpolatedParticleSystems = SceneObject.AllBelow<InterpolatedParticleSystem>();

    /// <summary>
    /// Clears the strength left from an earlier use until the first sample.
    /// </summary>
    protected override void OnParticleEffectStarted() => Show(0);

    protected override void OnUpdate()
    {
        base.OnUpdate();
        if (WheelController.IfAlive() is not { } wheel)
            return;

        // Off the ground, the effect stays at the last contact point.
        if (wheel.HasGroundContact && WheelView?.SceneObject.Parent is { } axis)
            Transform.SetPositionAndRotation(wheel.GroundHit.Point, axis.Transform.Rotation);

        _untilNextSlip -= Clock.Delta;
        // A slip of 0.75 with a brake torque of 0.5 gives 0.5 * 0.5 = 0.25.
        if (_untilNextSlip <= 0)
            Show(Strength(wheel.ForwardSlip, wheel.WheelCollider.BrakeTorque));
    }

    /// <summary>From 0 to 1. A wheel that grips half way or better shows nothing, and neither does a braked one.</summary>
    private static float Strength(float forwardSlip, float brakeTorque) =>
        MathX.Clamp01(2 * forwardSlip - 1) * MathX.Clamp01(1 - brakeTorque);

    private void Show(float strength)
    {
        _untilNextSlip = SlipInterval;
        foreach (var particles in _InterpolatedParticleSystems)
            particles.SetFraction(strength);
    }
}
