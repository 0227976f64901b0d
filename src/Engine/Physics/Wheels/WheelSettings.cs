namespace Brakmoor.Engine.Physics;

/// <summary>Spring and tyre of a wheel. The spring is sized for the weight that rests on it, whatever that is.</summary>
public sealed record WheelSettings
{
    public static readonly WheelSettings Default = new();

    /// <summary>In kilograms; decides how fast the wheel spins up.</summary>
    public float Mass { get; init; } = 40;

    /// <summary>In hertz.</summary>
    public float SpringFrequency { get; init; } = 1.6f;

    /// <summary>Damping ratio in compression.</summary>
    public float BumpDamping { get; init; } = 0.35f;

    /// <summary>Damping ratio in rebound.</summary>
    public float ReboundDamping { get; init; } = 0.45f;

    /// <summary>Travel above the rest position (m).</summary>
    public float BumpTravel { get; init; } = 0.2f;

    /// <summary>Travel below the rest position (m).</summary>
    public float DroopTravel { get; init; } = 0.2f;

    public FrictionCurve Forward { get; init; } = new(0.15f, 1.5f, 0.6f, 1.25f);
    public FrictionCurve Sideways { get; init; } = new(0.45f, 2.6f, 1.35f, 2.4f);

    /// <summary>Friction acts this far below the centre of mass (m). At the ground it would roll the body over in every turn.</summary>
    public float LeanArm { get; init; } = 0.15f;

    /// <summary>How much driving and braking reduce the sideways grip, from 0 to 1.</summary>
    public float GripSharing { get; init; } = 0.05f;

    /// <summary>An unbraked wheel yields sideways as if it rolled at least this fast (m/s), which lets tracks turn on the spot.</summary>
    public float ScrubSpeed { get; init; }

    /// <summary>The fraction of the spin that is lost per second.</summary>
    public float SpinDamping { get; init; } = 0.5f;

    /// <summary>The max spin, as speed at the rim (m/s).</summary>
    public float MaxRimSpeed { get; init; } = 40;

    /// <summary>The mask of the layers that count as ground.</summary>
    public int GroundLayers { get; init; } = LayerMask.All;
}
