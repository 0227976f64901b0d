using System.Collections;

namespace Brakmoor.Client.Render.Cameras;

/// <summary>The battle camera. Passes its data through the processes on its object and applies the result.</summary>
public sealed class GameCameraBehaviour : Component
{
    private LegacyCameraProcess[] _CameraProcesses = [];
    private Routine? _smoothMove;

    [Template(Path.GameCamera)]
    public GameCameraBehaviour()
    {
        var lens = Lenses.ForBattle(Camera).SceneObject;
        lens.AddComponent(new MainCamera());
        lens.AddComponent(new ListenerAnchor());
        PostProcessController = lens.Require<QVGamePostProcessController>();
        var shake = new SceneObject("ShakeTransform") { Children = [lens] };
        var collision = new SceneObject("CollisionOffset") { Children = [shake] };
        DefaultCameraData = new DefaultCameraData { CollisionOffset = collision.Transform, ShakeTransform = shake.Transform };
        SceneObject.Children = [collision];
        SceneObject.Components =
        [
            new BaseProcess(),
            new FocusProcess(),
            new PrepareInputProcess(),
            new GameInputProcess(),
            new TargetVelocityOffsetProcess(),
            new FinalizationProcess(),
            new ObstaclesAvoidanceProcess(),
            new ManualControlProcess(),
            new CameraShakeProcess(PostProcessController),
            new CameraDesaturateProcess(PostProcessController),
        ];
    }

    public Camera Camera { get; } = new();

    public QVGamePostProcessController PostProcessController { get; }
    public DefaultCameraData DefaultCameraData { get; }

    public GameCameraData CameraData { get; } = new();

    /// <summary>The view direction as seen from above.</summary>
    public Vector3 LookDirection => CameraData.PlaneForward;

    public Vector3 Forward => Camera.Transform.Forward;

    public void SetTarget(ICameraTarget? newTarget) => CameraData.Target = newTarget;

    /// <summary>The camera stays where it is.</summary>
    public void SetNoTarget() => SetTarget(null);

    public void SetFocusController(ICameraFocus? newFocusController) => CameraData.FocusController = newFocusController;

    public void SetTargetSmoothly(ICameraTarget newTarget, float transitTime, Curve positionCurve)
    {
        if (newTarget == CameraData.Target)
            return;

        StopSmoothMove();
        SetTarget(newTarget);
        SetCurrentTargetRotation();
        CameraData.SmoothMoveToNewTarget = true;
        RunProcesses();
        _smoothMove = StartRoutine(SmoothMove(transitTime, positionCurve));
    }

    /// <summary>Looks where the target points.</summary>
    public void SetCurrentTargetRotation()
    {
        if (CameraData.Target is Component target)
            CameraData.PlaneForward = target.Transform.Forward;
    }

    public void SetCurrentTargetRotation(Vector3 newPlaneForward)
    {
        if (CameraData.Target is Component)
            CameraData.PlaneForward = newPlaneForward.Normalized();
    }

    public void AllignWithView(Transform viewTransform)
    {
        CameraData.Position = viewTransform.Position;
        CameraData.Rotation = viewTransform.Rotation;
    }

    public void SnapToTarget()
    {
        StopSmoothMove();
        CameraData.HorDistance = DefaultCameraData.NormalHorDistance;
        RunProcesses();
        Apply();
    }

    public void ShakeOnce(float intensity, float time) => DefaultCameraData.CameraShake?.ShakeOnce(intensity, time);

    // Not in OnStart: a vehicle may be built, and need the camera, in the frame in which the camera is created.
    protected override void OnCreated()
    {
        this.Inject();
        AllignWithView(Transform);
        _CameraProcesses = [.. SceneObject.All<LegacyCameraProcess>()];
        foreach (var process in _CameraProcesses)
            process.SetDefaultData(DefaultCameraData);
        foreach (var process in _CameraProcesses)
            process.InitializeData(CameraData);

        this.Listen<ApplyCameraShakeSignal>(signal => ShakeOnce(signal.Intensity, signal.Time));
        this.Listen<ApplyCameraDesaturationSignal>(
            signal => DefaultCameraData.CameraDesaturation?.ApplyDesaturation(signal.Key, signal.Value));
    }

    protected override void OnLateUpdate()
    {
        RunProcesses();
        if (!CameraData.SmoothMoveToNewTarget)
            Apply();
        Camera.Cuts = CameraData.Cuts;
        Camera.Subject = CameraData.Target is { RequestedCameraBehaviour: CameraBehaviourType.Vehicle } vehicle
            ? vehicle.PivotFor(CameraData.PlaneForward) + Vector3.UnitY * DefaultCameraData.SubjectHeight
            : null;
    }

    protected override void OnDisabled() => StopSmoothMove();

    private void RunProcesses()
    {
        if (CameraData.Target == null)
            return;

        foreach (var process in _CameraProcesses)
            process.UpdateData(CameraData);
    }

    private void Apply()
    {
        Transform.SetPositionAndRotation(CameraData.Position, CameraData.Rotation);
        Camera.FieldOfView = CameraData.FOV;
    }

    private IEnumerator SmoothMove(float transitionTime, Curve curve)
    {
        var (startPosition, startRotation) = (Transform.Position, Transform.Rotation);
        for (float timer = 0; timer < transitionTime; timer += Clock.Delta)
        {
            float part = MathX.Clamp01(curve.Evaluate(timer / transitionTime));
            Transform.Position = Vector3.Lerp(startPosition, CameraData.Position, part);
            Transform.Rotation = Quaternion.Lerp(startRotation, CameraData.Rotation, part);
            yield return null;
        }

        Apply();
        CameraData.SmoothMoveToNewTarget = false;
    }

    private void StopSmoothMove()
    {
        _smoothMove?.Stop();
        CameraData.SmoothMoveToNewTarget = false;
    }
}
