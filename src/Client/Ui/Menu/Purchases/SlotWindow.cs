/*
 * Adds an item's card to a dialog, in a row with the dialog's own message. The base class sets up
 * the dialog first, then Setup fills the card from the item data, if there is any.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using QV.UI.Menu;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A notice about one item, with its card beside the message.</summary>
[Window("SlotWindow")]
public sealed class SlotWindow : DialogWindow<DialogWindowResult>
{
    private readonly InventoryItemHost _ItemHost;

    [Template("Prefabs/UI/Windows/SlotWindow")]
    public SlotWindow()
    {
        Frame.Width = 800;
        Extras =
        [
            new Row
            {
                Gap = Space.Panel,
                Children = [_ItemHost = RewardCards.CreateHost(), new Column { Grow = 1, Children = [MessageText] }],
            },
        ];
    }

    public override void Setup(SetupDataContainer setupDataContainer)
    {
        base.Setup(setupDataContainer);
        // Item data is optional; without it the card is set to its empty look.
        if (setupDataContainer.Get<InventoryItemWidgetData>() is { } item)
            _ItemHost.SetHostData(item);
        else
            _ItemHost.SetHostEmpty();
    }
}
