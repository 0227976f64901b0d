using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>A list of items. The n-th host shows the n-th item; spare hosts are hidden and reused.</summary>
public abstract class ItemScrollViewBase<TItem, THost> : Element where THost : ItemHostBase<TItem>
{
    private const float Margin = ScrollPane.Margin;

    /// <summary>From a row's lower edge to that of its bar.</summary>
    private const float BarOffset = 20;

    private readonly Func<THost> _HostTemplate;
    private readonly ItemListLayout _layout;
    private readonly List<THost> _Hosts = [];
    private readonly Element _Content;
    private readonly Element? _NoContentDisplay;
    private readonly IReadOnlyList<InventoryItemScrollViewFillEffect> _FillEffects = [];
    private IReadOnlyList<TItem> _ViewedItems = [];

    /// <param name="ground">The colour behind a grid, into which its lower end fades.</param>
    protected ItemScrollViewBase(Func<THost> hostTemplate, ItemListLayout layout, Colour? ground)
    {
        _HostTemplate = hostTemplate;
        _layout = layout;
        _Content = new Row { Gap = layout == ItemListLayout.Section ? Margin : Space.Part, Padding = Margin };

        // Scrolling lists reach beyond their own rectangle, so that the cards line up with it and their frames are not clipped.
        switch (layout)
        {
            case ItemListLayout.Row:
                Scroll = SceneObject.AddChild(new ScrollView(isHorizontal: true) { Inset = -Margin, Children = [_Content] });
                SceneObject.AddChild(new ScrollBar(Scroll) { Left = 0, Right = 0, Bottom = -BarOffset });
                break;
            case ItemListLayout.Grid:
                var pane = new ScrollPane(_Content, ground ?? Hue.Slate) { Inset = new Edges(-Margin, -Margin, -2 * Margin, 0) };
                Scroll = SceneObject.AddChild(pane).View;
                break;
            default:
                Flow = Flow.Column;
                Children = [_Content];
                break;
        }
    }

    /// <summary>Null for a section.</summary>
    public ScrollView? Scroll { get; }

    /// <summary>Shown while there is nothing to list.</summary>
    public Element NoContentDisplay { init => _NoContentDisplay = SceneObject.AddChild(value); }

    /// <summary>Hidden while there is nothing to list, such as the list's heading.</summary>
    public Element? NoContentHide { get; set; }

    /// <summary>Puts an empty host in front of the items, as the choice of none.</summary>
    public bool ShowNoneItemWidget { get; set; }

    /// <summary>Applied to the list's content whenever its items change.</summary>
    public IReadOnlyList<InventoryItemScrollViewFillEffect> FillEffects
    {
        init
        {
            _FillEffects = value;
            _Content.Components = [.. value];
        }
    }

    /// <summary>All hosts created so far, including hidden ones.</summary>
    public IReadOnlyList<THost> Hosts => _Hosts;

    public IReadOnlyList<TItem> ViewedItems => _ViewedItems;

    private int FirstItemHost => ShowNoneItemWidget ? 1 : 0;

    /// <summary>Visits the hosts that show an item.</summary>
    public void IterateHosts(Action<THost, TItem> process)
    {
        foreach (var (host, item) in _Hosts.Skip(FirstItemHost).Zip(_ViewedItems))
            process(host, item);
    }

    /// <summary>Returns the default value for a host that shows no item.</summary>
    public TItem? GetItem(THost host) => _ViewedItems.ElementAtOrDefault(_Hosts.IndexOf(host) - FirstItemHost);

    /// <param name="items">Null empties the list without applying its fill effects.</param>
    /// <param name="rewindScroll">Whether to scroll back to the start of the list.</param>
    public void SetViewedItems(IEnumerable<TItem>? items, bool rewindScroll = true)
    {
        _ViewedItems = [.. items ?? []];
        Rebuild();
        if (items != null)
        {
            foreach (var effect in _FillEffects)
                effect.FillEffect(_ViewedItems.Count);
        }

        Scroll?.MoveTo(rewindScroll ? 0 : Scroll.Offset);
    }

    protected virtual void InitializeHost(THost host) { }

    private void Rebuild()
    {
        int needed = FirstItemHost + _ViewedItems.Count;
        while (_Hosts.Count < needed)
            AddHost();

        for (int i = 0; i < _Hosts.Count; i++)
            _Hosts[i].IsActive = i < needed;

        if (ShowNoneItemWidget)
            _Hosts[0].SetHostEmpty();

        IterateHosts((host, item) => host.SetHostData(item));
        _NoContentDisplay?.IsActive = _ViewedItems.Count == 0;
        NoContentHide?.IsActive = _ViewedItems.Count > 0;
    }

    private void AddHost()
    {
        var host = _HostTemplate();
        if (_Hosts.Count == 0 && _layout != ItemListLayout.Row)
            _Content.Flow = Flow.Cells(host.Box.Size);

        _Hosts.Add(_Content.SceneObject.AddChild(host));
        InitializeHost(host);
    }
}
