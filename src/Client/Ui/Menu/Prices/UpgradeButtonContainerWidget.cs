using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu.Base;

namespace QV.UI.Menu.Widgets;

/// <summary>What the next upgrade of an item is.</summary>
public enum UpgradeButtonStateName { LevelUp = 0, TierUp = 1, MaxLvlAndTier = 2 }

/// <summary>The button that buys an item's next level or tier, with the price on it.</summary>
public sealed class UpgradeButtonContainerWidget : Element
{
    [Dependency] private readonly UpgradesManagementService _UpgradesManagementService = null!;

    private readonly Button _Button;
    private readonly CurrencyDisplayWidget _CurrencyWidget;
    private List<InventoryItemData>? _CurrentPrice;
    private (IInventoryState State, IUpgradableDef Def)? _item;
    private bool _Initialized;

    /// <param name="role">Main only where upgrading is the one thing to do on the screen.</param>
    public UpgradeButtonContainerWidget(Role role = Role.Plain)
    {
        Height = 80;
        Children = [_Button = new Button { Height = 80, Inset = 0, Role = role, Clicked = Upgrade }];
        _CurrencyWidget = _Button.SceneObject.AddChild(new CurrencyDisplayWidget { Tint = role == Role.Main ? Hue.Ink : null });
    }

    public UpgradeButtonStateName CurrentState { get; private set; }

    public void Initialize()
    {
        if (!_Initialized)
            this.Inject();

        _Initialized = true;
    }

    /// <summary>Does nothing for an item that the player does not own.</summary>
    public void Refresh(IInventoryState? state, IUpgradableDef def)
    {
        Initialize();
        if (state == null || !_UpgradesManagementService.UpgradableItemExists(state.Id))
            return;

        _item = (state, def);
        _CurrentPrice = _UpgradesManagementService.CalculateUpgradePrice(state.Id);
        if (_CurrentPrice is not [var price, ..])
        {
            ActivateState(UpgradeButtonStateName.MaxLvlAndTier);
            return;
        }

        _CurrencyWidget.Refresh(price);
        ActivateState(state.UpgradeLevel >= def.MaxLevel ? UpgradeButtonStateName.TierUp : UpgradeButtonStateName.LevelUp);
    }

    public void ActivateState(UpgradeButtonStateName state)
    {
        CurrentState = state;
        (_Button.Text, _Button.Icon) = state switch
        {
            UpgradeButtonStateName.LevelUp => ("Menu/UI/Upgrade/LevelUp", "upgrade"),
            UpgradeButtonStateName.TierUp => ("Menu/UI/Upgrade/TierUp", "star"),
            _ => ("Menu/UI/Upgrade/MaxLvlAndTier", "check"),
        };
        _Button.IsDisabled = state == UpgradeButtonStateName.MaxLvlAndTier;
        _CurrencyWidget.IsActive = !_Button.IsDisabled;
    }

    protected override void OnCreated()
    {
        Initialize();
        this.ListenWhileEnabled<ItemAddedSignal>(signal => OnBalanceChanged(signal.Id));
        this.ListenWhileEnabled<ItemRemovedSignal>(signal => OnBalanceChanged(signal.Id));
    }

    private void Upgrade()
    {
        if (_item is var (state, _))
            _UpgradesManagementService.UpgradeItem(state.Id);
    }

    private void OnBalanceChanged(string itemId)
    {
        if (_item is var (state, def) && _CurrentPrice is [var price, ..] && price.ItemId == itemId)
            Refresh(state, def);
    }
}
