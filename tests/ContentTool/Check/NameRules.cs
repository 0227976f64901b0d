namespace Brakmoor.ContentTool;

/// <summary>Whatever a player can read about has its English text, and no text is left over.</summary>
internal static class NameRules
{
    public static void Check(Book book, Findings findings)
    {
        Definitions pages = book.Pages;
        BattlePassChallenge[] challenges = [.. pages.BattlePassDailyChallenges, .. pages.BattlePassEpicChallenges];
        Match("Items", pages.ItemDefs.Select(row => row.Id));
        Match("PassiveAbilities", pages.PassiveAbilityDefs.Select(row => row.Id));
        Match("Leagues", pages.DivisionDefs.Select(row => row.LeagueId));
        Match("Seasons", ["Winter", "Spring", "Summer", "Autumn"]);
        Match("Holidays", pages.HolidayEventDefs.Select(row => $"{row.Type}"));
        Match("Challenges",
            [.. pages.BattlePassDailyChallenges.Select(row => row.Id), .. pages.BattlePassEpicChallenges.Select(row => row.TitleId),
            "battle_pass_daily_fake_tutorial", "battle_pass_epic_fake_tutorial"]);
        Match("Goals", [.. challenges.Select(row => row.DescriptionLocalizationId), "ReachLvl"]);
        Match("Offers", pages.OfferDefs.Select(row => row.LocalizationKey));
        Match("OfferGroups", pages.OfferSlotDefs.Select(row => row.Group));
        Match("DailyRewards", [.. pages.DailyRewardDefs.Select(row => row.RewardId), "Free", "Ads"]);
        Match("ItemSources", JsonRows.Columns(typeof(ItemSourceDef)).Skip(1).Select(column => column.Name));
        Match("Rarities", pages.ItemDefs.Select(row => $"{row.Rarity}"));
        Match("WeaponTypes", book.Balance.Kinds.Select(row => row.Id));
        Match("UpdateInfo", pages.UpdateInfoDefs.Select(row => row.LocalizationKey));
        findings.ExpectUnique("names of items", book.Names["Items"].Select(row => row.Name));
        findings.Expect(book.Names["Items"].Concat(book.Names["PassiveAbilities"]).All(row => row.Text.EndsWith('.')),
            "names.json: items and passive abilities need a sentence");

        void Match(string section, IEnumerable<string> ids)
        {
            string[] named = [.. book.Names[section].Select(row => row.Id)], wanted = [.. ids.Distinct()];
            findings.ExpectUnique($"names.json, {section}", named);
            findings.ExpectKnown($"names.json, {section}", wanted, named);
            findings.ExpectKnown($"{section} that names.json describes", named, wanted);
        }
    }
}
