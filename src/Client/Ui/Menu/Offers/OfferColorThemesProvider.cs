namespace Brakmoor.Client.Ui.Menu;

/// <summary>The colour themes that offers name in their definitions.</summary>
public sealed class OfferColorThemesProvider(IEnumerable<OfferRarityThemeTuple> themes)
{
    public IReadOnlyDictionary<string, OfferWidgetTheme> Themes { get; } = themes.ToDictionary(entry => entry.Id, entry => entry.Theme);
}

public sealed record OfferRarityThemeTuple(string Id, OfferWidgetTheme Theme);

/// <summary>The colours of an offer's card.</summary>
/// <param name="BaseColor">The outline, the discount and the timer.</param>
/// <param name="AdditionalColor">The header and the footer.</param>
/// <param name="BackgroundPattern">White; it is tinted with the base colour.</param>
public sealed record OfferWidgetTheme(
    Colour BaseColor, Colour AdditionalColor, Colour HighlightColor, Colour BackgroundColor, Colour SeparatorColor,
    Sprite? BackgroundPattern);
