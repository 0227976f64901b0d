using System.Globalization;

namespace MorvelLib.Utils;

/// <summary>Colours as hexadecimal text.</summary>
public static class ColorUnitls
{
    /// <summary>Parses "RRGGBB" or "RRGGBBAA", also after "#" or in brackets. Missing digits are zeros; invalid text gives white.</summary>
    public static bool HexToColor(string? text, out Colour colour)
    {
        string digits = text ?? "0";
        if (digits is ['#', .. var afterSign])
            digits = afterSign;

        if (digits is ['[', .. var inBrackets, ']'])
            digits = inBrackets;

        bool hasAlpha = digits.Length > 6;
        digits = hasAlpha ? digits.PadRight(8, '0')[..8] : digits.PadRight(6, '0');
        if (!uint.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint number))
        {
            colour = Colour.White;
            return false;
        }

        colour = hasAlpha ? new Colour(number >> 8) with { Alpha = (byte)number } : new Colour(number);
        return true;
    }

    /// <summary>"RRGGBB".</summary>
    public static string ColorToHex(Colour colour) => $"{colour.Red:X2}{colour.Green:X2}{colour.Blue:X2}";
}
