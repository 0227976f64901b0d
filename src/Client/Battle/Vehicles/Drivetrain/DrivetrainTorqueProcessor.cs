namespace QV.Gameplay.Vehicle.Drivetrain;

/// <summary>A node of the tree that carries the engine's torque to the wheels.</summary>
public interface IDrivetrainTorqueProcessor
{
    /// <summary>As it was last measured.</summary>
    float RPM { get; }

    /// <summary>Measured now, at the wheels.</summary>
    float GetRPM();

    void SetEngineTorque(float torque);
}

/// <summary>A node of the drivetrain that stands in a physics model.</summary>
public abstract class DrivetrainTorqueProcessor : Component, IDrivetrainTorqueProcessor
{
    public abstract float RPM { get; }

    public abstract float GetRPM();

    public abstract void SetEngineTorque(float torque);
}
