using static MorvelLib.SharedLogic.Modules.ConditionModule;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Conditions on how the last battles went.</summary>
internal sealed class BattleConditions : IConditionHandlerSet
{
    [Dependency] private readonly BattleStatisticsModule _BattleStatisticsModule = null!;

    [ConditionHandler("BattlesLoseStreakMoreThan")]
    private bool BattlesLoseStreakMoreThan(int count) => _BattleStatisticsModule.LoseStreak > count;
}
