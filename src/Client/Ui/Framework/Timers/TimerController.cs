using System.Collections;
using System.Globalization;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>Shows seconds in a text: a fixed value, a countdown in real time, or a count-up in game time.</summary>
public class TimerController(Text text) : Component
{
    private Routine? _TimerRoutine;
    private string _StringWrapperLocalizationKey = "";

    /// <summary>The fixed or countdown value last shown, in seconds, rounded up.</summary>
    public int ElapsedFlooredTime { get; private set; }

    /// <summary>A <see cref="TimeSpan"/> format that replaces the default formatting.</summary>
    public string? FormatOverride { get; set; }

    public virtual string CurrentFormattedTime => $"{ElapsedFlooredTime}";

    protected TimeSpan Shown => TimeSpan.FromSeconds(ElapsedFlooredTime);

    protected ILocalization Localization => field ??= ContainerHolder.Container.Require<ILocalization>();

    /// <param name="key">The key of a text with "{0}" for the time.</param>
    public void SetWrapper(string key) => _StringWrapperLocalizationKey = key;

    public string WrapString(string time) =>
        _StringWrapperLocalizationKey == "" ? time : Localization.Format(_StringWrapperLocalizationKey, time);

    public void DisplayStaticValue(float seconds)
    {
        StopTimer();
        Display(WholeSeconds(seconds));
    }

    /// <summary>Counts down to 1 and calls back when the time is up.</summary>
    public void StartDescendingTimer(float seconds, Action? callback = null) =>
        this.StartRoutineSafe(CountDown(seconds, callback), ref _TimerRoutine);

    public void StartAscendingTimer() => this.StartRoutineSafe(CountUp(), ref _TimerRoutine);

    public void StopTimer() => this.StopRoutineSafe(ref _TimerRoutine);

    private static int WholeSeconds(double seconds) => (int)Math.Ceiling(seconds);

    private void Display(int seconds)
    {
        ElapsedFlooredTime = seconds;
        text.Value = WrapString(
            string.IsNullOrEmpty(FormatOverride) ? CurrentFormattedTime : Shown.ToString(FormatOverride, CultureInfo.InvariantCulture));
    }

    private IEnumerator CountDown(double seconds, Action? callback)
    {
        var clock = ContainerHolder.Container.Require<TimeProvider>();
        long start = clock.GetTimestamp();
        Display(WholeSeconds(seconds));
        yield return null;

        while (seconds - clock.GetElapsedTime(start).TotalSeconds is > 0 and var left)
        {
            if (WholeSeconds(left) != ElapsedFlooredTime)
                Display(WholeSeconds(left));

            yield return null;
        }

        callback?.Invoke();
    }

    private IEnumerator CountUp()
    {
        int shown = -1;
        for (double elapsed = 0d; ; elapsed += Clock.Delta)
        {
            if ((int)elapsed != shown)
            {
                shown = (int)elapsed;
                text.Value = WrapString($"{shown}");
            }

            yield return null;
        }
    }
}
