namespace Brakmoor.Client.Ui.Framework;

/// <summary>Spins its object about its own axes, even while the game is paused.</summary>
public sealed class SimpleRotationTransform : Component
{
    /// <summary>Degrees per second.</summary>
    public Vector3 Speed { get; set; }

    protected override void OnUpdate() => Transform.LocalRotation *= Quaternion.Euler(Speed * Clock.RealDelta);
}
