namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>One track: runs at the mean speed of its physics wheels and spins all its wheels to match.</summary>
public sealed class TankTrackView : Component
{
    /// <summary>Links that pass in one turn of a wheel.</summary>
    public float TrackSpeedCoeff { get; set; }

    /// <summary>In their order along the track.</summary>
    public IReadOnlyList<TankWheelView> TrackWheelViews { get; init; } = [];

    public float FinalRPM { get; private set; }

    /// <summary>How far the track has run, in parts of a link; negative when it has run backwards.</summary>
    public float TrackOffset { get; private set; }

    protected override void OnUpdate()
    {
        FinalRPM = MeanRpm();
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
