namespace QV.Gameplay.Vehicle;

/// <summary>The place above a vehicle at which the damage that it takes is shown.</summary>
public sealed class VehicleMarkerProviderRoot : Component
{
    protected override void OnStart()
    {
        if (SceneObject.GetAbove<VehicleController>() is { } vehicle)
            ContainerHolder.Container.ResolveOptional<DamageCountingService>()?.RegisterMarkerPosition(vehicle, Transform);
    }
}
