/*
 * Gives each shared command of the battle reward and statistics modules a record with its
 * arguments as properties.
 */
namespace S;

[Record]
public sealed class BattleRewardModule_ScheduleReward
{
    [Key(1)] public BattleStatisticsPackage? battleScore { get; set; }
}

[Record]
public sealed class BattleRewardModule_DoubleReward;

[Record]
public sealed class BattleRewardModule_GiveReward;

[Record]
public sealed class BattleStatisticsModule_FinishScheduledBattle;
