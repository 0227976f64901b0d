using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Asks whether to stop a running production, and shows its refund.</summary>
[Window("CancelProductionWindow")]
public sealed class CancelProductionWindow : NotificationDialogWindow
{
    private readonly YieldDisplayWidget _PriceDisplayWidget;

    [Template("Prefabs/UI/Windows/CancelProductionWindow")]
    public CancelProductionWindow()
    {
        Frame.Width = 904;
        Extras = [new Plate(Hue.Peat) { Height = 168, Children = [_PriceDisplayWidget = new YieldDisplayWidget()] }];
    }

    public override List<TopBarVisibleElementKey> TopBarElementsVisibilityOverride { get; } = [];

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        _PriceDisplayWidget.Setup(setupDataContainer.Get<SetupData>()?.Price ?? []);
    }

    protected override void SetupTexts()
    {
        base.SetupTexts();
        TitleText.SetLocalized("Workshop/CancelWindow/Title");
        MessageText.SetLocalized("Workshop/CancelWindow/Message");
        MessageText.IsActive = true;
    }

    public sealed record SetupData(List<InventoryItemData> Price);
}
