using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>The shop's tab for one type of item. Its badge counts the shards of that type that can be assembled.</summary>
public sealed class InventoryPanelItemTypeSelectButton : TabSwitch
{
    [Dependency] private readonly SignalBus _SignalBus = null!;

    private readonly ItemType _ItemType;

    public InventoryPanelItemTypeSelectButton(ItemType itemType)
        : base(LocalizationKeys.GetItemTypeManyNameKey(itemType), MenuIcons.OfItemType(itemType))
    {
        _ItemType = itemType;
        SceneObject.AddChild(new DefaultBadgeNotificationWidget($"{BadgePaths.Shop}/{itemType}/") { ShowsCount = true });
    }

    protected override void OnStart() => this.Inject();

    protected override void OnClicked()
    {
        _SignalBus.FireSignal(new ShopDisplayedTypeSelectedSignal(_ItemType));
        base.OnClicked();
    }
}
