using Brakmoor.Client.Tutorials;

namespace Brakmoor.Client.App;

/// <summary>Lets a developer start directly in the first battle, whatever the profile has played.</summary>
public sealed class TutorialInitializer : ApplicationInitializer
{
    protected override List<Task> ServicesInitializationTasks => [.. base.ServicesInitializationTasks, new ActivateTutorialForceTask()];

    private sealed class ActivateTutorialForceTask : AutoCompletedTask
    {
        protected override void AutoCompletedRun() => ContainerHolder.Container.Require<TutorialService>().ForceHardTutorial = true;
    }
}
