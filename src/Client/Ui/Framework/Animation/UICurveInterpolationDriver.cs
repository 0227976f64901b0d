namespace Brakmoor.Client.Ui.Framework;

/// <summary>Follows a curve at constant speed.</summary>
public sealed class UICurveInterpolationDriver : UIInterpolatorDriver
{
    /// <summary>Max seconds per step, so that a slow frame does not skip the animation.</summary>
    private const float LongestStep = 1f / 30;

    private float _CurvePosition;
    private int _lastFrame = -1;

    /// <summary>Seconds from 0 to 1.</summary>
    public float TransitionTime { get; init; } = 0.5f;

    public Curve Curve { get; init; } = Curve.Linear((0, 0), (1, 1));

    protected override float GetNextFraction()
    {
        if (_lastFrame != Clock.Frame)
            _CurvePosition = MathX.MoveTowards(_CurvePosition, TargetFraction, Speed * Math.Min(FrameTime, LongestStep) / TransitionTime);

        _lastFrame = Clock.Frame;
        return Curve.Evaluate(_CurvePosition);
    }

    protected override bool CheckTransitionComplete() => MathF.Abs(_CurvePosition - TargetFraction) < Epsylon;

    protected override void ProcessSnap() => _CurvePosition = TargetFraction;
}
