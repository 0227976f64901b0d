using System.Collections;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>Moves the fraction of the <see cref="UIInterpolatorGroup"/> on its object towards a target, a step in each frame.</summary>
public abstract class UIInterpolatorDriver : Component
{
    private Routine? _CurrentUpdateFractionTask;
    private Action? _Callback;
    private float _TargetFraction;

    /// <summary>The value given in the initialiser is the initial state.</summary>
    public float TargetFraction { get => _TargetFraction; init => _TargetFraction = value; }

    public float CurrentFraction { get; set; }

    /// <summary>False makes it follow the game's time scale.</summary>
    public bool UnscaledDeltaTime { get; init; } = true;

    public UIInterpolatorGroup? Interpolator { get; set; }

    /// <summary>The fraction last applied, or -1 before the first.</summary>
    public float InterpolatedFraction => Interpolator?.GetFraction() ?? -1;

    /// <summary>The distance from the target at which the transition is complete.</summary>
    protected virtual float Epsylon => 0.001f;

    protected float Speed { get; private set; } = 1;

    protected float FrameTime => UnscaledDeltaTime ? Clock.RealDelta : Clock.Delta;

    /// <summary>Replaces any pending callback. On an inactive object nothing moves until the next target is set.</summary>
    /// <param name="resetScale">Resets the animation speed to 1.</param>
    public void SetTargetFraction(float targetFraction, Action? callback = null, bool resetScale = true)
    {
        _TargetFraction = targetFraction;
        _Callback = callback;
        if (resetScale)
            Speed = 1;

        if (SceneObject.IsActiveInHierarchy && _CurrentUpdateFractionTask is not { IsOver: false })
            _CurrentUpdateFractionTask = StartRoutine(UpdateFractionTask());
    }

    public void SetAnimationSpeed(float speed) => Speed = speed;

    /// <summary>Jumps to the target and invokes the pending callback.</summary>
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

    /// <summary>Jumps to a fraction and drops the pending callback.</summary>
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
