/*
 * Holds the parts that open chests share. Mouth is called by all four chests after their body is
 * painted and before their treasures, so the light stands behind the loot. Lining is used by the
 * lids of Hoard and Strongbox.
 */
using Brakmoor.Client.Ui.Kit;
using static Brakmoor.Client.Content.StillLife;

namespace Brakmoor.Client.Content;

/// <summary>What all chests have when they are open: a lined lid, and light that comes out of them.</summary>
internal static class ChestParts
{
    public static readonly Colour Shine = new(0xFFE9A3);

    /// <summary>
    /// Across and Thickness are fractions of the reach given to Mouth, while Length is fixed, so a
    /// wider chest gets wider rays but not longer ones.
    /// </summary>
    private static readonly (float Across, float Thickness, float Length)[] Rays =
        [(-.8f, .16f, 200), (-.4f, .1f, 280), (0, .2f, 320), (.42f, .1f, 280), (.8f, .16f, 200)];

    public static void Lining(StillLife s, string outline, Colour cloth)
    {
        s.Blend(outline, (-90, Darker(cloth, .35f)), (90, Colour.Mix(cloth, Hue.Ember, .7f)));
        using var _ = s.Inside(outline);
        for (float x = -360; x < 200; x += 60)
            s.Glow($"M{x} 100l200 -200M{x} -100l200 200", Hue.Ink.Fade(.2f), 3);
    }

    /// <summary>The open top of a chest, and the light that comes out of it.</summary>
    public static void Mouth(StillLife s, string rim, string opening, float height, Colour colour, float reach)
    {
        using (s.At(y: -height, pitch: 90))
        {
            s.Fill(rim, colour);
            s.Blend(opening, (-90, Hue.Ember), (20, Shine));
            s.Glow(opening, Darker(colour, .6f), 3);
        }

        using var _ = s.Upright(0, -height);
        foreach (var (across, thickness, length) in Rays)
        {
            // The middle ray with a reach of 160 has edges at -32 and 32. It starts 25.6 to each
            // side and ends at 48, so it widens as it rises.
            float left = (across - thickness) * reach, right = (across + thickness) * reach;
            string ray = $"M{left * .8f} 0L{left * 1.5f} {-length}H{right * 1.5f}L{right * .8f} 0Z";
            s.Blend(ray, (0, Shine.Fade(.7f)), (-length, Shine.Fade(0)));
        }
        s.Sparkle(-reach * 1.1f, -110, 18);
        s.Sparkle(reach * 1.2f, -150, 24);
        s.Sparkle(reach * .3f, -210, 13);
    }
}
