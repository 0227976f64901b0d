namespace MorvelLib.SharedLogic.Modules;

/// <summary>A step of the leagues, and what battles are worth on it.</summary>
public sealed record DivisionDef
{
    public int Id { get; init; }
    public string LeagueId { get; init; } = "";
    public int RequiredPoints { get; init; }
    public float VictoryXPReward { get; init; }
    public float VictorySoftReward { get; init; }
    public float RatingKeysReward { get; init; }

    /// <summary>The share of the reward that a battle without rating gives.</summary>
    public float CasualRewardCoeff { get; init; }

    /// <summary>The lower it is, the better one has to drive to gain rating.</summary>
    public float BattlePerformanceMultiplier { get; init; }

    public int CapturePoints { get; init; }
}
