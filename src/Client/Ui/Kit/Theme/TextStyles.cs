/*
 * Defines the text styles of the UI, built by one helper that gives them the same font family,
 * capitals size and lookup of markup colours.
 */
namespace Brakmoor.Client.Ui.Kit;

/// <summary>The six text sizes. Count and Amount have tabular digits, for numbers that change.</summary>
public static class TextStyles
{
    /// <summary>
    /// Static fields are set from top to bottom, so Heading must stay before Count, and Label
    /// before Amount.
    /// </summary>
    public static readonly TextStyle
        Display = Inter(72, Weight.Bold) with { Track = -.01f },
        Title = Inter(56, Weight.Bold) with { Track = -.01f },
        Heading = Inter(36, Weight.Bold),
        Count = Heading with { HasTabularDigits = true },
        Label = Inter(28, Weight.Bold),
        Amount = Label with { HasTabularDigits = true },
        Callout = Inter(24, Weight.Bold),
        Body = Inter(24, Weight.Medium),
        Note = Inter(22, Weight.SemiBold);

    private static TextStyle Inter(float size, Weight weight) =>
        new(FontFamily.Inter, size, weight) { CapitalsSize = .88f, NamedColour = Hue.Named };
}
