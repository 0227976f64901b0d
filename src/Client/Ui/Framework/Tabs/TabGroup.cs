using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>A tab: its switch, and its page, which is null if the tab only filters a list.</summary>
public sealed record TabMapping(TabSwitch Switch, TabContent? Content = null);

/// <summary>A row of tabs, one of which is selected. The switches are its children; the screen places the pages.</summary>
public sealed class TabGroup : Row
{
    private int _CurrentTabIndex;

    public TabGroup() => Gap = Space.Inner;

    /// <summary>Raised after every selection, including reselection and the default selection at the start.</summary>
    public event Action? OnTabChanged;

    public int DefaultTabIndex { get; set; }

    public required IReadOnlyList<TabMapping> TabMappings
    {
        get;
        init
        {
            field = value;
            Children = [.. value.Select(tab => tab.Switch.SceneObject)];
        }
    }

    public bool Initialized { get; private set; }

    public TabMapping SelectedTab
    {
        get
        {
            Initialize();
            return TabMappings[_CurrentTabIndex];
        }
    }

    public void Initialize()
    {
        if (Initialized)
            return;

        Initialized = true;
        _CurrentTabIndex = DefaultTabIndex;
        foreach (var (index, tab) in TabMappings.Index())
        {
            tab.Switch.Owner = this;
            tab.Switch.TabIndex = index;
        }

        RefreshTabs(immediate: true);
    }

    public void SetSelectedTab(int tabIndex, bool immediate = false)
    {
        Initialize();
        _CurrentTabIndex = tabIndex;
        RefreshTabs(immediate);
        OnTabChanged?.Invoke();
    }

    protected override void OnStart() => SetSelectedTab(DefaultTabIndex, immediate: true);

    private void RefreshTabs(bool immediate)
    {
        foreach (var (index, tab) in TabMappings.Index())
        {
            tab.Switch.SetSelected(index == _CurrentTabIndex, immediate);
            tab.Content?.SetSelected(index == _CurrentTabIndex, immediate);
        }
    }
}
