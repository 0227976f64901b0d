/*
 * Checks the content checker from both sides: the shipped JSON files must give no findings, and
 * one deliberate slip must give the expected finding. For each slip the files are copied to a
 * temporary folder, one of them is changed by a regular expression, and the copy is read and
 * checked like real content. The shipped folder itself is only read.
 */
using System.Text.RegularExpressions;
using Brakmoor.ContentTool;

namespace Brakmoor.Shared.Tests.Content;

public sealed class ContentCheckTests
{
    /// <summary>
    /// Holds what a weapon row needs to be read, so that the finding expected for it is the missing
    /// model. The pattern "^." matches just the first character of the file, its opening bracket,
    /// which puts this row in front of the shipped ones.
    /// </summary>
    private const string NewWeapon =
        """{ "Id": "weapon_new", "Kind": "bullet", "Class": "Light", "Rarity": 1, "Shots": 9, "Pause": 0.2, "Reload": 2 }""";

    /// <summary>
    /// The content is expected beside the test assembly, so the build has to copy it there.
    /// </summary>
    private static readonly string Shipped = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Each is made by a regular expression, so that the rows it changes may have other values one day. # is the line.</summary>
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
        { "stats/kinds.json", """(rocket.*"Strength": )[\d.]+""", "${1}11.2", "kinds.json(#): error: Strength: 11.2 is far from all others" },
        { "stats/kinds.json", """("Range": )\d+""", "${1}0", "its shots would never land" },
        { "stats/weapons.json", """(kain.*"Reload": )""", "${1}-", "weapons.json(#): error: Reload: -" },
        { "stats/weapons.json", """(kain.*"Kind": ")""", "${1}x", "weapons.json(#): error: Kind: There is no 'x" },
        { "stats/weapons.json", """(kain.*"Class": ")""", "${1}x", "weapons.json(#): error: Class: " },
        { "stats/weapons.json", "weapon_kain", "weapon_vector", "weapons.json(#): error: Id: An earlier row has 'weapon_vector' too" },
        { "stats/chassis.json", """(cobra.*"Weapons": ")\w+""", "${1}MMMM", "chassis.json(#): error: Weapons: 'MMMM' should be" },
        { "stats/loot.json", "\"tin\"", "\"tim\"", "loot.json(#): error: Pool: There is no 'tim'" },
        { "stats/gifts.json", "weapon_tomahawk", "weapon_tomahok", "gifts.json(#): error: Item: There is no 'weapon_tomahok'" },
        { "stats/seasons.json", ".*season_march.*\n", "", "seasons.json: there is no 'season_march'" },
        { "stats/shop.json", "{\"deck_1_slot_3\": 1}", "{\"deck_slot\": 1}", "must give an item of its own name" },
        { "stats/shop.json", """(slot_3.*currency_soft": )\d+""", "${1}1", "ProductPrices: differs from what its sources give" },
        { "stats/passives.json", "\"ScoreKill\"", "\"ScoreKil\"", "there is no 'ScoreKil'" },
        { "icons.json", "passive-hunter", "passive-huntr", "icons.json: there is no 'passive-hunter'" },
        { "stats/passives.json", "STACKS:2;MAX:2", "STACKS:1;MAX:2", "LowSpeed never fires with one stack" },
        { "stats/weapons.json", "^.", $"[{NewWeapon},", "weapon_new: has no model yet" },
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
        // The findings are joined into the failure message, so a designer sees them all in one
        // run.
        var findings = CheckReport.Find(new GameContent(Shipped));

        Assert.True(findings.Count == 0, string.Join('\n', findings));
    }

    /// <summary>
    /// The columns are the file, the pattern, its replacement and a part of the expected finding. A
    /// replacement writes ${1} rather than $1 where a digit follows, because $15 would mean group
    /// 15. The dot does not match a line break, so "kain.*" stays within its row.
    /// </summary>
    [Theory, MemberData(nameof(Mistakes))]
    public void A_designers_slip_is_found_and_named(string file, string right, string wrong, string finding)
    {
        var folder = Directory.CreateTempSubdirectory();
        try
        {
            CopyShippedTo(folder);
            string path = Path.Combine(folder.FullName, file);
            // Replaces each match, so a pattern that names no row, such as the one for Range,
            // changes all rows that have the field. If a pattern matches nothing, the copy stays
            // as shipped and the search for the finding fails, which shows that the pattern is out
            // of date.
            string before = File.ReadAllText(path), after = Regex.Replace(before, right, wrong);
            File.WriteAllText(path, after);
            int line = 1 + before.AsSpan(0, before.AsSpan().CommonPrefixLength(after)).Count('\n');

            // Some slips keep the files from being read at all. Read then returns null, and its
            // own list of broken files takes the place of the report.
            var findings = BrokenFiles.Read(folder.FullName, out var broken) is { } content ? CheckReport.Find(content) : broken;

            // Only findings with a # depend on the line; the others pass through Replace
            // unchanged.
            Assert.Contains(findings, text => text.Contains(finding.Replace("#", $"{line}")));
        }
        finally
        {
            // Runs after a failed assertion too, so no copies pile up in the temporary folder.
            folder.Delete(recursive: true);
        }
    }

    private static void CopyShippedTo(DirectoryInfo folder)
    {
        // Relative paths keep the subfolders, because the checker looks for files such as
        // stats/weapons.json by folder. Each target folder has to exist before File.Copy, which
        // does not create it.
        foreach (string file in Directory.EnumerateFiles(Shipped, "*.json", SearchOption.AllDirectories))
        {
            var copy = new FileInfo(Path.Combine(folder.FullName, Path.GetRelativePath(Shipped, file)));
            copy.Directory?.Create();
            File.Copy(file, copy.FullName);
        }
    }
}
