namespace Brakmoor.Client.Render.Cameras;

/// <summary>One step in placing a camera: reads its settings, and reads and writes the data that all steps share.</summary>
public abstract class CameraProcess<TSettings, TData>(TSettings settings, TData data)
{
    public TSettings Settings => settings;

    public TData Data => data;

    public virtual void Initialize() { }

    public abstract void UpdateData();

    public virtual void OnDestroy() { }
}

/// <summary>One step in placing the menu camera.</summary>
public abstract class MenuCameraProcess(MenuCameraSettings settings, MenuCameraData data)
    : CameraProcess<MenuCameraSettings, MenuCameraData>(settings, data);
