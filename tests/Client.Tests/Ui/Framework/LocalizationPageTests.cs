using Brakmoor.ContentTool;
using MorvelLib.SharedLogic;

namespace Brakmoor.Client.Tests.Ui;

/// <summary>The content tool makes this check too, but cannot tell keys from paths of resources as well as the game can.</summary>
public sealed class LocalizationPageTests : GameTest
{
    [Fact]
    public void Every_key_that_the_code_names_has_a_row()
    {
        HashSet<string> keys = [.. DefinitionsLoader.LoadShippedTexts().LocalizationDef!.Select(row => row.Id)];
        var missing = GameCode.TextKeys()
            .Where(named => !keys.Contains(named.Key) && !World.Resources.PathsUnder(named.Key).Any() && !IsBeginningOfKey(named.Key))
            .Select(named => $"{named.Key} in {named.File}").ToList();

        Assert.True(missing.Count == 0, string.Join('\n', missing));

        // As in "Error/NoResponse", to which the code adds "/Title".
        bool IsBeginningOfKey(string path) => keys.Any(key => key.StartsWith($"{path}/", StringComparison.Ordinal));
    }
}
