/*
 * Shows the upgrade price of the item last given to SetupLabel, and works it out again whenever an
 * ItemUpgradedSignal arrives. The first SetupLabel call injects the service that RefreshPrice
 * needs, so it has to come before any refresh.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;

namespace QV.UI.Menu;

/// <summary>An action that is disabled once its item is fully upgraded.</summary>
public sealed class UpgradeLabeledButtonWidget() : LabeledButtonWidget("upgrade")
{
    [Dependency] private readonly UpgradesManagementService _UpgradesManagementService = null!;

    private string _ItemOwnedId = "";

    [Catalogue]
    public static void AddTemplate(ResourceStore resources) =>
        resources.AddTemplate(Path.ItemSelectWidgetButton("Upgrade"), () => new UpgradeLabeledButtonWidget());

    public override void SetupLabel(string label, InventoryItemDescriptor? item, Action listener, SetupDataContainer additionalData)
    {
        // Null only until the first setup, so a button that is set up again does not subscribe
        // twice.
        if (_UpgradesManagementService == null)
        {
            this.Inject();
            this.Listen<ItemUpgradedSignal>(_ => RefreshPrice());
        }

        _ItemOwnedId = item?.Id ?? "";
        RefreshPrice();
        base.SetupLabel(label, item, listener, additionalData);
    }

    private void RefreshPrice()
    {
        // An item the service does not know gets a null price, which disables the button just as a
        // null result of the calculation does.
        bool isOwned = _UpgradesManagementService.UpgradableItemExists(_ItemOwnedId);
        var price = isOwned ? _UpgradesManagementService.CalculateUpgradePrice(_ItemOwnedId) : null;
        IsDisabled = price == null;
        this.ShowPrice(price);
    }
}
