namespace MorvelLib.UI;

/// <summary>Fades its children in and out, and deactivates itself when they are invisible. While fading out it takes no clicks.</summary>
public class CanvasGroupFader : Element
{
    private readonly CanvasGroup _canvasGroup = new();
    private float _targetAlpha;

    public CanvasGroupFader() => Components = [_canvasGroup];

    /// <summary>The seconds that a whole fade takes.</summary>
    public float SmoothTime { get; init; } = 1;

    public bool UseUnscaledDeltaTime { get; init; }

    public virtual float CurrentAlpha { get => _canvasGroup.Alpha; set => _canvasGroup.Alpha = value; }

    public void SetActive(bool active)
    {
        SetTarget(active);
        if (!active || IsActive)
            return;

        CurrentAlpha = 0;
        SetPopupBackgroundState(true);
    }

    public void SetActiveNow(bool active)
    {
        SetTarget(active);
        CurrentAlpha = _targetAlpha;
        SetPopupBackgroundState(active);
    }

    public virtual void SetPopupBackgroundState(bool isActive) => IsActive = isActive;

    protected override void OnUpdate()
    {
        if (CurrentAlpha == 0 && _targetAlpha == 0)
            SetPopupBackgroundState(false);

        float step = (UseUnscaledDeltaTime ? Clock.RealDelta : Clock.Delta) / SmoothTime;
        CurrentAlpha = MathX.MoveTowards(CurrentAlpha, _targetAlpha, step);
    }

    private void SetTarget(bool active)
    {
        _targetAlpha = active ? 1 : 0;
        _canvasGroup.BlocksPointer = active;
    }
}
