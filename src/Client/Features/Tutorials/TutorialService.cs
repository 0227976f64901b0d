using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;

namespace Brakmoor.Client.Tutorials;

/// <summary>Which tutorial the player is in, and which are done. A tutorial is pending from its start until it is completed.</summary>
public sealed class TutorialService : ILoadableService
{
    public const string HardTutorialId = "tutorial_game_hard_1", SoftTutorialId = "tutorial_game_soft_1";
    public const string MenuTutorialId = "tutorial_menu_1", BattlePassTutorialId = "tutorial_menu_battle_pass";

    [Dependency] private readonly Dictionary<string, TutorialDef> _TutorialsDict = null!;
    [Dependency] private readonly TutorialModule _TutorialModule = null!;

    /// <summary>Lets a developer play the first battle with any profile.</summary>
    public bool ForceHardTutorial { get; set; }

    public bool TutorialInProgress => !string.IsNullOrEmpty(_TutorialModule.CurrentTutorialId);

    /// <summary>The scripted first battle is still to be won.</summary>
    public bool HardTutorialInProgress => ForceHardTutorial || TutorialPending(HardTutorialId);

    /// <summary>Set while a menu tutorial leads the player. It goes on for many steps after it has recorded itself as completed.</summary>
    public bool MenuTutorialRunning { get; set; }

    /// <summary>While this holds, nothing may open by itself.</summary>
    public bool TutorialPendingOrRunning => TutorialInProgress || MenuTutorialRunning;

    /// <summary>The pass tutorial is still to come: it needs a visit to the menu before the player outgrows its level.</summary>
    public bool BattlePassTutorialAhead => _TutorialModule.IsAhead(BattlePassTutorialId);

    public bool HardTutorialPending => HardTutorialInProgress;

    public bool GameplayTutorialInProgress =>
        ForceHardTutorial
        || _TutorialModule.CurrentTutorialId is { } id && _TutorialsDict.GetValueOrDefault(id)?.Type == TutorialType.Gameplay;

    public void Load() => StartNextTutorial();

    public bool TutorialPending(string? tutorialId) => _TutorialModule.CurrentTutorialId == tutorialId;

    /// <summary>The controls are explained on the lumber mill.</summary>
    public bool AllowsMap(SceneType map) => map == SceneType.LumberMill || !TutorialPending(SoftTutorialId);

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

    /// <summary>Ends the first battle, also one that was forced or has failed: otherwise it would be loaded at every start.</summary>
    public void CompleteHardTutorial()
    {
        ForceHardTutorial = false;
        if (TutorialPending(HardTutorialId))
            CompleteCurrentTutorialNormal();
    }
}
