using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Toolbox;

/// <summary>Hides something, lets it be changed, and shows it again.</summary>
public sealed class InterpolatorBlinkManager(UIInterpolatorDriver driver) : Component
{
    public void Blink(Action? onHidden, Action? onComplete = null) => driver.SetTargetFraction(0, () =>
    {
        onHidden?.Invoke();
        driver.SetTargetFraction(1, onComplete);
    });
}

/// <summary>Plays a driver from its start whenever this component is enabled.</summary>
public sealed class UIInterpolatorPlayOnEnable(UIInterpolatorDriver driver) : Component
{
    public float StartValue { get; init; }
    public float TargetValue { get; init; } = 1;

    /// <summary>Seconds of game time.</summary>
    public float StartDelay { get; init; }

    protected override void OnEnabled()
    {
        driver.SnapTo(StartValue);
        if (StartDelay > 0)
            Utils.DelayedAction(this, StartDelay, Play);
        else
            Play();
    }

    private void Play() => driver.SetTargetFraction(TargetValue);
}

/// <summary>Moves a state of a <see cref="UITransformInterpolator"/> to an upper or a lower position.</summary>
public sealed class UpDownInterpolatorModeSelector(Element interpolatorSource, Element upTarget, Element downTarget) : Component
{
    public void TargetUp() => interpolatorSource.Box.Position = upTarget.Box.Position;

    public void TargetDown() => interpolatorSource.Box.Position = downTarget.Box.Position;
}
