namespace Brakmoor.Engine.Ui;

/// <summary>A size and cut of type.</summary>
/// <param name="Size">Reference units.</param>
/// <param name="Track">Letter spacing, as a fraction of the size.</param>
/// <param name="HasTabularDigits">Gives every digit the same width, for numbers that change.</param>
public sealed record TextStyle(FontFamily Family, float Size, Weight Weight, float Track = 0, bool HasTabularDigits = false)
{
    /// <summary>As a fraction of the size.</summary>
    internal const float CapitalHeight = .727f;

    /// <summary>The distance between two baselines, as a fraction of the size.</summary>
    public float LineHeight { get; init; } = 1.5f;

    /// <summary>The size of forced capitals, as a fraction of the size. At the same size they look larger than small letters.</summary>
    public float CapitalsSize { get; init; } = 1;

    /// <summary>The colours that markup can name, beside the plain ones such as "white".</summary>
    public Func<string, Colour?>? NamedColour { get; init; }
}
