using Brakmoor.Client.Backend;
using Brakmoor.Client.Ui.Menu;

namespace QV.UI.Menu;

/// <summary>Shows a countdown, or something else when there is nothing to wait for.</summary>
public sealed class TimerAlternative(Countdown timer, SceneObject alternative) : Component
{
    /// <summary>Returns whether the alternative is shown.</summary>
    public bool Setup(bool noTimer, Func<TimeSpan> target, Action? onTimerComplete = null)
    {
        alternative.IsActive = noTimer;
        timer.IsActive = !noTimer;
        if (noTimer)
            timer.Stop();
        else
            timer.Start(target, onTimerComplete);

        return noTimer;
    }

    /// <inheritdoc cref="Setup(bool, Func{TimeSpan}, Action)"/>
    public bool Setup(bool noTimer, TimeSpan duration, Action? onTimerComplete = null) => Setup(noTimer, () => duration, onTimerComplete);

    /// <summary>Counts down to a tick of server time. Without a callback, the alternative appears at the end.</summary>
    public bool Setup(bool noTimer, long targetTick, Action? onTimerComplete = null)
    {
        var time = ContainerHolder.Container.Require<SharedTimeService>();
        bool isOver = noTimer || time.UtcNow.Ticks >= targetTick;
        return Setup(isOver, () => new TimeSpan(targetTick - time.UtcNow.Ticks), onTimerComplete ?? Expire);
    }

    private void Expire() => Setup(noTimer: true, TimeSpan.Zero);
}
