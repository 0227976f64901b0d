namespace Brakmoor.Client.Ui.Framework;

/// <summary>A marker widget that is injected on creation and projects through the player's camera.</summary>
public abstract class QVMarkerWidget<TData> : MarkerWidget<TData> where TData : MarkerData
{
    private MainCamera? _MainCamera;

    protected override Camera? Camera => ContainerExtensions.GetDependencyIfReady(ref _MainCamera) ? _MainCamera.Camera : base.Camera;

    protected override void OnCreated()
    {
        base.OnCreated();
        this.Inject();
    }
}

/// <summary>A widget whose provider is attached to a UI element.</summary>
public abstract class QVScreenSpaceMarkerWidget<TData> : QVMarkerWidget<TData> where TData : MarkerData
{
    protected override Vector2 TransformPosition(Vector3 position) =>
        SceneObject.Parent?.Transform is Box canvas ? canvas.ToLocal(position.XY()) - canvas.Size / 2 : default;
}
