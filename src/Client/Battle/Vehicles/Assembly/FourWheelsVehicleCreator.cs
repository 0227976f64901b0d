/*
 * Fits a suspension to its platform by copying transforms between the VehicleWheelsTransforms that
 * both objects carry. The centre is copied directly, while beams, joints and wheels are matched
 * with their counterparts, with a warning for a part that has none. The six-wheel creator inherits
 * all of this and changes only the suspension type.
 */
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Builds vehicles on four wheels.</summary>
public class FourWheelsVehicleCreator : WheelBasedVehicleCreator
{
    public override SuspensionType CreatedSuspensionType => SuspensionType.suspension_4x4;

    protected override void AttachSuspensionToPlatform(SceneObject platform, SceneObject suspension) =>
        Fit(suspension.Require<VehicleWheelsTransforms>(), platform.Require<VehicleWheelsTransforms>());

    /// <summary>Moves a suspension's centre, beams, joints and wheels to where the platform has them.</summary>
    internal static void Fit(VehicleWheelsTransforms suspension, VehicleWheelsTransforms platform)
    {
        // The order of arguments matters throughout: the suspension's part comes first and is
        // moved, the platform's part is the source.
        CopyPositionAndScale(suspension.CenterPosition.Transform, platform.CenterPosition.Transform);
        Place(suspension.WheelsBeamsViews, platform.WheelsBeamsViews, beam => EngineLog.Warning($"source beam not found {beam.Number}"));
        Place(suspension.WheelsJointsViews, platform.WheelsJointsViews,
            joint => EngineLog.Warning($"source joint not found {joint.Number} {joint.WheelSide}"));

        var wheels = Pairs(suspension.WheelsViews, platform.WheelsViews,
            wheel => EngineLog.Warning($"source wheel not found {wheel.Number} {wheel.WheelSide}"));
        foreach (var (wheel, source) in wheels)
        {
            // A wheel has two transforms to copy, its root and the wheel itself, so wheels are
            // paired and handled in this loop.
            CopyPositionAndScale(wheel.WheelRootTransform, source.WheelRootTransform);
            CopyPositionAndScale(wheel.WheelTransform, source.WheelTransform);
        }
    }
}

/// <summary>Builds vehicles on six wheels, which are fitted as four are.</summary>
public sealed class SixWheelsVehicleCreator : FourWheelsVehicleCreator
{
    public override SuspensionType CreatedSuspensionType => SuspensionType.suspension_6x6;
}
