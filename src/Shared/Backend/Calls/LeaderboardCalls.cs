namespace S;

/// <summary>Enters a score, or adds it to the player's.</summary>
[Record]
public sealed class LeaderboardRegisterRecord
{
    [Key(1)] public double Score { get; set; }
    [Key(2)] public string? Type { get; set; }
    [Key(3)] public string? Name { get; set; }
    [Key(4)] public string? FacebookId { get; set; }
    [Key(5)] public bool Add { get; set; }
}

/// <summary>Asks for the player's rank.</summary>
[Record]
public sealed class LeaderboardGetRank
{
    [Key(1)] public string? Type { get; set; }
}

/// <summary>The player's rank, if there is one.</summary>
[Record]
public sealed class LeaderboardGetRankResponse
{
    [Key(1)] public int Rank { get; set; }
    [Key(2)] public bool UserFound { get; set; }
}

/// <summary>Asks for a range of ranks.</summary>
[Record]
public sealed class LeaderboardGetRankTop
{
    [Key(1)] public string? Type { get; set; }
    [Key(2)] public int Amount { get; set; }
    [Key(3)] public int From { get; set; }
    [Key(4)] public int To { get; set; }
}

/// <summary>A range of ranks.</summary>
[Record]
public sealed class LeaderboardGetRankTopResponse
{
    [Key(1)] public List<LeaderboardRecord>? Records { get; set; } = [];
}

/// <summary>Asks for the ranks of one league.</summary>
[Record]
public sealed class LeaderboardGetRankTopChunk
{
    [Key(1)] public string? Type { get; set; }
    [Key(2)] public int LeagueIndex { get; set; }
    [Key(3)] public bool UseLeagueIndex { get; set; }
}

/// <summary>The ranks of one league.</summary>
[Record]
public sealed class LeaderboardGetRankTopChunkResponse
{
    [Key(1)] public List<LeaderboardRecord>? Records { get; set; } = [];
}

/// <summary>Asks for the ranks of the player's friends.</summary>
[Record]
public sealed class LeaderboardGetFacebookFriendsTop
{
    [Key(1)] public List<string>? Friends { get; set; }
    [Key(2)] public string? Type { get; set; }
}

/// <summary>One line of a leaderboard.</summary>
[Record]
public sealed class LeaderboardRecord
{
    [Key(1)] public int Rank { get; set; }
    [Key(2)] public string? Name { get; set; }
    [Key(3)] public int Score { get; set; }
    [Key(4)] public byte[]? UserId { get; set; }
    [Key(5)] public string? FacebookId { get; set; }
}

/// <summary>Asks for the running season.</summary>
[Record]
public sealed class LeaderboardGetSeasonInfoRequest;

/// <summary>The running season.</summary>
[Record]
public sealed class LeaderboardGetSeasonInfoResponse
{
    [Key(1)] public string? SeasonId { get; set; }
    [Key(2)] public int SeasonIndex { get; set; }
}
