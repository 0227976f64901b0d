namespace QV.Gameplay.Vehicle.Drivetrain;

/// <summary>A node of the tree that carries the engine's torque to the wheels.</summary>
public interface IDrivetrainTorqueProcessor
{
    /// <summary>The last measured value.</summary>
    float RPM { get; }

    /// <summary>Measures the current value at the wheels.</summary>
    float GetRPM();

    void SetEngineTorque(float torque);
}

/// <summary>A drivetrain node that is a component of a physics model.</summary>
public abstract class DrivetrainTorqueProcessor : Component, IDrivetrainTorqueProcessor
{
    public abstract float RPM { get; }

    public abstract float GetRPM();

    public abstract void SetEngineTorque(float torque);
}
