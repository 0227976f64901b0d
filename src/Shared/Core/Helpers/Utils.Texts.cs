/*
 * Strips unwanted characters from strings, mostly around numbers. For null, TrimNotNumericSymbols
 * and RemoveNotNumericSymbols return an empty string, while RemoveCharsExceptLast returns null.
 */
using System.Diagnostics.CodeAnalysis;

namespace Brakmoor.Shared.Core;

public static partial class Utils
{
    public const string StringEmpty = "";

    private static readonly char[] Numeric = [.. "0123456789"];

    public static bool IsNullOrEmpty([NotNullWhen(false)] this string? value) => string.IsNullOrEmpty(value);

    /// <summary>
    /// Removes every occurrence, not just one at the end.
    /// </summary>
    public static string RemoveClonePostfix(this string name) => name.Replace("(Clone)", StringEmpty);

    /// <summary>Trims the currency signs off a price. A string whose first digit is its last character is unchanged.</summary>
    public static string TrimNotNumericSymbols(this string? value)
    {
        if (value.IsNullOrEmpty())
            return StringEmpty;

        int first = value.IndexOfAny(Numeric);
        // A string without digits also comes back whole.
        if (first < 0 || first == value.Length - 1)
            return value;

        // Cuts from the first digit to the last and keeps what lies between: "$1,234.50 USD" gives
        // "1,234.50".
        return value[first..(value.LastIndexOfAny(Numeric) + 1)];
    }

    /// <summary>"1.234.56" becomes "1234.56".</summary>
    [return: NotNullIfNotNull(nameof(value))]
    public static string? RemoveCharsExceptLast(this string? value, string separator)
    {
        if (string.IsNullOrWhiteSpace(value) || separator.Length == 0)
            return value;

        int last = value.LastIndexOf(separator, StringComparison.Ordinal);
        // Only the part before the last separator is cleaned; the tail still starts with that
        // separator.
        return last < 0 ? value : value[..last].Replace(separator, StringEmpty) + value[last..];
    }

    /// <summary>Keeps digits and points; commas become points.</summary>
    public static string RemoveNotNumericSymbols(this string? value) =>
        string.Concat((value ?? StringEmpty).Replace(',', '.').Where(symbol => symbol == '.' || char.IsDigit(symbol)));
}
