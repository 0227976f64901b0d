namespace Brakmoor.Client.Render.Cameras;

/// <summary>Uses the point on the orbit as the camera's pose, once there is a slot to orbit.</summary>
public sealed class FinalProcess(MenuCameraSettings settings, MenuCameraData data) : MenuCameraProcess(settings, data)
{
    public override void UpdateData()
    {
        if (Data.HangarTarget != null)
        {
            Data.Position = Data.CurrentHangarPointPosition;
            Data.Rotation = Data.CurrentHangarPointRotation;
        }
    }
}
