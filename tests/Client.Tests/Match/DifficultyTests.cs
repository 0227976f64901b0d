using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Brakmoor.Client.Tests.Match;

public sealed class DifficultyTests : WholeGameTest
{
    [Fact]
    public void Bots_are_weak_at_first_and_grow_to_full_strength_in_small_steps_and_on_both_sides_alike()
    {
        var last = EnemyAfter(battles: 0);
        Assert.InRange(last.HealthCoefficient * last.DamageCoefficient, 0.001f, 0.01f);

        for (int battles = 1; battles <= FirstPlayerExperienceConfig.Instance.FirstExperienceBattlesCount; battles++)
        {
            var next = EnemyAfter(battles);
            Assert.InRange(next.HealthCoefficient - last.HealthCoefficient, 0, 0.05f);
            Assert.InRange(next.DamageCoefficient - last.DamageCoefficient, 0, 0.05f);
            last = next;
        }
        Assert.Equal(BotsCoefficients.Full, last);
    }

    private BotsCoefficients EnemyAfter(int battles)
    {
        var state = new BattleStatisticsModuleState { BattlesCount = battles };
        Game.Get<BattleStatisticsModule>().SerializedState = RecordSerializer.Serialize(state);
        Game.Get<PlayerExperienceService>().GetDifficultyCoeffs(out var allied, out var enemy);
        Assert.Equal(enemy, allied);
        return enemy;
    }
}
