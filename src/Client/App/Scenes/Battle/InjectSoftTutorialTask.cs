using Brakmoor.Client.Tutorials;

namespace Brakmoor.Client.App;

/// <summary>Lays the controls pages over the battle while their tutorial is pending.</summary>
public sealed class InjectSoftTutorialTask : AutoCompletedTask
{
    [Dependency] private readonly TutorialService _TutorialService = null!;
    [Dependency] private readonly Container _Container = null!;

    protected override void AutoCompletedRun()
    {
        if (_TutorialService.HardTutorialInProgress || !_TutorialService.TutorialPending(TutorialService.SoftTutorialId))
            return;

        var tutorial = new SoftControlTutorial();
        _Container.BuildUp(tutorial);
        tutorial.Start();
    }
}
