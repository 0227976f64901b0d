/*
 * Supplies season pictures, a currency icon and name configurations, either by adding them to the
 * store in AddTo or from methods marked with an asset path. The season pictures and their
 * configuration both read SeasonIcons.All, so a medallion added there reaches both.
 */
using Brakmoor.Client.Features;
using CommonProtocol.Constants;

namespace Brakmoor.Client.Content;

/// <summary>Registers the pictures of seasons, challenges and holidays, and the configurations that name them.</summary>
public static class ProgressAssets
{
    [Catalogue]
    public static void AddTo(ResourceStore resources)
    {
        foreach (var icon in SeasonIcons.All.Sprites)
            resources.AddAsset(Path.FindBattlePassSeasonIcon(icon.Name), () => icon);

        resources.AddAsset(Path.FindCurrencyIcon(ItemsConstants.CurrencyHoliday), () => HolidayEmblems.Lantern);
    }

    [Asset("Textures/Icons/BattlePassChallengeIcons")]
    private static SpriteAtlas Challenges() => ChallengeIcons.All;

    [Asset(Path.BattlePassChallengeIconConfigPath)]
    private static BattlePassChallengeIconConfig ChallengeIconNames() =>
        new(new BattlePassChallengeIconConfig.Pair("daily_earn_keys", "EarnKeys"));

    /// <summary>
    /// Both halves of a pair are the sprite's name, from which AddTo also builds the path.
    /// </summary>
    [Asset($"Config/{nameof(BattlePassSeasonIconsConfig)}")]
    private static BattlePassSeasonIconsConfig SeasonIconNames() =>
        new([.. SeasonIcons.All.Sprites.Select(icon => new BattlePassSeasonIconsConfig.SeasonIconPair(icon.Name, icon.Name))]);
}
