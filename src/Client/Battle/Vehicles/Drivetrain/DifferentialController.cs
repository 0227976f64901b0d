namespace QV.Gameplay.Vehicle.Drivetrain;

/// <summary>Splits torque among its outputs, and shifts it from the faster ones to the slower so that they turn together.</summary>
public sealed class DifferentialController : DrivetrainTorqueProcessor
{
    private float _RPM;

    /// <summary>Extra torque (Nm) an output gets per rpm it lags behind the mean, limited to its own share.</summary>
    public float SlipStiffness { get; init; }

    public IReadOnlyList<DrivetrainTorqueProcessor> TorqueOutputs { get; init; } = [];

    /// <summary>Logs every output torque.</summary>
    public bool DebugItem { get; init; }

    public override float RPM => _RPM;

    public override float GetRPM()
    {
        float mean = 0;
        for (int i = 0; i < TorqueOutputs.Count; i++)
            mean += TorqueOutputs[i].GetRPM() / TorqueOutputs.Count;
        return mean;
    }

    public override void SetEngineTorque(float torque)
    {
        _RPM = GetRPM();
        float share = torque / TorqueOutputs.Count, limit = MathF.Abs(share);
        for (int i = 0; i < TorqueOutputs.Count; i++)
        {
            var output = TorqueOutputs[i];
            float outputTorque = share + MathX.Clamp((_RPM - output.RPM) * SlipStiffness, -limit, limit);
            if (DebugItem)
                EngineLog.Info($"{outputTorque} Nm", output);
            output.SetEngineTorque(outputTorque);
        }
    }
}
