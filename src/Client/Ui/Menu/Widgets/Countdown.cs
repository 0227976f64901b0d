using Brakmoor.Client.Backend;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>
/// A clock icon and the time left. It catches up when it is shown again or the machine has slept, and calls back only while it is shown.
/// </summary>
public sealed class Countdown : Row
{
    private readonly Icon _icon;
    private Func<TimeSpan>? _timeLeft;
    private Action? _onElapsed;

    /// <param name="icon">Empty for none.</param>
    public Countdown(TextStyle? style = null, string icon = "clock")
    {
        style ??= TextStyles.Note;
        Gap = Space.Inner;
        Children = [_icon = new Icon(icon, style.Size * 1.1f) { IsActive = icon != "" }, Text = new Note { Style = style }];
        Components = [Timer = new TimeTimerController(Text)];
    }

    public Text Text { get; }

    public TimerController Timer { get; }

    public Colour Colour { set => Text.Colour = _icon.Colour = value; }

    public Colour IconColour { set => _icon.Colour = value; }

    /// <summary>Counts down to a moment in server time.</summary>
    public void StartUntil(DateTime endUtc, Action? onElapsed = null)
    {
        var time = ContainerHolder.Container.Require<SharedTimeService>();
        Start(() => endUtc - time.UtcNow, onElapsed);
    }

    /// <param name="timeLeft">Read whenever the countdown starts, is shown again or catches up.</param>
    public void Start(Func<TimeSpan> timeLeft, Action? onElapsed = null)
    {
        _timeLeft = timeLeft;
        _onElapsed = onElapsed;
        if (IsRunning)
            Resume();
    }

    public void Stop()
    {
        _timeLeft = null;
        Timer.StopTimer();
    }

    protected override void OnCreated() => this.ListenWhileEnabled<TimeSynchronizedSignal>(_ => Resume());

    protected override void OnEnabled() => Resume();

    private void Resume()
    {
        if (_timeLeft != null)
            Timer.StartDescendingTimer((float)Math.Max(0, _timeLeft().TotalSeconds), OnElapsed);
    }

    private void OnElapsed()
    {
        _timeLeft = null;
        _onElapsed?.Invoke();
    }
}
