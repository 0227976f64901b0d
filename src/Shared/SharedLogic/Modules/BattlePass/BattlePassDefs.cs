namespace MorvelLib.SharedLogic.Modules;

/// <summary>A level of the pass. The rows are in ascending order.</summary>
public sealed record BattlePassLevelDef
{
    public int Level { get; init; }

    /// <summary>The experience of the whole season at which the level is reached.</summary>
    public int RequiredXP { get; init; }
}

/// <summary>The season of one calendar month.</summary>
public sealed record BattlePassSeasonDef
{
    public string Id { get; init; } = "";
    public int MonthNumber { get; init; }
}

/// <summary>A reward on the free or the premium track.</summary>
public sealed record BattlePassRewardDef
{
    /// <summary>Unique over all seasons.</summary>
    public string Id { get; init; } = "";

    public int Level { get; init; }
    public string ItemId { get; init; } = "";
    public int Count { get; init; }
    public bool IsPremium { get; init; }

    /// <summary>"default", or the season in which this row replaces the default row of the same level and track.</summary>
    public string SeasonId { get; init; } = "";

    public bool IsFeatured { get; init; }
    public bool AutoClaim { get; init; }
}

/// <summary>A challenge that the pass pays a reward for.</summary>
public record BattlePassChallenge : ChallengeDef
{
    public string RewardItemId { get; init; } = "";
    public int RewardCount { get; init; }
}

/// <summary>A challenge that may be drawn for a day.</summary>
public sealed record BattlePassDailyChallenge : BattlePassChallenge
{
    /// <summary>At most one challenge of a group is drawn at a time.</summary>
    public string Group { get; init; } = "";

    public bool AvailableInPool { get; init; }
}

/// <summary>A challenge that opens on a day of the season and lasts until its end.</summary>
public sealed record BattlePassEpicChallenge : BattlePassChallenge
{
    /// <summary>"default", or the season in which this row replaces the default row of the same position.</summary>
    public string SeasonId { get; init; } = "";

    public string TitleId { get; init; } = "";
    public int SeasonPosition { get; init; }

    /// <summary>Whole days after the start of the season.</summary>
    public int StartDay { get; init; }
}
