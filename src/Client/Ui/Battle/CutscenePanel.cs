/*
 * Slides two bars by moving one fraction towards a target. The play methods only set the target;
 * OnUpdate does the moving and raises the event on arrival. A reversal halfway continues from the
 * current fraction.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The black bars above and below a cutscene.</summary>
public sealed class CutscenePanel : GameRegisteredPanel
{
    private const float BarHeight = 128;

    /// <summary>Full slides per second.</summary>
    private const float AnimationSpeed = 2;

    private readonly Element _topBar = Bar(), _bottomBar = Bar();
    private float _TargetFraction, _CurrentFraction;

    public CutscenePanel()
    {
        _topBar.Top = 0;
        _bottomBar.Bottom = 0;
        Children = [_topBar, _bottomBar];
    }

    /// <summary>Raised when the bars stop: 1 is fully shown, 0 is hidden.</summary>
    public event Action<float>? OnAnimationFinished;

    public override bool SupportsEscapeExit => true;

    public void PlayExpandAnimation() => _TargetFraction = 1;

    public void PlayCollapseAnimation() => _TargetFraction = 0;

    /// <summary>Jumps to the fraction without raising the event.</summary>
    public void SetForceFraction(float fraction)
    {
        // With both values equal, OnUpdate returns early, which is why no event follows.
        _TargetFraction = _CurrentFraction = fraction;
        PlaceBars();
    }

    protected override void OnStart() => PlaceBars();

    protected override void OnUpdate()
    {
        if (_CurrentFraction == _TargetFraction)
            return;

        // A full slide takes half a second. The last step lands exactly on the target, so the
        // equality test below can succeed.
        _CurrentFraction = MathX.MoveTowards(_CurrentFraction, _TargetFraction, AnimationSpeed * Clock.Delta);
        PlaceBars();
        if (_CurrentFraction == _TargetFraction)
            OnAnimationFinished?.Invoke(_CurrentFraction);
    }

    private static Plate Bar() => new(Hue.Ink) { Left = 0, Right = 0, Height = BarHeight, Cut = 0, Round = 0 };

    private void PlaceBars()
    {
        // At fraction 0 each bar is pushed out by its full height of 128, and at 1 it rests at its
        // edge.
        var away = Vector3.UnitY * BarHeight * (1 - Ease.InOut(_CurrentFraction));
        _topBar.Box.LocalPosition = away;
        _bottomBar.Box.LocalPosition = -away;
    }
}
