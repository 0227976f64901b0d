using Brakmoor.Client.Match;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Brakmoor.Client.Tests.Match;

public sealed class PerformanceScoreTests
{
    [Theory]
    [InlineData(0.2f, 0, false, true, 0.5f)]
    [InlineData(0.45f, 0.05f, false, true, 0.8f)]
    [InlineData(0.2f, 0, true, true, 0.6f)]
    [InlineData(0.2f, 0, true, false, 0.5f)]
    [InlineData(0.1f, 0.6f, true, true, 1)]
    [InlineData(float.NaN, 0, false, false, 0)]
    public void The_better_of_damage_and_capturing_counts_most(float damage, float capture, bool won, bool isAlive, float score) =>
        Assert.Equal(score, PerformanceScore.Of(new BattlePerformance(damage, capture, isAlive), won), 0.0001f);
}
