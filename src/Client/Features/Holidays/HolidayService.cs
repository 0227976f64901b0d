/*
 * Answers questions about the running holiday by joining the progress kept by the shared holiday
 * module with the reward definitions of its type, grouped by cost into steps. Changes go out as
 * shared logic commands, and steps are worked out anew on each query, so answers follow the module
 * at once. Load hooks two moments, the collecting of window requests and the end of the transition
 * to the home panel, at which a holiday that is ready to change is settled and replaced. It also
 * watches the player's level to report when the requirement is met.
 */
using Brakmoor.Client.Backend;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;
using QV.UI.Menu;

namespace Brakmoor.Client.Features;

/// <summary>The running holiday: its points, its steps, and the change to the next one when the player enters the hangar.</summary>
/// <remarks>A step is the group of rewards that share a cost. Ask about steps only while there is a holiday.</remarks>
public sealed class HolidayService : ILoadableService, IUnloadableService
{
    private const string _HolidayLevelRequirementKey = "holiday_required_level";

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly HolidayModule _HolidayModule = null!;
    [Dependency] private readonly HolidayInappPointsModule _HolidayInappPointsModule = null!;
    [Dependency] private readonly List<HolidayRewardDef> _HolidayRewardDefs = null!;
    [Dependency] private readonly SharedTimeService _SharedTimeService = null!;
    [Dependency] private readonly ItemsService _ItemsService = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly PlayerLevelManagementService _PlayerLevel = null!;
    [Dependency] private readonly RemoteConfigService _RemoteConfig = null!;
    [Dependency] private readonly IResourceLoaderService _ResourceLoader = null!;
    [Dependency] private readonly ILocalization _Localization = null!;

    /// <summary>
    /// Latches the level check, so that later level changes do not raise the event again.
    /// </summary>
    private bool _wasLevelMet;

    /// <summary>Raised once, when the player reaches the required level.</summary>
    public event Action? OnHolidayRequirementsMet;

    public bool EventInProgress => _HolidayModule.EventIsActive(Now);
    public bool EventCompleted => _HolidayModule.EventIsCompleted;
    public HolidayType CurrentHolidayType => _HolidayModule.CurrentEventDef?.Type ?? HolidayType.None;
    public string HolidayCurrencyId => _HolidayModule.HolidayCurrencyItemId;
    public bool HolidayRequirementsMet => _PlayerLevel.CurrentLevel >= RequiredLevel;

    /// <summary>In seconds.</summary>
    public float EventTimeLeft => (float)TimeSpan.FromTicks(_HolidayModule.GetEventTimeLeft(Now)).TotalSeconds;

    public int FreePoints => _HolidayModule.FreePointsCount;
    public bool FreePointsReady => _HolidayModule.FreeHolidayPointsReady(Now);

    /// <summary>Negative once they are ready.</summary>
    public float NextFreePointsInSeconds => (float)TimeSpan.FromTicks(_HolidayModule.FreePointsTimeOfEnd - Now.Ticks).TotalSeconds;

    /// <summary>The holiday currency that the player holds.</summary>
    public int ReadyToUsePoints => int.CreateSaturating(_ItemsService.GetItemCount(HolidayCurrencyId));

    /// <summary>The holiday currency that has been turned into progress.</summary>
    public int CurrentPoints => _HolidayModule.HolidayProgress;

    public List<HolidayRewardDef> CurrentEventRewards => _HolidayRewardDefs.FindAll(reward => reward.EventType == CurrentHolidayType);
    /// <summary>
    /// Groups keep the order in which their costs first appear in the definitions, and the index of
    /// a cost is its step number. The definitions must therefore list costs in ascending order for
    /// NextStep and the relative costs to hold.
    /// </summary>
    public List<int> RewardsCosts => [.. GetRewardGroups().Select(step => step.Key)];
    public int StepsCount => _HolidayModule.StepsCount;
    public int MaxPoints => RewardsCosts.Max();

    /// <summary>The first step that is not reached yet, or the last step if all are.</summary>
    public int NextStep => RewardsCosts.FindIndex(cost => cost > CurrentPoints) is >= 0 and var step ? step : StepsCount - 1;

    /// <summary>
    /// With costs 100, 250 and 500, progress of 100 makes step 1 next and this 0, since a cost that
    /// is met exactly counts as reached. Below 100 this is -1, and PreviousStepCost gives 0 instead
    /// of looking it up. From 500 on, step 2 stays next and this stays 1.
    /// </summary>
    public int PreviousStep => NextStep - 1;
    public int NextStepCost => GetStepCost(NextStep);
    public int PreviousStepCost => NextStep == 0 ? 0 : GetStepCost(PreviousStep);

    public Sprite? CurrencyIconSprite => _ResourceLoader.LoadResource<Sprite>(Path.FindCurrencyIcon(HolidayCurrencyId));
    public Sprite? CurrencyPreviewSprite =>
        _ResourceLoader.LoadResource<Sprite>(Path.FindItemPreview(ItemType.Currency, HolidayCurrencyId)!);

    private DateTime Now => _SharedTimeService.UtcNow;
    private int RequiredLevel => _RemoteConfig.GetValue<int>(_HolidayLevelRequirementKey);

    public void Load()
    {
        // Recorded before the subscriptions, so a player who already has the level at load does
        // not raise the event.
        _wasLevelMet = HolidayRequirementsMet;
        _SignalBus.Subscribe<RegisterWindowGateRequestsSignal>(signal => TryUpgradeToNextEvent(signal.Gate), this);
        _SignalBus.Subscribe<PanelTransitionCompleteSignal>(OnPanelTransitionComplete, this);
        _SignalBus.Subscribe<PlayerLevelChangedSignal>(_ => OnPlayerLevelChanged(), this);
    }

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    public List<IGrouping<int, HolidayRewardDef>> GetRewardGroups() => [.. CurrentEventRewards.GroupBy(reward => reward.Cost)];

    public List<HolidayRewardDef> GetStepRewards(int step) => [.. GetRewardGroups()[step]];

    public int GetStepCost(int step) => RewardsCosts[step];

    /// <summary>The points between the previous step and this one.</summary>
    public int GetStepCostRelative(int step) => GetStepCost(step) - (step == 0 ? 0 : GetStepCost(step - 1));

    /// <summary>
    /// Says only that the progress covers the cost; whether the step has been completed is for
    /// StepCompleted to tell.
    /// </summary>
    public bool StepOpened(int step) => CurrentPoints >= GetStepCost(step);

    /// <summary>
    /// Looked up by cost, not by step number, because the module records completed steps by their
    /// cost.
    /// </summary>
    public bool StepCompleted(int step) => _HolidayModule.CompletedCostSteps.Contains(GetStepCost(step));

    /// <summary>The holiday currency that buying the product would add now.</summary>
    public int GetInappPoints(string productId) => _HolidayInappPointsModule.GetProductPointsCount(productId, Now);

    /// <summary>Turns all held holiday currency into progress.</summary>
    public bool UsePoints() => SharedLogicCommand.HolidayModule.AddProgress();

    public bool TakeFreePoints() => SharedLogicCommand.HolidayModule.GetFreePoints() > 0;

    public bool TakeReward(int step) => SharedLogicCommand.HolidayModule.TransferHolidayReward(GetStepCost(step)) is { Count: > 0 };

    public void NotifyRequirementFault() => _SignalBus.NotifyFailure(_Localization.Format("Event/Avaible", RequiredLevel));

    private void OnPlayerLevelChanged()
    {
        if (_wasLevelMet || !HolidayRequirementsMet)
            return;

        _wasLevelMet = true;
        OnHolidayRequirementsMet?.Invoke();
    }

    private void OnPanelTransitionComplete(PanelTransitionCompleteSignal signal)
    {
        if (signal.Name == MenuPanelNames.Home)
            TryUpgradeToNextEvent(gate: null);
    }

    private void TryUpgradeToNextEvent(UIWindowGate? gate)
    {
        if (!_HolidayModule.EventReadyToChange(Now))
            return;

        // This has to precede the upgrade, which closes the old holiday: the costs, the points and
        // the reward claim all refer to the one that is still current.
        TakeExactlyReachedStep();
        if (SharedLogicCommand.HolidayModule.UpgradeForNextEvent() is { Count: > 0 } owed)
            ShowOwedRewards(owed, gate);

        // Fired after the upgrade, even if nothing is owed, so listeners that query this service
        // see the state after the change.
        _SignalBus.FireSignal(new HolidayEventUpgradedSignal());
    }

    // Closing a holiday pays only the steps that the progress has passed, so this one would be lost.
    private void TakeExactlyReachedStep()
    {
        // Held currency counts as well. With costs 100, 250 and 500, progress of 200 and 50 held
        // make 250, which is step 1. With 60 held, the sum of 260 equals no cost, IndexOf gives -1
        // and nothing is taken here.
        if (RewardsCosts.IndexOf(CurrentPoints + ReadyToUsePoints) is not (>= 0 and var step) || StepCompleted(step))
            return;

        // The held currency must become progress first, because the claim that follows is for a
        // cost that the progress alone may not have reached.
        UsePoints();
        TakeReward(step);
    }

    private void ShowOwedRewards(List<InventoryItemData> owed, UIWindowGate? gate)
    {
        var items = owed.ConvertAll(item =>
            new InventoryItemWidgetData(_ItemsService.GetItemDescriptor(item.ItemId, item.Count), showInfo: true, fullRP: false));
        var data = new SetupDataContainer().Set(new RewardsWindowSetupData(items, "Menu/UI/Holiday/HolidayEndRewardsTitle"));
        // With a gate, the window joins the requests being collected; the home panel trigger has
        // none, so the window is scheduled directly.
        if (gate != null)
            gate.RegisterWindowRequest(new UIWindowGateRequest(typeof(RewardsWindow), _ => true, WindowParameters.Default, data));
        else
            _UIWindowsService.ScheduleWindowOpening<RewardsWindow, RewardsWindowResult>(WindowParameters.Default, data);
    }
}
