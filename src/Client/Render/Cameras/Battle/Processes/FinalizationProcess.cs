namespace Brakmoor.Client.Render.Cameras;

/// <summary>Eases the framing towards its goals, makes this frame's turn and places the camera.</summary>
public sealed class FinalizationProcess : LegacyCameraProcess
{
    /// <summary>Of the lower half of the screen.</summary>
    private const float ShareAboveHealthBar = 0.82f;

    public static Vector3 GetCameraPosition(
        ICameraTarget target, Vector3 planeForward, float horDistance, float height, Vector3 velocityOffset) =>
        target.PivotFor(planeForward) - planeForward * horDistance + Vector3.UnitY * height - velocityOffset;

    public override void UpdateData(GameCameraData data)
    {
        data.VerticalAngle = Approach(data.VerticalAngle, data.TargetVerticalAngle, DefaultData.VerticalAngleDamping);
        data.Height = Approach(data.Height, data.TargetHeight, DefaultData.HeightDamping);
        data.HorDistance = Approach(data.HorDistance, data.TargetHorDistance, DefaultData.HorDistanceDamping);
        data.FOV = Approach(data.FOV, MathF.Min(MathF.Max(data.TargetFOV, FOVForWheels(data)), DefaultData.MaxFOV), DefaultData.FOVDamping);

        // Uses the heading, so that a view straight up or down still has a direction to turn.
        float heading = data.PlaneForward.Heading() + data.HorizontalAngleDelta;
        data.PlaneForward = Quaternion.Yaw(heading).Rotate(Vector3.UnitZ);
        if (data.Target is not { } target)
            return;

        data.Position = GetCameraPosition(target, data.PlaneForward, data.HorDistance, data.Height, data.VelocityOffset);
        data.Rotation = Quaternion.Euler(data.VerticalAngle, heading, 0);
    }

    /// <summary>Returns how wide the view must be to show the vehicle's wheels above its health bar, from where the lens is.</summary>
    private float FOVForWheels(GameCameraData data)
    {
        if (data.Target is not { RequestedCameraBehaviour: CameraBehaviourType.Vehicle } vehicle)
            return 0;

        var way = vehicle.PivotFor(data.PlaneForward) - Vector3.UnitY * DefaultData.PivotHeight - DefaultData.CollisionOffset.Position;
        float angle = MathF.Atan2(-way.Y, Vector3.Dot(way, data.PlaneForward)) - data.VerticalAngle * MathX.Deg2Rad;
        return 2 * MathF.Atan(MathF.Tan(MathX.Clamp(angle, 0, 1.5f)) / ShareAboveHealthBar) * MathX.Rad2Deg;
    }
}
