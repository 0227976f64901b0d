using MorvelLib.SharedLogic;
using MorvelLib.SharedLogic.Defs;

namespace Brakmoor.Client.App;

/// <summary>The tables and texts that ship with the game.</summary>
public sealed record DefinitionsContainer(Definitions Defs, LocalizationDefContainer LocalizationDefContainer)
{
    public const string Path = "Definitions/DefinitionsContainer";

    [Asset(Path)]
    private static DefinitionsContainer Shipped() => new(DefinitionsLoader.LoadShipped(), DefinitionsLoader.LoadShippedTexts());
}
