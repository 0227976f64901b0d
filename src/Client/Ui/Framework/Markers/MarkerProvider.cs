namespace Brakmoor.Client.Ui.Framework;

/// <summary>Stands on what a marker follows, and says whether the marker is seen and what it shows.</summary>
public abstract class MarkerProvider : Component
{
    private MarkerService? _MarkerService;

    public event Action<MarkerProvider>? OnVisibilityChanged;

    internal event Action<MarkerProvider>? Gone;

    public bool Visible
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            OnVisibilityChanged?.Invoke(this);
        }
    }

    /// <summary>The exact class of the widget that shows it.</summary>
    public abstract Type RequiredMarkerType { get; }

    /// <summary>Asked in every frame in which the marker is drawn.</summary>
    public abstract MarkerData GetMarkerData();

    /// <summary>Called by the service every few frames.</summary>
    public virtual void UpdateProvider() => Visible = GetVisibility();

    protected abstract bool GetVisibility();

    /// <summary>Where no marker service runs, there are no markers.</summary>
    protected override void OnEnabled()
    {
        if (ContainerExtensions.GetDependencyIfReady(ref _MarkerService))
            _MarkerService.RegisterProvider(this);
    }

    protected override void OnDisabled()
    {
        _MarkerService?.UnregisterProvider(this);
        Visible = false;
    }

    protected override void OnDestroyed() => Gone?.Invoke(this);
}

/// <summary>A provider for one class of widget, with one record of data that it fills anew in each frame.</summary>
public abstract class MarkerProvider<TWidget, TData> : MarkerProvider
    where TWidget : MarkerWidget
    where TData : MarkerData, new()
{
    public override Type RequiredMarkerType => typeof(TWidget);

    protected TData Data { get; } = new();

    public override MarkerData GetMarkerData()
    {
        RefreshData(Data);
        return Data;
    }

    protected virtual void RefreshData(TData data) => data.WorldPosition = Transform.Position;
}
