using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Content;

/// <summary>The two arrows that point at the roulette's cell. A dark rim sets them off from any card.</summary>
public static class RouletteMarkers
{
    private const float RimWidth = 11, ShadowDrop = 5;

    public static Sprite Down { get; } = Arrow("marker-down", "M8 8H80L44 56Z");
    public static Sprite Up { get; } = Arrow("marker-up", "M44 8L80 56H8Z");

    private static Sprite Arrow(string name, string outline) => StillLife.Picture(name, new Vector2(88, 72), s =>
    {
        using (s.At(y: ShadowDrop))
            s.Glow(outline, Hue.Ink, RimWidth);
        s.Glow(outline, Hue.Ink, RimWidth);
        s.Glow(outline, Hue.Gorse);
    });
}
