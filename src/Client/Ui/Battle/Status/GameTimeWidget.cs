/*
 * Counts down to the server's end timestamp. UpdateTimerValue alone decides between the full
 * duration and a running timer; both start signals and each enabling call it, and it computes the
 * time left afresh instead of resuming an earlier count.
 */
using Brakmoor.Client.Match;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Network;
using GameServerProtocol.Sources.Data.Configs;
using MorvelLib.SharedLogicClient.Gameplay.Time;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>The remaining battle time. Shows the full duration until the battle starts.</summary>
public sealed class GameTimeWidget : BattleWidget
{
    [Dependency] private readonly TimeService _TimeService = null!;
    [Dependency] private readonly StateService _StateService = null!;
    [Dependency] private readonly TimeConfig _TimeConfig = null!;

    private readonly TimerController _TimerController;

    public GameTimeWidget()
    {
        var time = new Count();
        Components = [_TimerController = new TimerController(time) { FormatOverride = @"m\:ss" }];
        Children = [time];
    }

    protected override void Connect()
    {
        this.Listen<GameStartedSignal>(_ => UpdateTimerValue());
        this.Listen<GameStartTimeUpdatedSignal>(_ => UpdateTimerValue());
    }

    // The timer ends whenever the HUD is hidden.
    protected override void OnEnabled() => UpdateTimerValue();

    private void UpdateTimerValue()
    {
        // Signals may arrive while the HUD is hidden. They start nothing then, as OnEnabled calls
        // this method again.
        if (!SceneObject.IsActiveInHierarchy)
            return;

        int duration = _TimeConfig.GameDurationInSeconds;
        if (!_StateService.GameStarted || _TimeService.GameEndTimestamp is not { } end)
        {
            _TimerController.DisplayStaticValue(duration);
            return;
        }

        // The clamp keeps the display within the battle's length: with a duration of 300, 320
        // seconds left start at 300, and an end already past starts at 0.
        float left = end.SecondsSince(TimeSynchronizationService.ServerTimestamp);
        _TimerController.StartDescendingTimer(MathX.Clamp(left, 0, duration), () => _TimerController.DisplayStaticValue(0));
    }
}
