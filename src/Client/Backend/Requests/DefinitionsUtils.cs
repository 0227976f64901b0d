using MorvelLib.SharedLogic;
using S;

namespace MorvelLib.ServerClientUtils;

/// <summary>Applies the pages that the backend sends.</summary>
public static class DefinitionsUtils
{
    /// <summary>Replaces the tables for which there is a page. Pages that this version of the game does not know are ignored.</summary>
    /// <exception cref="DefinitionsException">A page is broken; nothing was changed.</exception>
    public static void UpdateDefinitions(DefsData defsData, Definitions definitions)
    {
        Dictionary<string, string> pages = [];
        foreach (var (name, json) in (defsData.PageName ?? []).Zip(defsData.Json ?? []))
        {
            if (DefinitionPage.Find(name) != null)
                pages[name] = json ?? "";
        }

        foreach (var missing in DefinitionPage.All.Where(page => !pages.ContainsKey(page.Name)))
            EngineLog.Info("Can't find page: attr.PageName " + missing.Name);

        definitions.ReplacePages(pages);
        definitions.Version = defsData.Version;
    }
}
