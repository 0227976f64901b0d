namespace MorvelLib.SharedLogic.Modules;

/// <summary>One item of a daily reward. Rows with the same id make one reward.</summary>
public sealed record DailyRewardDef
{
    public string RewardId { get; init; } = "";
    public string RewardItemId { get; init; } = "";
    public int RewardItemCount { get; init; }
    public int RequiredLeagueId { get; init; }

    /// <summary>Empty for the main reward.</summary>
    public string? RewardType { get; init; }
}
