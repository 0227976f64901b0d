namespace Brakmoor.Client.Ui.Framework;

/// <summary>Fades a canvas group: the one on its own object, unless it is given another.</summary>
public sealed class UICanvasGroupInterpolator : UIInterpolator
{
    private CanvasGroup? _CanvasGroup;

    public CanvasGroup? TargetOverride { get; init; }
    public float StartAlpha { get; init; }
    public float FinishAlpha { get; init; } = 1;

    /// <summary>Deactivates the group's object while its alpha is 0.</summary>
    public bool DisableOnZero { get; init; } = true;

    /// <summary>Makes the group block the pointer only above <see cref="BlockRaycastThreshold"/>.</summary>
    public bool ModifyBlockRaycasts { get; init; }

    public float BlockRaycastThreshold { get; init; } = 0.5f;

    protected override void OnInitialize() => _CanvasGroup = TargetOverride ?? SceneObject.Get<CanvasGroup>();

    protected override void OnSetInterpolationFraction(float fraction)
    {
        if (_CanvasGroup.IfAlive() is not { } group)
            return;

        group.Alpha = MathX.Lerp(StartAlpha, FinishAlpha, fraction);
        if (DisableOnZero)
            group.SceneObject.IsActive = group.Alpha > 0;

        if (ModifyBlockRaycasts)
            group.BlocksPointer = fraction > BlockRaycastThreshold;
    }
}
