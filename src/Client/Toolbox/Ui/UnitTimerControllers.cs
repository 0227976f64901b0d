namespace Brakmoor.Client.Ui.Framework;

/// <summary>A timer that writes hours and minutes, or minutes and seconds below an hour: "5 07", or "5m 07s" with letters.</summary>
public sealed class ShortTimeTimerController(Text text) : TimerController(text)
{
    public bool ShowLetters { get; init; }

    public string Separator { get; init; } = " ";

    public override string CurrentFormattedTime => ShowLetters
        ? Shown.FormatTime(Localization, 2, TimeDisplayStart.Hour, TimeDisplayStart.Minute, Separator)
        : Shown.FormatTime(2, TimeDisplayStart.Hour, TimeDisplayStart.Minute, "", "", "", "", Separator);
}

/// <summary>A timer for long waits, as in "2d:05h"; on the last day it always has minutes.</summary>
public sealed class DaysTimerController(Text text) : TimerController(text)
{
    public string Separator { get; init; } = ":";

    /// <summary>Writes the largest unit alone.</summary>
    public bool ShowDaysOnly { get; set; }

    public override string CurrentFormattedTime => ShowDaysOnly
        ? Shown.FormatTime(Localization, displayedItems: 1)
        : Shown.FormatTime(Localization, forceStart: ForcedUnit, separator: Separator);

    private TimeDisplayStart ForcedUnit => Shown.Days > 0 ? TimeDisplayStart.Second : TimeDisplayStart.Minute;
}
