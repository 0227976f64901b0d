namespace Brakmoor.Engine.Ui;

/// <summary>A reusable box for a number among the values of a text.</summary>
internal sealed class Figure : ISpanFormattable
{
    public double Value { get; set; }

    public string ToString(string? format, IFormatProvider? provider) => Value.ToString(format, provider);

    public bool TryFormat(Span<char> destination, out int written, ReadOnlySpan<char> format, IFormatProvider? provider) =>
        Value.TryFormat(destination, out written, format, provider);
}
