namespace QV.Gameplay.Vehicle;

/// <summary>Links a chassis collider to its vehicle.</summary>
public sealed class VehicleMainCollider : Component
{
    public VehicleController? VehilceController { get; private set; }

    public void RegisterController(VehicleController controller) => VehilceController = controller;

    protected override void OnStart() => VehilceController ??= SceneObject.GetAbove<VehicleController>();
}
