namespace Brakmoor.Client.Toolbox;

/// <summary>Pushes its object's camera onto the stack, or keeps it disabled until it is pushed.</summary>
public sealed class CameraStackNode : InitableComponent
{
    [Dependency] private readonly CameraStack _stack = null!;

    private Camera? _camera;

    public bool ActivateOnStart { get; init; }

    protected override void SafeStart()
    {
        _camera = SceneObject.Get<Camera>();
        if (ActivateOnStart)
            _stack.Push(_camera);
        else if (_camera != null)
            CameraStack.Switch(_camera, false);
    }

    protected override void OnDestroyed()
    {
        if (_camera != null)
            _stack.IfAlive()?.RemoveCamera(_camera);
    }
}
