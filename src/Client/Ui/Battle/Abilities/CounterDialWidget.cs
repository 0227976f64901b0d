using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>A ring that empties as a countdown runs.</summary>
public sealed class CounterDialWidget : Graphic
{
    /// <summary>The ring's width as a fraction of its radius.</summary>
    private const float RingWidth = 0.16f;

    private Colour _Back, _Fill;
    private float _Total, _Remaining;
    private bool _Running;

    /// <summary>The remaining fraction, 0 to 1.</summary>
    public float FillAmount { get; private set => Restyle(ref field, value); }

    public void SetColorScheme(Colour back, Colour front)
    {
        Restyle(ref _Back, back);
        Restyle(ref _Fill, front);
    }

    /// <summary>Stops the countdown and shows a full ring.</summary>
    public void SetTimer()
    {
        _Running = false;
        FillAmount = 1;
    }

    public void SetTimer(float currentRemainingSecond, float totalSeconds)
    {
        _Total = totalSeconds;
        _Remaining = currentRemainingSecond;
        _Running = true;
        SetProgress();
    }

    /// <summary>Shows a stopped copy of another dial.</summary>
    public void CloneDial(CounterDialWidget other)
    {
        SetColorScheme(other._Back, other._Fill);
        _Running = false;
        FillAmount = other.FillAmount;
    }

    protected override void OnUpdate()
    {
        if (!_Running)
            return;

        _Remaining -= Clock.Delta;
        _Running = _Remaining >= 0;
        SetProgress();
    }

    protected override void Draw(Pen pen)
    {
        float radius = pen.Area.Width / 2, width = radius * RingWidth;
        pen.Arc(pen.Area.Centre, radius - width / 2, width, 0, 360, _Back);
        if (FillAmount > 0)
            pen.Arc(pen.Area.Centre, radius - width / 2, width, 0, 360 * FillAmount, _Fill);
    }

    private void SetProgress() => FillAmount = _Total > 0 ? MathX.Clamp01(_Remaining / _Total) : 0;
}
