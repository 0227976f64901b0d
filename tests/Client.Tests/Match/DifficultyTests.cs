using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace Brakmoor.Client.Tests.Match;

public sealed class DifficultyTests : WholeGameTest
{
    [Fact]
    public void Bots_are_weak_for_three_battles_and_then_change_in_small_steps_up_to_full_strength_and_on_both_sides_alike()
    {
        var third = EnemyAfter(battles: 2);
        Assert.InRange(third.HealthCoefficient * third.DamageCoefficient, 0.001f, 0.1f);

        var last = EnemyAfter(battles: 4);
        Assert.InRange(last.HealthCoefficient * last.DamageCoefficient, 0.3f, 0.6f);
        for (int battles = 5; battles <= FirstPlayerExperienceConfig.Instance.FirstExperienceBattlesCount; battles++)
        {
            var next = EnemyAfter(battles);
            Assert.InRange(next.HealthCoefficient - last.HealthCoefficient, -0.05f, 0.05f);
            Assert.InRange(next.DamageCoefficient - last.DamageCoefficient, -0.05f, 0.05f);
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
