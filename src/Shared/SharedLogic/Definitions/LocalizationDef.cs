using System.Collections;
using MorvelLib.Serialization;

namespace MorvelLib.SharedLogic.Defs;

/// <summary>One text in all languages. The columns are found by their names, which are the locale codes.</summary>
public sealed class LocalizationDef : IValidatableDef
{
    public string Id = "";
    public string? en_US;
    public string? ru_RU;
    public string? fr_FR;
    public string? it_IT;
    public string? de_DE;
    public string? es_ES;
    public string? es_MX;
    public string? ja_JP;
    public string? ko_KR;
    public string? pt_PT;
    public string? pt_BR;
    public string? zh_CN;
    public string? zh_TW;

    public bool Validate(IList oldPage, IList newPage, object newDefs, out string? error)
    {
        error = null;
        return true;
    }
}

/// <summary>The localization page, kept apart from the tables that the rules read.</summary>
public sealed class LocalizationDefContainer
{
    [GooglePageRef("Localization")] public List<LocalizationDef>? LocalizationDef;
}
