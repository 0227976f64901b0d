namespace Signals.Gameplay;

/// <summary>What the local player aims at: in every frame that has a target, and once more when it changes or is lost.</summary>
public readonly record struct FocusTargetUpdated(
    IFocusable? Target, float TargetSize, float? TargetDistance, bool TargetIsVisible, bool AimIsValid);

/// <summary>The local player aims at something else, or at nothing.</summary>
public readonly record struct FocusTargetChanged(IFocusable? NewTarget);
