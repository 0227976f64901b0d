using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>Reads the table of item sources. A source's index is the position of its column, counted from 1.</summary>
public abstract class DummyItemSourceProviderBase
{
    protected const int NoMatch = -1;

    private static SourceTable Table => ContainerHolder.StateOf<SourceTable>();

    public static void SetupSourceTable(IEnumerable<ItemSourceDef> sourcesTable)
    {
        Table.Flags.Clear();
        foreach (var row in sourcesTable)
        {
            string[] columns =
            [
                "XX", row.ShardWorkshop, row.ShardMega, row.ShardContainer,
                row.Mega, row.Lab, row.Container, row.BPass, row.OrBuy, row.OnlyBuy,
            ];
            if (row.Id == ItemSourceDef.LocalizationKeysId)
                Table.LocalizationKeys = columns;
            else
                Table.Flags.Add(row.Id, Array.ConvertAll(columns, column => "TRUE".Equals(column, StringComparison.OrdinalIgnoreCase)));
        }
    }

    /// <summary>Returns the first of the indices that is flagged for the item, or -1.</summary>
    protected static int MatchAnyKey(string itemId, int[] indices) =>
        Table.Flags.TryGetValue(itemId, out bool[]? flags) ? indices.FirstOrDefault(index => flags[index], NoMatch) : NoMatch;

    protected static string LocalizationKey(int index) => Table.LocalizationKeys[index];

    private sealed class SourceTable
    {
        public Dictionary<string, bool[]> Flags { get; } = [];

        public string[] LocalizationKeys { get; set; } = [];
    }
}
