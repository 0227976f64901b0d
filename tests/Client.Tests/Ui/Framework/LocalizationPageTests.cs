using System.Text.RegularExpressions;
using Brakmoor.Client.Ui.Framework;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogic.Defs;

namespace Brakmoor.Client.Tests.Ui;

public sealed partial class LocalizationPageTests : GameTest
{
    private static readonly List<LocalizationDef> Rows = DefinitionsLoader.LoadShippedTexts().LocalizationDef ?? [];
    private static readonly HashSet<string> Keys = [.. Rows.Select(row => row.Id)];

    [Fact]
    public void No_key_stands_in_two_rows() => AssertNone(Rows.CountBy(row => row.Id).Where(key => key.Value > 1).Select(key => key.Key));

    [Fact]
    public void Every_key_has_all_thirteen_texts_with_the_placeholders_of_the_English_one() => AssertNone(
        from row in Rows
        from column in typeof(LocalizationDef).GetFields()
        let text = (string?)column.GetValue(row)
        where column.Name != nameof(row.Id)
        where string.IsNullOrWhiteSpace(text) || !PlaceholdersOf(text).SetEquals(PlaceholdersOf(row.en_US))
        select $"{row.Id} in {column.Name}");

    [Fact]
    public void Every_key_that_the_code_names_has_a_row()
    {
        AssertNone(
            from file in ClientSources()
            let code = string.Join('\n', File.ReadLines(file).Where(MayNameKeys))
            let said = SaidKey().Matches(code).Select(match => match.Groups[1].Value)
            let spelled = PathLiteral().Matches(code).Select(match => match.Groups[1].Value)
            let catalogued = CatalogueMember().Matches(code).Select(match => FixedKey(match.Groups[1].Value)).OfType<string>()
            from key in said.Concat(spelled).Concat(catalogued).Distinct()
            where !Keys.Contains(key) && !World.Resources.PathsUnder(key).Any() && !IsBeginningOfKey(key) && !IsPaletteKey(key)
            select $"{key} in {System.IO.Path.GetFileName(file)}");
    }

    [Fact]
    public void Every_item_passive_ability_rarity_and_league_has_a_name()
    {
        var tables = DefinitionsLoader.LoadShipped();
        AssertNone(tables.ItemDefs.Select(LocalizationKeys.GetItemNameKey)
            .Concat(tables.ItemDefs.Select(item => LocalizationKeys.GetCountedItemNameKey(item, 1)))
            .Concat(tables.ItemDefs.Select(item => LocalizationKeys.GetItemRarity(item.Rarity)))
            .Concat(tables.PassiveAbilityDefs.Select(passive => LocalizationKeys.GetPassiveAbilityNameKey(passive.Id)))
            .Concat(tables.DivisionDefs.Select(division => LocalizationKeys.GetDivisionKey(division.LeagueId)))
            .Except(Keys));
    }

    private static void AssertNone(IEnumerable<string> faults) => Assert.True(!faults.Any(), string.Join('\n', faults));

    private static HashSet<string> PlaceholdersOf(string? text) => [.. Placeholder().Matches(text ?? "").Select(match => match.Value)];

    // Comments give examples, and the names of baked meshes look like keys.
    private static bool MayNameKeys(string line) => !line.TrimStart().StartsWith('/') && !BakedMesh().IsMatch(line);

    private static bool IsPaletteKey(string key) => key.EndsWith("/base", StringComparison.Ordinal);

    // As in "Error/NoResponse", to which the code adds "/Title".
    private static bool IsBeginningOfKey(string path) => Keys.Any(key => key.StartsWith($"{path}/", StringComparison.Ordinal));

    private static string? FixedKey(string member) => typeof(LocalizationKeys).GetProperty(member)?.GetValue(null) as string;

    // The two catalogues also contain keys that nothing uses.
    private static IEnumerable<string> ClientSources()
    {
        var root = new DirectoryInfo(AppContext.BaseDirectory);
        while (root.GetFiles("Brakmoor.slnx").Length == 0)
            root = root.Parent ?? throw new DirectoryNotFoundException("The tests run outside the project.");

        return from file in new DirectoryInfo($"{root}/src/Client").EnumerateFiles("*.cs", SearchOption.AllDirectories)
               where file.Name.Split('.')[0] is not (nameof(LocalizationKeys) or "Path")
               select file.FullName;
    }

    [GeneratedRegex(@"\{\d+")]
    private static partial Regex Placeholder();

    [GeneratedRegex("""(?:new (?:Display|Title|Heading|Label|Body|Note|\w*Button|TabSwitch)\(|\.SetLocalized\()"([A-Z][\w/]+)"[,)]""")]
    private static partial Regex SaidKey();

    [GeneratedRegex("""
        "(\w+(?:/\w+)+)"
        """)]
    private static partial Regex PathLiteral();

    [GeneratedRegex(@"BakeCache|VehicleMeshes\.Get")]
    private static partial Regex BakedMesh();

    [GeneratedRegex(@"LocalizationKeys\.(\w+)")]
    private static partial Regex CatalogueMember();
}
