/*
 * Builds the slash-separated paths that tie badge providers to widgets. A widget sums the
 * providers whose path starts with its own, so nesting a constant under another makes its count
 * appear on the outer badge too: a Blueprints path also counts for Laboratory and Map. Renaming a
 * prefix here moves the paths built on it.
 */
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Framework;

/// <summary>The badge paths, and their prefixes for the buttons that lead there.</summary>
public static class BadgePaths
{
    public const string BattlePass = "BattlePass";
    public const string Challenges = $"{BattlePass}/Challenges";
    public const string DailyChallenges = $"{Challenges}/Daily";
    public const string EpicChallenges = $"{Challenges}/Epic";
    public const string Rewards = $"{BattlePass}/Rewards";
    /// <summary>
    /// The closing slash limits the prefix test to paths that continue below it; a provider at
    /// plain "Chests" would not count.
    /// </summary>
    public const string Chests = "Chests/";
    public const string Offers = "Offers";
    public const string DailyBonus = $"{Offers}/DailyBonus";
    public const string Shop = "Shop";
    public const string Map = "Map";
    public const string Workshop = $"{Map}/Workshop";
    public const string Laboratory = $"{Map}/Laboratory";
    public const string Blueprints = $"{Laboratory}/CanAssembleItem";

    public static string Challenge(string challengeId) => $"{Challenges}/{challengeId}";

    public static string Reward(string rewardId) => $"{Rewards}/{rewardId}";

    public static string Offer(string offerId) => $"{Offers}/Offer/{offerId}";

    public static string Shard(ItemType assembledType, string shardId) => $"{Shop}/{assembledType}/{shardId}/ShardCompletable";

    /// <summary>
    /// The segment after the id ends it, so slot "1" is not a prefix of slot "10".
    /// </summary>
    public static string WorkshopSlot(string slotId) => $"{Workshop}/{slotId}/Completed";

    public static string Blueprint(ItemType productType, string blueprintId) => $"{Blueprints}/{productType}/{blueprintId}";
}
