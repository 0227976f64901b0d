namespace Brakmoor.Client.Render.Cameras;

/// <summary>Takes the point on the orbit as the camera's place, once there is a slot to circle.</summary>
public sealed class FinalProcess(MenuCameraSettings settings, MenuCameraData data) : MenuCameraProcess(settings, data)
{
    public override void UpdateData()
    {
        if (Data.HangarTarget != null)
            (Data.Position, Data.Rotation) = (Data.CurrentHangarPointPosition, Data.CurrentHangarPointRotation);
    }
}
