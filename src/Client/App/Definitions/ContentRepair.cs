/*
 * Compares each table embedded in the program with its file in the content folder and writes back
 * those that are missing or damaged. Tables that differ but pass FindDamage are gathered as edited
 * and then tried together by FindConflict, after the repairs, so that the trial sees the repaired
 * files. If the trial fails, all edited tables are replaced. Run has to come before the game loads
 * its tables, or it would go on with the old ones.
 */
using System.Text.Json;
using Brakmoor.Shared.Stats;
using MorvelLib.SharedLogic;

namespace Brakmoor.Client.App;

/// <summary>
/// Restores missing or damaged tables from the copies embedded in the program.
/// Edited tables are kept as long as the game can start with them.
/// </summary>
public static class ContentRepair
{
    private const string Prefix = "content/";

    /// <summary>
    /// Comments and trailing commas, common in files edited by hand, do not count as damage.
    /// </summary>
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

        // Rows refer to rows of other tables, so the edited tables are kept or restored together.
        if (edited.Count > 0 && FindConflict(contentFolder, time) is { } conflict)
            edited.ForEach(table => Attempt(table, () => PutBack(table, conflict)));
    }

    /// <summary>
    /// Resource names mirror the folder: "content/stats/a.json" belongs at "stats/a.json" inside
    /// the content folder. Each table is read only when the loop asks for it.
    /// </summary>
    private static IEnumerable<Table> ShippedTables(string contentFolder)
    {
        var program = typeof(ContentRepair).Assembly;
        foreach (string name in program.GetManifestResourceNames().Where(name => name.StartsWith(Prefix, StringComparison.Ordinal)))
        {
            using var stream = program.GetManifestResourceStream(name)!;
            byte[] original = new byte[stream.Length];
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
            // Rows are compared only if the shape fits. Added rows are no damage, since only ids
            // of the original are looked for.
            return TableShape.Of(original.RootElement).FindMismatch(found.RootElement)
                ?? FindLostRow(original.RootElement, found.RootElement);
        }
        catch (JsonException exception)
        {
            return exception.Describe();
        }
    }

    /// <summary>The code and the player's save refer to rows by id.</summary>
    private static string? FindLostRow(JsonElement original, JsonElement found) =>
        IdsOf(original).Except(IdsOf(found)).FirstOrDefault() is { } id ? $"The row \"{id}\" is gone." : null;

    /// <summary>
    /// A table that is no array has no ids, and rows without an Id are skipped. Ids are compared as
    /// text, so 5 and "5" count as the same.
    /// </summary>
    private static IEnumerable<string> IdsOf(JsonElement table) => table.ValueKind != JsonValueKind.Array
        ? []
        : from row in table.EnumerateArray()
          where row.ValueKind == JsonValueKind.Object && row.TryGetProperty("Id", out _)
          select row.GetProperty("Id").ToString();

    /// <summary>Dry-runs the start with the tables before anything caches them. Returns the error, or null.</summary>
    private static string? FindConflict(string contentFolder, TimeProvider time)
    {
        try
        {
            // The results are thrown away; what matters is whether loading throws.
            BackgroundWarmUp.RehearseRules(DefinitionsLoader.Load(System.IO.Path.Combine(contentFolder, "definitions")), time);
            DefinitionsLoader.LoadTexts(System.IO.Path.Combine(contentFolder, "localization"));
            new StatBook(new BalanceTables(System.IO.Path.Combine(contentFolder, "stats"))).All();
            return null;
        }
        catch (Exception exception)
        {
            // The base exception is the innermost one, which names the cause and not its wrappers.
            return $"No game can be started on the edited tables. {exception.GetBaseException().Message}";
        }
    }

    /// <param name="damage">Null if the table is missing.</param>
    private static void PutBack(Table table, string? damage)
    {
        if (damage == null)
            EngineLog.Error($"{table.Name} is missing and is put back.");
        else
            WholeFile.SetAside(table.Path, damage);

        WholeFile.Write(table.Path, table.Original);
    }

    /// <summary>
    /// An I/O error is logged and ends the work on this table alone, so the others still get their
    /// turn. Other exceptions pass through to the caller of Run.
    /// </summary>
    private static void Attempt(Table table, Action work)
    {
        try
        {
            work();
        }
        catch (Exception exception) when (WholeFile.IsIoError(exception))
        {
            EngineLog.Error($"{table.Name} cannot be put back: {exception.Message}");
        }
    }

    private sealed record Table(string Path, byte[] Original)
    {
        public string Name => System.IO.Path.GetFileName(Path);
    }
}
