namespace QV.Gameplay.Vehicle.Suspension;

/// <summary>What one wheel of a physics model takes part in.</summary>
public sealed class WheelSuspensionDescriptor : Component
{
    public bool ApplySteering { get; init; }
    public bool ApplyBrakes { get; init; }
    public Side WheelSide { get; init; }

    public WheelController WheelController => field ??= SceneObject.Need<WheelController>();
}
