/// <summary>The outcome of one battle, from which its rewards are calculated.</summary>
[Record]
public sealed class BattleStatisticsPackage
{
    public const int ValueMultiplier = 10000;

    /// <summary>Null if the player left the battle.</summary>
    [Key(0)] public bool? IsVictory { get; set; }

    /// <summary>The performance factor times <see cref="ValueMultiplier"/>, truncated.</summary>
    [Key(1)] public int BattlePerformanceValue { get; set; }

    [Key(2)] public bool IsRating { get; set; }

    public override string ToString() => FormattableString.Invariant(
        $"BattleStatisticsPackage IsVictory {IsVictory} BattlePerformanceValue {BattlePerformanceValue} IsRating {IsRating}");
}
