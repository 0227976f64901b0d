/*
 * Follows the tutorials by looking at the game's present state, without a script of its own.
 * PlayFor repeats Act and Notice until time is up, the tutorials are done, or the situation has
 * stood still for too long. Act chooses between the menu, an ordinary battle and the scripted
 * first tutorial. Notice measures the standstill, on which IsStuck depends and which a caller can
 * read after PlayFor returns.
 */
using Brakmoor.Client.App;
using Brakmoor.Client.Core;
using Brakmoor.Client.Match;
using Brakmoor.Client.Signals;
using Brakmoor.Client.Tutorials;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Testing;
using GameServerProtocol.Sources.SignalBus;

namespace Brakmoor.Playground;

/// <summary>Does what the tutorials ask, from wherever the game happens to be, and notices if that leads nowhere.</summary>
internal sealed class ObedientPlayer(RunningGame game)
{
    /// <summary>In seconds. A whole battle may pass before anything changes.</summary>
    private const float LongestStandstill = 120, LongestBattle = RunningBattle.LongestBattle + 60;

    private const float LookingSeconds = .7f;

    private (SceneType?, string?, int, SceneObject?) _lastSituation;
    private float _standstill;

    public bool IsStuck => _standstill > (IsInOrdinaryBattle ? LongestBattle : LongestStandstill);

    /// <summary>All tutorials are done, or outgrown.</summary>
    public bool IsDone => IsInMenu && !Tutorials.TutorialPendingOrRunning && !Tutorials.BattlePassTutorialAhead;

    private SceneManagerService? Scenes => game.Container.ResolveOptional<SceneManagerService>();

    private TutorialService Tutorials => game.Get<TutorialService>();

    private bool IsMenuTutorialDue => Tutorials.MenuTutorialRunning
        || Tutorials.TutorialPending(TutorialService.MenuTutorialId) || Tutorials.TutorialPending(TutorialService.BattlePassTutorialId);

    private bool IsLoaded => game.World.Find<LoadingScreen>() == null && Scenes is { NextSceneLoading: false };

    private bool IsInMenu => IsLoaded && Scenes is { CurrentSceneType: SceneType.Menu };

    /// <summary>
    /// The first tutorial's scene is left out, so the shorter standstill limit applies there.
    /// </summary>
    private bool IsInOrdinaryBattle => Scenes is { IsGameScene: true, CurrentSceneType: not SceneType.Tutorial1 };

    private SceneObject? Pointed => game.World.Find<GestureHintManager>()?.Shown.FirstOrDefault()?.Target?.SceneObject;

    /// <summary>Plays for some game time, or until all tutorials are done, or nothing has changed for too long.</summary>
    public void PlayFor(float seconds)
    {
        // Without this, a player found stuck in an earlier call would not act at all in this one.
        _standstill = 0;
        var clock = game.World.Clock;
        double end = clock.RealNow + seconds;
        while (clock.RealNow < end && !IsDone && !IsStuck && !game.World.Application.WantsToQuit)
        {
            double before = clock.RealNow;
            Act();
            Notice((float)(clock.RealNow - before));
        }
    }

    /// <summary>
    /// Every branch must advance the game's clock, by a run or a single step, because PlayFor
    /// measures both its end and the standstill by it.
    /// </summary>
    private void Act()
    {
        if (IsInMenu)
        {
            ActInMenu();
        }
        else if (IsLoaded && !Tutorials.HardTutorialInProgress)
        {
            ActInBattle();
        }
        else
        {
            // While a scene loads, or a window is being closed, the tutorial player is not asked
            // to act; the game still advances by one step.
            if (IsLoaded && !CloseWindow())
                new BattleTutorialPlayer(game).Act();
            game.Step();
        }
    }

    private void ActInMenu()
    {
        game.RunFor(LookingSeconds);
        var player = new UiDriver(game.World);
        // The game ran on during the look, so the menu may have been left meanwhile.
        if (!IsInMenu)
            return;

        // What the tutorial points at goes first. Windows are closed only if that cannot be
        // reached, and a battle is started only if no menu tutorial is due.
        if (Pointed is { } control && player.CanReach(control))
            player.Click(control);
        else if (!CloseWindow() && !IsMenuTutorialDue)
            GoOn();
    }

    /// <summary>To the next battle with something to learn, or to the level of the last tutorial.</summary>
    private void GoOn()
    {
        if (Tutorials.TutorialCompleted(TutorialService.SoftTutorialId))
            game.ReachLevel(2).Scenes.LoadScene(SceneType.Menu);
        else
            game.Get<SignalBus>().FireSignal(new TryStartBattleSignal());
    }

    /// <summary>
    /// Returns true while a window is open, even if no key was pressed because earlier input is
    /// still waiting. Callers then leave everything else for a later round. In a menu tutorial,
    /// Enter is pressed on even frames and Escape on odd ones, so that either can get a turn.
    /// </summary>
    private bool CloseWindow()
    {
        if (!game.Get<UIWindowsService>().AnyWindow)
            return false;

        // In a menu tutorial, Escape closes only the windows that the tutorial does not expect.
        if (game.World.Input.Feed.IsEmpty)
            game.World.Input.Feed.Tap(Tutorials.MenuTutorialRunning && game.World.Clock.Frame % 2 == 0 ? Key.Enter : Key.Escape);
        return true;
    }

    private void ActInBattle()
    {
        game.RunFor(LookingSeconds);
        if (!IsLoaded || CloseWindow())
            return;

        // A pending soft tutorial is answered with Enter, and a finished battle with its end
        // button. Otherwise a battle that is under way is fled from, to reach the menu sooner.
        if (Tutorials.TutorialPending(TutorialService.SoftTutorialId))
            new UiDriver(game.World).Press(Key.Enter);
        else if (FindEndButton() is { } button)
            new UiDriver(game.World).Click(button);
        else if (game.Get<StateService>() is { GameStarted: true, GameEnded: false })
            game.Get<BattleRewardService>().Flee();
    }

    /// <summary>
    /// Finds the buttons by their text in the current language, and passes over those that cannot
    /// be used yet.
    /// </summary>
    private Control? FindEndButton() => new[] { "Game/UI/End/ToHangar", "Leagues/Continue" }
        .SelectMany(key => new UiDriver(game.World).FindControls(game.Get<ILocalization>().Get(key)))
        .FirstOrDefault(control => control.IsUsable);

    private void Notice(float seconds)
    {
        // Outside the first tutorial the step is -1, so its end also counts as a change.
        int step = game.Container.ResolveOptional<TutorialController>() is HardTutorialController first ? first.StepNumber : -1;
        var situation = (Scenes?.CurrentSceneType, game.Container.ResolveOptional<UIManager>()?.CurrentPanel, step, Pointed);
        // Adds time only while scene, panel, step and pointed object are all the same. At 0.7
        // seconds a round, about 172 equal rounds exceed the limit of 120.
        _standstill = situation == _lastSituation ? _standstill + seconds : 0;
        _lastSituation = situation;
    }
}
