using QV.Gameplay.Vehicle;
using QV.Gameplay.Vehicle.Suspension;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>Builds vehicles whose physics wheels each carry a visible one.</summary>
public abstract class WheelBasedVehicleCreator : VehicleCreator
{
    private const int BackWheelNumber = 1;

    protected float RideHeight { get; private set; }

    /// <summary>Whether a physics wheel goes to the root of its marker rather than to the marker itself.</summary>
    protected virtual bool WheelColliderOnRoot => false;

    public override float GetRideHeight() => RideHeight;

    protected override void ApplySuspensionSetupConfig(PlatformView platform, SuspensionSetupData setup)
    {
        var settings = platform.SceneObject.Require<IWheelBasedConstructionSettings>();
        var wheels = platform.SceneObject.Require<IWheelsContainer>().WheelsViews;
        settings.WheelRadius *= setup.WheelSize;
        foreach (var wheel in wheels)
            SetupWheel(wheel, setup);

        float drop = wheels.Count == 0 ? 0 : platform.Transform.Position.Y - wheels[0].WheelTransform.Position.Y;
        RideHeight = drop + settings.WheelRadius;
    }

    protected virtual void SetupWheel(WheelPosition wheel, SuspensionSetupData setup)
    {
        float outwards = wheel.WheelSide == Side.Left ? -setup.WheelOffset : setup.WheelOffset;
        wheel.WheelRootTransform.LocalPosition += new Vector3(outwards, -setup.WheelHeightOffset, 0);
        wheel.WheelTransform.LocalScale *= setup.WheelSize * new Vector3(setup.WheelWidthSize, 1, 1);
    }

    protected override void CreatePhysicsModel(SuspensionController model, VehicleView view)
    {
        foreach (var (wheel, marker) in PhysicsWheels(model, view, view.SuspensionView.SceneObject.Require<IWheelsContainer>().WheelsViews))
        {
            wheel.Transform.Position = (WheelColliderOnRoot ? marker.WheelRootTransform : marker.WheelTransform).Position;
            if (marker.SceneObject.GetBelow<WheelView>() is not { } wheelView)
            {
                EngineLog.Error($"wheel {marker.Number} {marker.WheelSide} has no view");
                continue;
            }

            wheel.WheelView = wheelView;
            var effects = wheelView.SceneObject.AddComponent<WheelVFXView>();
            effects.Setup(wheel, backWheel: marker.Number == BackWheelNumber);
            view.WheelsVFXViews.Add(effects);
        }
    }
}
