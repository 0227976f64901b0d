namespace S;

[Record]
public sealed class BattlePassModule_TryToStartSeasonSwitch;

[Record]
public sealed class BattlePassModule_SwitchSeason;

[Record]
public sealed class BattlePassModule_RescheduleSeasonEnd;

[Record]
public sealed class BattlePassModule_TakeReward
{
    [Key(1)] public string? rewardId { get; set; }
    [Key(2)] public bool showItemReceivedWindow { get; set; }
    [Key(3)] public bool autoClaimed { get; set; }
}

[Record]
public sealed class BattlePassModule_PurchaseNextLevel;

[Record]
public sealed class BattlePassModule_RefreshDailyChallenges;

[Record]
public sealed class BattlePassModule_RefreshEpicChallenges;

[Record]
public sealed class BattlePassModule_ClaimChallengeReward
{
    [Key(1)] public string? id { get; set; }
}
