namespace Brakmoor.Client.Toolbox;

/// <summary>Remembers the field of view and the rotation that the camera of its object starts with.</summary>
public sealed class CameraSettings : Component
{
    private Camera? _cam;
    private float _fov;
    private Quaternion _rotation;

    public bool IsStaticCamera { get; init; }

    public void RestoreSettings()
    {
        if (_cam != null)
        {
            _cam.FieldOfView = _fov;
            Transform.LocalRotation = _rotation;
        }
    }

    protected override void OnStart()
    {
        _cam = SceneObject.Get<Camera>();
        _fov = _cam?.FieldOfView ?? 0;
        _rotation = Transform.LocalRotation;
    }
}
