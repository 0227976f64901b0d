using Menu.VehiclesManagement;

namespace Brakmoor.Client.Render.Cameras;

/// <summary>The state shared by the menu camera's processes. Angles are in degrees.</summary>
public sealed class MenuCameraData
{
    public int ObservedSlotIndex { get; set; }
    public HangarVehicleSlotPoint? HangarSlotPoint { get => field.IfAlive(); set; }
    public ICameraTarget? ObservedVehicle { get => field.IfAlive(); set; }
    public ICameraTarget? HangarTarget => ObservedVehicle ?? HangarSlotPoint;

    /// <summary>0 right after the slot has changed, 1 once the camera has settled.</summary>
    public float HangarDampingCoeff { get; set; }

    public float HangarPointHorAngle { get; set; }
    public float HangarPointVertAngle { get; set; }
    public Vector3 TargetHangarPointPosition { get; set; }
    public Quaternion TargetHangarPointRotation { get; set; } = Quaternion.Identity;
    public Vector3 CurrentHangarPointPosition { get; set; }
    public Quaternion CurrentHangarPointRotation { get; set; } = Quaternion.Identity;

    public Vector3 Position { get; set; }
    public Quaternion Rotation { get; set; } = Quaternion.Identity;
    public float FOV { get; set; }
}
