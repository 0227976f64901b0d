namespace Brakmoor.Engine.Ui;

/// <summary>A size and cut of type.</summary>
/// <param name="Size">Reference units.</param>
/// <param name="Track">Added between letters, as a part of the size.</param>
/// <param name="IsEven">Every digit takes the same width, for numbers that run.</param>
public sealed record TextStyle(FontFamily Family, float Size, Weight Weight, float Track = 0, bool IsEven = false)
{
    /// <summary>Parts of the size.</summary>
    internal const float LineHeight = 1.5f, CapitalHeight = .727f;

    /// <summary>The colours that markup can name, beside the plain ones such as "white".</summary>
    public Func<string, Colour?>? NamedColour { get; init; }
}
