namespace Brakmoor.Client.Render.Cameras;

/// <summary>Eases the framing towards its goals, makes this frame's turn and places the camera.</summary>
public sealed class FinalizationProcess : LegacyCameraProcess
{
    public static Vector3 GetCameraPosition(
        ICameraTarget target, Vector3 planeForward, float horDistance, float height, Vector3 velocityOffset) =>
        target.PivotFor(planeForward) - planeForward * horDistance + Vector3.UnitY * height - velocityOffset;

    public override void UpdateData(GameCameraData data)
    {
        data.VerticalAngle = Approach(data.VerticalAngle, data.TargetVerticalAngle, DefaultData.VerticalAngleDamping);
        data.Height = Approach(data.Height, data.TargetHeight, DefaultData.HeightDamping);
        data.HorDistance = Approach(data.HorDistance, data.TargetHorDistance, DefaultData.HorDistanceDamping);
        float widening = DefaultData.CloseFOVAdd * MathF.Pow(data.Closeness, 3);
        data.FOV = Approach(data.FOV, data.TargetFOV + widening, DefaultData.FOVDamping);

        // Uses the heading, so that a view straight up or down still has a direction to turn.
        float heading = data.PlaneForward.Heading() + data.HorizontalAngleDelta;
        data.PlaneForward = Quaternion.Yaw(heading).Rotate(Vector3.UnitZ);
        if (data.Target is not { } target)
            return;

        data.Position = GetCameraPosition(target, data.PlaneForward, data.HorDistance, data.Height, data.VelocityOffset);
        data.Rotation = Quaternion.Euler(data.VerticalAngle, heading, 0);
    }
}
