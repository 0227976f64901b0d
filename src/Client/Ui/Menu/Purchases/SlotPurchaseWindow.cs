using Brakmoor.Client.Ui.Framework;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Confirms the purchase of a hangar or workshop slot. It shows only the dialog's texts and the price.</summary>
[Window("SlotPurchaseWindow")]
public sealed class SlotPurchaseWindow : PurchaseWindow
{
    [Template("Prefabs/UI/Windows/SlotPurchaseWindow")]
    public SlotPurchaseWindow() => Frame.Width = PanelWidth;

    protected override bool ShowsItem => false;
}
