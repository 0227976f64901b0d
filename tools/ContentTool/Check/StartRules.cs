using System.Globalization;

namespace Brakmoor.ContentTool;

/// <summary>A new player can be created, and the first hour leads from one tutorial to the next.</summary>
internal static class StartRules
{
    private const int LessonMoney = TutorialModule.FirstMenuTutorialSoftCurrency;
    private const int BotsInABattle = 11;

    private static readonly string[] Lessons =
        ["tutorial_game_hard_1", "tutorial_menu_1", "tutorial_game_soft_1", "tutorial_menu_battle_pass"];

    private static readonly string[] Settings =
        ["max_rating_battle_tickets", "BP_XP_HardPrice", "BP_required_level", "BP_required_level_experimental", "holiday_required_level",
        "workshop_required_level", "recycle_required_level", "laboratory_required_level", "arena_required_level"];

    public static void Check(GameContent book, Findings findings)
    {
        var pages = book.Pages;
        findings.Expect(pages.ChassisDefs.Count(row => row.Default) == 1, "Chassis: the first lesson expects one vehicle");
        int money = pages.CurrencyDefs.First(row => row.Id == "currency_soft").DefaultCount;
        findings.Expect(money >= LessonMoney, $"Currencies: the first lesson only starts with {LessonMoney} in hand");
        findings.Expect(money >= Price("deck_1_slot_2") + Price("vehicle_cobra"),
            "Currencies: the first lesson buys a second slot and its vehicle");
        findings.Expect(pages.AbilitySlotDefs.First(row => row.ChassisId == "vehicle_cobra").DefaultAbilityId == "",
            "vehicle_cobra: the pass lesson fills its ability slot");
        var firstRewards = pages.BattlePassRewardDefs.Where(row => row is { Level: 1, IsPremium: false });
        findings.Expect(firstRewards.All(row => pages.AbilityDefDict.ContainsKey(row.ItemId)),
            "BattlePassRewards: the pass lesson ends by mounting the ability of level 1");
        findings.ExpectKnown("Items",
            ["deck_slot", "experience", "league_rating", "battle_pass", "battle_pass_experience", "ticket_battle_rating"],
            pages.ItemDefs.Select(row => row.Id));

        findings.ExpectKnown("Tutorials", Lessons, pages.TutorialDefs.Select(row => row.Id));
        findings.ExpectRising("Tutorials", Lessons.Select(id => pages.TutorialDefDict[id].Priority));
        findings.ExpectKnown("RemoteConfigs", Settings, pages.RemoteConfigDefs.Select(row => row.Key));
        CheckSettings(pages, findings);
        findings.Expect(pages.TutorialDefDict[Lessons[^1]] is { MinLevel: 2, MaxLevel: 2 } && Setting("BP_required_level") == 2,
            "Tutorials: the pass is taught at level 2, and open from there");
        int firstBench = pages.WorkshopSlotDefs.Where(row => row.IsAutoOpen).Min(row => row.LevelRequired);
        findings.Expect(Setting("workshop_required_level") == firstBench,
            "WorkshopSlots: the first slot opens with the workshop");

        int longest = pages.NicknamesGenerationDefs.Max(row => row.Adjective.Length)
            + pages.NicknamesGenerationDefs.Max(row => row.Noun.Length);
        findings.Expect(longest <= AccountInfoModule.MaxNameLength, $"NicknameSources: names may grow to {longest} letters");
        foreach (var names in new IReadOnlyList<BotNicknamesDef>[] { pages.BotNicknamesDefs, pages.TutorialBotNamess })
        {
            findings.ExpectUnique("bot names", names.Select(row => row.Nickname));
            findings.Expect(names.Count >= BotsInABattle, "bot names: too few for one battle");
            findings.Expect(names.Select(row => row.Nickname).All(IsFitForAPlayer),
                "bot names: a player could not be called so");
        }

        int Price(string product) =>
            pages.ProductPriceDefs.First(row => row.ProductId == product && row.CurrencyId == "currency_soft").Count;

        int Setting(string key) => int.TryParse(pages.RemoteConfigDefs.Find(row => row.Key == key)?.Value, out int value) ? value : 0;
    }

    private static void CheckSettings(Definitions pages, Findings findings)
    {
        foreach (var setting in pages.RemoteConfigDefs)
        {
            var type = setting.ValueType switch
            {
                ConfigValueType.Bool => typeof(bool),
                ConfigValueType.Int => typeof(int),
                ConfigValueType.Float => typeof(float),
                _ => typeof(string),
            };
            findings.ExpectReadable($"{setting.Key}, Value", setting.Value, type);
            foreach (string time in new[] { setting.UTCTimeStart, setting.UTCTimeStop }.Where(time => time != ""))
            {
                findings.Expect(DateTime.TryParse(time, CultureInfo.InvariantCulture, out _),
                    $"{setting.Key}: '{time}' should be a time, such as 2027-12-24T18:00:00Z");
            }
        }
    }

    private static bool IsFitForAPlayer(string name) => AccountInfoModule.CheckSize(name) && AccountInfoModule.CheckInvalidSymbols(name);
}
