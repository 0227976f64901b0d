/*
 * Chooses the next tutorial from the definition rows by account level, completion and a custom
 * condition. IsAhead checks everything except the minimum level, and CheckTutorialAvailable adds
 * that. StartNextTutorial stores the available tutorial with the lowest priority as the current
 * one; CompleteCurrentTutorial moves its id to the completed list and clears the current one, so
 * that the next can start. Conditions are read from other modules at each call, so an answer can
 * change as the player progresses.
 */
using CommonProtocol.Constants;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Decides which tutorial comes next, and remembers those that are done.</summary>
public sealed class TutorialModule : SharedLogicModule<TutorialModuleState>
{
    /// <summary>The first menu tutorial buys a hangar bay and a vehicle with it.</summary>
    public const int FirstMenuTutorialSoftCurrency = 60_000;

    [Dependency] private readonly List<TutorialDef> _TutorialDefs = null!;
    [Dependency] private readonly Dictionary<string, TutorialDef> _TutorialDefsDict = null!;
    [Dependency] private readonly AccountExperienceModule _AccountExperienceModule = null!;
    [Dependency] private readonly BattleStatisticsModule _BattleStatisticsModule = null!;
    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;
    [Dependency] private readonly VehicleModule _VehicleModule = null!;
    [Dependency] private readonly BattlePassModule _BattlePassModule = null!;

    public TutorialModule() => OnTutorialComplete = new(ScheduledActionCaller);

    public ScheduledAction<string> OnTutorialComplete { get; }

    public string? CurrentTutorialId => State.CurrentTutorialId;

    public bool TutorialCompleted(string id) => State.CompleteTutorials.Contains(id);

    public string? GetNextTutorialId() => GetNextTutorial()?.Id;

    /// <summary>
    /// An id without a row is simply not available.
    /// </summary>
    public bool CheckTutorialAvailable(string id) => _TutorialDefsDict.TryGetValue(id, out var def) && CheckTutorialAvailable(def);

    /// <summary>
    /// With levels 3 to 8, a player at level 2 gets false here but true from IsAhead, provided that
    /// the rest is met; at level 9 both are false.
    /// </summary>
    public bool CheckTutorialAvailable(TutorialDef def) => _AccountExperienceModule.CurrentLevel >= def.MinLevel && IsAhead(def);

    /// <summary>Whether a tutorial is available, or only waits for the player to reach its level.</summary>
    public bool IsAhead(string id) => _TutorialDefsDict.TryGetValue(id, out var def) && IsAhead(def);

    /// <summary>A started tutorial stays current, unless its row was removed.</summary>
    [SharedCommand]
    private void StartNextTutorial()
    {
        // Repeated calls do not switch tutorials. The result can be null when none is available,
        // and a later call then tries again.
        if (CurrentTutorialId == null || !_TutorialDefsDict.ContainsKey(CurrentTutorialId))
            State.CurrentTutorialId = GetNextTutorialId();
    }

    [SharedCommand]
    private void CompleteCurrentTutorial()
    {
        // Ignores the command when there is no current tutorial or it is already completed, so no
        // id enters the list twice.
        if (CurrentTutorialId is not { Length: > 0 } id || TutorialCompleted(id))
            return;

        // The pattern above copied the id, so it is still at hand for the event after the current
        // one is cleared.
        State.CompleteTutorials.Add(id);
        State.CurrentTutorialId = null;
        OnTutorialComplete.Schedule(id);
    }

    private bool IsAhead(TutorialDef def) =>
        !TutorialCompleted(def.Id) && _AccountExperienceModule.CurrentLevel <= def.MaxLevel && IsMet(def.CustomCondition);

    /// <summary>
    /// Among equal priorities MinBy takes the first in row order, and it returns null when no
    /// tutorial is available.
    /// </summary>
    private TutorialDef? GetNextTutorial() => _TutorialDefs.Where(CheckTutorialAvailable).MinBy(def => def.Priority);

    /// <summary>
    /// MenuTutorial1 needs a nearly untouched account: at most one battle, exactly one deck slot
    /// and one vehicle, and at least 60,000 soft currency, so 59,999 fails. The battle pass
    /// tutorial waits for a moment without a current season. Values not listed, None included, set
    /// no condition.
    /// </summary>
    private bool IsMet(TutorialConditionType condition) => condition switch
    {
        TutorialConditionType.MenuTutorial1 => _BattleStatisticsModule.BattlesCount <= 1
            && _ItemRoutingModule.GetItemCount(ItemsConstants.CurrencySoft) >= FirstMenuTutorialSoftCurrency
            && _ItemRoutingModule.GetItemCount(ItemsConstants.DeckSlotItemId) == 1
            && _VehicleModule.VehicleCount == 1,
        TutorialConditionType.HardTutorial1 => _BattleStatisticsModule.BattlesCount == 0,
        TutorialConditionType.SoftTutorial1 => _BattleStatisticsModule.BattlesCount <= 1,
        TutorialConditionType.MenuTutorialBattlePass => string.IsNullOrEmpty(_BattlePassModule.CurrentSeason),
        _ => true,
    };
}
