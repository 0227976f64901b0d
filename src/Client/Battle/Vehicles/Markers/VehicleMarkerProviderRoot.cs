using Brakmoor.Client.Battle.Combat;

namespace QV.Gameplay.Vehicle;

/// <summary>The anchor above a vehicle for its damage numbers.</summary>
public sealed class VehicleMarkerProviderRoot : Component
{
    protected override void OnStart()
    {
        if (SceneObject.GetAbove<VehicleController>() is { } vehicle)
            ContainerHolder.Container.ResolveOptional<DamageCountingService>()?.RegisterMarkerPosition(vehicle, Transform);
    }
}
