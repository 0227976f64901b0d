namespace Brakmoor.Client.Render.Cameras;

/// <summary>Puts the camera exactly where a hand-placed view is.</summary>
public sealed class ManualControlProcess : LegacyCameraProcess
{
    public override void UpdateData(GameCameraData data)
    {
        if (data.Target is { RequestedCameraBehaviour: CameraBehaviourType.Manual } target and Component view)
        {
            data.Position = target.CenterPosition;
            data.Rotation = view.Transform.Rotation;
            data.FOV = (view as ManualCameraTarget)?.FieldOfView ?? data.FOV;
        }
    }
}
