namespace Brakmoor.Client.Ui.Framework;

/// <summary>A panel of the menu whose tabs each have currencies of their own in the top bar.</summary>
public abstract class MenuTabSwitchedRegisteredPanel : MenuRegisteredPanel
{
    [Dependency] protected readonly SignalBus _SignalBus = null!;

    public abstract TabGroup TabGroup { get; }

    public override List<TopBarVisibleElementKey> VisibleCurrencies => TabCurrencyMapping[TabGroup.SelectedTab.Switch.TabIndex];

    /// <summary>By the index of the tab; every tab has an entry.</summary>
    protected abstract Dictionary<int, List<TopBarVisibleElementKey>> TabCurrencyMapping { get; }

    public override void Setup(SetupDataContainer container) => TabGroup.OnTabChanged += AnnounceTab;

    public override void OnClose() => TabGroup.OnTabChanged -= AnnounceTab;

    protected override void OnDestroyed() => TabGroup.OnTabChanged -= AnnounceTab;

    private void AnnounceTab() => _SignalBus.FireSignal(new RegisteredPanelTabSwitchSignal(Name));
}
