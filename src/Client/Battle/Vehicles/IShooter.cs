namespace QV.Gameplay.Vehicle;

/// <summary>What a weapon needs from its carrier.</summary>
public interface IShooter
{
    /// <summary>From 0 for minimum spread to 1 for maximum spread.</summary>
    float SpreadModifier { get; }

    string? OwnerId { get; }
}
