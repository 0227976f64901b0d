namespace Brakmoor.Client.Render.Cameras;

/// <summary>The hangar's camera: it circles the observed slot as the player drags, and glides over to the next one.</summary>
public sealed class MenuCameraController : Component
{
    private readonly MenuCameraData _CameraData = new();
    private MenuCameraProcess[] _CameraProcesses = [];

    [Template(Path.MenuCamera)]
    public MenuCameraController()
    {
        SceneObject.Components = [Camera, new MainCamera(), new ListenerAnchor()];
        Lenses.ForMenu(Camera);
    }

    public MenuCameraSettings MenuCameraSettings { get; init; } = new();

    public Camera Camera { get; } = new();

    public Vector3 Forward => Camera.Transform.Forward;

    protected override void OnStart()
    {
        _CameraProcesses =
        [
            new InitialProcess(MenuCameraSettings, _CameraData),
            new HangarPointProcess(MenuCameraSettings, _CameraData),
            new HangarInterpolationProcess(MenuCameraSettings, _CameraData, Clock),
            new FinalProcess(MenuCameraSettings, _CameraData),
        ];
        foreach (var process in _CameraProcesses)
        {
            ContainerHolder.Inject(process);
            process.Initialize();
        }
    }

    protected override void OnLateUpdate()
    {
        foreach (var process in _CameraProcesses)
            process.UpdateData();

        Transform.SetPositionAndRotation(_CameraData.Position, _CameraData.Rotation);
        Camera.FieldOfView = _CameraData.FOV;
    }

    protected override void OnDestroyed()
    {
        foreach (var process in _CameraProcesses)
            process.OnDestroy();
    }
}
