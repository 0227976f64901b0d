/*
 * Keeps a battle's pending reward in step with what happens to the battle. OnPlayersLoaded
 * schedules the minimum and sets _isUndecided, PrepareReward swaps in the real reward, and
 * ConfirmReward grants it. Settle is the common end for fleeing, returning to the menu and
 * starting the application: it finishes and pays whatever is still pending. _isUndecided is the
 * gate between these paths, since whichever of PrepareReward and Settle comes first clears it, and
 * later calls then leave the reward as it is. The shared logic modules hold what is pending; this
 * class keeps only the last estimate.
 */
using Brakmoor.Client.App;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;
using MorvelLib.SharedLogicClient.Gameplay.Rewards;
using MorvelLib.UI;
using QV.UI;
using QV.UI.Menu;

namespace Brakmoor.Client.Match;

/// <summary>
/// Pays each battle's reward once. At the start it schedules the minimum reward, which applies if the player leaves or the
/// game is closed. At the end it replaces that with the real reward, which is granted when the player moves on.
/// </summary>
public sealed class BattleRewardService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly SceneManagerService _SceneManager = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly LeaveGameQuestion _LeaveGameQuestion = null!;
    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly TicketsService _TicketsService = null!;
    [Dependency] private readonly BattleRewardModule _BattleRewardModule = null!;
    [Dependency] private readonly BattleStatisticsModule _BattleStatisticsModule = null!;
    [Dependency] private readonly HolidayService _HolidayService = null!;
    [Dependency] private readonly Dictionary<string, ItemDef> _ItemDefs = null!;

    /// <summary>
    /// The last scheduled reward. It stays after payment, so it does not show whether anything is
    /// still pending.
    /// </summary>
    private BattleRewardSummary? _estimate;
    private string? _fleeWindowId;
    /// <summary>
    /// Set only while Flee runs, so that OnBattleFinished can mark a battle that is finished during
    /// it as fled.
    /// </summary>
    private bool _isFleeing;

    // True from when all players have loaded until the battle has a result or is left.
    private bool _isUndecided;

    public BattleRewardDescription? PreparedReward => _estimate?.Normal;

    public int BattlesCount => _BattleStatisticsModule.BattlesCount;

    /// <summary>The last score, times <see cref="BattleStatisticsPackage.ValueMultiplier"/>.</summary>
    public int CurrentBattlePerformance { get; private set; }

    /// <summary>Set by the game mode that admits the player.</summary>
    public bool IsRating { get; private set; }

    /// <summary>
    /// The id alone is not enough: if its window is gone, a new question must still be possible.
    /// </summary>
    private bool IsAskingToFlee => _fleeWindowId != null && _UIWindowsService.IsScheduled(_fleeWindowId);

    public void Load()
    {
        _BattleRewardModule.BattleRewardGiven.Subscribe(OnBattleRewardGiven);
        _BattleStatisticsModule.BattleFinished.Subscribe(OnBattleFinished);
        // Pays what a game that was closed during a battle has left pending.
        _SignalBus.Subscribe<ApplicationStartSignal>(_ => Settle(), this);
        _SignalBus.Subscribe<PlayersLoadedSignal>(_ => OnPlayersLoaded(), this);
        _SignalBus.Subscribe<ConsiderFleeingSignal>(_ => ConsiderFleeing(), this);
        _SignalBus.Subscribe<SceneLoadEndSignal>(OnSceneLoaded, this);
        _LeaveGameQuestion.MayLeaveBattle = MayCloseWindow;
    }

    public void Unload()
    {
        _BattleRewardModule.BattleRewardGiven.Unsubscribe(OnBattleRewardGiven);
        _BattleStatisticsModule.BattleFinished.Unsubscribe(OnBattleFinished);
        _SignalBus.UnSubscribeFromAll(this);
    }

    public void SetRatingMode(bool isRating) => IsRating = isRating;

    /// <summary>
    /// Opens the undecided phase, in which the battle can be fled or given a result. A null victory
    /// with zero performance stands for no result.
    /// </summary>
    public void ScheduleSkipPenalty()
    {
        EngineLog.Info("penalty scheduled");
        _isUndecided = true;
        Schedule(isVictory: null, performance: 0);
    }

    /// <summary>Schedules the real reward. If the battle was left or already has a result, returns the existing reward.</summary>
    public (RewardListing Listing, LeagueChangeForecast Forecast) PrepareReward(BattlePerformance score, bool isVictory)
    {
        if (_isUndecided)
        {
            // Cleared before the window is closed, so that an answer arriving through the closing
            // can no longer flee a decided battle.
            _isUndecided = false;
            CloseFleeWindow();
            // The cast drops the fraction.
            CurrentBattlePerformance = (int)(PerformanceScore.Of(score, isVictory) * BattleStatisticsPackage.ValueMultiplier);
            EngineLog.Info("prepare reward");
            Schedule(isVictory, CurrentBattlePerformance);
        }

        // If nothing was ever scheduled, an empty summary is used instead.
        var estimate = _estimate ?? new BattleRewardSummary();
        return (ListingOf(estimate.Normal), estimate.LeagueChangeForecast);
    }

    /// <summary>Doubles the scheduled reward and returns it; null if it has been given already.</summary>
    public RewardListing? ConfirmX2()
    {
        // The estimate outlives the payment, so the module has to be asked whether there is still
        // something to double. Doubling does not pay: ConfirmReward still has to follow.
        if (!_BattleRewardModule.RewardPending || _estimate == null)
            return null;

        EngineLog.Info("reward x2");
        SharedLogicCommand.BattleRewardModule.DoubleReward();
        return ListingOf(_estimate.Doubled);
    }

    public void ConfirmReward()
    {
        // Settle comes here on several paths, often with nothing left to give.
        if (!_BattleRewardModule.RewardPending)
            return;

        EngineLog.Info("confirm reward");
        SharedLogicCommand.BattleRewardModule.GiveReward();
    }

    public void FinishBattle()
    {
        if (_BattleStatisticsModule.BattleFinishPending)
            SharedLogicCommand.BattleStatisticsModule.FinishScheduledBattle();
    }

    public void Flee()
    {
        _isFleeing = true;
        _SignalBus.FireSignal(new BattleFledSignal());
        // Has to run while _isFleeing is set. The menu scene settles once more when it has loaded,
        // and then normally finds nothing pending.
        Settle();
        _SceneManager.LoadScene(SceneType.Menu);
        _isFleeing = false;
    }

    private void OnPlayersLoaded()
    {
        _TicketsService.CancelRefunds();
        ScheduleSkipPenalty();
    }

    private void Settle()
    {
        _isUndecided = false;
        FinishBattle();
        ConfirmReward();
    }

    // A failed battle also ends in the menu, and must leave nothing pending.
    private void OnSceneLoaded(SceneLoadEndSignal signal)
    {
        if (signal.Scene == SceneType.Menu)
            Settle();
    }

    /// <summary>
    /// Reads IsRating at the time of the call, so the mode must be set before the players have
    /// loaded, and must not change before the result.
    /// </summary>
    private void Schedule(bool? isVictory, int performance) =>
        _estimate = SharedLogicCommand.BattleRewardModule.ScheduleReward(
            new BattleStatisticsPackage { IsVictory = isVictory, BattlePerformanceValue = performance, IsRating = IsRating });

    private RewardListing ListingOf(BattleRewardDescription reward)
    {
        InventoryItemData[] amounts =
        [
            new(ItemsConstants.Experience, reward.XPReward),
            new(ItemsConstants.CurrencySoft, reward.SoftReward),
            new(ItemsConstants.CurrencyHard, reward.HardReward),
            new(ItemsConstants.CurrencyKeys, reward.KeysReward),
            new(_HolidayService.HolidayCurrencyId, reward.HolidayPointsReward),
        ];
        // Zero amounts are dropped before the definition is looked up, so an item without a
        // definition throws only if some of it was earned. The order of the array is kept.
        return new RewardListing(
            from amount in amounts
            where amount.Count > 0
            let item = new InventoryItemDescriptor(_ItemDefs[amount.ItemId], amount.Count, itemState: null)
            select new InventoryItemWidgetData(item, showInfo: false, fullRP: false));
    }

    /// <summary>
    /// Closing the window asks first if it costs renown. Closing it again always quits, and so does closing it when the question could not
    /// be seen: minimised, or below the report of a failure.
    /// </summary>
    private bool MayCloseWindow()
    {
        // The question is itself a window, so the second attempt to close counts as covered and
        // goes through.
        bool isCovered = _UIWindowsService.AnyWindow || ContainerHolder.Container.ResolveOptional<Gui>() is { AnyVisibleDialog: true };
        if (!IsRating || isCovered || _World.Application.IsPaused)
            return true;

        // Opens nothing if the battle is already decided. Then no question is pending, and the
        // game may close.
        ConsiderFleeing(thenQuits: true);
        return !IsAskingToFlee;
    }

    private void ConsiderFleeing(bool thenQuits = false)
    {
        // A question that is already open keeps the thenQuits it was opened with.
        if (!_isUndecided || IsAskingToFlee)
            return;

        var dialog = new DialogWindowSetupData
        {
            TitleLocalizationKey = "Game/UI/ExitBattleTitle",
            MessageLocalizationKey = IsRating ? "Game/UI/ExitBattleMessage" : "Game/UI/ExitBattleMessageCasual",
            AcceptLocalizationKey = "Game/UI/Button/Leave",
            DeclineLocalizationKey = "Game/UI/Button/Stay",
            ButtonLayoutType = DialogWindowButtonLayoutType.DeclineAcceptLayout,
            IsRisky = true,
        };
        _fleeWindowId = _UIWindowsService.OpenDialog(
            WindowParameters.DefaultCachedModal, dialog, result => OnFleeAnswered(result, thenQuits));
    }

    private void OnFleeAnswered(DialogWindowResult result, bool thenQuits)
    {
        _fleeWindowId = null;
        // The battle may have got its result while the question was open; accepting then neither
        // flees nor quits.
        if (result != DialogWindowResult.Accept || !_isUndecided)
            return;

        // Settles the battle before the application quits, so the reward does not have to wait for
        // the next start.
        Flee();
        if (thenQuits)
            _World.Application.Quit();
    }

    private void CloseFleeWindow()
    {
        if (_fleeWindowId is { } id)
            _UIWindowsService.CloseWindow(id);
        _fleeWindowId = null;
    }

    private void OnBattleRewardGiven(List<InventoryItemData> items) => _SignalBus.FireSignal(new BattleRewardGivenSignal(items));

    private void OnBattleFinished(int battlesCount)
    {
        EngineLog.Info($"fled {_isFleeing}");
        _SignalBus.FireSignal(new BattleFinishedSignal(battlesCount, _isFleeing));
    }
}
