using Brakmoor.Client.Signals;
using Brakmoor.Client.Tutorials;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using GameServerProtocol.Sources.SignalBus;

namespace Brakmoor.Testing;

/// <summary>Plays the menu tutorials as a player does: by clicking where the pointer is shown.</summary>
public static class MenuTutorialActions
{
    private const float LookingSeconds = .7f;

    /// <summary>Starts the game as a new player for whom the battle tutorials count as won whenever they are due at the start.</summary>
    public static RunningGame StartPastBattleTutorials(this RunningGame game, string language = "en")
    {
        game.IsNewPlayer = true;
        game.Start().World.Application.Language = language;
        game.Get<SignalBus>().Subscribe<ApplicationStartSignal>(_ => CompleteBattleTutorials(game.Get<TutorialService>()), game);
        return game.RunTo(SceneType.Menu);
    }

    /// <summary>Plays the running menu tutorial to its end, which is usually the start of a battle.</summary>
    /// <param name="beforeClick">Called with the control that the pointer shows, before each click.</param>
    public static RunningGame PlayMenuTutorial(this RunningGame game, Action<Element>? beforeClick = null)
    {
        const int MaxClicks = 60;
        for (int clicks = 0; game.WaitForPointer() is { } control; clicks++)
        {
            if (clicks == MaxClicks)
                throw new TimeoutException($"The tutorial does not get past {control.SceneObject.Path}.");

            beforeClick?.Invoke(control);
            if (FindPointedControl(game) == control)
                new UiDriver(game.World).Click(control);
        }

        return game;
    }

    /// <summary>
    /// Returns the control that the tutorial points at, or null once it has ended. Windows that open without a pointer, such as a new
    /// level or season, are confirmed with Enter; the one that sells the pass is closed.
    /// </summary>
    public static Element? WaitForPointer(this RunningGame game)
    {
        const int MaxLooks = 40;
        for (int looks = 0; looks < MaxLooks; looks++)
        {
            game.RunFor(LookingSeconds);
            if (!game.Get<TutorialService>().MenuTutorialRunning)
                return null;
            if (FindPointedControl(game) is { } control)
                return control;
            if (game.Get<UIWindowsService>().AnyWindow)
                new UiDriver(game.World).Press(game.World.Find<BPBuyPassWindow>() == null ? Key.Enter : Key.Escape);
        }

        throw new TimeoutException("The tutorial points at nothing.");
    }

    private static Element? FindPointedControl(RunningGame game) => game.World.Find<GestureHintManager>()?.Shown.FirstOrDefault()?.Target;

    private static void CompleteBattleTutorials(TutorialService tutorials)
    {
        tutorials.StartNextTutorial();
        while (tutorials.GameplayTutorialInProgress)
            tutorials.CompleteCurrentTutorialNormal();
    }
}
