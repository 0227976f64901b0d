using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Purchasing;
using Common.Core.Features.Shards;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using QV.UI;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The screen on which chests are chosen, rolled and emptied.</summary>
public sealed class ChestsPanel : MenuRegisteredPanel
{
    internal const float BodyHeight = 768;

    private const float HeaderHeight = 104, KeysButtonWidth = 380, HeaderGap = 24;

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly ItemsService _ItemsService = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly UINavigationService _UINavigationService = null!;
    [Dependency] private readonly ChestsService _ChestsService = null!;
    [Dependency] private readonly ShardsService _ShardsService = null!;
    [Dependency] private readonly ItemPreviewService _ItemPreviewService = null!;
    [Dependency] private readonly ItemPreviewPreCookedService _ItemPreviewPreCookedService = null!;

    private readonly MenuPage _page;
    private readonly RouletteStateWidget _RouletteStateWidget;
    private readonly RewardsStateWidget _RewardsStateWidget;
    private readonly ChestPanelStateBase[] _PanelStates;
    private readonly Button _GetKeysButton;
    private readonly MegaChestWidget _MegaChestWidget;
    private ChestPanelStateBase _CurrentState = new ChestsSelectionStateWidget { Bottom = 0, Height = BodyHeight };
    private string _LastOpenedChest = "";
    private bool _isOpening;

    public ChestsPanel()
    {
        Name = MenuPanelNames.Chests;
        Children =
        [
            _page = new MenuPage("Menu/Chests/Title")
            {
                Backdrop = [new ScreenGround()],
                Content =
                [
                    new Element
                    {
                        Left = 0, Right = 0, Height = HeaderHeight + HeaderGap + BodyHeight,
                        Children =
                        [
                            _CurrentState,
                            _RewardsStateWidget = new RewardsStateWidget { Bottom = 0, Height = BodyHeight, IsActive = false },
                            _MegaChestWidget = new MegaChestWidget
                            {
                                Left = 0, Right = KeysButtonWidth + HeaderGap, Top = 0, Height = HeaderHeight,
                            },
                            _GetKeysButton = new Button("Menu/Chests/GetKeys", "key")
                            {
                                Right = 0, Top = 0, Width = KeysButtonWidth, Height = HeaderHeight,
                                Clicked = () => _UIWindowsService.OpenKeysStoreWindow(),
                            },
                        ],
                    },
                ],
            },
            _RouletteStateWidget = new RouletteStateWidget { IsActive = false },
        ];
        _PanelStates = [_CurrentState, _RouletteStateWidget, _RewardsStateWidget];
    }

    public override List<TopBarVisibleElementKey> VisibleCurrencies { get; } =
        [TopBarVisibleElementKey.Hard, TopBarVisibleElementKey.Soft, TopBarVisibleElementKey.Keys];

    public override bool SupportsCloseButton => _CurrentState is ChestsSelectionStateWidget;

    public Type CurrentStateType => _CurrentState.GetType();

    public bool MegaChestAvailable => _ChestsService.IsMegaChestAvailable();

    /// <summary>Without any points, the full time that new ones would last.</summary>
    public TimeSpan MegaChestTimeLeft => _ChestsService.GetMegaChestPointsTimeLeft() is > 0 and var ticks
        ? new TimeSpan(ticks)
        : TimeSpan.FromSeconds(ChestModule.ChestPointsTimeOutSeconds);

    public override void Setup(SetupDataContainer container) => ChangeState<ChestsSelectionStateWidget>();

    public override void OnClose() => CloseRewards();

    public override bool EscapeButtonOverride()
    {
        if (_CurrentState != _RouletteStateWidget)
            return false;

        _RouletteStateWidget.SkipAnimations();
        return true;
    }

    /// <summary>Opens chests and rolls the roulette. If they cannot be opened, the panel stays as it is.</summary>
    public void OpenChest(string chestProductId, int count)
    {
        if (_isOpening)
            return;

        _LastOpenedChest = chestProductId;
        _isOpening = true;
        _SignalBus.FireSignal(new ChestOpenStartSignal());

        // Taken before the opening, which removes an item that can be won only once from the chest's list.
        var pool = _ChestsService.GetChestProductData(chestProductId).GetLoot().Shuffle(new Random(World.Random.Range(0, int.MaxValue)));
        if (!_ChestsService.OpenChest(chestProductId, count, out var loot))
        {
            EndChestOpen();
            return;
        }

        var won = loot.ConvertAll(item => _ItemsService.GetItemDescriptor(item.ItemId, item.Count));
        var last = FindOrAdd(pool, won[^1]);
        RequestPreviews(won);
        ChangeState<RouletteStateWidget>();
        if (won.Count == 1)
            _RouletteStateWidget.ShowRouletteRollAnimation(chestProductId, pool, last, EndChestOpen);
        else
            _RouletteStateWidget.ShowRouletteMultipleRollAnimation(chestProductId, pool, won, last, EndChestOpen);
    }

    public void OpenLastOpenedChest()
    {
        if (_LastOpenedChest != "")
            OpenChest(_LastOpenedChest, 1);
    }

    public void OpenMultipleChestsOfLastOpenedType()
    {
        if (_LastOpenedChest != "")
            OpenChest(_LastOpenedChest, Math.Min(_ChestsService.GetAvailableChestsCount(_LastOpenedChest), ChestModule.MaxChestsAtOnce));
    }

    public void ShowRewards(List<InventoryItemDescriptor> selectedRewards, string chestId)
    {
        _RewardsStateWidget.SetRewards(selectedRewards, chestId);
        ChangeState<RewardsStateWidget>();
    }

    /// <summary>Returns to the selection, ending a roll that is still running, and lets offers pop up again.</summary>
    public bool CloseRewards()
    {
        if (_CurrentState is ChestsSelectionStateWidget)
            return true;

        ChangeState<ChestsSelectionStateWidget>();
        ReleaseMenu();
        return true;
    }

    internal Sprite RouletteGroundOf(ChestProductData chest) => _RouletteStateWidget.GroundOf(chest);

    public void Refresh()
    {
        _MegaChestWidget.Refresh(_ChestsService.MegaChestPoints, _ChestsService.MegaChestCost, () => MegaChestTimeLeft, Refresh);
        _CurrentState.Refresh();
    }

    protected override void OnInitializing()
    {
        foreach (var state in _PanelStates)
            state.SetCurrentPanel(this);

        _MegaChestWidget.Setup(_ChestsService.GetChestProductData(ItemsConstants.MegaChestId));
        this.ListenWhileEnabled<ItemAddedSignal>(signal => OnBalanceChanged(signal.Id));
        this.ListenWhileEnabled<ItemRemovedSignal>(signal => OnBalanceChanged(signal.Id));
        Refresh();
    }

    protected override void OnDestroyed()
    {
        if (_CurrentState is ChestsSelectionStateWidget)
            return;

        _UINavigationService.UnsubscribeFromBackButton(CloseRewards);
        ReleaseMenu();
    }

    private static InventoryItemDescriptor FindOrAdd(List<InventoryItemDescriptor> pool, InventoryItemDescriptor item)
    {
        if (pool.Find(other => other.ItemDef.Id == item.ItemDef.Id && other.Count == item.Count) is { } known)
            return known;

        pool.Add(item);
        return item;
    }

    // Before the strip asks for its many pictures, so that the prizes never lack theirs.
    private void RequestPreviews(List<InventoryItemDescriptor> won)
    {
        foreach (var item in won.Select(_ShardsService.ResolveShard).DistinctBy(item => item.ItemDef.Id))
        {
            if (_ItemPreviewPreCookedService.GetPreview(item) == null)
                _ItemPreviewService.RequestItemPreview(item);
        }
    }

    private void ChangeState<T>() where T : ChestPanelStateBase
    {
        _CurrentState = _PanelStates.OfType<T>().Single();
        _page.IsActive = _CurrentState != _RouletteStateWidget;
        foreach (var state in _PanelStates)
            state.ChangeState(state == _CurrentState);

        _GetKeysButton.IsActive = _CurrentState.GetKeysButtonSupported;
        _MegaChestWidget.IsActive = _CurrentState.MegaChestHeaderSupported;
        _UINavigationService.UnsubscribeFromBackButton(CloseRewards);
        if (_CurrentState == _RewardsStateWidget)
            _UINavigationService.SubscribeToBackButton(CloseRewards);
        Refresh();
    }

    private void OnBalanceChanged(string itemId)
    {
        if (!_isOpening && itemId is ItemsConstants.CurrencyKeys or ItemsConstants.CurrencyMegaKeys)
            Refresh();
    }

    private void ReleaseMenu()
    {
        EndChestOpen();
        _ChestsService.PlayerGotChestRewards();
    }

    // The pass holds back its toasts from a start signal to the next end signal.
    private void EndChestOpen()
    {
        if (!_isOpening)
            return;

        _isOpening = false;
        _SignalBus.FireSignal(new ChestOpenEndSignal());
    }
}
