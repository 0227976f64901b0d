using Brakmoor.Client.Render.Cameras;

namespace Signals.Gameplay;

/// <summary>The local player's target. Fired every frame while there is one, and once more when it changes or is lost.</summary>
public readonly record struct FocusTargetUpdated(
    IFocusable? Target, float TargetSize, float? TargetDistance, bool TargetIsVisible, bool AimIsValid);

/// <summary>The local player's target has changed; null if there is none.</summary>
public readonly record struct FocusTargetChanged(IFocusable? NewTarget);
