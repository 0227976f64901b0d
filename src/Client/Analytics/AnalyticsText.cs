using System.Text;

namespace Brakmoor.Client.Analytics;

/// <summary>Brings names and values into the form that the events use.</summary>
public static class AnalyticsText
{
    public const int MaxValueLength = 100;

    /// <summary>"OfferWindow" gives "offer_window", "Level2" gives "level_2", and "FPSLevel" gives "fpslevel".</summary>
    public static string ToSnakeCase(string? value)
    {
        var text = new StringBuilder();
        char previous = '_';
        foreach (char current in value ?? "")
        {
            bool startsWord = char.IsUpper(current) && (char.IsLower(previous) || char.IsDigit(previous));
            bool startsNumber = char.IsDigit(current) && char.IsLetter(previous);
            if (startsWord || startsNumber)
                text.Append('_');

            text.Append(char.IsLetterOrDigit(current) ? char.ToLowerInvariant(current) : '_');
            previous = current;
        }
        return text.ToString();
    }

    public static string ToSnakeCase(Enum? value) => ToSnakeCase(value?.ToString());

    /// <summary>"Model (TM) 640" gives "model_tm_640".</summary>
    public static string Slug(string? value)
    {
        var text = new StringBuilder();
        foreach (char current in value ?? "")
        {
            if (char.IsLetterOrDigit(current))
                text.Append(char.ToLowerInvariant(current));
            else if (text is [.., not '_'])
                text.Append('_');
        }
        return Truncate(text.ToString().TrimEnd('_'));
    }

    public static string Truncate(string value) => value.Length > MaxValueLength ? value[..MaxValueLength] : value;

    /// <summary>A value that is nothing but the suffix stays whole.</summary>
    public static string TrimSuffix(string? value, string suffix) =>
        value?.Length > suffix.Length && value.EndsWith(suffix, StringComparison.Ordinal) ? value[..^suffix.Length] : value ?? "";

    /// <summary>Joins the values with slashes, and truncates the result.</summary>
    public static string Join(IEnumerable<string> values) => Truncate(string.Join('/', values));

    /// <summary>Rounds halves to even.</summary>
    public static int Round(double value) => (int)Math.Round(value);
}
