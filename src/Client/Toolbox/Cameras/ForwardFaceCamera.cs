namespace Brakmoor.Client.Toolbox;

/// <summary>Turns slowly to face the main camera, leaning back only a little.</summary>
public sealed class ForwardFaceCamera : Component
{
    private const float Lean = 0.25f, Damping = 5;

    private MainCamera? _TargetCamera;

    /// <summary>What is turned: its own object, unless another is given.</summary>
    public Transform OrientationRoot { get => field ?? Transform; init; }

    protected override void OnLateUpdate()
    {
        if (!ContainerExtensions.GetDependencyIfReady(ref _TargetCamera))
            return;

        var toCamera = (_TargetCamera.Transform.Position - OrientationRoot.Position) * new Vector3(1, Lean, 1);
        var facing = Quaternion.LookRotation(toCamera);
        OrientationRoot.Rotation = Quaternion.SlerpClamped(OrientationRoot.Rotation, facing, Clock.Delta * Damping);
    }
}
