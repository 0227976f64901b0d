using Brakmoor.Client.Ui.Kit;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A centred line such as "Next in 1h 12m", or another text while there is nothing to wait for.</summary>
internal sealed class CaptionedCountdown : Row
{
    private readonly TimerAlternative _timer;
    private readonly Body _caption;

    public CaptionedCountdown(string captionKey, string alternativeKey)
    {
        var countdown = new Countdown(TextStyles.Amount);
        var alternative = new Body(alternativeKey) { Colour = Hue.Fog, Lines = 1 };
        Flow = Flow.CentredRow;
        Gap = 12;
        Components = [_timer = new TimerAlternative(countdown, alternative)];
        Children = [_caption = new Body(captionKey) { Colour = Hue.Fog, Lines = 1 }, countdown, alternative];
    }

    /// <param name="targetTick">In server time.</param>
    public void Setup(bool noTimer, long targetTick) =>
        _caption.IsActive = !_timer.Setup(noTimer, targetTick, () => Setup(noTimer: true, targetTick));
}
