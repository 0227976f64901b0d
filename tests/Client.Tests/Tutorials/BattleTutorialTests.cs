/*
 * Plays the first battle of a new player in the whole game and checks its steps, the places of the
 * vehicles and what is left behind afterwards. The constructor brings the game to the tutorial
 * scene, and BattleTutorialPlayer then acts for the player up to a given step, from where a test
 * goes its own way with keys, teleports or restarts. Calling Start on the same game again stands
 * for closing and reopening it, so progress carries over. RunFor after a step gives vehicles and
 * camera time to settle before they are measured.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Tutorials;
using Brakmoor.Client.Ui.Framework;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Brakmoor.Client.Tests.Tutorials;

public sealed class BattleTutorialTests : IDisposable
{
    /// <summary>
    /// Positions in the tutorial's list of steps, counted from 0: movement_training_1 is 1,
    /// shoot_TNT is 5 and destroy_last_car is 8.
    /// </summary>
    private const int Drive = 1, DriveOn = 2, Aim = 5, LastEnemy = 8;

    /// <summary>
    /// The frames differ in length, but the fixed seed keeps the runs repeatable.
    /// </summary>
    private readonly RunningGame _game =
        new RunningGame { IsNewPlayer = true, FrameLength = FrameLengths.Uneven(seed: 0) }.Start().RunTo(SceneType.Tutorial1);

    private TutorialService Tutorials => _game.Get<TutorialService>();

    private HardTutorialController Controller => (HardTutorialController)_game.Get<TutorialController>();

    /// <summary>
    /// Read anew at each use, because a restart or another battle brings another vehicle.
    /// </summary>
    private static VehicleController Own => VehicleController.LocalPlayerVehicle!;

    /// <summary>
    /// Does not look at the log, because one test causes errors on purpose. A test that must leave
    /// none has to assert it itself.
    /// </summary>
    public void Dispose() => _game.Dispose();

    [Theory, InlineData(false), InlineData(true)]
    public void A_new_player_wins_it_by_following_the_hints_and_everyone_is_in_place(bool skipsCutscenes)
    {
        List<string> steps = [];
        // Subscribed before the first step is played, or its id would be missing from the list
        // compared below.
        _game.Get<SignalBus>().Subscribe<TutorialStepCompletedSignal>(signal => steps.Add(signal.StepId), this);
        var player = new BattleTutorialPlayer(_game) { SkipsCutscenes = skipsCutscenes };

        player.PlayUntilStep(Drive);
        _game.RunFor(1);
        AssertAt(FirstBattleMarks.Start, 0, 0);

        player.PlayUntilStep(Aim);
        _game.RunFor(3);
        AssertAt(FirstBattleMarks.FiringPlace, 0, 0);
        Assert.Equal(FirstBattleMarks.FiringPlace.Turn, _game.Get<GameCameraBehaviour>().LookDirection.Heading(), tolerance: 3);
        // Index 0 of team 0 is the player, so the allies are counted from 1, while the enemies of
        // team 1 start at 0.
        Assert.All(FirstBattleMarks.AllyLine.Index(), ally => AssertAt(ally.Item, 0, ally.Index + 1));
        Assert.All(FirstBattleMarks.Cornered.Index(), enemy => AssertAt(enemy.Item, 1, enemy.Index));

        player.PlayUntilStep(LastEnemy);
        _game.RunFor(1);
        AssertAt(FirstBattleMarks.LastStand, 1, 2);
        Assert.Equal(7, Controller.VehicleIndexes.Count);

        Assert.Equal(5, _game.Get<PlayerScoreService>().GetLocalPlayerCounter().KillCount);

        player.PlayFirstBattle();
        Assert.Equal(
            "cutscene_0 movement_training_1 movement_training_2 find_enemy cutscene_1 shoot_TNT aim_TNT cutscene_2 destroy_last_car",
            string.Join(' ', steps));
        Assert.True(Tutorials.TutorialPending("tutorial_menu_1"));
        Assert.Equal(1, _game.Get<PlayerLevelManagementService>().CurrentLevel);
        var audio = _game.Get<AudioService>();
        // The multipliers must all stand at 1 when the battle is over, or the menu would sound
        // different after it.
        Assert.Equal((1, 1, 1), (audio.MusicVolumeMultiplier, audio.SFXVolumeMultiplier, audio.SFXMaxDistanceMultiplier));
        Assert.Empty(_game.Log.TakeErrors());
    }

    [Fact]
    public void A_player_who_never_fires_survives_and_closing_the_game_does_not_count_as_winning()
    {
        new BattleTutorialPlayer(_game) { SkipsCutscenes = true }.PlayUntilStep(LastEnemy);
        _game.RunFor(120);
        // The upper bound shows that the player was really hit, the lower one that two minutes
        // without a shot do not destroy the vehicle.
        Assert.InRange(Own.NormalizedHealthApproved, 0.1f, 0.99f);

        // Reaching the battle again shows that leaving it at the last step was not saved as a win.
        _game.Start().RunTo(SceneType.Tutorial1);
        new BattleTutorialPlayer(_game) { SkipsCutscenes = true }.PlayFirstBattle();
        Assert.True(Tutorials.TutorialPending("tutorial_menu_1"));
        Assert.Empty(_game.Log.TakeErrors());
    }

    [Fact]
    public void A_player_who_drives_backwards_or_at_the_borders_stays_in_the_field()
    {
        new BattleTutorialPlayer(_game) { SkipsCutscenes = true }.PlayUntilStep(Drive);
        _game.Hold(Key.S, true);
        _game.RunFor(8);
        // The vehicle must have backed away by at least 5 and still be held in before z = -58.
        Assert.InRange(Own.CenterPosition.Z, -58, FirstBattleMarks.Start.Z - 5);

        _game.Hold(Key.S, false);
        _game.Hold(Key.W, true);
        // With the checkpoint off, reaching it cannot end the lesson while the vehicle is driven
        // around the field.
        _game.Get<HardTutorialReferenceContainer>().SecondMovementTrainingCheckpoint.Deactivate(animate: false);
        // Thirteen headings of 8 seconds each make 104 seconds of driving in the game's time.
        // Heading 0 looks along +Z.
        foreach (float heading in (float[])[270, 90, 330, 160, 20, 200, 60, 250, 350, 110, 45, 300, 80])
        {
            _game.Get<GameCameraBehaviour>().SetCurrentTargetRotation(Quaternion.Yaw(heading).Rotate(Vector3.UnitZ));
            var last = Own.CenterPosition;
            for (double end = _game.World.Clock.Now + 8; _game.World.Clock.Now < end; last = Own.CenterPosition)
            {
                _game.Step();
                // Driving covers far less than 3 in one frame, so a longer jump means that the
                // vehicle was put back.
                Assert.True(Vector3.Distance(last, Own.CenterPosition) < 3, $"It got out at {last} and was put back.");
            }
        }
    }

    [Fact]
    public void A_player_who_gets_out_of_the_field_or_stuck_is_put_back_to_where_the_lesson_began()
    {
        var player = new BattleTutorialPlayer(_game) { SkipsCutscenes = true };
        player.PlayUntilStep(Drive);
        _game.RunFor(2);
        // Drops the vehicle from 2 above the ground at the camp. Half a second later it must be
        // back where the first lesson began.
        Own.Rigidbody.Teleport(FirstBattlePlan.Map.Ground(FirstBattleMarks.Camp) + Vector3.UnitY * 2, Quaternion.Identity);
        _game.RunFor(0.5f);
        AssertAt(FirstBattleMarks.Start, 0, 0);

        _game.Get<GameCameraBehaviour>().SetCurrentTargetRotation(Quaternion.Yaw(225).Rotate(Vector3.UnitZ));
        _game.Hold(Key.W, true);
        _game.RunUntil(() => player.Step >= DriveOn);

        player.PlayUntilStep(DriveOn);
        _game.RunFor(2);
        // With the controller asleep the vehicle stays where it is although W is held, which makes
        // it count as stuck. The second lesson began at the first ring, so that is now the place
        // to return to, and no longer the start.
        Own.MovementController!.Sleep();
        _game.Hold(Key.W, true);
        _game.RunFor(10.5f);
        AssertAt(FirstBattleMarks.FirstRing, 0, 0);
    }

    [Fact]
    public void Escape_asks_whether_to_quit_and_the_answer_does_not_skip_the_cutscene()
    {
        var player = new UiDriver(_game.World);
        _game.RunFor(1);
        player.Press(Key.Escape);
        _game.RunFor(1);
        Assert.True(_game.Get<UIWindowsService>().AnyWindow);

        player.Press(Key.Enter);
        _game.RunFor(1);
        Assert.False(_game.Get<UIWindowsService>().AnyWindow);
        // Enter must answer only the question. A scenario that is still there shows that the key
        // did not skip the cutscene as well.
        Assert.NotNull(Controller.CurrentScenario);
    }

    [Fact]
    public void A_step_that_fails_leads_to_the_menu_and_the_battle_is_not_loaded_again()
    {
        new BattleTutorialPlayer(_game) { SkipsCutscenes = true }.PlayUntilStep(Drive);
        // Takes a service out of the container that a later step needs, so that this step fails.
        _game.Container.Unregister<SwitchElementController>();

        new BattleTutorialPlayer(_game).PlayUntil(() => _game.Scenes.CurrentSceneType == SceneType.Menu);

        Assert.NotEmpty(_game.Log.TakeErrors());
        _game.Start().RunTo(SceneType.Menu);
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_controls_pages_hold_the_next_battle_and_leave_nothing_locked(bool areRead)
    {
        var player = new BattleTutorialPlayer(_game) { SkipsCutscenes = true };
        player.PlayFirstBattle();
        Tutorials.CompleteCurrentTutorialNormal();
        var battle = RunningBattle.Enter(_game.Start().RunTo(SceneType.Menu));
        _game.RunFor(5);
        Assert.False(_game.World.Input.CapturesMouse);
        // Until the pages are read the battle is held: the mouse is free and the vehicles hardly
        // move.
        Assert.All(battle.Vehicles, vehicle => Assert.InRange(vehicle.Velocity.Length(), 0, 0.5f));

        if (areRead)
        {
            player.TurnControlsPages();
            _game.RunFor(3);
            Assert.True(_game.World.Input.CapturesMouse);
            Assert.Contains(battle.Vehicles, vehicle => vehicle.Velocity.Length() > 3);
        }
        battle.Leave();

        // Only reading the pages completes the tutorial, but the hardware button must be free
        // again in both cases.
        Assert.Equal(areRead, Tutorials.TutorialCompleted(TutorialService.SoftTutorialId));
        Assert.False(_game.Get<UINavigationService>().HardwareButtonDisabled);
        Assert.Empty(_game.Log.TakeErrors());
    }

    /// <summary>
    /// Compares places on the ground plane only, so height does not count, and allows a distance
    /// below 5. If there is no such vehicle, the test ends with an exception.
    /// </summary>
    private void AssertAt(Spot spot, byte team, int index)
    {
        var at = Controller.GetVehicleByTeamAndIndex(team, (byte)index)!.CenterPosition;
        Assert.True(Vector2.Distance(at.XZ(), new(spot.X, spot.Z)) < 5, $"Vehicle {team}, {index} is at {at}, not at {spot}.");
    }
}
