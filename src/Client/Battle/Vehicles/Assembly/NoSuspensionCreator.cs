/*
 * Builds a vehicle without a suspension item on a four-wheel platform. The inherited build spawns
 * the parts and calls the override here, which lets FourWheelsVehicleCreator fit the wheels and
 * then sizes and places the bricks.
 */
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Builds vehicles that stand on bricks, under their platform for four wheels.</summary>
public sealed class NoSuspensionCreator : VehicleCreator
{
    public const float BrickHeight = 0.25f;

    public override SuspensionType CreatedSuspensionType => NoSuspensionType;

    /// <summary>
    /// Without this override the base class would look for a platform named after
    /// SuspensionType.None.
    /// </summary>
    protected override string PlatformName => nameof(SuspensionType.suspension_4x4);
    protected override string PhysicsModelName => NoSuspensionId;

    public override float GetRideHeight() => BrickHeight;

    protected override void AttachSuspensionToPlatform(SceneObject platform, SceneObject suspension)
    {
        VehicleWheelsTransforms own = suspension.Require<VehicleWheelsTransforms>(), sources = platform.Require<VehicleWheelsTransforms>();
        FourWheelsVehicleCreator.Fit(own, sources);

        // Bricks are the same size under every vehicle.
        foreach (var brick in own.BrickPositions)
            brick.Transform.LocalScale = Vector3.One / brick.Transform.LossyScale;

        var bricks = Pairs(own.BrickPositions, sources.BrickPositions,
            brick => EngineLog.Error($"source brick not found {brick.Number} {brick.Side}"));
        // X and Z come from the platform's brick; Y lies 0.25 below the suspension's origin, the
        // same figure that GetRideHeight reports.
        foreach (var (brick, source) in bricks)
            brick.Transform.Position = source.Transform.Position with { Y = suspension.Transform.Position.Y - BrickHeight };
    }
}
