using Brakmoor.Client.Ui.Kit;
using QV.UI.ItemWidget;
using QV.UI.Menu.Widgets;
using UI.Menu.Stats.Widgets;

namespace QV.UI.Menu;

/// <summary>The panel at the right of the garage's screens: an item's details above, its upgrade button below.</summary>
public sealed class ItemSheet : Panel
{
    /// <summary>The room that it takes from the right of a page's content area.</summary>
    public const float Room = SheetWidth + 32;

    private const float SheetWidth = 568;

    private readonly UpgradeButtonContainerWidget _upgrade = new(Role.Main) { Height = 96 };

    /// <param name="aboveButton">Shown just above the upgrade button.</param>
    public ItemSheet(StatCardGroupWidget statCards, params IReadOnlyList<SceneObject> aboveButton)
    {
        Right = 0;
        Top = 0;
        Bottom = 0;
        Width = SheetWidth;
        Children =
        [
            Details = new InventoryItemDetailsWidget(statCards) { Left = 0, Right = 0, Top = 0 },
            new Column
            {
                Left = Space.Panel, Right = Space.Panel, Bottom = Space.Panel, Gap = Space.Panel,
                Children = [.. aboveButton, _upgrade],
            },
        ];
    }

    public InventoryItemDetailsWidget Details { get; }

    public void Setup(InventoryItemDescriptor item)
    {
        Details.Setup(new InventoryItemWidgetData(item, showInfo: false, fullRP: false));
        _upgrade.Refresh(item.ItemState, item.GetUpgradeableDef);
    }
}
