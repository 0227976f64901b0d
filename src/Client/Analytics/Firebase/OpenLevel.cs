namespace Brakmoor.Client.Analytics;

/// <summary>A milestone of a battle. Its number is its offset in the funnel, and its name in snake case is reported.</summary>
internal enum BattleStep
{
    MatchmakingStart = 1,
    MatchFound = 2,
    MapDownloaded = 3,
    Loaded = 4,
    Control = 5,
    FirstHit = 40,
    FirstKill = 41,
    FirstCarLost = 42,
    FirstCapture = 43,
    LastCarLost = 44,
    End = 50,
    Left = 51,
    Disconnected = 52,
}

/// <summary>The battle in progress. It is kept in the preferences, so that the next start can close it if the game is killed.</summary>
internal sealed class OpenLevel
{
    public string GameMode { get; init; } = "";
    public string ModeType { get; init; } = "";

    /// <summary>The battle's number in the player's career, from 1.</summary>
    public int LevelCount { get; init; }

    public string LevelName { get; init; } = "";
    public string LevelType { get; init; } = "";
    public string UnitId { get; init; } = "";
    public string Loadout { get; init; } = "";
    public string MatchId { get; init; } = "";
    public int Mmr { get; init; }
    public string League { get; init; } = "";
    public int UnitLevel { get; init; }
    public int Power { get; init; }
    public string LastBattleStep { get; set; } = "";
}
