/*
 * Plays the two tutorials in the menu, the first for a new vehicle slot and the second, from level
 * two on, for the battle pass. PlayMenuTutorial follows the pointer from control to control and
 * calls an optional callback with the control, in which a test can interfere. Others click only
 * part of the way with ClickPointer and then restart with StartPastBattleTutorials, which keeps
 * the player's progress. Most end in AssertMenuIsFree, which checks that the tutorial has released
 * what it held.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Tutorials;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;
using Menu.VehiclesManagement;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Markers;

namespace Brakmoor.Client.Tests.Tutorials;

public sealed class MenuTutorialTests : IDisposable
{
    private readonly RunningGame _game = new RunningGame().StartPastBattleTutorials();
    /// <summary>
    /// Paths of the controls at which Fidget has already acted, shared by both tutorials of a test.
    /// </summary>
    private readonly HashSet<string> _fidgetedAt = [];

    private UiDriver Player => new(_game.World);

    private TutorialService Tutorials => _game.Get<TutorialService>();

    /// <summary>
    /// Taking the errors after the game is disposed includes those that closing it causes. A test
    /// that expects an error must take it out of the log first.
    /// </summary>
    public void Dispose()
    {
        _game.Dispose();
        Assert.Empty(_game.Log.TakeErrors());
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Both_tutorials_lead_to_a_battle_whatever_else_the_player_presses(bool fidgets)
    {
        // Each step must be reported once and in order, so pressing other things may neither skip
        // nor repeat one.
        Assert.Equal(Enumerable.Range(0, 14), Play(fidgets));
        Assert.Equal(2, _game.Get<VehicleManagementService>().OwnedVehicles.Count);
        Assert.False(_game.Get<DailyRewardsService>().ExtraRewardAvailable(""));
        Assert.True(Tutorials.BattlePassTutorialAhead);

        StartAtLevelTwo();
        // Read before the tutorial is played, to check afterwards that the ability went to the
        // vehicle in the second slot.
        string vehicleId = _game.Get<HangarVehicleService>().GetVehicleOwnedIdFromSlot(1)!;
        Assert.Equal(Enumerable.Range(0, 16), Play(fidgets));
        Assert.True(_game.Get<VehicleManagementService>().AbilityEquippedInSlot(vehicleId, 0));
        Assert.False(Tutorials.BattlePassTutorialAhead);
        AssertMenuIsFree();
    }

    [Fact]
    public void A_player_who_buys_the_pass_on_the_way_is_led_to_its_premium_reward()
    {
        _game.PlayMenuTutorial();
        StartAtLevelTwo();
        var pass = _game.Get<BattlePassService>();

        // The callback also runs for controls outside the feature window and leaves those alone.
        // In the window it buys the pass, and the tutorial has to go on from there.
        _game.PlayMenuTutorial(control =>
        {
            if (control.SceneObject.GetAbove<BattlePassFeatureWindow>() is not { } window)
                return;

            Player.Click(window.AcceptRoot);
            _game.RunFor(2);
            Player.Click(_game.World.Find<BPBuyPassWindow>()!.SceneObject.AllBelow<Button>().Single(button => button.Role == Role.Main));
            _game.RunFor(2);
            Player.Click("Menu/Store/Demo/Get");
            _game.RunUntil(() => pass.HasPremium);
        });

        Assert.True(pass.GetBattlePassRewardClaimed("pass_1_premium"));
        AssertMenuIsFree();
    }

    [Fact]
    public void The_menu_tutorials_can_be_completed_with_Tab_and_Enter()
    {
        // The loop ends when no further control is pointed at. One Tab must be enough to bring the
        // focus to the control that the pointer shows.
        while (_game.WaitForPointer() is { } control)
        {
            Player.Press(Key.Tab);
            Assert.Equal(control.SceneObject, _game.World.Screen.Keyboard.Focus);
            Player.Press(Key.Enter);
        }

        // The next scene may still be loading, so that one counts first and the current scene only
        // if there is none.
        Assert.NotEqual(SceneType.Menu, _game.Scenes.NextScene ?? _game.Scenes.CurrentSceneType);
    }

    /// <summary>
    /// The third click buys the slot. After two the tutorial starts over, after three it must not,
    /// since the purchase is kept.
    /// </summary>
    [Theory, InlineData(2, true), InlineData(3, false)]
    public void A_restart_repeats_the_first_tutorial_only_until_the_slot_is_bought(int clicks, bool isRepeated)
    {
        ClickPointer(clicks);

        _game.StartPastBattleTutorials();

        Assert.Equal(isRepeated, Tutorials.MenuTutorialRunning);
        _game.PlayMenuTutorial();
        AssertMenuIsFree();
    }

    [Fact]
    public void A_restart_at_the_season_window_drops_the_pass_tutorial()
    {
        // Three clicks get past the purchase, so the first tutorial does not come back and the
        // season window can open at level two.
        ClickPointer(3);
        StartAtLevelTwo();
        Assert.NotNull(_game.World.Find<BPSeasonStartWindow>());

        _game.StartPastBattleTutorials();

        Assert.False(Tutorials.TutorialInProgress);
        AssertMenuIsFree();
    }

    [Fact]
    public void A_level_reached_in_a_tutorial_is_announced_in_the_next_free_menu_and_starts_no_season_before()
    {
        // Gives just the experience that the first level requires, while the first tutorial is
        // still running.
        PlayerScript.Give(ItemsConstants.Experience, _game.Get<List<PlayerLevelDef>>()[0].RequiredXP);
        _game.Scenes.LoadScene(SceneType.Menu);
        _game.RunTo(SceneType.Menu).RunFor(1);
        Assert.False(_game.Get<UIWindowsService>().AnyWindow);
        Assert.False(_game.Get<BattlePassService>().HasSeason);

        _game.PlayMenuTutorial().RunUntil(() => _game.Scenes is { IsGameScene: true, NextSceneLoading: false }, 60);
        while (Tutorials.TutorialInProgress)
            Tutorials.CompleteCurrentTutorialNormal();
        // Fired by hand outside the menu, where the signal must not open a window.
        _game.Get<SignalBus>().FireSignal(new TutorialCompleteSignal(TutorialService.MenuTutorialId));
        Assert.False(_game.Get<UIWindowsService>().AnyWindow);

        _game.Scenes.LoadScene(SceneType.Menu);
        _game.RunTo(SceneType.Menu).RunFor(1);
        Player.Press(Key.Enter);   // the season's window comes first
        _game.RunUntil(() => _game.World.Find<RewardsWindow>() != null, seconds: 2);
    }

    [Fact]
    public void A_window_that_the_tutorial_does_not_expect_can_be_closed()
    {
        var arrow = _game.WaitForPointer()!;
        _game.Get<UIWindowsService>().OpenKeysStoreWindow();
        _game.RunFor(1);
        // The store window covers the control. Closing it must uncover the control again without
        // ending the tutorial, so the hardware button stays disabled.
        Assert.False(Player.CanReach(arrow));

        _game.CloseWindows().RunFor(1);

        Assert.True(Player.CanReach(arrow));
        Assert.True(_game.Get<UINavigationService>().HardwareButtonDisabled);
    }

    [Fact]
    public void The_tutorial_goes_on_with_a_marker_that_a_narrow_window_has_collapsed()
    {
        _game.PlayMenuTutorial(control =>
        {
            if (control.SceneObject.GetAbove<StrategicMapMarkerWidget>() is not { } marker)
                return;

            // Makes the window so narrow that the marker collapses, then leaves the tutorial time
            // to find the marker's new button.
            _game.World.Application.Resize(400, 900);
            _game.RunFor(12);
            Assert.True(Player.CanReach(marker.ButtonTransform));
        });

        _game.RunTo(SceneType.LumberMill, 60);
    }

    [Fact]
    public void A_missing_control_ends_the_tutorial_for_good()
    {
        _game.WaitForPointer()!.IsActive = false;

        _game.RunUntil(() => !Tutorials.MenuTutorialRunning);

        // Taking the error here empties the log, so that Dispose finds none.
        Assert.Contains("switch_to_next_slot", $"{Assert.Single(_game.Log.TakeErrors())}");
        Assert.True(Tutorials.TutorialCompleted(TutorialService.MenuTutorialId));
        AssertMenuIsFree();
    }

    /// <summary>
    /// The level is reached in one run and the game is then started again, so the menu opens with
    /// level two already there.
    /// </summary>
    private void StartAtLevelTwo() => _game.StartPastBattleTutorials().ReachLevel(2).StartPastBattleTutorials();

    /// <summary>Returns the numbers of the steps that were reported.</summary>
    private List<int> Play(bool fidgets)
    {
        List<int> steps = [];
        // Subscribed before playing, so that step 0 is not missed. Each call fills a list of its
        // own.
        _game.Get<SignalBus>().Subscribe<TutorialStepCompletedSignal>(signal => steps.Add(signal.StepNumber), this);
        _game.PlayMenuTutorial(fidgets ? Fidget : null);
        return steps;
    }

    private void Fidget(Element control)
    {
        // Once for each control: a resize closes a card's menu, and the tutorial then asks for it again.
        if (!_fidgetedAt.Add(control.SceneObject.Path))
            return;

        var application = _game.World.Application;
        // Changes to a size other than the present one, so the layout moves under the tutorial at
        // each new control.
        var (width, height) = application.ScreenSize.Width == 1920 ? (1100, 900) : (1920, 810);
        application.Resize(width, height);
        Player.ClickAt(new Vector2(4, 4));
        Player.Drag(control.Box.ScreenRect.Centre, new Vector2(-600, 300));
        Player.Press(Key.Escape);
        Player.Press(Key.Space);
        Player.Press(Key.Enter);
    }

    /// <summary>
    /// Each click needs a control that is pointed at, so there must be at least this many steps
    /// left. The last second lets the final click take effect.
    /// </summary>
    private void ClickPointer(int times)
    {
        for (int left = times; left > 0; left--)
            Player.Click(_game.WaitForPointer()!);
        _game.RunFor(1);
    }

    private void AssertMenuIsFree()
    {
        Assert.Null(_game.World.Find<TutorialBlackout>());
        Assert.False(_game.Get<NotificationService>().SilentMode);
        // The tutorials can end in a battle or on the way to one, so the button is checked only in
        // a menu that stays. The blackout and the silent mode must be gone in either case.
        if (_game.Scenes is { CurrentSceneType: SceneType.Menu, NextSceneLoading: false })
            Assert.False(_game.Get<UINavigationService>().HardwareButtonDisabled);
    }
}
