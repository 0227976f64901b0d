namespace Brakmoor.Client.Render.Cameras;

/// <summary>Begins every frame with the scene's default view.</summary>
public sealed class InitialProcess(MenuCameraSettings settings, MenuCameraData data) : MenuCameraProcess(settings, data)
{
    public override void UpdateData()
    {
        if (ContainerHolder.Container.ResolveOptional<DefaultCameraView>() is { } view)
        {
            Data.Position = view.Transform.Position;
            Data.Rotation = view.Transform.Rotation;
        }
        Data.FOV = Settings.FOV;
    }
}
