using System.Text.RegularExpressions;
using Brakmoor.ContentTool;

namespace Brakmoor.Shared.Tests.Content;

public sealed class ContentCheckTests
{
    private static readonly string Shipped = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Each is made by a regular expression, so that the rows it changes may have other values one day.</summary>
    public static TheoryData<string, string, string, string> Mistakes => new()
    {
        { "definitions/Leagues.json", "CapturePoints", "CapturPoints", "there is no 'CapturPoints'" },
        { "definitions/BattlePassSeasons.json", "\"MonthNumber\": 2 ", "\"MonthNumber\": 1 ", "seasons for months: there is no '2'" },
        { "definitions/OfferConditions.json", "LevelLessThan", "LevelBelow", "there is no condition 'LevelBelow'" },
        { "definitions/OfferConditions.json", "(vehicle_\\w+),1", "$1", "ItemLessThan does not take 'vehicle_" },
        { "definitions/OfferConditions.json", "LevelMoreThan", "CurrentDateMoreThan", "' should be a date, such as" },
        { "definitions/Offers.json", """("Benefit": )[\d.]+""", "${1}5", "a Benefit of 5 would be shown as -500 %" },
        { "definitions/Offers.json", """("PurchaseId": ")offer""", "${1}ofer", "PurchaseId: there is no 'ofer_" },
        { "definitions/Currencies.json", """(currency_soft.*: )\d+""", "${1}59999", "the first lesson only starts with 60000" },
        { "definitions/RemoteConfigs.json", """(battle_tickets.*": ")\d+""", "${1}six", "'six' should be a whole number" },
        { "definitions/Perks.json", """(gears_boost.*": ")[\d.]+""", "${1}25%", "disassemble_gears_boost: the rules know no such perk" },
        { "definitions/BattlePassDailyChallenges.json", "EndBattle", "ReachLeague", "has no picture" },
        { "stats/gifts.json", "weapon_tomahawk", "weapon_tomahok", "LevelRewards: there is no 'weapon_tomahok'" },
        { "stats/shop.json", "{\"deck_1_slot_3\": 1}", "{\"deck_slot\": 1}", "must give an item of its own name" },
        { "stats/shop.json", """(slot_3.*currency_soft": )\d+""", "${1}1", "ProductPrices: differs from what its sources give" },
        { "stats/passives.json", "STACKS:2;MAX:2", "STACKS:1;MAX:2", "LowSpeed never fires with one stack" },
        { "stats/weapons.json", "weapon_hurricane", "weapon_new", "weapon_new: has no model yet" },
        { "stats/loot.json", "currency_soft", "currency_keys", "currency_keys, and may pay" },
        { "stats/rarities.json", """("RecycledSoft": )\d+""", "${1}900000", "weapon_tornado: recycling returns 900000" },
        { "localization/Loading.json", @"Versione \{0}", "", "Loading/Version: is empty in it_IT" },
        { "localization/Loading.json", @"Versione \{0}", "Versione {1}", "Loading/Version: has {0} in English, but not in it_IT" },
        { "localization/Loading.json", "Loading/ToHangar", "Loading/ToHanger", "Loading/ToHangar: has no text" },
        { "localization/Loading.json", "DiskFull/Message", "DiskFull/Mesage", "Error/DiskFull/…: has only Title, Hint" },
        { "localization/Items.json", "Vehicles/vehicle_cobra", "Vehicles/vehicle_kobra", "there is no 'Vehicles/vehicle_cobra'" },
        { "localization/Items.json", "Vehicles/vehicle_buffalo", "Vehicles/vehicle_cobra", "vehicle_cobra occurs 2 times" },
    };

    [Fact]
    public void The_shipped_content_has_no_mistakes()
    {
        var findings = CheckReport.Find(new GameContent(Shipped));

        Assert.True(findings.Count == 0, string.Join('\n', findings));
    }

    [Theory, MemberData(nameof(Mistakes))]
    public void A_designers_slip_is_found_and_named(string file, string right, string wrong, string finding)
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            CopyShippedTo(folder);
            string path = Path.Combine(folder.FullName, file);
            File.WriteAllText(path, Regex.Replace(File.ReadAllText(path), right, wrong));

            Assert.Contains(CheckReport.Find(new GameContent(folder.FullName)), text => text.Contains(finding));
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    private static void CopyShippedTo(DirectoryInfo folder)
    {
        foreach (string file in Directory.EnumerateFiles(Shipped, "*.json", SearchOption.AllDirectories))
        {
            var copy = new FileInfo(Path.Combine(folder.FullName, Path.GetRelativePath(Shipped, file)));
            copy.Directory?.Create();
            File.Copy(file, copy.FullName);
        }
    }
}
