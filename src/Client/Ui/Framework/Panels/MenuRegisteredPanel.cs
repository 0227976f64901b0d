namespace Brakmoor.Client.Ui.Framework;

/// <summary>A menu panel. It selects what the top bar shows.</summary>
public class MenuRegisteredPanel : RegisteredPanel
{
    public virtual List<TopBarVisibleElementKey> VisibleCurrencies { get; } = [TopBarVisibleElementKey.Hard, TopBarVisibleElementKey.Soft];
}
