using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Four slanted strokes that flash on the crosshair with every hit.</summary>
public sealed class HitFeedbackWidget : Graphic
{
    /// <summary>Fade-in and fade-out times in seconds.</summary>
    private const float BlinkDuration = .05f, HitTime = .18f;

    private const float Distance = 52, Length = 18, Thickness = 4;

    private bool _isRising;

    public HitFeedbackWidget() => Box.LocalEulerAngles = new Vector3(0, 0, 45);

    /// <summary>0 is invisible, 1 fully visible.</summary>
    public float Progress { get; private set => Restyle(ref field, value); }

    /// <summary>One hit raises it all the way.</summary>
    public void RegisterHit() => _isRising = true;

    public void ResetValues()
    {
        Progress = 0;
        _isRising = false;
    }

    protected override void OnUpdate()
    {
        Progress = MathX.Clamp01(Progress + Clock.Delta / (_isRising ? BlinkDuration : -HitTime));
        _isRising &= Progress < 1;
    }

    protected override void Draw(Pen pen)
    {
        if (Progress > 0)
            pen.Ticks(pen.Area.Centre, Distance + Length / 2 * Ease.Out(Progress), Length, Thickness, Hue.Bone.Fade(Ease.Out(Progress)));
    }
}
