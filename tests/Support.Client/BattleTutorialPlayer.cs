using Brakmoor.Client.Tutorials;
using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Testing;

/// <summary>Plays the two battle tutorials with keys and mouse, doing what the hint on the screen says.</summary>
public sealed class BattleTutorialPlayer(RunningGame game)
{
    private const int MaxPages = 10;
    private const float LongestFirstBattle = 240;

    /// <summary>The mouse movement for one degree, and the share of the remaining angle that is turned in a frame.</summary>
    private const float PixelsPerDegree = 8, TurnShare = 0.06f;

    public bool SkipsCutscenes { get; init; }

    /// <summary>Called after each frame, for example to take a picture.</summary>
    public Action? AfterFrame { get; set; }

    /// <summary>The first battle's running step, or -1.</summary>
    public int Step => Controller?.StepNumber ?? -1;

    private HardTutorialController? Controller => game.Container.ResolveOptional<TutorialController>() as HardTutorialController;

    public void PlayUntil(Func<bool> isDone)
    {
        game.RunUntil(
            () =>
            {
                AfterFrame?.Invoke();
                Act();
                return isDone();
            },
            LongestFirstBattle);
        Hold(drives: false, fires: false);
        game.Step();
    }

    /// <summary>Plays the first battle until a step begins.</summary>
    public void PlayUntilStep(int step) => PlayUntil(() => Step >= step);

    /// <summary>Plays the first battle to its end, and leaves the end panel for the hangar.</summary>
    public void PlayFirstBattle()
    {
        PlayUntil(() => !game.Get<TutorialService>().HardTutorialInProgress);
        game.RunToEndButtons();
        AfterFrame?.Invoke();
        new UiDriver(game.World).Click(game.Get<ILocalization>().Get("Game/UI/End/ToHangar"));
        game.RunTo(SceneType.Menu);
    }

    /// <summary>Reads each controls page for a second and turns it, until the battle is free.</summary>
    /// <param name="onPage">Called with each page's index while that page is shown.</param>
    public void TurnControlsPages(Action<int>? onPage = null)
    {
        game.RunUntil(() => game.World.Find<ControlsPanel>() is { MainCanvasGroup.Alpha: 1 });
        for (int page = 0; game.Get<TutorialService>().TutorialPending(TutorialService.SoftTutorialId); page++)
        {
            if (page == MaxPages)
                throw new TimeoutException("The controls pages do not end.");

            onPage?.Invoke(page);
            new UiDriver(game.World).Press(page % 2 == 0 ? Key.Enter : Key.Space);
            game.RunFor(1);
        }
    }

    /// <summary>Decides what to do in the next frame.</summary>
    public void Act()
    {
        if (Controller is not { StepNumber: >= 0 } controller)
            return;

        if (SkipsCutscenes && controller.CurrentScenario != null && game.World.Input.Feed.IsEmpty)
            game.World.Input.Feed.Tap(Key.Space);

        var refs = game.Get<HardTutorialReferenceContainer>();
        string? hint = game.Get<TextHintManager>().CurrentHintName;
        var subject = hint switch
        {
            "hard_tutorial_pull_the_joystick" => refs.SecondMovementTrainingCheckpoint.Transform,
            "hard_tutorial_route_the_joystick" => refs.CameraRotationPointCheckpoint.Transform,
            "hard_tutorial_look_around" => refs.FindEnemyLooktransform,
            "hard_tutorial_look_TNT" => refs.TNT.Transform,
            "hard_tutorial_destroy_last_enemy" =>
                controller.GetVehicleByTeamAndIndex(HardTutorialController.LastEnemyTeam, HardTutorialController.LastEnemyIndex)?.Transform,
            _ => null,
        };
        if (subject != null)
            game.World.Input.Feed.MoveMouseBy(Vector2.UnitX * controller.SignedHorAngleToTarget(subject) * PixelsPerDegree * TurnShare);

        Hold(
            drives: hint is "hard_tutorial_pull_the_joystick" or "hard_tutorial_route_the_joystick",
            fires: hint is "hard_tutorial_destroy_TNT" or "hard_tutorial_destroy_last_enemy");
    }

    private void Hold(bool drives, bool fires)
    {
        game.Hold(Key.W, drives);
        game.Hold(Key.MouseLeft, fires);
    }
}
