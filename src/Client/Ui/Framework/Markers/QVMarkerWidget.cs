namespace Brakmoor.Client.Ui.Framework;

/// <summary>A widget of the game: it gets its dependencies as it is created, and looks through the player's camera.</summary>
public abstract class QVMarkerWidget<TData> : MarkerWidget<TData> where TData : MarkerData
{
    private MainCamera? _MainCamera;

    protected override Camera? Camera => ContainerExtensions.GetDependencyIfReady(ref _MainCamera) ? _MainCamera.Camera : base.Camera;

    protected override void OnCreated()
    {
        base.OnCreated();
        ContainerHolder.Container.BuildUp(GetType(), this);
    }
}

/// <summary>A widget whose provider stands on an element of the interface.</summary>
public abstract class QVScreenSpaceMarkerWidget<TData> : QVMarkerWidget<TData> where TData : MarkerData
{
    [Dependency] protected readonly UIManager _UIManager = null!;

    protected override Vector2 TransformPosition(Vector3 position) => _UIManager.Box.ToLocal(position.XY()) - _UIManager.Box.Size / 2;
}
