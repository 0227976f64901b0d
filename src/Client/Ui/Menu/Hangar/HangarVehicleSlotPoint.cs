using Brakmoor.Client.Render.Cameras;

namespace Menu.VehiclesManagement;

/// <summary>The position of a deck slot's vehicle. The object's first child marks the initial camera direction.</summary>
public sealed class HangarVehicleSlotPoint : Component, ICameraTarget
{
    public CameraBehaviourType RequestedCameraBehaviour => CameraBehaviourType.None;
    public ViewRail? CameraTargetRail => null;
    public Vector3 CenterPosition => Position + Vector3.UnitY;
    public Vector3 CurrentVelocity => Vector3.Zero;
    public Vector3 Position => Transform.Position;
    public Quaternion Rotation => Transform.Rotation;
    public Vector3 DefaultViewDirection { get; set; }

    protected override void OnCreated()
    {
        if (SceneObject.Children is [var viewer, ..])
            DefaultViewDirection = (Position - viewer.Transform.Position).Normalized();
    }
}
