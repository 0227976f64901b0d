using Brakmoor.Client.Content.Sounds;
using Brakmoor.Client.Render.Cameras;
using Menu.VehiclesManagement;

namespace Brakmoor.Client.Content;

/// <summary>The scene behind the menu: the hangar, the turntable that all deck slots share, and the sounds.</summary>
public static class MenuScene
{
    /// <summary>Vehicles show the camera their front and their left side.</summary>
    private const float VehicleHeading = 222;

    private static readonly Vector3 SeenFrom = new(-1.8f, 0.55f, -9.3f);

    [Template(SceneList.Folder + nameof(SceneType.Menu), IsHeavy = true)]
    private static SceneObject Create()
    {
        HangarVehicleSlotPoint[] points = [.. Enumerable.Range(0, HangarVehicleService.TotalSlotCount).Select(_ => SlotPoint())];
        return new()
        {
            Children =
            [
                HangarRoom.Create(),
                new SceneObject("Turntable")
                {
                    Components = [new HangarVehicleSettings { VehiclesSlotPoint = points }, new HangarTurntable()],
                    Children = [.. points],
                },
                new SceneObject("View") { At = SeenFrom + Vector3.UnitY, Turned = new(0, 11, 0), Components = [new DefaultCameraView()] },
                SceneSounds.Of(SceneType.Menu),
            ],
        };
    }

    private static HangarVehicleSlotPoint SlotPoint()
    {
        var viewer = new SceneObject("Viewer") { At = Quaternion.Yaw(-VehicleHeading).Rotate(SeenFrom) };
        var slot = new SceneObject("Slot") { Turned = new(0, VehicleHeading, 0), Children = [viewer] };
        return slot.AddComponent(new HangarVehicleSlotPoint());
    }
}
