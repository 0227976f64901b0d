namespace Brakmoor.Client.Toolbox;

/// <summary>Spins its object about its own axes, in game time.</summary>
public sealed class SimpleRotateTransform : Component
{
    /// <summary>Degrees per second.</summary>
    public Vector3 Speed { get; set; }

    protected override void OnUpdate() =>
        Transform.LocalRotation = Quaternion.Normalize(Transform.LocalRotation * Quaternion.Euler(Speed * Clock.Delta));
}
