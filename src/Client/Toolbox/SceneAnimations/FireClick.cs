namespace Brakmoor.Client.Toolbox;

/// <summary>Turns a gun with W, A, S and D, and fires its particles with the space bar.</summary>
public sealed class FireClick : SpaceKeyParticles
{
    public required Transform Gun { get; init; }

    /// <summary>Degrees per second, for S and D.</summary>
    public float RotPower { get; init; }

    /// <summary>Degrees per second, for W and A.</summary>
    public float UnRotPower { get; init; }

    protected override void OnUpdate()
    {
        TurnWhileHeld(Key.W, Vector3.UnitX * UnRotPower);
        TurnWhileHeld(Key.S, Vector3.UnitX * RotPower);
        TurnWhileHeld(Key.A, Vector3.UnitY * UnRotPower);
        TurnWhileHeld(Key.D, Vector3.UnitY * RotPower);
        base.OnUpdate();
    }

    private void TurnWhileHeld(Key key, Vector3 degreesPerSecond)
    {
        if (World.Input.IsHeld(key))
            Gun.Rotate(degreesPerSecond * Clock.Delta);
    }
}
