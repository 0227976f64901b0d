namespace Brakmoor.ContentTool;

/// <summary>Simulates a driver of average skill, who wins half of the battles.</summary>
internal sealed class Driver(Random random)
{
    private const float VictoryBonus = 1.2f;

    public BattleStatisticsPackage Fight(bool rated)
    {
        bool won = random.Next(2) == 0;
        int performance = (int)(Performance(won) * BattleStatisticsPackage.ValueMultiplier);
        return new BattleStatisticsPackage { IsVictory = won, BattlePerformanceValue = performance, IsRating = rated };
    }

    /// <summary>The score of a battle, from the driver's shares of its damage and of its captured points.</summary>
    private float Performance(bool won)
    {
        float fighting = Score(Around(0.15f, 0.07f), goodShare: 0.2f);
        float capturing = Score(Around(0.14f, 0.07f), goodShare: 0.1f);
        float score = MathF.Max(fighting, capturing) + 0.2f * MathF.Min(fighting, capturing);
        return MathF.Min(1, won ? score * VictoryBonus : score);
    }

    private float Around(float middle, float spread) =>
        MathF.Max(0, middle + spread * (random.NextSingle() + random.NextSingle() + random.NextSingle() - 1.5f) * 2);

    /// <summary>A good share is worth one half; what goes beyond it counts less.</summary>
    private static float Score(float share, float goodShare) =>
        share <= goodShare ? share / goodShare / 2 : 0.5f + MathF.Min(share - goodShare, 0.5f);
}
