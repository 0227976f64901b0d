/*
 * Derives sounds from the vehicle's motion. Each update reads the wheels and the movement
 * controller, feeds the loop that suits the suspension view, and then checks for a landing; a view
 * with legs raises step sounds through its event instead. Contacts arrive separately and are
 * judged by the velocity stored in the last fixed update. Landings and crashes both end in
 * PlayBlow, which sets their strength by speed.
 */
using Brakmoor.Client.Battle.Vehicles;
using QV.Gameplay.Vehicle;
using QV.Gameplay.Vehicle.Drivetrain;

namespace Brakmoor.Client.Render.Audio;

/// <summary>A vehicle's sounds other than the engine: tracks, steps or skidding tyres, landings and crashes.</summary>
public sealed class DrivingSounds(AudioService audioService) : Component, IContactListener
{
    /// <summary>The speed at which the track sound plays at its original pitch (m/s).</summary>
    private const float TrackSpeed = 7;

    /// <summary>From the middle to the tracks, which also move when the vehicle turns on the spot (m).</summary>
    private const float HalfWidth = 1;

    /// <summary>How much the loops' volume can change per second.</summary>
    private const float Swell = 5;

    /// <summary>Seconds in the air after which touching the ground counts as a landing.</summary>
    private const float MinFlight = 0.2f;

    /// <summary>
    /// Silent maps to strength 0 and Full to 1. A blow at 5.5 m/s lies halfway between 2 and 9, so
    /// it plays at 0.5.
    /// </summary>
    private static readonly (float Silent, float Full) Slip = (0.35f, 0.9f), SkidSpeed = (2, 6), BlowSpeed = (2, 9);

    private readonly LastingSound _tracks = new(audioService, "Tracks"), _skid = new(audioService, "Skid");
    private List<WheelController> _wheels = [];
    private VehicleMovementController _movement = null!;
    private SuspensionView? _suspension;
    private Vector3 _velocityBeforeStep;
    /// <summary>
    /// Both loops can share _strength, since the suspension view picks just one of them.
    /// </summary>
    private float _strength, _flight, _fallSpeed;

    void IContactListener.OnContact(Contact contact)
    {
        // The contact may already have changed the current velocity, so the stored one is used. An
        // object without a body counts as standing still.
        var relative = _velocityBeforeStep - (contact.Other.SceneObject.GetAbove<RigidBody>()?.Velocity ?? Vector3.Zero);
        // Only speed against the normal counts: scraping along a wall gives about 0, driving
        // straight into it at 6 m/s gives 6.
        PlayBlow("Crash", -Vector3.Dot(relative, contact.Normal), contact.Point);
    }

    protected override void OnCreated()
    {
        _movement = SceneObject.Require<VehicleMovementController>();
        _wheels = SceneObject.AllBelow<WheelController>();
        _suspension = SceneObject.GetBelow<SuspensionView>();
        (_suspension as LegsSuspensionView)?.Stepped += Step;
    }

    protected override void OnFixedUpdate() => _velocityBeforeStep = _movement.Rigidbody.Velocity;

    protected override void OnUpdate()
    {
        bool isGrounded = _wheels.Exists(static wheel => wheel.HasGroundContact);
        // In the air the pace is 0, so the loop dies away.
        float pace = isGrounded ? _movement.PlanarVelocity.Length() + MathF.Abs(_movement.AngularVelocity.Y) * HalfWidth : 0;
        if (_suspension is TankSuspensionView)
            Rattle(pace);
        else if (_suspension is not LegsSuspensionView)
            Skid(pace);
        WatchFlight(isGrounded);
    }

    protected override void OnDisabled()
    {
        _tracks.Stop(fade: false);
        _skid.Stop(fade: false);
    }

    private void Rattle(float pace)
    {
        float share = pace / TrackSpeed;
        // At 7 m/s the share is 1, giving full strength and pitch 1. The pitch is 0.6 at a
        // standstill and reaches its cap of 1.4 at 14 m/s.
        _tracks.Keep(Transform.Position, SwellTo(MathX.InverseLerp(0.03f, 1, share)), pitch: MathX.Clamp(0.6f + 0.4f * share, 0, 1.4f));
    }

    private void Step() => audioService.PlaySound3D("WalkerStep", forceSingle: false, rise: false, Transform.Position);

    private void Skid(float pace)
    {
        float slip = 0;
        foreach (var wheel in _wheels)
            slip += new Vector2(wheel.ForwardSlip, wheel.SidewaysSlip).Length() / _wheels.Count;
        // Slip and speed must both be present: a mean slip of 0.9 at 4 m/s gives 1 * 0.5.
        _skid.Keep(Transform.Position, SwellTo(Share(Slip, slip) * Share(SkidSpeed, pace)));
    }

    private void WatchFlight(bool isGrounded)
    {
        // Must run before the assignments below: _flight and _fallSpeed still hold the last
        // update's values, from before the ground stopped the fall.
        if (isGrounded && _flight >= MinFlight)
            PlayBlow("Landing", _fallSpeed, Transform.Position);
        _flight = isGrounded ? 0 : _flight + Clock.Delta;
        _fallSpeed = -_movement.Velocity.Y;
    }

    private void PlayBlow(string trackName, float speed, Vector3 place)
    {
        if (speed <= BlowSpeed.Silent)
            return;

        // Each vehicle and track has its own gate, so a crash does not hold back a landing.
        var blow = audioService.PlaySound3D($"{SceneObject.Id}_{trackName}", trackName, forceSingle: false, rise: false, place);
        (blow as AudioTrack)?.Strength = Share(BlowSpeed, speed);
    }

    private float SwellTo(float strength) => _strength = MathX.MoveTowards(_strength, strength, Swell * Clock.Delta);

    private static float Share((float Silent, float Full) range, float value) => MathX.InverseLerp(range.Silent, range.Full, value);
}
