namespace Brakmoor.ContentTool;

/// <summary>Every text that a player can read has its English in one place.</summary>
internal static class NameRules
{
    private const string Where = "localization/";

    public static void Check(GameContent book, Findings findings)
    {
        var texts = book.Texts;
        string[] itemNames = [.. book.Pages.ItemDefs.Select(NameKey)];
        string[] descriptions = [.. DescriptionKeys(book.Pages)];
        string[] wanted = [.. itemNames, .. descriptions, .. OtherKeys(book)];

        findings.ExpectUnique(Where, texts.Select(text => text.Id));
        findings.ExpectKnown(Where, wanted, texts.Select(text => text.Id));
        findings.ExpectUnique("names of items", texts.IntersectBy(itemNames, text => text.Id).Select(text => text.en_US));
        foreach (var challenge in Challenges(book.Pages))
        {
            string? text = texts.Find(text => text.Id == $"Menu/UI/Challenges/Description/{challenge.DescriptionLocalizationId}")?.en_US;
            findings.Expect(text == null || text.Contains("{0}") == challenge.CollectAmount > 1,
                $"{challenge.Id}: '{text}' does not suit an amount of {challenge.CollectAmount}");
        }

        foreach (var description in texts.IntersectBy(descriptions, text => text.Id))
            findings.Expect(description.en_US?.EndsWith('.') == true, $"{description.Id}: needs a whole sentence");
    }

    private static string NameKey(ItemDef item) => item.ItemType switch
    {
        ItemType.Chassis => $"Vehicles/{item.Id}",
        ItemType.Weapon => $"Weapons/{item.Id}",
        ItemType.Suspension => $"Suspensions/{item.Id}",
        ItemType.Ability => $"Abilities/{item.Id}",
        ItemType.Experience => "Experience/Experience",
        ItemType.BattlePass => "Menu/UI/BattlePass/SeasonPass",
        ItemType.Ticket => "Menu/UI/TicketShop/Ticketsingle",
        _ => $"{item.ItemType}/{item.Id}",
    };

    private static IEnumerable<string> DescriptionKeys(Definitions pages) =>
        pages.ItemDefs.Select(row => $"{row.ItemType}/{row.Id}")
            .Concat(pages.PassiveAbilityDefs.Select(row => $"{ItemType.PassiveAbility}/{row.Id}"))
            .Select(subject => $"Menu/InformationWindow/{subject}/Description");

    private static IEnumerable<string> OtherKeys(GameContent book)
    {
        var pages = book.Pages;
        var challenges = Challenges(pages);
        var chestProducts = pages.ProductDefs.Where(row => pages.ChestDefDict.ContainsKey(row.ItemId)).Select(row => row.ProductId);
        string[] lessonChallenges = ["battle_pass_daily_fake_tutorial", "battle_pass_epic_fake_tutorial"];
        return
        [
            .. Keys(pages.PassiveAbilityDefs.Select(row => row.Id), "PassiveAbilities"),
            .. Keys(pages.ItemDefs.Select(row => $"{row.Rarity}"), "Rarity"),
            .. Keys(book.Balance.Kinds.Select(row => row.Id), "WeaponTypes"),
            .. Keys(pages.ItemDefs.Select(row => $"{row.ItemType}").Except([$"{ItemType.Shard}"]), "ItemType"),
            .. Keys(pages.ChassisDefs.Select(row => $"{row.ChassisType}"), "Vehicle/Class/Name"),
            .. Keys(pages.WeaponDefs.Select(row => $"{row.WeaponType}"), "WeaponTypes", "ItemGroup/Weapon", "Slots/For"),
            .. Keys(pages.SuspensionDefs.Select(row => $"{row.SuspensionType}"), "SuspensionTypes"),
            .. pages.SuspensionDefs.Select(row => $"Menu/UI/SuspensionType/{row.SuspensionType}/Description"),
            .. pages.CurrencyDefs.Select(row => $"Currency/{row.Id}/One"),
            .. Keys(chestProducts, "Chests", "Chests/Description"),
            .. Keys(JsonRows.Columns(typeof(ItemSourceDef)).Skip(1).Select(column => column.Name), "ItemSources"),
            .. Keys(pages.DivisionDefs.Select(row => row.LeagueId), "Leagues/Division"),
            .. Keys(["Winter", "Spring", "Summer", "Autumn"], "Menu/UI/BattlePass/Info/SeasonName"),
            .. Keys([.. challenges.Select(row => row.TitleLocalizationKey()), .. lessonChallenges], "Menu/UI/Challenges/Title"),
            .. Keys([.. challenges.Select(row => row.DescriptionLocalizationId), "ReachLvl"], "Menu/UI/Challenges/Description"),
            .. Keys([.. pages.DailyRewardDefs.Select(row => row.RewardId), "Free", "Ads"], "DailyRewards"),
            .. Keys(pages.OfferDefs.Select(row => row.LocalizationKey), "Offers"),
            .. Keys(pages.OfferSlotDefs.Select(row => row.Group), "Offers/Groups/Title", "Offers/Groups/Text"),
            .. Keys(pages.HolidayEventDefs.Select(row => $"{row.Type}"), "Holidays/Title", "Holidays/Text"),
            .. Keys(pages.UpdateInfoDefs.Select(row => row.LocalizationKey), "Menu/UI/UpdateInfo/Title", "Menu/UI/UpdateInfo/Description"),
        ];
    }

    private static BattlePassChallenge[] Challenges(Definitions pages) =>
        [.. pages.BattlePassDailyChallenges, .. pages.BattlePassEpicChallenges];

    private static IEnumerable<string> Keys(IEnumerable<string> ids, params string[] folders) =>
        ids.SelectMany(_ => folders, (id, folder) => $"{folder}/{id}");
}
