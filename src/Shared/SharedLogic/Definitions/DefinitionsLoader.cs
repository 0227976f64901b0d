using System.Text;
using MorvelLib.SharedLogic.Defs;

namespace MorvelLib.SharedLogic;

/// <summary>Fills the tables from JSON, one document per page. Every error is a <see cref="DefinitionsException"/>.</summary>
public static class DefinitionsLoader
{
    /// <summary>The folder of pages shipped next to the executable.</summary>
    public static string ShippedFolder => Path.Combine(AppContext.BaseDirectory, "content", "definitions");

    /// <summary>The folder of the localization page, which has one file per feature.</summary>
    public static string ShippedTextsFolder => Path.Combine(AppContext.BaseDirectory, "content", "localization");

    public static Definitions LoadShipped() => Load(ShippedFolder);

    public static LocalizationDefContainer LoadShippedTexts() => LoadTexts(ShippedTextsFolder);

    /// <summary>Merges a folder's files into the localization page, in file name order.</summary>
    public static LocalizationDefContainer LoadTexts(string folder)
    {
        string[] files = Reading("Localization", () => Directory.GetFiles(folder, "*.json"));
        return new LocalizationDefContainer { LocalizationDef = [.. files.Order(StringComparer.Ordinal).SelectMany(ReadTextRows)] };
    }

    /// <summary>Reads a folder that holds a file for every page, named after it.</summary>
    public static Definitions Load(string folder)
    {
        var pages = ReadPages(folder);
        var definitions = new Definitions { Version = VersionOf(pages) };
        definitions.ReplacePages(pages);
        return definitions;
    }

    /// <summary>Returns the <see cref="Definitions.Version"/> of a whole set of pages: a hash of their texts.</summary>
    public static int VersionOf(IReadOnlyDictionary<string, string> textsByPage)
    {
        string all = string.Concat(textsByPage.OrderBy(page => page.Key, StringComparer.Ordinal).Select(page => page.Key + page.Value));
        return Math.Max(1, HashUtils.ComputeHash(Encoding.UTF8.GetBytes(all)) & int.MaxValue);
    }

    /// <summary>Returns the JSON text of every page in a folder, by page name.</summary>
    public static Dictionary<string, string> ReadPages(string folder) =>
        DefinitionPage.All.ToDictionary(page => page.Name, page => ReadText(folder, page));

    /// <summary>Replaces the named pages: all of them, or none if one is broken or unknown.</summary>
    public static void ReplacePages(this Definitions definitions, IReadOnlyDictionary<string, string> textsByPage)
    {
        var parsed = (
            from text in textsByPage
            let page = DefinitionPage.Find(text.Key) ?? throw new DefinitionsException("There is no such page.", text.Key)
            select (Page: page, Rows: page.Parse(text.Value))).ToList();

        foreach (var (page, rows) in parsed)
            page.Replace(definitions, rows);
        definitions.OnAfterDeserialize();
    }

    private static string ReadText(string folder, DefinitionPage page) =>
        Reading(page.Name, () => File.ReadAllText(Path.Combine(folder, $"{page.Name}.json")));

    private static List<LocalizationDef> ReadTextRows(string file)
    {
        string page = $"Localization/{Path.GetFileNameWithoutExtension(file)}";
        List<LocalizationDef> rows = [];
        DefinitionPage.Populate(page, Reading(page, () => File.ReadAllText(file)), rows);
        return rows;
    }

    private static T Reading<T>(string page, Func<T> read)
    {
        try
        {
            return read();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new DefinitionsException(error.Message, page, cause: error);
        }
    }
}
