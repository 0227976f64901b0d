/*
 * Shows one item's next upgrade and carries out the purchase. Refresh stores the item, asks the
 * service for the price and picks the button's state from the price and the level. A click sends
 * the upgrade to the service, and the outcome comes back as an ItemUpgradedSignal: success leads
 * to another Refresh with the item's new state, and a lack of currency can open a window about it.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu.Widgets;

/// <summary>
/// The button that buys an item's next level or tier, with the price on it. If the player cannot pay, it shows them where to get
/// what is missing.
/// </summary>
public sealed class UpgradeButtonContainerWidget : Element
{
    [Dependency] private readonly UpgradesManagementService _UpgradesManagementService = null!;
    [Dependency] private readonly ItemsService _ItemsService = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly AudioService _AudioService = null!;

    private readonly Role _role;
    private readonly Button _Button;
    private readonly ClickGuard _clickGuard;
    private (IInventoryState State, IUpgradableDef Def)? _item;
    /// <summary>
    /// Set around the call to UpgradeItem, so that a result signalled during the call counts as an
    /// answer to this button's click. Results at other times can still refresh the widget, but they
    /// play no sound and open no window.
    /// </summary>
    private bool _isAwaitingResult;

    /// <param name="role">Main only where upgrading is the one thing to do on the screen.</param>
    public UpgradeButtonContainerWidget(Role role = Role.Plain)
    {
        _role = role;
        Height = 80;
        var group = new CanvasGroup();
        Components = [group, _clickGuard = new ClickGuard(group) { WaitsForRest = true }];
        Children = [_Button = new Button { Height = 80, Inset = 0, SaysWhyDisabled = true, Clicked = Upgrade }];
    }

    public UpgradeButtonStateName CurrentState { get; private set; }

    /// <summary>False leaves more room for the text.</summary>
    public bool HasIcon { get; init; } = true;

    public void Initialize()
    {
        // A service that is already there means that the listener is registered too, so Refresh
        // can call this each time without subscribing twice.
        if (_UpgradesManagementService != null)
            return;

        this.Inject();
        this.ListenWhileEnabled<ItemUpgradedSignal>(signal => OnItemUpgraded(signal.Result));
    }

    /// <summary>The widget hides itself for an item that the player does not own.</summary>
    public void Refresh(IInventoryState? state, IUpgradableDef? def)
    {
        Initialize();
        // Must be read before _item is cleared and ActivateState overwrites CurrentState. The ids
        // are compared so that switching to another item does not count as a level-up.
        bool wasLevelUp = _item?.State.Id == state?.Id && CurrentState == UpgradeButtonStateName.LevelUp;
        _item = null;
        if (state == null || def == null || !_UpgradesManagementService.UpgradableItemExists(state.Id))
        {
            IsActive = false;
            return;
        }

        IsActive = true;
        _item = (state, def);
        var price = _UpgradesManagementService.CalculateUpgradePrice(state.Id);
        _Button.ShowPrice(price);
        // A null price means that there is nothing left to buy. Otherwise the level decides: with
        // a MaxLevel of 10, level 9 gives LevelUp and level 10 gives TierUp.
        if (price == null)
            ActivateState(UpgradeButtonStateName.MaxLvlAndTier);
        else
            ActivateState(state.UpgradeLevel >= def.MaxLevel ? UpgradeButtonStateName.TierUp : UpgradeButtonStateName.LevelUp);

        // Whoever clicks through the levels must not pay for the next tier with one click too many.
        if (wasLevelUp && CurrentState == UpgradeButtonStateName.TierUp)
            _clickGuard.Hold();
    }

    public void ActivateState(UpgradeButtonStateName state)
    {
        var look = UpgradeButtonContainerWidgetState.Of(state);
        CurrentState = state;
        _Button.Text = look.Text;
        _Button.Icon = HasIcon ? look.Icon : "";
        _Button.Role = look.ButtonColor ?? _role;
        _Button.IsDisabled = !look.ButtonActive;
    }

    private void Upgrade()
    {
        if (_item is not var (state, _))
            return;

        _isAwaitingResult = true;
        _UpgradesManagementService.UpgradeItem(state.Id);
        _isAwaitingResult = false;
    }

    private void OnItemUpgraded(UpgradeResult result)
    {
        // Results for other items are ignored, and so are those that arrive while the widget has
        // no item.
        if (_item is not var (state, def) || state.Id != result.OwnedId)
            return;

        if (result.Success && _isAwaitingResult)
            _AudioService.PlaySound2D("Upgrade");

        if (result.Success)
            Refresh(_ItemsService.GetItemState(result.ItemId, result.OwnedId), def);
        else if (_isAwaitingResult && result is { ErrorId: UpgradeResult.ErrorType.NotEnoughCurrency, Price: [var price, ..] })
            OfferMissingFunds(price);
    }

    private void OfferMissingFunds(InventoryItemData price)
    {
        // What is missing depends on the step: a tier-up names the missing item and its count, a
        // level-up opens the in-app purchases.
        if (CurrentState == UpgradeButtonStateName.TierUp)
            OpenNotEnoughGearsWindow(price);
        else
            _UIWindowsService.OpenInAppPurchasesWindow();
    }

    private void OpenNotEnoughGearsWindow(InventoryItemData price)
    {
        var gears = new InventoryItemWidgetData(_ItemsService.GetItemDescriptor(price.ItemId, price.Count), showInfo: true, fullRP: false);
        _UIWindowsService.OpenNotEnoughtItemWindow(
            gears, LocalizationKeys.NotEnoughAtomsDescription, LocalizationKeys.NotEnoughAtomsHeader);
    }
}
