namespace Brakmoor.Client.Render.Cameras;

/// <summary>What the battle camera needs to know about the target that the followed vehicle has locked on to.</summary>
public interface ICameraFocus
{
    IFocusable? FocusedTarget { get; }

    bool FocusedTargetVisible { get; }

    /// <summary>Whether the crosshair is on the target.</summary>
    bool AimIsValid { get; }

    float FocusedTargetDistance { get; }

    /// <summary>From the target to the view direction, in degrees: positive when the view passes it on the right.</summary>
    float TargetSignedHorizontalAngle { get; }

    /// <summary>In degrees, positive when the target is above.</summary>
    float VerticalTargetAngle { get; }

    float MinVertViewAngle { get; }

    float MaxVertViewAngle { get; }
}
