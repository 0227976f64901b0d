using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The black bars above and below a cutscene.</summary>
public sealed class CutscenePanel : GameRegisteredPanel
{
    private const float BarHeight = 128;

    /// <summary>Whole ways in a second.</summary>
    private const float AnimationSpeed = 2;

    private readonly Element _topBar = Bar(), _bottomBar = Bar();
    private float _TargetFraction, _CurrentFraction;

    public CutscenePanel()
    {
        (_topBar.Top, _bottomBar.Bottom) = (0, 0);
        Children = [_topBar, _bottomBar];
    }

    /// <summary>The bars have arrived: at 1 they are out, at 0 they are gone.</summary>
    public event Action<float>? OnAnimationFinished;

    public void PlayExpandAnimation() => _TargetFraction = 1;

    public void PlayCollapseAnimation() => _TargetFraction = 0;

    /// <summary>At once, and without the event.</summary>
    public void SetForceFraction(float fraction)
    {
        _TargetFraction = _CurrentFraction = fraction;
        PlaceBars();
    }

    protected override void OnStart() => PlaceBars();

    protected override void OnUpdate()
    {
        if (_CurrentFraction == _TargetFraction)
            return;

        _CurrentFraction = MathX.MoveTowards(_CurrentFraction, _TargetFraction, AnimationSpeed * Clock.Delta);
        PlaceBars();
        if (_CurrentFraction == _TargetFraction)
            OnAnimationFinished?.Invoke(_CurrentFraction);
    }

    private static Plate Bar() => new(Hue.Ink) { Left = 0, Right = 0, Height = BarHeight, Cut = 0, Round = 0 };

    private void PlaceBars()
    {
        var away = Vector3.UnitY * BarHeight * (1 - Ease.InOut(_CurrentFraction));
        (_topBar.Box.LocalPosition, _bottomBar.Box.LocalPosition) = (away, -away);
    }
}
