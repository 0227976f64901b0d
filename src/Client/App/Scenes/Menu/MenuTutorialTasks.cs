using Brakmoor.Client.Tutorials;

namespace Brakmoor.Client.App;

/// <summary>Starts a tutorial of the menu if it is pending, or drops it if its steps can no longer be followed.</summary>
public abstract class InjectTutorialTask<TController>(string tutorialId) : AutoCompletedTask
    where TController : MenuTutorialControllerBase, new()
{
    [Dependency] protected readonly TutorialService _TutorialService = null!;

    protected override void AutoCompletedRun()
    {
        if (!_TutorialService.TutorialPending(tutorialId))
            return;

        if (!_TutorialService.CheckTutorialAvailable(tutorialId))
        {
            _TutorialService.CompleteCurrentTutorialNormal();
            return;
        }

        var controller = new TController();
        ContainerHolder.Inject(controller);
        controller.Start();
    }
}

/// <summary>The first menu tutorial needs a player who has the money for a vehicle and a slot to unlock.</summary>
public sealed class InjectMenuTutorialTask() : InjectTutorialTask<MenuTutorialController>(TutorialService.MenuTutorialId);

/// <summary>The pass tutorial needs a player of its level, before the first season.</summary>
public sealed class InjectBattlePassTutorialTask() : InjectTutorialTask<BattlePassTutorialController>(TutorialService.BattlePassTutorialId)
{
    protected override void AutoCompletedRun()
    {
        _TutorialService.StartNextTutorial();
        base.AutoCompletedRun();
    }
}
