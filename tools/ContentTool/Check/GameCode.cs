using System.Reflection;
using System.Text.RegularExpressions;

namespace Brakmoor.ContentTool;

/// <summary>Finds the names that the game's source code uses, without building the game.</summary>
public static partial class GameCode
{
    /// <summary>The folder with the solution. The build records it, because its output may be in any other folder.</summary>
    public static string ProjectFolder { get; } = Path.GetFullPath(typeof(GameCode).Assembly
        .GetCustomAttributes<AssemblyMetadataAttribute>().Single(entry => entry.Key == nameof(ProjectFolder)).Value!);

    private static string Client => Path.Combine(ProjectFolder, "src", "Client");

    /// <summary>Returns all single words in quotes below a folder of the client.</summary>
    public static HashSet<string> WordsIn(params string[] folder) =>
        [.. FilesBelow(Path.Combine([Client, .. folder])).SelectMany(file => Word().Matches(File.ReadAllText(file))).Select(FirstGroup)];

    /// <summary>Returns the ids of all classes that are marked with this attribute.</summary>
    public static HashSet<string> IdsMarked(string attribute) =>
    [
        .. FilesBelow(Client).SelectMany(file => Regex.Matches(File.ReadAllText(file), $"""\[{attribute}\("(\w+)"\)""")).Select(FirstGroup),
    ];

    /// <summary>Returns all that may be keys of texts, with the files that name them. Paths of resources look the same.</summary>
    public static IEnumerable<(string Key, string File)> TextKeys()
    {
        // The two catalogues also contain keys that nothing uses.
        string catalogue = FilesBelow(Client).Single(file => Path.GetFileName(file) == "LocalizationKeys.cs");
        var fixedKeys = FixedKey().Matches(File.ReadAllText(catalogue)).ToDictionary(FirstGroup, match => match.Groups[2].Value);
        return from file in FilesBelow(Client)
               where Path.GetFileName(file).Split('.')[0] is not ("LocalizationKeys" or "Path")
               let code = string.Join('\n', File.ReadLines(file).Where(MayNameKeys))
               let shown = ShownKey().Matches(code).Select(FirstGroup)
               let spelled = PathLiteral().Matches(code).Select(FirstGroup)
               let members = CatalogueMember().Matches(code).Select(FirstGroup)
               let catalogued = members.Select(member => fixedKeys.GetValueOrDefault(member)).OfType<string>()
               from key in shown.Concat(spelled).Concat(catalogued).Distinct()
               where !key.EndsWith("/base", StringComparison.Ordinal) // a colour of the palette
               select (key, Path.GetFileName(file));
    }

    // Comments give examples, and the names of resources look like keys.
    private static bool MayNameKeys(string line) => !line.TrimStart().StartsWith('/') && !ResourceName().IsMatch(line);

    private static string FirstGroup(Match match) => match.Groups[1].Value;

    private static IEnumerable<string> FilesBelow(string folder) => Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories);

    [GeneratedRegex("""
        "([\w-]+)"
        """)]
    private static partial Regex Word();

    [GeneratedRegex("""
        (?:new (?:Display|Title|Heading|Label|Body|Note|\w*Button|TabSwitch)|SetLocalized|ocalization\.\w+|ShowBox)\("([A-Z][\w/]+)"[,)]
        """)]
    private static partial Regex ShownKey();

    [GeneratedRegex("""
        "(\w+(?:/\w+)+)"
        """)]
    private static partial Regex PathLiteral();

    [GeneratedRegex(@"BakeCache|VehicleMeshes\.Get|const string \w*(?:Path|Folder) =|^\s*\[\w+\(")]
    private static partial Regex ResourceName();

    [GeneratedRegex(@"LocalizationKeys\.(\w+)")]
    private static partial Regex CatalogueMember();

    [GeneratedRegex("""static string (\w+)(?:\(\))? => "([\w/]+)";""")]
    private static partial Regex FixedKey();
}
