using System.Collections;

namespace Brakmoor.Client.Tutorials;

/// <summary>A step that points at the parts of the menu which both tutorials use.</summary>
public abstract class MenuFirstTutorialStep(string stepId) : TutorialStep(stepId)
{
    protected MenuTutorialReferenceContainer References => new(_UIManager);

    protected IEnumerator AskToGoHome(string? hint = null) =>
        AskToOpen(_UIManager.DefaultPanel, References.BackButtonRoot, hint, keepsHint: true);
}
