using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Toolbox;

/// <summary>Drives a header to 0 while a list scrolls down, and to 1 while it scrolls up or is near its top.</summary>
public sealed class InterpolateOnScrollDirection(ScrollView scroll, UIInterpolatorDriver driver, float offsetThreshold) : Component
{
    private float _PreviousPos;

    protected override void OnStart() => scroll.Scrolled += OnScrolled;

    protected override void OnDestroyed() => scroll.Scrolled -= OnScrolled;

    private void OnScrolled(float position)
    {
        driver.SetTargetFraction(scroll.Offset <= offsetThreshold || position > _PreviousPos ? 1 : 0);
        _PreviousPos = MathX.Clamp01(position);
    }
}
