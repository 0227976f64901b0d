namespace Brakmoor.Client.Toolbox;

/// <summary>Fades the canvas group of its first child in and out, and deactivates the child while it is invisible.</summary>
public sealed class FadeGroup : Component
{
    private const float AlphaThreshold = .005f;

    private CanvasGroup? _CanvasGroup;
    private float _TargetAlpha;

    /// <summary>Rate per second.</summary>
    public float FadeDamping { get; init; } = 10;

    public bool VisibleByDefault { get; init; } = true;

    public void SetVisibility(bool visible, bool immediate)
    {
        _CanvasGroup = SceneObject.Children.FirstOrDefault()?.Get<CanvasGroup>();
        _TargetAlpha = visible ? 1 : 0;
        if (immediate)
            _CanvasGroup?.Alpha = _TargetAlpha;
    }

    protected override void OnCreated() => SetVisibility(VisibleByDefault, immediate: true);

    protected override void OnUpdate()
    {
        if (_CanvasGroup is not { } group)
            return;

        group.Alpha += (_TargetAlpha - group.Alpha) * MathX.Clamp01(Clock.Delta * FadeDamping);
        group.SceneObject.IsActive = group.Alpha > AlphaThreshold;
    }
}
