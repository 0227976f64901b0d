namespace S;

/// <summary>Stores the recording of a run.</summary>
[Record]
public sealed class RegisterReplay
{
    [Key(1)] public int EloRating { get; set; }
    [Key(2)] public int TrickScore { get; set; }
    [Key(3)] public int TimeMs { get; set; }
    [Key(4)] public byte[]? Replay { get; set; }
    [Key(5)] public string? Level { get; set; }
    [Key(6)] public byte[]? ReplayGuid { get; set; }
}

/// <summary>Asks for a recording that the player has not seen.</summary>
[Record]
public sealed class GetReplay
{
    [Key(1)] public int EloRating { get; set; }
    [Key(5)] public string? Level { get; set; }
    [Key(6)] public List<byte[]>? PlayedReplays { get; set; } = [];
}

/// <summary>How a match ended for the player.</summary>
[Record]
public sealed class MatchEnd
{
    [Key(0)] public string? MatchId { get; set; }
    [Key(2)] public MatchResult Result { get; set; }
    [Key(3)] public Dictionary<string, string>? Extra { get; set; }
}

/// <summary>How a global conflict ended for the player.</summary>
[Record]
public sealed class ConflictResult
{
    [Key(0)] public string? ConflictId { get; set; }
    [Key(1)] public string? WinnerTeam { get; set; }
    [Key(2)] public string? MyTeam { get; set; }
    [Key(3)] public int MyPlace { get; set; }
    [Key(4)] public int MySector { get; set; }
    [Key(5)] public List<ConflictResultPoints>? ResultPoints { get; set; }
    [Key(6)] public string? TeamRewardId { get; set; }
    [Key(7)] public string? LeaderboardRewardId { get; set; }
}

/// <summary>The points of one side of a global conflict.</summary>
[Record]
public sealed class ConflictResultPoints
{
    [Key(0)] public string? Team { get; set; }
    [Key(1)] public int Points { get; set; }
}

/// <summary>The outcome of a match.</summary>
public enum MatchResult
{
    None = 0,
    Win = 1,
    Lose = 2,
    Draw = 3,
}
