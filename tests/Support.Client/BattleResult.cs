namespace Brakmoor.Testing;

/// <summary>How a battle ended for the player's team.</summary>
public readonly record struct BattleResult(bool IsWon, float Points, float EnemyPoints)
{
    /// <summary>The loser's points as a share of the winner's: 0 after a walkover.</summary>
    public float Closeness => IsWon ? EnemyPoints / MathF.Max(Points, 1) : Points / MathF.Max(EnemyPoints, 1);

    public static float MedianCloseness(IEnumerable<BattleResult> results)
    {
        float[] sorted = [.. results.Select(result => result.Closeness).Order()];
        return sorted[sorted.Length / 2];
    }

    public override string ToString() => $"{(IsWon ? "won" : "lost")} {Points:0}:{EnemyPoints:0}";
}
