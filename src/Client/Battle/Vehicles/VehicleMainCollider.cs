namespace QV.Gameplay.Vehicle;

/// <summary>Leads from the collider of a chassis back to its vehicle.</summary>
public sealed class VehicleMainCollider : Component
{
    public VehicleController? VehilceController { get; private set; }

    public void RegisterController(VehicleController controller) => VehilceController = controller;

    protected override void OnStart() => VehilceController ??= SceneObject.GetAbove<VehicleController>();
}
