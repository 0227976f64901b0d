/*
 * Fits tracks to a tank platform: the inherited build spawns both parts, then the override here
 * moves the suspension's centre, corners, joints and track wheels to the platform's matching
 * markers.
 */
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Builds vehicles on tracks.</summary>
public sealed class TankVehicleCreator : WheelBasedVehicleCreator
{
    public override SuspensionType CreatedSuspensionType => SuspensionType.suspension_tank;

    // Track wheels and corners without a counterpart on the platform keep their positions.
    protected override void AttachSuspensionToPlatform(SceneObject platform, SceneObject suspension)
    {
        VehicleTankTransforms own = suspension.Require<VehicleTankTransforms>(), sources = platform.Require<VehicleTankTransforms>();
        CopyPositionAndScale(own.CenterPosition.Transform, sources.CenterPosition.Transform);
        Place(own.TankCornersPositions, sources.TankCornersPositions);
        Place(own.TankJointsPositions, sources.TankJointsPositions);
        // No report callback is passed, so a wheel that the platform lacks is skipped without a
        // log entry.
        foreach (var (wheel, source) in Pairs(own.TankWheelsPositions, sources.TankWheelsPositions))
        {
            // Scale is copied for the root alone; the wheel itself gets just a position.
            CopyPositionAndScale(wheel.WheelRootTransform, source.WheelRootTransform);
            wheel.WheelTransform.Position = source.WheelTransform.Position;
        }
    }
}
