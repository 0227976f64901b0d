namespace Brakmoor.Client.Ui.Framework;

/// <summary>A marker provider that belongs to a layer and is injected on start.</summary>
public abstract class QVMarkerProvider<TWidget, TData> : MarkerProvider<TWidget, TData>, IQVMarkerLayerProvider
    where TWidget : MarkerWidget
    where TData : MarkerData, new()
{
    private bool _isInjected;

    public MarkerLayer Layer { get; init; }

    public MarkerLayer GetLayer() => Layer;

    public override void UpdateProvider()
    {
        if (_isInjected)
            base.UpdateProvider();
    }

    /// <summary>Returns true if the target is in front of the source along a direction.</summary>
    protected static bool CheckPositionInHemiplane(Vector3 source, Vector3 target, Vector3 direction) =>
        Vector3.Dot(target - source, direction) > 0;

    /// <summary>Injects before the start, for providers whose services may be gone by then: a battle can end in any frame.</summary>
    protected void InjectOnce()
    {
        if (!_isInjected)
            this.Inject();
        _isInjected = true;
    }

    protected override void OnStart() => InjectOnce();
}

/// <summary>A provider attached to a UI element. It is visible while that element is on or near the screen.</summary>
public abstract class QVScreenSpaceMarkerProvider<TWidget, TData> : QVMarkerProvider<TWidget, TData>
    where TWidget : MarkerWidget
    where TData : MarkerData, new()
{
    /// <summary>Pixels beyond the sides of the screen.</summary>
    protected virtual Vector2 Extents => new(200);

    protected override bool GetVisibility()
    {
        var screen = World.Screen.Size;
        return Rect.Between(-Extents.X, -Extents.Y, screen.X + Extents.X, screen.Y + Extents.Y).Contains(Transform.Position.XY());
    }
}
