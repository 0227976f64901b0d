using Brakmoor.Client.Ui.Battle;

namespace Brakmoor.Client.Render.Cameras;

/// <summary>The framing while nothing is locked on to.</summary>
public sealed class BaseProcess : LegacyCameraProcess
{
    public override void InitializeData(GameCameraData data)
    {
        data.PlaneForward = Transform.Forward;
        data.VerticalAngle = DefaultData.NormalVerticalAngle;
        data.Height = DefaultData.NormalHeight;
        data.HorDistance = DefaultData.NormalHorDistance;
        data.FOV = DefaultData.NormalFOV;
    }

    public override void UpdateData(GameCameraData data)
    {
        // The controls may be loaded after the camera.
        data.GameInput ??= ContainerHolder.Container.ResolveOptional<GameInput>();
        data.TargetHeight = DefaultData.NormalHeight;
        data.TargetHorDistance = DefaultData.NormalHorDistance;
        data.TargetVerticalAngle = DefaultData.NormalVerticalAngle;
        data.Sensitivity = DefaultData.NormalSensitivity;
        data.TargetFOV = DefaultData.NormalFOV;
    }
}
