using Brakmoor.Client.Ui.Menu;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>A panel of the menu, which says what the top bar shows above it.</summary>
public class MenuRegisteredPanel : RegisteredPanel
{
    public virtual List<TopBarVisibleElementKey> VisibleCurrencies { get; } = [TopBarVisibleElementKey.Hard, TopBarVisibleElementKey.Soft];
}
