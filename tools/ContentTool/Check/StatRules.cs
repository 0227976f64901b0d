using System.Text.Json;
using System.Text.RegularExpressions;

namespace Brakmoor.ContentTool;

/// <summary>Finds slips in stats/ where they were typed. The pages made from it would show them in rows that nobody has written.</summary>
internal static partial class StatRules
{
    /// <summary>A figure may be so many times as large as the largest other one of its column, or as small as the smallest.</summary>
    private const int MaxRatio = 5;

    private const int EnoughToCompare = 3;

    /// <summary>Finds rows that no pages can be made from. The files must be JSON.</summary>
    public static IEnumerable<string> FindBroken(string contentFolder)
    {
        var cells = Cell.ReadStats(contentFolder);
        var keys = cells.Where(cell => cell is { Column: "Id" or "Product" or "Season" } or { Table: "pass", Column: "Level" });
        var repeated = keys.GroupBy(cell => (cell.Column, $"{cell.Value}")).SelectMany(rows => rows.Skip(1));
        var misfits = cells.Where(cell => cell.Column == "Weapons" && !Mounts().IsMatch($"{cell.Value}"));
        return
        [
            .. repeated.Select(cell => cell.Describe($"An earlier row has '{cell.Value}' too.")),
            .. misfits.Select(cell => cell.Describe($"'{cell.Value}' should be one to three of L, M and H: a tower has three seats.")),
            .. FindUnknownWords(cells, contentFolder),
        ];
    }

    /// <summary>Finds figures that are far outside of their column, such as 11.2 for 1.12.</summary>
    public static void Check(GameContent book, Findings findings)
    {
        var cells = Cell.ReadStats(book.Folder);

        // Counts are of different things, prices may rise steeply, and an icon's number has no size.
        var figures = cells.Where(cell =>
            cell.Value.ValueKind == JsonValueKind.Number && cell.Column is not ("Count" or "Dollars" or "Icon") && cell.Value.GetDouble() != 0);

        // The amount of a passive ability is a share or a number of units.
        var buffs = cells.Where(cell => cell.Column == "Buff").ToDictionary(cell => (cell.File, cell.Row), cell => $"{cell.Value}");
        foreach (var column in figures.GroupBy(cell => (cell.File, cell.Column, buffs.GetValueOrDefault((cell.File, cell.Row)))))
        {
            foreach (var cell in column)
            {
                double figure = cell.Value.GetDouble();
                double[] others = [.. column.Where(other => other != cell).Select(other => other.Value.GetDouble())];
                if (others.Length < EnoughToCompare)
                    continue;

                double size = Math.Abs(figure);
                bool isNear = size <= others.Max(Math.Abs) * MaxRatio && size >= others.Min(Math.Abs) / MaxRatio;
                findings.Expect(isNear && (figure > 0 || others.Min() < 0),
                    cell.Describe($"{figure} is far from all others, which are {others.Min()} to {others.Max()}."));
            }
        }
    }

    private static IEnumerable<string> FindUnknownWords(List<Cell> cells, string contentFolder)
    {
        var ids = cells.Where(cell => cell.Column == "Id").ToLookup(cell => cell.Table, cell => $"{cell.Value}");
        string[] parts = [.. ids["chassis"], .. ids["weapons"], .. ids["suspensions"], .. ids["abilities"]];
        string[] items = [.. parts, .. parts.Select(part => $"shard_{part}"), .. ids["goods"]];
        string[] pools = WordsIn("Chests", "LootPoolId"), seasons = WordsIn("BattlePassSeasons", "Id");
        return from cell in cells
               let known = KnownIn(cell.Column)
               where known != null
               from word in cell.Words.Except(known)
               select cell.Describe($"There is no '{word}'.");

        // Columns that may be left out may also say that there is none. The weapon of a passive ability is a kind.
        IEnumerable<string>? KnownIn(string column) => column switch
        {
            "Kind" => ids["kinds"],
            "Rarity" => ids["rarities"],
            "Shards" => [.. ids["rarities"], "0"],
            "Chassis" => ids["chassis"],
            "Weapon" => [.. ids["weapons"], .. ids["kinds"], ""],
            "Suspension" => ids["suspensions"],
            "Ability" => [.. ids["abilities"], ""],
            "Passive" or "Tier2" => ids["passives"],
            "Item" => [.. items, ""],
            "Items" or "Price" or "Free" or "Premium" => items,
            "Currency" => [.. ids["goods"], ""],
            "Pool" => pools,
            "Season" => seasons,
            _ => null,
        };

        string[] WordsIn(string page, string column) =>
        [
            .. Cell.Read(Path.Combine(contentFolder, "definitions", $"{page}.json"))
                .Where(cell => cell.Column == column).Select(cell => $"{cell.Value}"),
        ];
    }

    [GeneratedRegex("^[LMH]{1,3}$")]
    private static partial Regex Mounts();
}
