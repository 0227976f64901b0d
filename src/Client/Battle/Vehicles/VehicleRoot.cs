namespace QV.Gameplay.Vehicle;

/// <summary>Stands on the root object of a built vehicle.</summary>
public sealed class VehicleRoot : Component
{
    public VehicleView VehicleView { get; private set; } = null!;

    public VehicleRoot RegisterLinks(VehicleView view)
    {
        VehicleView = view;
        return this;
    }

    /// <summary>Gives the model its controller and its movement. Stats and weapons follow, then the controller is initialized.</summary>
    public VehicleController AddController(float rideHeight)
    {
        var controller = SceneObject.AddComponent(new VehicleController { Root = this });
        SceneObject.AddComponent<VehicleMovementController>().Initialize(rideHeight);
        VehicleView.ChassisView.Collider.SceneObject.AddComponent<VehicleMainCollider>().RegisterController(controller);
        return controller;
    }
}
