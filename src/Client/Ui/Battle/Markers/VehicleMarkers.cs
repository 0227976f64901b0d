using QV.Gameplay.Vehicle;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The points on a battle vehicle that its markers follow.</summary>
public static class VehicleMarkers
{
    /// <summary>Metres above the muzzles.</summary>
    private const float Headroom = 1;

    /// <summary>Call after its weapons are mounted.</summary>
    public static void AddTo(VehicleController vehicle)
    {
        var above = Vector3.UnitY * (Vector3.Dot(vehicle.FocusPivot.Position - vehicle.CenterPosition, vehicle.Transform.Up) + Headroom);
        vehicle.SceneObject.AddChild(new SceneObject("Status") { At = above, Components = [new VehicleStatusMarkerProvider(vehicle)] });
        vehicle.SceneObject.AddChild(new SceneObject("Damage") { At = above, Components = [new VehicleMarkerProviderRoot()] });
        vehicle.SceneObject.AddChild(new SceneObject("Focus")
        {
            At = vehicle.AimRail.Transform.LocalPosition,
            Components = [new FocusMarkerProvider(vehicle)],
        });
    }
}
