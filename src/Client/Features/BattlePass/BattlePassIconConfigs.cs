namespace Brakmoor.Client.Features;

/// <summary>Chooses the icons of challenges that do not use the icon of their type.</summary>
public sealed class BattlePassChallengeIconConfig(params IReadOnlyList<BattlePassChallengeIconConfig.Pair> pairs)
{
    /// <summary>An exact entry wins; then the first template that the id contains.</summary>
    public string GetIcon(string challengeId, string defaultValue) =>
        (pairs.LastOrDefault(pair => !pair.IsTemplate && pair.ChallengeId == challengeId)
            ?? pairs.FirstOrDefault(pair => pair.IsTemplate && challengeId.Contains(pair.ChallengeId, StringComparison.Ordinal)))
        ?.IconLinkage ?? defaultValue;

    /// <param name="IsTemplate">The id is a fragment that may match many challenges.</param>
    public sealed record Pair(string ChallengeId, string IconLinkage, bool IsTemplate = false);
}

/// <summary>The icon name of each season.</summary>
public sealed class BattlePassSeasonIconsConfig(IReadOnlyList<BattlePassSeasonIconsConfig.SeasonIconPair> seasonsAndIcons)
    : SingletonConfigAsset<BattlePassSeasonIconsConfig>
{
    public string? GetSeasonIconName(string seasonId) =>
        seasonsAndIcons.FirstOrDefault(pair => pair.SeasonId == seasonId)?.IconName;

    public sealed record SeasonIconPair(string SeasonId, string IconName);
}
