/*
 * Sets the legs on the platform and then lines up the physics wheels with them.
 * AttachSuspensionToPlatform scales and places the legs and stores the ride height;
 * CreatePhysicsModel reads the leg positions from the view, so the legs must be in place by then.
 */
using MorvelLib.SharedLogic.Modules;
using QV.Gameplay.Vehicle;
using QV.Gameplay.Vehicle.Suspension;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Builds vehicles on legs. Physically they roll on four invisible wheels.</summary>
public sealed class LegsVehicleCreator : VehicleCreator
{
    /// <summary>
    /// Stays 0 until AttachSuspensionToPlatform sets it. Legs of height 1.5 at scale 2 give 3.
    /// </summary>
    private float _rideHeight;

    public override SuspensionType CreatedSuspensionType => SuspensionType.suspension_legs;

    protected override string PhysicsModelName => nameof(SuspensionType.suspension_4x4);

    public override float GetRideHeight() => _rideHeight;

    protected override void AttachSuspensionToPlatform(SceneObject platform, SceneObject suspension)
    {
        var settings = platform.Require<VehicleLegsConstructionSettings>();
        var legs = suspension.Require<VehicleLegsTransforms>();
        _rideHeight = legs.Height * settings.Scale;
        legs.CenterPosition.Transform.Position = settings.Transforms.CenterPosition.Transform.Position;
        // Multiplies the scale the suspension already has, so attaching the same object twice
        // would scale it twice.
        legs.CenterPosition.Transform.LocalScale *= settings.Scale;
        Place(legs.LegsPositions, settings.Transforms.LegsPositions,
            leg => EngineLog.Warning($"target leg not found {leg.Number} {leg.WheelSide}"));
    }

    protected override void CreatePhysicsModel(SuspensionController model, VehicleView view)
    {
        var legs = view.SuspensionView.SceneObject.Require<VehicleLegsTransforms>().LegsPositions;
        // Uses the leg's own transform where it has no WheelTransform.
        foreach (var (wheel, leg) in PhysicsWheels(model, view, legs))
            wheel.Transform.Position = (leg.WheelTransform ?? leg.Transform).Position;
    }
}
