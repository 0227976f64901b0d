using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Four slanted strokes that flash on the crosshair with every hit. A kill makes them red, and they stay longer.</summary>
public sealed class HitFeedbackWidget : Graphic
{
    /// <summary>Fade-in and fade-out times in seconds.</summary>
    private const float BlinkDuration = .05f, HitTime = .18f, KillTime = .6f;

    private const float Distance = 52, Length = 18, Thickness = 4;
    private const float KillScale = 1.4f;

    private bool _isRising, _isKill;
    private Colour _colour;

    public HitFeedbackWidget() => Box.LocalEulerAngles = new Vector3(0, 0, 45);

    /// <summary>0 is invisible, 1 fully visible.</summary>
    public float Progress { get; private set => Restyle(ref field, value); }

    /// <summary>One hit raises it all the way.</summary>
    public void RegisterHit(bool isCritical = false)
    {
        _isRising = true;
        if (!_isKill)
            _colour = isCritical ? Hue.Gorse : Hue.Bone;
    }

    public void RegisterKill()
    {
        _isRising = _isKill = true;
        _colour = Hue.Enemy;
    }

    public void ResetValues()
    {
        Progress = 0;
        _isRising = _isKill = false;
    }

    protected override void OnUpdate()
    {
        float fallTime = _isKill ? KillTime : HitTime;
        Progress = MathX.Clamp01(Progress + Clock.Delta / (_isRising ? BlinkDuration : -fallTime));
        _isRising &= Progress < 1;
        _isKill &= _isRising || Progress > 0;
    }

    protected override void Draw(Pen pen)
    {
        if (Progress == 0)
            return;

        float shown = Ease.Out(Progress);
        float scale = _isKill ? KillScale : 1;
        pen.Ticks(pen.Area.Centre, Distance + Length * scale / 2 * shown, Length * scale, Thickness * scale, _colour.Fade(shown));
    }
}
