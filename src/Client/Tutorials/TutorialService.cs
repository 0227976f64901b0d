using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;

namespace Brakmoor.Client.Tutorials;

/// <summary>Which tutorial the player is in, and which are done. A tutorial is pending from its start until it is completed.</summary>
public sealed class TutorialService
{
    public const string HardTutorialId = "tutorial_game_hard_1";
    public const string MenuTutorialId = "tutorial_menu_1", BattlePassTutorialId = "tutorial_menu_battle_pass";

    [Dependency] private readonly Dictionary<string, TutorialDef> _TutorialsDict = null!;
    [Dependency] private readonly TutorialModule _TutorialModule = null!;

    public bool TutorialInProgress => !string.IsNullOrEmpty(_TutorialModule.CurrentTutorialId);

    /// <summary>The scripted first battle is still to be won.</summary>
    public bool HardTutorialInProgress => TutorialPending(HardTutorialId);

    /// <summary>Set while a menu tutorial leads the player. It goes on for many steps after it has recorded itself as completed.</summary>
    public bool MenuTutorialRunning { get; set; }

    /// <summary>While this holds, nothing may open by itself.</summary>
    public bool TutorialPendingOrRunning => TutorialInProgress || MenuTutorialRunning;

    /// <summary>The pass tutorial is still to come: it needs a visit to the menu before the player outgrows its level.</summary>
    public bool BattlePassTutorialAhead => _TutorialModule.IsAhead(BattlePassTutorialId);

    public bool HardTutorialPending => HardTutorialInProgress;

    public bool GameplayTutorialInProgress =>
        _TutorialModule.CurrentTutorialId is { } id && _TutorialsDict.GetValueOrDefault(id)?.Type == TutorialType.Gameplay;

    public bool TutorialPending(string? tutorialId) => _TutorialModule.CurrentTutorialId == tutorialId;

    public bool TutorialCompleted(string tutorialId) => _TutorialModule.TutorialCompleted(tutorialId);

    public bool CheckTutorialAvailable(string tutorialId) => _TutorialModule.CheckTutorialAvailable(tutorialId);

    /// <summary>Does nothing while a tutorial is pending.</summary>
    public void StartNextTutorial() => SharedLogicCommand.TutorialModule.StartNextTutorial();

    /// <summary>Also starts the next tutorial, if one is available.</summary>
    public void CompleteCurrentTutorialNormal()
    {
        EngineLog.Info("Completing tutorial: " + _TutorialModule.CurrentTutorialId);
        SharedLogicCommand.TutorialModule.CompleteCurrentTutorial();
        StartNextTutorial();
    }
}
