namespace Brakmoor.Client.Tutorials;

/// <summary>A looping picture of what to do with the mouse or the keys.</summary>
public abstract class GestureHint : Element
{
    public const string Folder = "Tutorial/Gestures";

    private const float LoopSeconds = 1.2f;

    private readonly CanvasGroup _CanvasGroup = new() { BlocksPointer = false };
    private Routine? _CurrentFadeTask;
    private float _seconds;

    protected GestureHint(float width, float height)
    {
        Width = width;
        Height = height;
        Components = [_CanvasGroup];
    }

    /// <summary>The element that it stays on, or null if it stays where it was put.</summary>
    public Element? Target { get; set; }

    /// <summary>False from the moment at which it begins to fade out.</summary>
    public bool IsShown { get; private set; }

    public void Show() => SetVisibility(true);

    public void Hide() => SetVisibility(false);

    public void SetVisibility(bool value)
    {
        IsShown = value;
        if (IsDestroyed)
            return;

        if (value)
        {
            IsActive = true;
            _seconds = 0;
        }

        if (SceneObject.IsActiveInHierarchy)
            this.StartRoutineSafe(UIAnimationTools.ActivateCanvasGroup(_CanvasGroup, value), ref _CurrentFadeTask);
        else
            IsActive = value;
    }

    /// <param name="phase">Runs from 0 to 1 in each loop.</param>
    protected abstract void Animate(float phase);

    /// <param name="target">In screen pixels.</param>
    protected virtual void Follow(Rect target) => Box.Position = new Vector3(target.Centre, 0);

    /// <summary>Rises from 0 to 1 and falls back, between two phases.</summary>
    protected static float Pulse(float phase, float from, float to) => MathF.Sin(MathF.PI * MathX.Clamp01((phase - from) / (to - from)));

    protected override void OnLateUpdate()
    {
        if (IsShown && Target is { IsDestroyed: false, SceneObject.IsActiveInHierarchy: true })
            Follow(Target.Box.ScreenRect);

        _seconds += Clock.RealDelta;
        Animate(_seconds / LoopSeconds % 1);
    }
}
