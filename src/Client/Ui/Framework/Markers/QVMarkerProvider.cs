namespace Brakmoor.Client.Ui.Framework;

/// <summary>A provider of the game: it belongs to a layer, and gets its dependencies as it starts.</summary>
public abstract class QVMarkerProvider<TWidget, TData> : MarkerProvider<TWidget, TData>, IQVMarkerLayerProvider
    where TWidget : MarkerWidget
    where TData : MarkerData, new()
{
    private bool _hasStarted;

    public MarkerLayer Layer { get; init; }

    public MarkerLayer GetLayer() => Layer;

    public override void UpdateProvider()
    {
        if (_hasStarted)
            base.UpdateProvider();
    }

    /// <summary>Whether the target lies in front of the source, as seen along a direction.</summary>
    protected static bool CheckPositionInHemiplane(Vector3 source, Vector3 target, Vector3 direction) =>
        Vector3.Dot(target - source, direction) > 0;

    protected override void OnStart()
    {
        ContainerHolder.Container.BuildUp(GetType(), this);
        _hasStarted = true;
    }
}

/// <summary>A provider that stands on an element of the interface, and is visible while that is on the screen or near it.</summary>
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
