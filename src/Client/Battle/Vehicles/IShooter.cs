namespace QV.Gameplay.Vehicle;

/// <summary>What a weapon asks of the one who carries it.</summary>
public interface IShooter
{
    /// <summary>From 0 for the least spread of its shots to 1 for the most.</summary>
    float SpreadModifier { get; }

    string? OwnerId { get; }
}
