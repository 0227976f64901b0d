namespace Brakmoor.Client.Render.Cameras;

/// <summary>Glides towards the wanted point: slowly right after a change of slot, and ever more closely as it settles.</summary>
public sealed class HangarInterpolationProcess(MenuCameraSettings settings, MenuCameraData data, Clock clock)
    : MenuCameraProcess(settings, data)
{
    /// <summary>In metres: far less than a pixel.</summary>
    private const float ArrivalDistance = 0.0001f;

    private bool _hasFoundSlot;

    public override void Initialize() => SnapToTarget();

    public void SnapToTarget()
    {
        _hasFoundSlot = Data.HangarTarget != null;
        Data.HangarDampingCoeff = 1;
        Data.CurrentHangarPointPosition = Data.TargetHangarPointPosition;
        Data.CurrentHangarPointRotation = Data.TargetHangarPointRotation;
    }

    public override void UpdateData()
    {
        if (!_hasFoundSlot)
            SnapToTarget();

        Data.HangarDampingCoeff = MathX.Lerp(Data.HangarDampingCoeff, 1, clock.Delta * Settings.HangarDampingRestore);
        float part = clock.Delta * MathX.Lerp(Settings.HangarMinDamping, Settings.HangarMaxDamping, Data.HangarDampingCoeff);
        Data.CurrentHangarPointPosition = Vector3.LerpClamped(Data.CurrentHangarPointPosition, Data.TargetHangarPointPosition, part);
        Data.CurrentHangarPointRotation = Quaternion.SlerpClamped(Data.CurrentHangarPointRotation, Data.TargetHangarPointRotation, part);

        // Rounding would keep it trembling for ever, and the still hangar would be drawn anew in every frame.
        if (Vector3.Distance(Data.CurrentHangarPointPosition, Data.TargetHangarPointPosition) < ArrivalDistance)
        {
            Data.CurrentHangarPointPosition = Data.TargetHangarPointPosition;
            Data.CurrentHangarPointRotation = Data.TargetHangarPointRotation;
        }
    }
}
