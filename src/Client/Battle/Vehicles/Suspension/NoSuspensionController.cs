namespace QV.Gameplay.Vehicle.Suspension;

/// <summary>A vehicle on bricks is neither driven nor steered.</summary>
public sealed class NoSuspensionController : SuspensionController
{
    protected override void UpdateSteeringAssistForce() { }

    protected override void UpdateThrottle(bool inPhysicsStep) { }

    protected override float GetSuspensionLoadAmount() => 1;

    protected override float GetFinalRPM() => 10;
}
