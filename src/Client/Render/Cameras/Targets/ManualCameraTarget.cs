namespace Brakmoor.Client.Render.Cameras;

/// <summary>A view that is placed by hand: the camera takes its position and rotation exactly.</summary>
public class ManualCameraTarget : Component, ICameraTarget
{
    /// <summary>In degrees; null keeps the usual lens.</summary>
    public float? FieldOfView { get; init; }

    public CameraBehaviourType RequestedCameraBehaviour => CameraBehaviourType.Manual;
    public ViewRail? CameraTargetRail => null;
    public Vector3 CenterPosition => Transform.Position;
    public Vector3 CurrentVelocity => Vector3.Zero;
}
