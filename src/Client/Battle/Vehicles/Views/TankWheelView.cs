namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>A wheel inside a track. It never steers, and spins as fast as the whole track runs.</summary>
public sealed class TankWheelView : WheelView
{
    /// <summary>It has no physics wheel and keeps half-way between its neighbours, so it is never a track's first or last.</summary>
    public bool InterpolatedView { get; init; }

    public float RPMCoeff { get; init; } = 1;
    public float WheelRPM { get; private set; }
    public float FinalRPM { get; private set; }

    public override void SetData(Vector3 position, Quaternion rotation, float rpm, float steeringAngle)
    {
        WheelRPM = rpm;
        MoveTo(position);
    }

    public void SetFinalRPM(float rpm)
    {
        FinalRPM = RPMCoeff * rpm;
        Spin(rpm);
    }
}
