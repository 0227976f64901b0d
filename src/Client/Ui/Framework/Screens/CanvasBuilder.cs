namespace MorvelLib.UI;

/// <param name="SortOrder">By default above the loading screen, where a refused login is shown, and below the critical windows.</param>
public sealed record CanvasSetup(int SortOrder = 20_000);

/// <summary>Creates the canvases of the <see cref="Gui"/>.</summary>
public static class CanvasBuilder
{
    public static Canvas CreateCanvas(CanvasSetup setup) => new() { Name = "MorvelLib.Canvas", Order = setup.SortOrder };
}
