namespace GameServerProtocol.Sources.Data;

/// <summary>The values of <see cref="MatchData.GameModeIndex"/>.</summary>
public static class GameModes
{
    public const byte CheckPoints = 0;
    public const byte DeadlyFight = 1;
    public const byte Tutorial = 3;
}

/// <summary>Team indices with a meaning of their own.</summary>
public static class TeamConstants
{
    /// <summary>The owner of a checkpoint that no team holds.</summary>
    public const byte NeutralTeam = 255;
}
