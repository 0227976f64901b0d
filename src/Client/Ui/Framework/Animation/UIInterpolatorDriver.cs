using System.Collections;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>Moves the fraction of the <see cref="UIInterpolatorGroup"/> on its object towards a target, a step in each frame.</summary>
public abstract class UIInterpolatorDriver : Component
{
    private Routine? _CurrentUpdateFractionTask;
    private Action? _Callback;
    private float _TargetFraction;

    /// <summary>What it is given in a template is the state in which it begins.</summary>
    public float TargetFraction { get => _TargetFraction; init => _TargetFraction = value; }

    public float CurrentFraction { get; set; }

    /// <summary>False lets it follow the speed of the game.</summary>
    public bool UnscaledDeltaTime { get; init; } = true;

    public UIInterpolatorGroup? Interpolator { get; set; }

    /// <summary>-1 before it has first shown anything.</summary>
    public float InterpolatedFraction => Interpolator?.GetFraction() ?? -1;

    /// <summary>Closer to the target than this it has arrived.</summary>
    protected virtual float Epsylon => 0.001f;

    protected float Speed { get; private set; } = 1;

    protected float FrameTime => UnscaledDeltaTime ? Clock.RealDelta : Clock.Delta;

    /// <summary>An earlier callback is dropped. On an inactive object nothing moves until the next target is set.</summary>
    /// <param name="resetScale">Back to the normal speed.</param>
    public void SetTargetFraction(float targetFraction, Action? callback = null, bool resetScale = true)
    {
        (_TargetFraction, _Callback) = (targetFraction, callback);
        if (resetScale)
            Speed = 1;

        if (SceneObject.IsActiveInHierarchy && _CurrentUpdateFractionTask is not { IsOver: false })
            _CurrentUpdateFractionTask = StartRoutine(UpdateFractionTask());
    }

    public void SetAnimationSpeed(float speed) => Speed = speed;

    /// <summary>Arrives at once, and calls back.</summary>
    public void SnapToTarget()
    {
        CurrentFraction = TargetFraction;
        ProcessSnap();
        this.StopRoutineSafe(ref _CurrentUpdateFractionTask);
        ApplyFraction();

        var callback = _Callback;
        _Callback = null;
        callback?.Invoke();
    }

    /// <summary>Jumps there; a pending callback is dropped.</summary>
    public void SnapTo(float fraction)
    {
        SetTargetFraction(fraction);
        SnapToTarget();
    }

    protected abstract float GetNextFraction();

    protected virtual bool CheckTransitionComplete() => MathF.Abs(CurrentFraction - TargetFraction) < Epsylon;

    protected virtual void ProcessSnap() { }

    protected override void OnCreated() => SnapToTarget();

    private IEnumerator UpdateFractionTask()
    {
        yield return null;
        while (!CheckTransitionComplete())
        {
            CurrentFraction = GetNextFraction();
            ApplyFraction();
            yield return null;
        }

        SnapToTarget();
    }

    private void ApplyFraction() => (Interpolator ??= SceneObject.Get<UIInterpolatorGroup>())?.SetFraction(CurrentFraction);
}
