namespace MorvelLib.SharedLogic.Modules;

/// <summary>The reward of the last battle, until it is given.</summary>
[Record]
public sealed class BattleRewardModuleState
{
    [Key(0)] public List<InventoryItemData> ScheduledRewards { get; set; } = [];
    [Key(1)] public bool ScheduledRewardDoubled { get; set; }
}

/// <summary>The count of battles and the running streak.</summary>
[Record]
public sealed class BattleStatisticsModuleState
{
    [Key(0)] public int BattlesCount { get; set; }
    [Key(1)] public int LoseStreak { get; set; }

    /// <summary>Whether the battle that has not been counted yet was won.</summary>
    [Key(2)] public bool? ScheduledBattleResult { get; set; }

    [Key(3)] public int WinStreak { get; set; }
}
