namespace Brakmoor.Client.Ui.Framework;

/// <summary>Attached to the object that a marker follows. Supplies the marker's visibility and data.</summary>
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

    /// <summary>Called in every frame in which the marker is drawn.</summary>
    public abstract MarkerData GetMarkerData();

    /// <summary>Called by the service every few frames.</summary>
    public virtual void UpdateProvider() => Visible = GetVisibility();

    protected abstract bool GetVisibility();

    /// <summary>Does nothing if there is no marker service.</summary>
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

/// <summary>A provider for one widget class. It reuses one data object and refreshes it every frame.</summary>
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
