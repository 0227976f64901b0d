namespace MorvelLib.SharedLogic;

/// <summary>Fills the tables from JSON texts, one a page. Every fault is a <see cref="DefinitionsException"/>.</summary>
public static class DefinitionsLoader
{
    /// <summary>The pages that lie beside the program.</summary>
    public static string ShippedFolder => Path.Combine(AppContext.BaseDirectory, "content", "definitions");

    public static Definitions LoadShipped() => Load(ShippedFolder);

    /// <summary>Reads a folder that holds a file for every page, named after it.</summary>
    public static Definitions Load(string folder)
    {
        var definitions = new Definitions();
        definitions.ReplacePages(DefinitionPage.All.ToDictionary(page => page.Name, page => ReadText(folder, page)));
        return definitions;
    }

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

    private static string ReadText(string folder, DefinitionPage page)
    {
        try
        {
            return File.ReadAllText(Path.Combine(folder, $"{page.Name}.json"));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            throw new DefinitionsException(error.Message, page.Name, cause: error);
        }
    }
}
