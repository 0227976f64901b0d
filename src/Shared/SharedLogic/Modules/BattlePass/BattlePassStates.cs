namespace MorvelLib.SharedLogic.Modules;

/// <summary>All that the player has reached in the current season.</summary>
[Record]
public sealed class BattlePassModuleState
{
    [Key(0)] public bool HasPremium { get; set; }
    [Key(1)] public int AccumulatedBPExperience { get; set; }
    [Key(2)] public List<string> CollectedRewards { get; set; } = [];
    [Key(3)] public string? CurrentSeason { get; set; }
    [Key(4)] public long CurrentSeasonEndTimestamp { get; set; }
    [Key(5)] public List<BattlePassChallengeState> ActiveDailyChallenges { get; set; } = [];
    [Key(6)] public List<BattlePassChallengeState> ActiveEpicChallenges { get; set; } = [];
    [Key(7)] public long NextDailyChallengesRefreshTicks { get; set; }
    [Key(8)] public bool SeasonSwitchInProgress { get; set; }

    /// <summary>The challenges that ran when the season was left. Null while it runs.</summary>
    [Key(9)] public List<BattlePassChallengeState>? PausedChallenges { get; set; }

    /// <summary>Other seasons that the player has played: a wrong clock may be put right. None has such a list itself.</summary>
    [Key(10)] public List<BattlePassModuleState>? LeftSeasons { get; set; }
}

/// <summary>A challenge that the pass has started, and whether it has been paid.</summary>
[Record]
public sealed class BattlePassChallengeState
{
    [Key(0)] public string Id { get; set; } = "";
    [Key(1)] public bool RewardClaimed { get; set; }

    /// <summary>How far it was when it was closed. While it runs, the challenge module counts.</summary>
    [Key(2)] public int Progress { get; set; }
}
