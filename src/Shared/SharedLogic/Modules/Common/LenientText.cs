using System.Globalization;
using CommonProtocol.Sources.CommonProtocol.Extensions;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Parses the values that designers write into text cells; invalid text gives the type's default.</summary>
internal static class LenientText
{
    public static bool ToBool(string text) => bool.TryParse(text, out bool value) && value;

    public static int ToInt(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int value) ? value : 0;

    /// <summary>Midnight of a day written day/month/year.</summary>
    public static DateTime ToDate(string text) => DateTimeExtensions.TryParseDateTime(text, out var day) ? day : DateTime.MinValue;
}
