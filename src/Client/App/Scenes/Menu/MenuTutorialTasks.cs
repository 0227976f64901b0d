using Brakmoor.Client.Tutorials;

namespace Brakmoor.Client.App;

/// <summary>Starts the first menu tutorial if it is pending.</summary>
public sealed class InjectMenuTutorialTask : AutoCompletedTask
{
    [Dependency] private readonly TutorialService _TutorialService = null!;

    protected override void AutoCompletedRun()
    {
        if (!_TutorialService.TutorialPending(TutorialService.MenuTutorialId))
            return;

        // Without the money or the locked slot, its steps could not be followed.
        if (!_TutorialService.CheckTutorialAvailable(TutorialService.MenuTutorialId))
        {
            _TutorialService.CompleteCurrentTutorialNormal();
            return;
        }

        var controller = new MenuTutorialController();
        ContainerHolder.Inject(controller);
        controller.Start();
    }
}

/// <summary>Starts the pass tutorial if it is due, and drops it if the player has outgrown it or the season has begun.</summary>
public sealed class InjectBattlePassTutorialTask : AutoCompletedTask
{
    [Dependency] private readonly TutorialService _TutorialService = null!;

    protected override void AutoCompletedRun()
    {
        _TutorialService.StartNextTutorial();
        if (!_TutorialService.TutorialPending(TutorialService.BattlePassTutorialId))
            return;

        if (!_TutorialService.CheckTutorialAvailable(TutorialService.BattlePassTutorialId))
        {
            _TutorialService.CompleteCurrentTutorialNormal();
            return;
        }

        var controller = new BattlePassTutorialController();
        ContainerHolder.Inject(controller);
        controller.Start();
    }
}
