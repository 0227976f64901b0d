namespace Brakmoor.Client.Toolbox;

/// <summary>Scales a plane of unit size so that it covers a camera's view at its distance.</summary>
public sealed class CameraSizedPlane : Component
{
    private Camera? _camera;

    /// <summary>If null, the parent's camera is used.</summary>
    public void SetCamera(Camera camera) => _camera = camera;

    protected override void OnStart()
    {
        _camera = _camera.IfAlive() ?? SceneObject.Parent?.Get<Camera>();
        if (_camera != null)
            return;

        EngineLog.Error("CameraSizedPlane needs reference to Camera or be child of Camera", this);
        IsEnabled = false;
    }

    protected override void OnUpdate()
    {
        if (!_camera.IsAlive())
            return;

        float distance = Vector3.Distance(Transform.Position, _camera.Transform.Position);
        float height = 2 * distance * MathF.Tan(_camera.FieldOfView * MathX.Deg2Rad / 2);
        Transform.LocalScale = new Vector3(_camera.Aspect * height, height, 1);
    }
}
