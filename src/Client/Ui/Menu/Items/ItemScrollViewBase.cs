using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>A row of items that scrolls when it is too long. The n-th host shows the n-th item; spare hosts are hidden.</summary>
public abstract class ItemScrollViewBase<TItem, THost> : Element where THost : ItemHostBase<TItem>
{
    private readonly Func<THost> _HostTemplate;
    private readonly List<THost> _Hosts = [];
    private readonly ScrollView _Scroll;
    private readonly Row _Content;
    private Element? _NoContentDisplay;
    private IReadOnlyList<TItem> _ViewedItems = [];

    protected ItemScrollViewBase(Func<THost> hostTemplate)
    {
        _HostTemplate = hostTemplate;
        Children = [_Scroll = new ScrollView(isHorizontal: true) { Inset = 0, Children = [_Content = new Row { Gap = Space.Part }] }];
    }

    /// <summary>Shown while there is nothing to list.</summary>
    public Element NoContentDisplay { init => _NoContentDisplay = SceneObject.AddChild(value); }

    /// <summary>All hosts created so far, including hidden ones.</summary>
    public IReadOnlyList<THost> Hosts => _Hosts;

    public bool IsInitialized { get; private set; }

    /// <summary>Visits the hosts that show an item.</summary>
    public void IterateHosts(Action<THost, TItem> process)
    {
        foreach (var (host, item) in _Hosts.Zip(_ViewedItems))
            process(host, item);
    }

    /// <param name="rewindScroll">Whether to scroll back to the start of the list.</param>
    public void SetViewedItems(IEnumerable<TItem>? items, bool rewindScroll)
    {
        if (!IsInitialized)
            Initialize();

        _ViewedItems = [.. items ?? []];
        Rebuild();
        _Scroll.MoveTo(rewindScroll ? 0 : _Scroll.Offset);
    }

    protected virtual void Initialize() => IsInitialized = true;

    protected virtual void InitializeHost(THost host) { }

    private void Rebuild()
    {
        while (_Hosts.Count < _ViewedItems.Count)
        {
            _Hosts.Add(_Content.SceneObject.AddChild(_HostTemplate()));
            InitializeHost(_Hosts[^1]);
        }

        for (int i = 0; i < _Hosts.Count; i++)
            _Hosts[i].IsActive = i < _ViewedItems.Count;

        IterateHosts((host, item) => host.SetHostData(item));
        _NoContentDisplay?.IsActive = _ViewedItems.Count == 0;
    }
}
