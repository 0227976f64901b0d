namespace Brakmoor.Client.Render.Cameras;

/// <summary>Lets the camera fall behind a fast vehicle.</summary>
public sealed class TargetVelocityOffsetProcess : LegacyCameraProcess
{
    public override void UpdateData(GameCameraData data) => data.VelocityOffset = data.Target is { } target
        ? Vector3.LerpClamped(
            data.VelocityOffset, target.CurrentVelocity * DefaultData.VelocityOffsetScale, Clock.Delta * DefaultData.VelocityOffsetDamping)
        : Vector3.Zero;
}
