using System.Text.Json;
using Brakmoor.Shared.Stats;
using MorvelLib.SharedLogic;

namespace Brakmoor.Client.App;

/// <summary>
/// The program carries a copy of each of its tables. One that is missing or damaged is put back from there;
/// those that were merely edited stay as they are, as long as a game can be started on them.
/// </summary>
public static class ContentRepair
{
    private const string Prefix = "content/";

    private static readonly JsonDocumentOptions Lenient = new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip };

    public static void Run(string contentFolder, TimeProvider time)
    {
        List<Table> edited = [];
        foreach (var table in ShippedTables(contentFolder))
        {
            Attempt(table, () =>
            {
                if (!File.Exists(table.Path))
                    PutBack(table, damage: null);
                else if (File.ReadAllBytes(table.Path).AsSpan().SequenceEqual(table.Original))
                    return;
                else if (FindDamage(table) is { } damage)
                    PutBack(table, damage);
                else
                    edited.Add(table);
            });
        }

        // Rows name each other across tables, so the edited ones stand or fall together.
        if (edited.Count > 0 && FindConflict(contentFolder, time) is { } conflict)
            edited.ForEach(table => Attempt(table, () => PutBack(table, conflict)));
    }

    private static IEnumerable<Table> ShippedTables(string contentFolder)
    {
        var program = typeof(ContentRepair).Assembly;
        foreach (string name in program.GetManifestResourceNames().Where(name => name.StartsWith(Prefix, StringComparison.Ordinal)))
        {
            using var stream = program.GetManifestResourceStream(name)!;
            var original = new byte[stream.Length];
            stream.ReadExactly(original);
            yield return new Table(System.IO.Path.Combine(contentFolder, name[Prefix.Length..]), original);
        }
    }

    private static string? FindDamage(Table table)
    {
        try
        {
            using var found = JsonDocument.Parse(File.ReadAllText(table.Path), Lenient);
            using var original = JsonDocument.Parse(table.Original, Lenient);
            return TableShape.Of(original.RootElement).FindMisfit(found.RootElement)
                ?? FindLostRow(original.RootElement, found.RootElement);
        }
        catch (JsonException exception)
        {
            return exception.Message;
        }
    }

    /// <summary>The program and the player's save name rows by their ids.</summary>
    private static string? FindLostRow(JsonElement original, JsonElement found) =>
        IdsOf(original).Except(IdsOf(found)).FirstOrDefault() is { } id ? $"The row \"{id}\" is gone." : null;

    private static IEnumerable<string> IdsOf(JsonElement table) => table.ValueKind != JsonValueKind.Array
        ? []
        : from row in table.EnumerateArray()
          where row.ValueKind == JsonValueKind.Object && row.TryGetProperty("Id", out _)
          select row.GetProperty("Id").ToString();

    /// <summary>Does with the tables what the start will do, before anything has kept them.</summary>
    private static string? FindConflict(string contentFolder, TimeProvider time)
    {
        try
        {
            Preparations.RehearseRules(DefinitionsLoader.Load(System.IO.Path.Combine(contentFolder, "definitions")), time);
            DefinitionsLoader.LoadTexts(System.IO.Path.Combine(contentFolder, "localization"));
            new StatBook(new BalanceTables(System.IO.Path.Combine(contentFolder, "stats"))).All();
            return null;
        }
        catch (Exception exception)
        {
            return $"No game can be started on the edited tables. {exception.GetBaseException().Message}";
        }
    }

    /// <param name="damage">None for a table that is missing.</param>
    private static void PutBack(Table table, string? damage)
    {
        if (damage == null)
            EngineLog.Error($"{table.Name} is missing and is put back.");
        else
            WholeFile.SetAside(table.Path, damage);

        WholeFile.Write(table.Path, table.Original);
    }

    private static void Attempt(Table table, Action work)
    {
        try
        {
            work();
        }
        catch (Exception exception) when (WholeFile.IsFileTrouble(exception))
        {
            EngineLog.Error($"{table.Name} cannot be put back: {exception.Message}");
        }
    }

    private sealed record Table(string Path, byte[] Original)
    {
        public string Name => System.IO.Path.GetFileName(Path);
    }
}
