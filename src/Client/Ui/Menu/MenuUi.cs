using Brakmoor.Client.Ui.Framework;
using UI.Menu.Settings;
using UI.Menu.TopBar;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>The menu's interface: all of its panels, and what stays above them.</summary>
public sealed class MenuUi : UIManager
{
    [Template(Path.MenuUI)]
    public MenuUi()
    {
        DefaultPanel = nameof(MenuMainPanel);
        Panels =
        [
            new MenuMainPanel(),
            new SettingsPanel(),
        ];
        Overlays = [new TopBarOverlayPanel(), new MenuNotificationsManager()];
    }
}
