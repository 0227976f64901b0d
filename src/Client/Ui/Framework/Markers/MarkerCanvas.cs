namespace Brakmoor.Client.Ui.Framework;

/// <summary>Assigns a pooled widget to each visible, compatible provider.</summary>
public class MarkerCanvas : Element
{
    [Dependency] protected readonly MarkerService _MarkerService = null!;

    private readonly List<MarkerProvider> _MarkerProviders = [];
    private readonly List<MarkerWidget> _MarkerWidgets = [];

    // Markers move in every frame, which must not redraw the rest of the screen.
    public MarkerCanvas() => Components = [new Canvas { ExpectedQuads = 2048 }];

    /// <summary>Draws the markers in the order of their providers, whichever widget each gets. The Tab key follows that order.</summary>
    public bool KeepsOrder { get; init; }

    public void TryRegisterProviders(IEnumerable<MarkerProvider> providers)
    {
        foreach (var provider in providers.ToArray())
            TryRegisterProvider(provider);
    }

    public void TryRegisterProvider(MarkerProvider provider)
    {
        if (!CheckCompatability(provider) || _MarkerProviders.Contains(provider))
            return;

        _MarkerProviders.Add(provider);
        provider.OnVisibilityChanged += OnProviderVisibilityChanged;
        provider.Gone += UnregisterProvider;
        OnProviderVisibilityChanged(provider);
    }

    public void UnregisterProvider(MarkerProvider provider)
    {
        _MarkerProviders.Remove(provider);
        provider.OnVisibilityChanged -= OnProviderVisibilityChanged;
        provider.Gone -= UnregisterProvider;
    }

    /// <summary>Fills the pool in advance, for markers that appear in bursts.</summary>
    public void Preallocate<T>(int count) where T : MarkerWidget
    {
        for (int made = 0; made < count; made++)
            AddMarker(typeof(T)).IsActive = false;
    }

    protected virtual bool CheckCompatability(MarkerProvider provider) => true;

    protected override void OnCreated() => this.Inject();

    protected override void OnEnabled() => _MarkerService.RegisterCanvas(this);

    protected override void OnDisabled() => _MarkerService.UnregisterCanvas(this);

    protected override void OnDestroyed()
    {
        foreach (var provider in _MarkerProviders.ToArray())
            UnregisterProvider(provider);
    }

    private void OnProviderVisibilityChanged(MarkerProvider provider)
    {
        if (!provider.Visible)
            return;

        var widget = GetMarker(provider.RequiredMarkerType);
        widget.AssignProvider(provider);
        if (KeepsOrder)
            MoveIntoOrder(widget);
    }

    private void MoveIntoOrder(MarkerWidget widget)
    {
        int rank = RankOf(widget);
        widget.SceneObject.Index = int.MaxValue;
        if (Children.FirstOrDefault(other => other.IsActive && RankOf(other.Require<MarkerWidget>()) > rank) is { } next)
            widget.SceneObject.Index = next.Index;
    }

    private int RankOf(MarkerWidget widget) => _MarkerProviders.IndexOf(widget.Provider!);

    private MarkerWidget GetMarker(Type type)
    {
        foreach (var widget in _MarkerWidgets)
        {
            if (!widget.IsActive && widget.GetType() == type)
                return widget;
        }

        return AddMarker(type);
    }

    private MarkerWidget AddMarker(Type type)
    {
        var template = MarkerResourcesCache.GetMarker(type)
            ?? throw new InvalidOperationException($"There is no template of {type.Name} below {MarkerResourcesCache.MarkerWidgetPath}.");
        _MarkerWidgets.Add(template.Instantiate(SceneObject));
        return _MarkerWidgets[^1];
    }
}
