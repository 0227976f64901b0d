using System.Globalization;

namespace MorvelLib.Utils;

/// <summary>A pair that is equal by its elements and can be written with a composite format.</summary>
public sealed record Tuple<T1, T2>(T1 Item1, T2 Item2) : IFormattable
{
    public override int GetHashCode()
    {
        int first = Item1?.GetHashCode() ?? 0;
        return Item2 == null ? first : Item2.GetHashCode() ^ (first << 3);
    }

    public override string ToString() => ToString(null, CultureInfo.CurrentCulture);

    public string ToString(string? format, IFormatProvider? formatProvider) =>
        string.Format(formatProvider, format ?? "{0},{1}", Item1, Item2);
}
