namespace Brakmoor.Engine.Ui;

/// <summary>A number among the values of a text, in a box that serves for the next one, too.</summary>
internal sealed class Figure : ISpanFormattable
{
    public double Value { get; set; }

    public string ToString(string? format, IFormatProvider? provider) => Value.ToString(format, provider);

    public bool TryFormat(Span<char> destination, out int written, ReadOnlySpan<char> format, IFormatProvider? provider) =>
        Value.TryFormat(destination, out written, format, provider);
}
