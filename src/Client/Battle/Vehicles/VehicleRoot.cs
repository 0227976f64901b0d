using Brakmoor.Client.Battle.Vehicles;

namespace QV.Gameplay.Vehicle;

/// <summary>The component on the root object of a built vehicle.</summary>
public sealed class VehicleRoot : Component
{
    public VehicleView VehicleView { get; private set; } = null!;

    public VehicleRoot RegisterLinks(VehicleView view)
    {
        VehicleView = view;
        return this;
    }

    /// <summary>Adds the vehicle and movement controllers. Add stats and weapons next, then initialize the controller.</summary>
    public VehicleController AddController(float rideHeight)
    {
        var controller = SceneObject.AddComponent(new VehicleController { Root = this });
        SceneObject.AddComponent<VehicleMovementController>().Initialize(rideHeight);
        VehicleView.ChassisView.Collider.SceneObject.AddComponent<VehicleMainCollider>().RegisterController(controller);
        return controller;
    }
}
