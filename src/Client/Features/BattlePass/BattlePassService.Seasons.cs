using System.Collections;
using Brakmoor.Client.Tutorials;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;
using QV.UI.Menu;

namespace Brakmoor.Client.Features;

// The change of season: the end window with the rewards still owed, the rewards window, the switch, and the start window.
public sealed partial class BattlePassService
{
    [Dependency] private readonly ItemsService _ItemsService = null!;
    [Dependency] private readonly TutorialService _TutorialService = null!;

    private readonly List<InventoryItemWidgetData> _AwardedItems = [];
    private List<BattlePassRewardDef> _PendingRewards = [];

    /// <summary>Whether closing the season start window opens the pass panel.</summary>
    public bool OpenBPPanelAfterStartingNewSeason { get; set; } = true;

    public Type TypeOfBPSeasonEndWindow => HasPremium ? typeof(BPSeasonEndWindow) : typeof(BPNoPassSeasonEndWindow);

    public bool ShouldShowBPSeasonEndWindow => _PendingRewards.Count > 0;

    /// <summary>The rewards that the ending season still owes, premium ones included.</summary>
    public IReadOnlyList<BattlePassRewardDef> GetUnclaimedCurrentSeasonRewards() => _PendingRewards;

    /// <summary>Switches the season if another one is due. Returns whether that opens windows.</summary>
    public bool CheckSeasonEnd()
    {
        if (!SeasonEnd || !BattlePassAvailable)
            return false;

        CloseSeason();
        if (!ShouldShowBPSeasonEndWindow)
            return SwitchSeason();

        _UIWindowsService.ScheduleWindowOpening(TypeOfBPSeasonEndWindow, _BattlePassWindowParameters, new(), OnEndWindowClosed);
        return true;
    }

    /// <summary>Starts the season that is due and announces it, if it is new. Does nothing while the current one runs.</summary>
    /// <returns>Whether a new season is announced.</returns>
    public bool SwitchSeason()
    {
        if (!SeasonEnd)
            return false;

        bool isNew = StartNewSeason();
        _SignalBus.FireSignal(new SetActiveSilenceModeSignal(false));
        if (isNew)
            _UIWindowsService.ScheduleWindowOpening(typeof(BPSeasonStartWindow), _BattlePassWindowParameters, new(), OnStartWindowClosed);
        return isNew;
    }

    /// <summary>Grants owed rewards. Those that the rules accept are kept for <see cref="ShowAwardedItems"/>.</summary>
    public void UnpendRewards(IEnumerable<BattlePassRewardDef> rewards)
    {
        foreach (var reward in rewards.Intersect(_PendingRewards).ToList())
        {
            _PendingRewards.Remove(reward);
            if (SharedLogicCommand.BattlePassModule.TakeReward(reward.Id, showItemReceivedWindow: false, autoClaimed: true))
                _AwardedItems.Add(MakeWidgetData(reward));
        }
    }

    public void ShowAwardedItems(Action callback)
    {
        List<InventoryItemWidgetData> items = [.. _AwardedItems];
        _AwardedItems.Clear();
        _ItemsService.ShowRewardWindow(items, onClosed: callback);
    }

    private void OnGate(UIWindowGate gate)
    {
        if (gate.GateId != UIWindowGate.Gates.MenuLoadedGate || !BattlePassAvailable)
            return;

        if (!SeasonEnd)
        {
            RefreshDailys();
            RefreshEpics();
            return;
        }

        // The season would start below that tutorial's blackout, and the pass tutorial would never come.
        if (_TutorialService.TutorialPending(TutorialService.MenuTutorialId))
            return;

        // Offers must not pop up between the season's windows.
        _SignalBus.FireSignal(new SetActiveSilenceModeSignal(true));
        CloseSeason();
        if (ShouldShowBPSeasonEndWindow)
        {
            Request(TypeOfBPSeasonEndWindow, _ => ShouldShowBPSeasonEndWindow, OnEndWindowClosed);
            return;
        }

        if (StartNewSeason())
            Request(typeof(BPSeasonStartWindow), EndSilence, OnStartWindowClosed);
        else
            _SignalBus.FireSignal(new SetActiveSilenceModeSignal(false));

        void Request(Type window, Predicate<UIWindowGate> isWanted, Action<object?> onClosed) =>
            gate.RegisterWindowRequest(new(window, isWanted, _BattlePassWindowParameters, SetupDataContainer.Empty, onClosed));

        bool EndSilence(UIWindowGate _)
        {
            _SignalBus.FireSignal(new SetActiveSilenceModeSignal(false));
            return true;
        }
    }

    private void CloseSeason()
    {
        // The command pays unclaimed challenges, which may reach another level, so it comes first. Perks end with the season.
        SharedLogicCommand.BattlePassModule.TryToStartSeasonSwitch();

        // A season that the clock left by going back keeps its rewards until it comes again.
        _PendingRewards = SeasonTimeLeft >= 0
            ? []
            : GetPengingRewards().FindAll(reward => GetRewardType(reward) is not (ItemType.None or ItemType.Perk));
    }

    /// <summary>Returns false if the player goes on with a season that a wrong clock had interrupted.</summary>
    private bool StartNewSeason()
    {
        string? oldSeasonId = CurrentSeasonId;
        bool isNew = !_BattlePassModule.IsSeasonKnown(Now);
        EngineLog.Info("switch season");
        SharedLogicCommand.BattlePassModule.TryToStartSeasonSwitch();
        SharedLogicCommand.BattlePassModule.SwitchSeason();
        _PendingRewards = [];
        BattlePassAgeFraction = HasPremium ? 1 : 0;
        _SignalBus.FireSignal(new BattlePassSeasonChangedSignal(oldSeasonId, CurrentSeasonId ?? ""));
        _OffersService.PurgeOffersOfItemType(ItemType.BattlePass);
        return isNew;
    }

    private void OnEndWindowClosed(object? result) => _EngineEventProvider.StartRoutine(FinishSeason());

    // A pass that is still being paid for belongs to the old season, and opens its rewards.
    private IEnumerator FinishSeason()
    {
        while (_InappService.PurchaseInProgress)
            yield return null;

        if (HasPremium)
            UnpendRewards(_PendingRewards);
        ShowAwardedItems(() => SwitchSeason());
    }

    private void OnStartWindowClosed(object? result)
    {
        if (OpenBPPanelAfterStartingNewSeason)
            _SignalBus.FireSignal(new RequestChangePanelSignal(MenuPanelNames.BattlePass));
    }
}
