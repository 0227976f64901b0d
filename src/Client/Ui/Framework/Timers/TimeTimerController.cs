namespace Brakmoor.Client.Ui.Framework;

/// <summary>A timer that writes its two largest units, as in "5m 07s".</summary>
public sealed class TimeTimerController(Text text) : TimerController(text)
{
    public override string CurrentFormattedTime => Shown.FormatTime(Localization);
}
