using Brakmoor.Client.Battle.Vehicles;
using QV.Gameplay.Vehicle.Drivetrain;

namespace QV.Gameplay.Vehicle.Suspension;

/// <summary>Whether a physics wheel steers and brakes, and which side it is on.</summary>
public sealed class WheelSuspensionDescriptor : Component
{
    public bool ApplySteering { get; init; }
    public bool ApplyBrakes { get; init; }
    public Side WheelSide { get; init; }

    public WheelController WheelController => field ??= SceneObject.Require<WheelController>();
}
