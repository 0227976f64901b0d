using Brakmoor.Client.Ui.Framework;
using QV.UI.Menu;
using QV.UI.Menu.Disassembling;
using QV.UI.Menu.Leagues;
using QV.UI.Menu.Merging;
using QV.UI.StrategicMap;
using UI.Menu.Settings;
using UI.Menu.TopBar;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The menu's UI: all of its panels and overlays.</summary>
public sealed class MenuUi : UIManager
{
    [Template(Path.MenuUI)]
    public MenuUi()
    {
        DefaultPanel = nameof(MenuMainPanel);
        Panels =
        [
            new MenuMainPanel(),
            new VehicleManagementPanel(),
            new WeaponManagementPanel(),
            new SuspensionManagementPanel(),
            new AbilityManagementPanel(),
            new InventoryPanel(),
            new SettingsPanel(),
            new ChestsPanel(),
            new OffersPanel(),
            new StrategicModePanel(),
            new BattlePassPanel(),
            new LeaguePanel(),
            new HolidayPanel(),
            new WorkshopPanel(),
            new MergingPanel(),
            new DisassemblingPanel(),
        ];
        Overlays = [new TopBarOverlayPanel(), new MenuNotificationsManager()];
    }
}
