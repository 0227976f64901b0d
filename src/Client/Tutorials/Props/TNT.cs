using Brakmoor.Client.Battle.Combat;
using Brakmoor.Client.Render.Cameras;

namespace Brakmoor.Client.Tutorials;

/// <summary>The barrel of blasting powder that the player shoots.</summary>
public sealed class TNT : Component
{
    /// <summary>From the fatal hit to the explosion, in seconds.</summary>
    public const float FuseSeconds = 0.5f;

    public required IDamageable Damageable { get; init; }

    public required IFocusable FocusTarget { get; init; }

    public required GestureMarkerProvider GestureMarkerProvider { get; init; }

    public bool BlewUp { get; private set; }

    public void BlowUp()
    {
        if (!BlewUp)
            CallLater(FuseSeconds, () => SceneObject.IsActive = false);
        BlewUp = true;
    }
}
