/*
 * Draws the containers that the gem and key packs share, standing on the floor at y 0 and reaching
 * up to -height. Mug and Case draw their back parts before the body, and finish with the dark
 * opening that the contents are then painted over. A case needs a second call, CaseFront, with the
 * same measures after its contents.
 */
using Brakmoor.Client.Ui.Kit;
using static Brakmoor.Client.Content.Outlines;
using static Brakmoor.Client.Content.StillLife;
using static Brakmoor.Client.Content.Trinkets;

namespace Brakmoor.Client.Content;

/// <summary>What packs come in.</summary>
internal static class PackContainers
{
    public static readonly Colour Lacquer = new(0xD2503A), Olive = new(0x6C8A4B);

    public static void Mug(StillLife s, float radius, float height)
    {
        // The handle comes before the body, which hides the ends where it joins.
        using (s.At(radius * .8f, -height / 2, -radius * .3f, yaw: 12))
            s.Slab("M0 -42H26C72 -42 72 38 26 38H0V20H24C48 20 48 -24 24 -24H0Z", 16, Hue.Bone);
        s.Pillar(Circle(radius), height - 8, Hue.Bone, .94f);
        s.Band(Circle(radius - 2), height * .42f, height * .56f, Hue.MereDeep.Fade(.85f));
        Rim(s, radius + 4, height, Hue.MereDeep);
    }

    public static void Rim(StillLife s, float radius, float height, Colour colour)
    {
        using var _ = s.At(y: -height, pitch: 90);
        s.Slab(Circle(radius), 11, colour);
        s.Fill(Circle(radius - 8), Darker(colour, .95f));
    }

    public static void Case(StillLife s, float width, float depth, float height, Colour colour)
    {
        // The outer scope is the hinge at the top of the back edge. The inner one moves the lid
        // half a depth away from it, so that the lid swings about its edge and not its middle.
        using (s.At(0, -height, -depth / 2, pitch: 104))
        using (s.At(z: depth / 2))
        {
            s.Pillar(Block(width + 8, depth + 8, round: 14), 22, colour);
            using var _ = s.At(pitch: -90);
            s.Fill(Block(width - 20, depth - 20, round: 8), Darker(colour, .5f));
        }
        s.Pillar(Block(width, depth, round: 12), height, colour);
        using (s.At(y: -height, pitch: 90))
            s.Fill(Block(width - 18, depth - 18, round: 8), Darker(colour, .95f));
    }

    /// <summary>Covers what reaches down into a case.</summary>
    public static void CaseFront(StillLife s, float width, float depth, float height, Colour colour)
    {
        using (s.At(width / 2 - 3, yaw: 90))
            s.Relief(Block(depth - 8, height - 4, 0, -height / 2, 4), 4, colour);
        // Starts 3 inside the wall and is 4 thick, so it ends 1 in front of the case's own face:
        // at 81 for a depth of 160.
        using var _ = s.At(z: depth / 2 - 3);
        s.Relief(Block(width - 8, height - 4, 0, -height / 2, 4), 4, colour);
        using var face = s.At(z: 4);
        s.Fill(Block(width - 10, height * .2f, 0, -height * .36f), Hue.Bone.Fade(.85f));
        s.Relief(Block(26, 46, -width * .3f, -height + 24, 5) + Block(26, 46, width * .3f, -height + 24, 5), 6, Tin);
    }
}
