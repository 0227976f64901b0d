/*
 * Carries the daily reward claims; an empty extraType claims the main reward.
 */
namespace S;

[Record]
public sealed class DailyRewardModule_ClaimReward;

[Record]
public sealed class DailyRewardModule_ClaimExtraReward
{
    [Key(1)] public string? extraType { get; set; }
}
