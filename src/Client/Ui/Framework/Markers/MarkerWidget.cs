using System.Collections;
using Brakmoor.Engine.Animation;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>
/// Follows one provider at a time and is pooled while inactive. It is anchored to no side of its canvas, so its position is
/// relative to the centre. An optional animator gets the "Visible" parameter and time to play its hide animation.
/// </summary>
public abstract class MarkerWidget : Element
{
    private const string VisibleParameter = "Visible";

    private Animator? _Animator;
    private Routine? _hideRoutine;
    private MarkerData? _CachedMarkerData;

    public bool Visible { get; private set; }

    /// <summary>The last provider assigned; it stays set while the widget hides.</summary>
    protected internal MarkerProvider? Provider { get; private set; }

    /// <summary>The size of the canvas.</summary>
    protected Vector2 ParentSize => (SceneObject.Parent?.Transform as Box)?.Size ?? default;

    protected virtual Camera? Camera => World.Stage.MainCamera;

    private Action<MarkerProvider> VisibilityListener => field ??= OnProviderVisibilityChanged;

    public void AssignProvider(MarkerProvider provider)
    {
        Provider?.OnVisibilityChanged -= VisibilityListener;
        Provider = provider;
        provider.OnVisibilityChanged += VisibilityListener;
        Show();
        if (IsRunning)   // a new widget is drawn once before its first update
            Follow();
    }

    public void Show()
    {
        if (Visible)
            return;

        Visible = true;
        this.StopRoutineSafe(ref _hideRoutine);
        IsActive = true;
        _Animator?.Set(VisibleParameter, true);
    }

    public void Hide()
    {
        if (!Visible)
            return;

        Visible = false;
        _Animator?.Set(VisibleParameter, false);
        if (_Animator != null && SceneObject.IsActiveInHierarchy)
            _hideRoutine = StartRoutine(SwitchOffAfter(_Animator));
        else
            IsActive = false;
    }

    protected virtual void UpdateMarker(MarkerData data) => Box.LocalPosition = new Vector3(TransformPosition(data.WorldPosition), 0);

    /// <summary>In reference units from the centre of the canvas.</summary>
    protected virtual Vector2 TransformPosition(Vector3 position) =>
        Camera is { } camera ? ParentSize * (camera.WorldToViewport(position).XY() - new Vector2(0.5f)) : default;

    protected override void OnCreated() => _Animator = SceneObject.Get<Animator>();

    protected override void OnLateUpdate() => Follow();

    // Disabling the canvas stops the hide routine, and a widget left active would never return to the pool.
    protected override void OnDisabled()
    {
        if (!Visible)
            IsActive = false;

        // The widget may be reused for another target before the next frame.
        World.Screen.Keyboard.DropInactiveFocus();
    }

    protected override void OnDestroyed() => Provider?.OnVisibilityChanged -= VisibilityListener;

    private void Follow()
    {
        if (Provider.IfAlive() is { } provider)
            _CachedMarkerData = provider.GetMarkerData();
        else
            Hide();

        if (_CachedMarkerData != null)
            UpdateMarker(_CachedMarkerData);
    }

    private void OnProviderVisibilityChanged(MarkerProvider provider)
    {
        if (provider.Visible)
            return;

        provider.OnVisibilityChanged -= VisibilityListener;
        Hide();
    }

    private IEnumerator SwitchOffAfter(Animator animator)
    {
        yield return null;
        yield return Wait.Seconds(animator.State.Length);
        IsActive = false;
    }
}

/// <summary>A widget that shows one kind of data.</summary>
public abstract class MarkerWidget<TData> : MarkerWidget where TData : MarkerData
{
    /// <summary>Called every frame and on assignment, which may be before the widget has started.</summary>
    protected abstract void HandleData(TData data);

    protected override void UpdateMarker(MarkerData data)
    {
        base.UpdateMarker(data);
        if (data is TData own)
            HandleData(own);
        else
            EngineLog.Error($"Widget {GetType().Name} can not handle passed data of type: {data.GetType().Name}");
    }
}
