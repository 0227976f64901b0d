using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Moves an element along an arc to the position and scale of another, fading it out on the way.</summary>
public sealed class ChallengeWidgetInterpolator : UIInterpolator
{
    private Vector3? _SavedStartPosition, _SavedStartScale;

    public Element? FinishState { get; set; }

    /// <summary>The element to move; null moves this component's own object.</summary>
    public Element? TargetOverride { get; init; }

    public required CanvasGroup CanvasGroup { get; init; }
    public required Curve TimeCurve { get; init; }

    /// <summary>The height of the arc, in screen pixels once it is multiplied by <see cref="CurveCoficient"/>.</summary>
    public required Curve YOffsetCurve { get; init; }

    /// <summary>How much of it has faded.</summary>
    public required Curve AlphaCurve { get; init; }

    public float CurveCoficient { get; set; } = 1;

    public void SetStartPosition(Vector3 position) => _SavedStartPosition = position;

    public void SetStartScale(Vector3 scale) => _SavedStartScale = scale;

    protected override void OnSetInterpolationFraction(float fraction)
    {
        if (FinishState.IfAlive()?.Box is not { } finish)
            return;

        var target = TargetOverride?.Box ?? Transform;
        float time = TimeCurve.Evaluate(fraction);
        var arc = new Vector3(0, YOffsetCurve.Evaluate(time) * CurveCoficient, 0);
        if (_SavedStartPosition is { } position)
            target.Position = Vector3.Lerp(position, finish.Position, MathX.Clamp01(time)) + arc;
        if (_SavedStartScale is { } scale)
            target.LocalScale = Vector3.Lerp(scale, finish.LocalScale, MathX.Clamp01(time));

        CanvasGroup.Alpha = 1 - AlphaCurve.Evaluate(time);
    }
}
