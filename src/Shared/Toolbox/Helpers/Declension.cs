namespace MorvelLib.Utils;

/// <summary>Chooses the form of a noun that goes with a count, as Russian grammar does.</summary>
public static class Declension
{
    public static string GetDeclension(int number, string nominativ, string genetiv, string plural) => (number % 100, number % 10) switch
    {
        ( >= 11 and <= 19, _) => plural,
        (_, 1) => nominativ,
        (_, >= 2 and <= 4) => genetiv,
        _ => plural,
    };
}
