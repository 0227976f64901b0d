namespace S;

/// <summary>Enters the player into the leagues.</summary>
[Record]
public sealed class LeagueRegisterRequest
{
    [Key(0)] public Guid PlayerId { get; set; }
    [Key(1)] public string? Name { get; set; }
    [Key(2)] public string? FacebookId { get; set; }
}

/// <summary>The player's standing, and the season that it is in.</summary>
[Record]
public sealed class LeagueRegisterResponse
{
    [Key(0)] public LeaguePlayerInfo? PlayerInfo { get; set; }
    [Key(1)] public int CurrentSeason { get; set; }
    [Key(2)] public DateTime SeasonStart { get; set; }
    [Key(3)] public DateTime SeasonEnd { get; set; }
}

/// <summary>Asks for the player's rank among all.</summary>
[Record]
public sealed class LeaguePlayerGlobalRankRequest
{
    [Key(0)] public Guid PlayerId { get; set; }
}

/// <summary>Asks for the player's rank in their league.</summary>
[Record]
public sealed class LeaguePlayerLeagueRankRequest
{
    [Key(0)] public Guid PlayerId { get; set; }
}

/// <summary>Asks for the ranks of the player's division.</summary>
[Record]
public sealed class LeagueDivisionRanksRequest
{
    [Key(0)] public Guid PlayerId { get; set; }
}

/// <summary>Asks for the best of the player's league.</summary>
[Record]
public sealed class LeagueTopRequest
{
    [Key(0)] public Guid PlayerId { get; set; }
    [Key(1)] public int Amount { get; set; }
}

/// <summary>Asks for the best of all.</summary>
[Record]
public sealed class LeagueGlobalTopRequest
{
    [Key(0)] public Guid PlayerId { get; set; }
    [Key(1)] public int Amount { get; set; }
}

/// <summary>The best players, and the caller's rank.</summary>
[Record]
public sealed class LeagueTopResponse
{
    [Key(0)] public LeaguePlayerInfo[]? Ranks { get; set; }
    [Key(1)] public int PlayerRank { get; set; }
}

/// <summary>One player's standing in the leagues.</summary>
[Record]
public sealed class LeaguePlayerInfo
{
    [Key(1)] public Guid PlayerId { get; set; }
    [Key(2)] public string? FacebookId { get; set; }
    [Key(3)] public long Score { get; set; }
    [Key(4)] public int Season { get; set; }
    [Key(5)] public int LeagueLevel { get; set; }
    [Key(6)] public Guid DivisionId { get; set; }
    [Key(7)] public List<SeasonEndInfo>? UnclaimedRewards { get; set; }
    [Key(8)] public string? Name { get; set; }
    [Key(9)] public bool IsBot { get; set; }
    [Key(10)] public long BestScore { get; set; }
}

/// <summary>A group of players who compete within a league.</summary>
[Record]
public sealed class DivisionInfo
{
    [Key(0)] public Guid Id { get; set; }
    [Key(1)] public int LeagueLevel { get; set; }
    [Key(2)] public int Population { get; set; }
    [Key(3)] public int Season { get; set; }
}

/// <summary>A player's standing at the end of a season.</summary>
[Record]
public sealed class SeasonEndInfo
{
    [Key(0)] public int Season { get; set; }
    [Key(1)] public int GlobalPlace { get; set; }
    [Key(2)] public int LeaguePlace { get; set; }
    [Key(3)] public int DivisionPlace { get; set; }
    [Key(4)] public int LeagueLevel { get; set; }
    [Key(5)] public int LeagueChange { get; set; }
    [Key(6)] public long Score { get; set; }
}
