/*
 * Decides on connecting whether the hints appear at all and how long the goal stays, then runs
 * that time down. One number, _goalLeft, drives both the countdown and the fade, so entering a
 * control point only has to shorten it.
 */
using Brakmoor.Client.Battle;
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Match;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Battle;

/// <summary>Shows a new player the controls, and the goal until they first enter a control point.</summary>
public sealed class FirstBattleHints : BattleWidget
{
    private const int HintedBattles = 5;

    /// <summary>From the second battle on, the goal stays for at most this many seconds; and its fade time.</summary>
    private const float GoalSeconds = 25, FadeSeconds = .3f;

    [Dependency] private readonly BattleRewardService _BattleRewardService = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly StateService _StateService = null!;

    private readonly CanvasGroup _goalFade = new() { BlocksPointer = false };
    private readonly Body _howToWin = new();
    private float _goalLeft;

    public FirstBattleHints() => Children =
    [
        new ControlHints { Left = Space.Edge + MovementJoystickWidget.Size + Space.Panel, Bottom = Space.Edge },
        new Plate(Hue.OverBattle)
        {
            Left = Space.Edge, Bottom = 240, Width = 480, Flow = Flow.Column, Padding = (24, Space.Part), Components = [_goalFade],
            Children = [new Label("Game/UI/Goal/Title") { Colour = Hue.Gorse, Lines = 2 }, _howToWin],
        },
    ];

    protected override void Connect()
    {
        // Counts 0 to 4 show the hints; from 5 on the whole widget is inactive.
        IsActive = _BattleRewardService.BattlesCount < HintedBattles;
        // Taking a frame's time from float.MaxValue leaves it unchanged, so in the first battle
        // only a control point ends the goal.
        _goalLeft = _BattleRewardService.BattlesCount == 0 ? float.MaxValue : GoalSeconds;
        _howToWin.SetLocalized("Game/UI/Goal/Hint", _GameQueryService.PointsLimit);
        this.Listen<VehicleCheckpointEnterSignal>(OnPointEntered);
    }

    protected override void OnUpdate()
    {
        // Time before the start of the game does not use up the goal's seconds.
        if (_StateService.GameStarted)
            _goalLeft -= Clock.Delta;
        // Falls below 1 only in the last .3 seconds: with .15 left, alpha is .5.
        _goalFade.Alpha = _goalLeft / FadeSeconds;
    }

    private void OnPointEntered(VehicleCheckpointEnterSignal entry)
    {
        // The minimum keeps a later entry from prolonging a fade that is already running.
        if (entry.VehicleController.IsLocalPlayerVehicle)
            _goalLeft = Math.Min(_goalLeft, FadeSeconds);
    }
}
