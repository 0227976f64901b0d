/*
 * Shows the selected item on a big card with its stats below, or an empty card if nothing is
 * selected. Setup switches between the two and can be called repeatedly. The stats come from a
 * service that is injected when the first real item arrives.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using UI.Menu.Stats.Widgets;

namespace QV.UI.Menu.Widgets;

/// <summary>The selected item of a list, as a large card above its stats.</summary>
public sealed class CurrentSelectedItemWidget : Column
{
    [Dependency] private readonly VehicleAssemblyStatsService _VehicleAssemblyStatsService = null!;

    private readonly InventoryItemHost _Host;
    private readonly StatCardGroupWidget _stats;

    public CurrentSelectedItemWidget()
    {
        Gap = Space.Part;
        Children =
        [
            _Host = new InventoryItemHost(InventoryItemWidgetType.Big)
            {
                Width = 400, Height = 360, EmptyContent = new EmptyCard(LocalizationKeys.EmptySlot, "close"),
            },
            _stats = new StatCardGroupWidget(FactTileStyle.Line),
        ];
        // The card only displays the selection, so its button takes no clicks.
        _Host.Button.IsDisabled = true;
    }

    /// <param name="data">Null shows the empty card.</param>
    public void Setup(InventoryItemWidgetData? data)
    {
        _stats.IsActive = data != null;
        if (data == null)
        {
            _Host.SetHostEmpty();
            return;
        }

        // The field is null until injection has run, so it doubles as the flag that keeps this
        // from happening twice.
        if (_VehicleAssemblyStatsService == null)
            this.Inject();

        _Host.SetHostData(data);
        _stats.DisplayStats(data.Descriptor.ItemDef.ItemType, _VehicleAssemblyStatsService!.AssembleFullStatsController(data.Descriptor));
    }
}
