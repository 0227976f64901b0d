namespace Brakmoor.Client.Toolbox;

/// <summary>Spins a wheel and plays its particles while the space bar is held.</summary>
public sealed class WheelsRotate : SpaceKeyParticles
{
    public required Transform Wheel { get; init; }

    /// <summary>Degrees per second.</summary>
    public float RotPower { get; init; }

    protected override void OnUpdate()
    {
        if (World.Input.IsHeld(Key.Space))
            Wheel.Rotate(Vector3.UnitX * (RotPower * Clock.Delta));
        base.OnUpdate();
    }
}
