/*
 * Checks how the definition tables are loaded, replaced and parsed. The shipped files are compared
 * with the known pages and their row types. Replacing pages has to reach everyone who already
 * holds a lookup, and a faulty page must leave all the tables untouched. The small Row type at the
 * end shows how single cells are converted.
 */
using MorvelLib.Serialization;
using MorvelLib.ServerShared;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Shared.Tests.SharedLogic;

public sealed class DefinitionsTests
{
    /// <summary>
    /// xUnit creates the class anew for each test, so these tables are requested again before every
    /// one.
    /// </summary>
    private readonly Definitions _tables = TestPlayer.TablesWith(_ => { });

    /// <summary>
    /// Has no member for zero, so a Size set to plain zero would print as "0" and not as Small.
    /// </summary>
    private enum Size
    {
        Small = 1,
        Large = 2,
    }

    [Fact]
    public void Every_shipped_file_is_a_page_and_every_column_a_member()
    {
        string[] files = Directory.GetFiles(DefinitionsLoader.ShippedFolder);
        // Comparing the two sorted lists finds both a page without a file and a file without a
        // page.
        Assert.Equal(DefinitionPage.All.Select(page => page.Name).Order(), files.Select(Path.GetFileNameWithoutExtension).Order());

        // GetMember minds letter case and sees public members only, so a column spelled in another
        // case is reported too. Distinct reduces a column that occurs in many rows to one entry.
        var ignored =
            from file in files
            let page = DefinitionPage.Find(Path.GetFileNameWithoutExtension(file))!
            from row in System.Text.Json.JsonElement.Parse(File.ReadAllText(file)).EnumerateArray()
            from cell in row.EnumerateObject()
            where page.RowType.GetMember(cell.Name).Length == 0
            select $"{page.Name}.{cell.Name}";
        Assert.Empty(ignored.Distinct());
    }

    [Fact]
    public void A_replaced_page_reaches_those_who_hold_its_lookup_or_ask_a_container()
    {
        // Taken before the replacement: the page must be exchanged inside this dictionary, or
        // holders of it would keep the old rows.
        var lookup = _tables.BattlePassSeasonDefDict;
        var container = new Container().RegisterTables(_tables);

        _tables.ReplacePages(new Dictionary<string, string> { ["BattlePassSeasons"] = """[{ "Id": "a" }, { "Id": "A" }]""" });

        // Ids that differ only in letter case are two separate keys.
        Assert.Equal(["a", "A"], lookup.Keys);
        Assert.Equal(lookup.Values, container.Resolve<List<BattlePassSeasonDef>>());
        Assert.Same(lookup, container.Resolve<Dictionary<string, BattlePassSeasonDef>>("BattlePassSeasons"));
    }

    /// <summary>
    /// Rows count from 1, and the member is named when a single cell is at fault: 4.5 is no
    /// integer, 3000000000 exceeds int, and an Id may be neither repeated nor left out. Text that
    /// is no valid JSON is located by its line.
    /// </summary>
    [Theory]
    [InlineData("""[{ "Id": "a" }, { "Id": "b", "MonthNumber": 4.5 }]""", ", row 2, member MonthNumber: ")]
    [InlineData("""[{ "MonthNumber": null }]""", ", row 1, member MonthNumber: ")]
    [InlineData("""[{ "MonthNumber": "3000000000" }]""", ", row 1, member MonthNumber: ")]
    [InlineData("""[{ "Id": [] }]""", ", row 1, member Id: ")]
    [InlineData("""[{ "Id": "a" }, { "Id": "a" }]""", ", row 2, member Id: ")]
    [InlineData("""[{ "Id": "a" }, { "MonthNumber": 1 }]""", ", row 2, member Id: ")]
    [InlineData("[null]", ", row 1: ")]
    [InlineData("{}", ": ")]
    [InlineData("[\n{", ", line 2: ")]
    public void A_broken_page_is_named_with_the_place_of_its_fault_and_changes_nothing(string text, string place)
    {
        // The page of abilities is valid and stands first. If pages were applied one by one, it
        // would already be empty when the second one fails.
        var update = new Dictionary<string, string> { ["Abilities"] = "[]", ["BattlePassSeasons"] = text };

        var error = Assert.Throws<DefinitionsException>(() => _tables.ReplacePages(update));

        Assert.StartsWith($"Page \"BattlePassSeasons\"{place}", error.Message);
        Assert.Equal(TestPlayer.ShippedTables.AbilityDefs, _tables.AbilityDefs);
        Assert.Equal(TestPlayer.ShippedTables.BattlePassSeasonDefDict, _tables.BattlePassSeasonDefDict);
    }

    [Fact]
    public void A_missing_file_is_named() =>
        Assert.Equal("Abilities", Assert.Throws<DefinitionsException>(() => DefinitionsLoader.Load(AppContext.BaseDirectory)).Page);

    /// <summary>
    /// A column that is absent or unknown leaves the initial value, whereas an empty cell
    /// overwrites it: Count goes from 7 to 0 and Size from Large to Small. Numbers may be quoted,
    /// padded or written as 4.0, and an enumeration accepts a number without a name, such as 9.
    /// </summary>
    [Theory]
    [InlineData("""{ "Unknown": [1] }""", "7 7 Large text False")]
    [InlineData("""{ "Count": "", "Share": "", "Size": "", "Text": null }""", "0 0 Small  False")]
    [InlineData("""{ "count": " 42 ", "SHARE": "1.5", "Size": "9", "Text": 2.5, "Flag": "TRUE" }""", "42 1.5 9 2.5 True")]
    [InlineData("""{ "Count": 4.0, "Share": 1e-1, "Size": "Small", "Text": true, "Flag": 1 }""", "4 0.1 Small True True")]
    public void Cells_are_read_as_a_spreadsheet_exports_them(string cells, string values)
    {
        var rows = new List<Row>();

        DefsParser.PopulateObject($"[{cells}]", rows);

        var row = Assert.Single(rows);
        Assert.Equal(values, $"{row.Count} {row.Share} {row.Size} {row.Text} {row.Flag}");
    }

    /// <summary>
    /// Column names match in any letter case, as "count" does above, but the names of enumeration
    /// values do not.
    /// </summary>
    [Fact]
    public void A_name_in_another_letter_case_is_no_value_of_an_enumeration() =>
        Assert.Throws<DefinitionsException>(() => DefsParser.PopulateObject("""{ "Size": "small" }""", new Row()));

    private sealed class Row
    {
        /// <summary>
        /// A field among properties, so that both kinds of member are filled. Initial values other
        /// than zero reveal whether a cell was assigned.
        /// </summary>
        public int Count = 7;

        public float Share { get; init; } = 7;
        public Size Size { get; init; } = Size.Large;
        public string Text { get; init; } = "text";
        public bool Flag { get; init; }
    }
}
