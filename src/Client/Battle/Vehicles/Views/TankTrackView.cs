namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>One track: runs at the mean speed of its physics wheels and spins all its wheels to match.</summary>
public sealed class TankTrackView : Component
{
    /// <summary>How much faster than the ground it is shown (m/s). The wheels may slip at 40 m/s, at which the links would flicker.</summary>
    private const float MaxSlip = 3;

    private RigidBody? _body;

    /// <summary>Links that pass in one turn of a wheel.</summary>
    public float TrackSpeedCoeff { get; set; }

    /// <summary>How far it runs in one turn of a wheel (m).</summary>
    public float WheelCircumference { get; init; }

    /// <summary>In their order along the track.</summary>
    public IReadOnlyList<TankWheelView> TrackWheelViews { get; init; } = [];

    public float FinalRPM { get; private set; }

    /// <summary>How far the track has run, in parts of a link; negative when it has run backwards.</summary>
    public float TrackOffset { get; private set; }

    protected override void OnStart() => _body = SceneObject.GetAbove<RigidBody>();

    protected override void OnUpdate()
    {
        FinalRPM = LimitSlip(MeanRpm());
        TrackOffset = (TrackOffset + FinalRPM * TrackSpeedCoeff * Clock.Delta / 60) % 1;
        for (int i = 0; i < TrackWheelViews.Count; i++)
        {
            var wheel = TrackWheelViews[i];
            wheel.SetFinalRPM(FinalRPM);
            if (!wheel.InterpolatedView)
                continue;

            var between = (TrackWheelViews[i - 1].Transform.Position + TrackWheelViews[i + 1].Transform.Position) / 2;
            wheel.SetData(between, Quaternion.Identity, 0, 0);
        }
    }

    private float LimitSlip(float rpm)
    {
        if (_body == null || TrackWheelViews.Count == 0)
            return rpm;

        float groundSpeed = Vector3.Dot(_body.VelocityAt(TrackWheelViews[0].Transform.Position), Transform.Forward);
        float maxRpm = (MathF.Abs(groundSpeed) + MaxSlip) * 60 / WheelCircumference;
        return MathX.Clamp(rpm, -maxRpm, maxRpm);
    }

    private float MeanRpm()
    {
        float sum = 0;
        int count = 0;
        for (int i = 0; i < TrackWheelViews.Count; i++)
        {
            if (TrackWheelViews[i].InterpolatedView)
                continue;

            sum += TrackWheelViews[i].WheelRPM;
            count++;
        }
        return count == 0 ? 0 : sum / count;
    }
}
