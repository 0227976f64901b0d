namespace QV.Gameplay.Vehicle.Drivetrain;

/// <summary>The visible wheel that follows a physics wheel.</summary>
public interface IWheelView
{
    void SetData(Vector3 position, Quaternion rotation, float rpm, float steeringAngle);
}
