using System.Collections;

namespace Brakmoor.Client.Battle.Vehicles;

/// <summary>A brick under a vehicle without suspension. Once the vehicle has settled on it, it stays where it is.</summary>
public sealed class BrickView : Component
{
    private const float SettleSeconds = 3;

    protected override void OnStart() => StartRoutine(Detach());

    private IEnumerator Detach()
    {
        yield return Wait.RealSeconds(SettleSeconds);

        // A vehicle on display keeps its bricks, so that they leave the turntable with it.
        if (SceneObject.GetAbove<VehicleMovementController>() is { IsSleeping: true })
            yield break;

        if (ContainerHolder.Container.ResolveOptional<MiscellaneousRoot>() is { } root)
            SceneObject.SetParent(root.SceneObject, keepWorldPlace: true);
    }
}
