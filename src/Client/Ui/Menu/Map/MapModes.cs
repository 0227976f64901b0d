namespace Brakmoor.Client.Ui.Menu;

/// <summary>The ids of the game modes on the map.</summary>
public static class MapModes
{
    public const string Casual = "Casual", Rating = "Rating";
}
