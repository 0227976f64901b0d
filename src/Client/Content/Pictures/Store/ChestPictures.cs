using System.Collections.Concurrent;
using Brakmoor.Client.Ui.Kit;
using static Brakmoor.Client.Content.Outlines;
using static Brakmoor.Client.Content.StillLife;
using static Brakmoor.Client.Content.Trinkets;

namespace Brakmoor.Client.Content;

/// <summary>The four chests. Closed and open, a chest stands on the same spot, so one picture can replace the other.</summary>
public static class ChestPictures
{
    private const string Spanner = "M-11 -40A30 30 0 0 1 -13 -95V-68L0 -60L13 -68V-95A30 30 0 0 1 11 -40V62A11 11 0 0 1 -11 62Z";

    public static readonly Vector2 Size = new(600, 620);

    private static readonly Colour Tartan = new(0xD8412F), BogOak = new(0x4A3340);
    private static readonly Colour Horn = new(0xFFEBC4), Shine = new(0xFFE9A3);

    private static readonly (float Across, float Thickness, float Length)[] Rays =
        [(-.8f, .16f, 200), (-.4f, .1f, 280), (0, .2f, 320), (.42f, .1f, 280), (.8f, .16f, 200)];

    private static readonly ConcurrentDictionary<(string ChestId, bool IsOpen), Sprite> Pictures = [];

    public static Sprite Of(string chestId, bool isOpen = false) =>
        Pictures.GetOrAdd((chestId, isOpen), static key => Paint(key.ChestId, key.IsOpen));

    /// <summary>The rarity whose colours are shown behind a chest.</summary>
    public static int RarityOf(string chestId) => chestId switch { "chest_tin" => 2, "chest_crate" => 3, "chest_strongbox" => 4, _ => 5 };

    private static Sprite Paint(string chestId, bool isOpen) => Picture($"{chestId}{(isOpen ? "_open" : "")}", Size, s =>
    {
        Action<StillLife, bool> paint = chestId switch
        {
            "chest_tin" => BiscuitTin,
            "chest_crate" => ToolCrate,
            "chest_strongbox" => Strongbox,
            _ => Hoard,
        };
        using (s.Floor(296, 500))
            paint(s, isOpen);
    });

    private static void BiscuitTin(StillLife s, bool isOpen)
    {
        const float radius = 146, height = 132;
        s.FloorShadow(205, 185);
        if (isOpen)
        {
            using (s.At(-44, -232, -140, yaw: 16, pitch: 8, roll: -12))
                TinLid(s, radius);
        }

        s.Pillar(Circle(radius + 5), 12, Gold);
        using (s.At(y: -12))
            s.Pillar(Circle(radius), height - 12, Tartan);
        foreach (float at in (float[])[28, 76])
        {
            s.Band(Circle(radius), at, at + 24, Hue.Peat.Fade(.45f));
            s.Band(Circle(radius), at + 34, at + 37, Hue.Gorse.Fade(.6f));
        }
        for (float angle = -72; angle <= 108; angle += 22.5f)
        {
            using var turn = s.At(yaw: angle);
            using var wall = s.At(z: radius - 1);
            s.Fill(Block(24, height - 14, 0, -height / 2 - 6), Hue.Peat.Fade(.4f));
            using var between = s.At(28, z: -2, yaw: 11);
            s.Fill(Block(3, height - 14, 0, -height / 2 - 6), Hue.Gorse.Fade(.7f));
        }

        if (isOpen)
        {
            Mouth(s, Circle(radius + 3), Circle(radius - 8), height, Gold, 132);
            using (s.At(y: -height))
            {
                s.Gear(-56, -50, -20, .95f, 12);
                s.CoinHeap(new(114, 34, 112), 34, .56f);
                s.Gem(44, -44, 40, .7f, 16);
            }
        }
        else
        {
            using (s.At(y: -height - 26, pitch: 90))
                TinLid(s, radius);
        }

        using (s.At(yaw: 14))
        using (s.At(z: radius + 6))
        {
            s.Relief(Block(34, isOpen ? 30 : 62, 0, isOpen ? -111 : -127, 7), 5, Tin);
            s.Rivet(0, isOpen ? -112 : -144, Tin);
            if (!isOpen)
                s.Padlock(-118, 1.05f);
        }
        Biscuit(s, 186, 50, -14);
    }

    private static void TinLid(StillLife s, float radius)
    {
        s.Slab(Circle(radius + 7), 30, Gold);
        s.Fill(Circle(radius - 5), Tartan);
        using (s.Inside(Circle(radius - 5)))
        {
            for (float at = -112; at <= 112; at += 56)
            {
                s.Line($"M{at} -150V150M-150 {at}H150", Hue.Peat.Fade(.36f), 24);
                s.Line($"M{at + 28} -150V150M-150 {at + 28}H150", Hue.Gorse.Fade(.6f), 3);
            }
        }
        s.Relief(Circle(90), 5, Gold);
        using var _ = s.At(z: 5, roll: -24);
        s.Fill(Circle(80), Hue.Bone);

        // A thistle.
        s.Fill("M-4 20H4V66H-4ZM-4 58L-34 54L-28 46L-52 36L-42 30L-56 12L-30 24L-26 18L-4 48Z", Hue.LichenDeep);
        s.Fill("M4 58L34 54L28 46L52 36L42 30L56 12L30 24L26 18L4 48Z" + Oval(25, 23, 0, 6), Hue.LichenDeep);
        s.Fill("M-15 -14L-42 -48L-22 -42L-22 -64L-8 -48L0 -70L8 -48L22 -64L22 -42L42 -48L15 -14Z", Glass);
    }

    private static void Biscuit(StillLife s, float x, float z, float roll)
    {
        using var _ = s.At(x, -16, z, pitch: 74, roll: roll);
        s.Slab(Rosette(12, 46, 45, 40, 45), 13, new Colour(0xEDBB70));
        foreach (var (across, down) in new[] { (0, 0), (20, 0), (-20, 0), (10, 17), (-10, 17), (10, -17), (-10, -17) })
            s.Fill(Circle(3.5f, across, down), Hue.EmberDeep);
    }

    private static void ToolCrate(StillLife s, bool isOpen)
    {
        const float width = 316, depth = 196, height = 168;
        s.FloorShadow(240, 178);
        if (isOpen)
            CrateLid(s, width, depth, height, 104);

        s.Pillar(Block(width, depth, round: 5), height, Timber);
        using (s.At(width / 2, yaw: 90))
        {
            CrateWall(s, depth, height);
            s.Line("M-40 -112C-44 -52 44 -52 40 -112", Hue.Ink, 15);
            s.Line("M-40 -112C-44 -52 44 -52 40 -112", Hue.Brass, 10);
            s.Relief(Block(24, 22, -40, -114, 4) + Block(24, 22, 40, -114, 4), 7, Gunmetal);
        }
        using (s.At(z: depth / 2))
        {
            CrateWall(s, width, height);
            using (s.Inside(Block(width - 76, 30, 0, -28)))
            {
                s.Fill(Block(width, 30, 0, -28), Hue.Gorse);
                for (float x = -150; x < 150; x += 44)
                    s.Fill($"M{x} -10l26 -36h22l-26 36Z", Hue.Peat);
            }
            using (s.At(-82, -92, roll: 32, scale: .56f))
                s.Fill(Spanner, Hue.Bone.Fade(.85f));
            s.Relief(Block(56, 44, 80, -92, 3), 3, Tin);
            using (s.At(z: 3))
                s.Line("M64 -100H96M64 -86H84", Gunmetal, 5);
        }

        if (isOpen)
        {
            Mouth(s, Block(width, depth, round: 5), Block(width - 30, depth - 30, round: 4), height, Timber, 160);
            using var _ = s.At(y: -height);
            using (s.Upright(92, -64, -20, 24))
                s.Slab(Spanner, 9, Tin);
            s.Gear(-84, -48, -10, 1.15f, 8);
            s.CoinHeap(new(132, 34, 72), 36, .56f);
            s.Gear(70, -30, 50, .7f, 20);
            s.Gem(-8, -58, 30, .8f, -12);
            return;
        }

        CrateLid(s, width, depth, height, 0);
        using (s.At(z: depth / 2 + 10))
        {
            s.Relief(Block(38, 66, 0, -height - 4, 7), 6, Tin);
            s.Rivet(0, -height - 22, Tin);
            s.Padlock(-height + 10, 1.1f);
        }
    }

    private static void CrateWall(StillLife s, float width, float height)
    {
        float half = width / 2;
        s.Fill(Block(width - 8, height / 3, 0, -height / 2), Darker(Timber, .16f));
        s.Line($"M{-half} {-height / 3}H{half}M{-half} {-height * 2 / 3}H{half}", Darker(Timber, .8f), 4);
        s.Line($"M{-half + 44} -142h52m18 8h40M{half - 110} -68h60M{-half + 50} -76h26", Darker(Timber, .4f), 2.5f);
        foreach (float x in (float[])[-half + 17, half - 17])
        {
            s.Relief(Block(38, height, x, -height / 2, 4), 6, Gunmetal);
            using var _ = s.At(z: 6);
            for (float y = -22; y > -height; y -= 60)
                s.Rivet(x, y, Tin);
        }
    }

    private static void CrateLid(StillLife s, float width, float depth, float height, float degrees)
    {
        using var hinge = s.At(0, -height, -depth / 2, pitch: degrees);
        using var middle = s.At(z: depth / 2);
        s.Pillar(Block(width + 22, depth + 22, round: 6), 38, Timber);
        using (s.At(y: -38, pitch: 90))
        {
            s.Line("M-166 -54H166M-166 0H166M-166 54H166", Darker(Timber, .7f), 4);
            s.Line("M-90 -30h70M20 26h64M-60 82h84M0 -80h60", Darker(Timber, .3f), 3);
        }
        using (s.At(pitch: -90))
        {
            s.Fill(Block(width - 24, depth - 24), Darker(Timber, .3f));
            s.Line("M-144 -44H144M-144 0H144M-144 44H144", Darker(Timber, .8f), 4);
            s.Relief("M-146 -86H-106L146 62V86H106L-146 -62Z", 7, Timber);
        }
        if (degrees > 0)
            return;

        foreach (float x in (float[])[-width / 2 + 14, width / 2 - 10])
        {
            using (s.At(y: -38, pitch: 90))
                s.Relief(Block(42, depth + 26, x, 0, 3), 5, Gunmetal);
            using var front = s.At(z: depth / 2 + 11);
            s.Relief(Block(42, 44, x, -21, 3), 5, Gunmetal);
            using var strap = s.At(z: 5);
            s.Rivet(x, -20, Tin);
        }
    }

    private static void Strongbox(StillLife s, bool isOpen)
    {
        const float width = 330, depth = 200, height = 166, foot = 20;
        s.FloorShadow(250, 184);
        if (isOpen)
            StrongboxLid(s, width, depth, height, 100);

        foreach (var (x, z) in new[] { (146, -80), (-146, 84), (146, 84) })
            s.Pillar(Block(52, 52, x, z, 12), foot, Gold);
        using (s.At(y: -foot))
            s.Pillar(Block(width + 16, depth + 16, round: 10), 22, Gold);
        using (s.At(y: -foot - 22))
            s.Pillar(Block(width, depth, round: 6), height - foot - 22, Enamel);
        using (s.At(width / 2, yaw: 90))
        {
            StrongboxWall(s, depth, [-84, 84]);
            s.Relief(Circle(30, 0, -92) + Hole(21, 0, -92), 8, Gold);
            s.Relief(Circle(13, 0, -122), 12, Gold);
        }
        using (s.At(z: depth / 2))
            StrongboxWall(s, width, [-148, 148]);
        using (s.At(y: -height + 14))
            s.Pillar(Block(width + 16, depth + 16, round: 10), 14, Gold);

        if (isOpen)
        {
            Mouth(s, Block(width + 16, depth + 16, round: 10), Block(width - 20, depth - 20, round: 6), height, Gold, 170);
            using var _ = s.At(y: -height);
            s.Gear(96, -52, -20, .95f);
            s.CoinHeap(new(140, 46, 76), 46, .54f);
            s.Gem(-92, -36, 40, .66f, -24);
            s.Gem(78, -24, 60, .56f, 26);
            s.Gem(-10, -78, 20, 1.05f, -6);
        }
        else
            StrongboxLid(s, width, depth, height, 0);

        using (s.At(0, isOpen ? -112 : -142, depth / 2 + 9))
        {
            s.Relief("M-52 -52L-26 -46L0 -60L26 -46L52 -52V6C52 40 24 58 0 70C-24 58 -52 40 -52 6Z", 12, Gold);
            using var _ = s.At(z: 12);
            s.Fill("M-40 -37L-24 -34L0 -46L24 -34L40 -37V6C40 32 20 46 0 56C-20 46 -40 32 -40 6Z", Hue.RustDeep);
            s.Relief(Circle(24, 0, 4), 4, Hue.Mere);
            using var face = s.At(z: 4);
            s.Keyhole(-2, Hue.Ink);
        }
    }

    private static void StrongboxWall(StillLife s, float width, float[] straps)
    {
        using (s.Inside(Block(width - 10, 110, 0, -98)))
        {
            for (float x = -280; x < 200; x += 44)
                s.Line($"M{x} -42l112 -112M{x} -154l112 112", Darker(Enamel, .42f), 3);
        }
        foreach (float x in straps)
        {
            s.Relief(Block(34, 114, x, -99), 6, Gold);
            using var _ = s.At(z: 6);
            foreach (float y in (float[])[-62, -96, -130])
                s.Rivet(x, y, Gold);
        }
    }

    private static void StrongboxLid(StillLife s, float width, float depth, float height, float degrees)
    {
        const string vault = "M-100 0V-22C-100 -128 100 -128 100 -22V0Z", hoop = "M-108 0V-22C-108 -139 108 -139 108 -22V0Z";
        using var hinge = s.At(0, -height, -depth / 2, pitch: degrees);
        using var middle = s.At(z: depth / 2);
        float left = -width / 2 - 6;
        foreach (var (length, isHoop) in new[] { (38, true), (114, false), (38, true), (114, false), (38, true) })
        {
            using (s.At(left += length, yaw: 90))
                s.Slab(isHoop ? hoop : vault, length, isHoop ? Gold : Enamel);
            foreach (var (y, z, pitch) in isHoop ? new[] { (-26, 108, 0), (-70, 91, 38), (-100, 51, 64), (-110, 0, 90) } : [])
            {
                using var _ = s.At(left - length / 2f, y, z, pitch: pitch);
                s.Rivet(0, 0, Gold);
            }
        }
        using (s.At(left, yaw: 90))
        {
            s.Fill("M-82 -16V-24C-82 -110 82 -110 82 -24V-16Z", Enamel);
            s.Relief("M0 -74L18 -48L0 -24L-18 -48Z", 4, Gold);
        }
        using (s.At(pitch: -90))
        {
            s.Relief(Block(width + 14, depth + 16, round: 8), 5, Gold);
            using var _ = s.At(z: 5);
            Lining(s, Block(width - 24, depth - 22, round: 8), Hue.RustDeep);
        }
    }

    private static void Hoard(StillLife s, bool isOpen)
    {
        const float width = 356, depth = 200, height = 164;
        s.FloorShadow(262, 196);
        if (isOpen)
            HoardLid(s, width, depth, height, 100);

        s.Pillar(Block(width + 36, depth + 36, round: 22), 30, Gunmetal, 1.04f);
        using (s.At(y: -30))
            s.Pillar(Block(width, depth, round: 6), height - 30, BogOak);
        using (s.At(width / 2, yaw: 90))
            HoardWall(s, depth, [0]);
        using (s.At(z: depth / 2))
            HoardWall(s, width, [-94, 94]);
        using (s.At(y: -height + 16))
            s.Pillar(Block(width + 18, depth + 18, round: 8), 16, Gold);

        if (isOpen)
        {
            Mouth(s, Block(width + 18, depth + 18, round: 8), Block(width - 20, depth - 20, round: 6), height, Gold, 186);
            using var _ = s.At(y: -height);
            s.Gear(-116, -52, -20, 1);
            s.CoinHeap(new(154, 66, 78), 58, .54f);
            s.Gem(116, -40, 30, .8f, 22);
            s.Gem(-74, -42, 56, .7f, -20);
            using (s.Upright(10, -96, 20, 8))
                Crown(s);
        }
        else
        {
            s.Band(Block(width + 8, depth + 8, round: 8), height - 2, height + 12, Shine);
            HoardLid(s, width, depth, height + 9, 0);
        }

        using (s.At(0, isOpen ? -98 : -124, depth / 2 + 10))
        {
            s.Relief(Rosette(12, 62, 52), 10, Gold);
            using var _ = s.At(z: 10);
            s.Fill(Circle(42), BogOak);
            s.Glow("M-28 -16L-14 -4L0 -26L14 -4L28 -16L23 12H-23ZM-23 17H23V25H-23Z", Shine);
        }
        s.Heather(-186, 136, 1);
        s.Stack(228, 24, 5, .56f);
        s.Stack(222, 104, 2, .56f);
        s.Gem(-104, -20, 164, .56f, -28);
        s.Coin(82, -8, 156, .54f, 62, -6);
    }

    private static void HoardWall(StillLife s, float width, float[] knots)
    {
        const string knot = "M0 -34C30 -10 24 22 0 30M0 -34C-30 -10 -24 22 0 30M-32 24C-26 -12 26 -12 32 24C20 32 -20 32 -32 24";
        s.Line($"M{-width / 2} -70H{width / 2}M{-width / 2} -110H{width / 2}", Darker(BogOak, .7f), 3);
        foreach (float x in knots)
        {
            using var _ = s.At(x, -88);
            s.Glow(knot, Hue.Ember.Fade(.3f), 13);
            s.Glow(knot, Hue.Gorse, 5);
        }
        foreach (float x in (float[])[-width / 2 + 14, width / 2 - 14])
        {
            s.Relief(Block(34, 120, x, -90, 3), 7, Gold);
            using var _ = s.At(z: 7);
            s.Rivet(x, -56, Gold, 6);
            s.Rivet(x, -118, Gold, 6);
        }
    }

    private static void HoardLid(StillLife s, float width, float depth, float height, float degrees)
    {
        const string antler = """
            M14 -6C46 -12 84 -18 116 -36C156 -58 184 -98 188 -164C176 -138 168 -122 154 -108C154 -126 150 -144 140 -162
            C136 -132 134 -108 124 -84C118 -78 110 -72 102 -68C104 -90 100 -112 88 -134C86 -106 84 -80 72 -54C66 -51 58 -48 52 -47
            C54 -62 50 -78 40 -94C38 -68 30 -46 10 -32Z
            """;
        bool isOpen = degrees > 0;
        using var hinge = s.At(0, -height, -depth / 2, pitch: degrees);
        using var middle = s.At(z: depth / 2);
        if (isOpen)
        {
            using (s.At(0, -24, 56, pitch: -90, scale: .8f))
                Antlers();
        }

        s.Pillar(Block(width + 22, depth + 22, round: 8), 22, Gold);
        if (isOpen)
        {
            using var _ = s.At(pitch: -90);
            Lining(s, Block(width - 18, depth - 18, round: 6), Hue.HeatherDeep);
            return;
        }

        using (s.At(y: -22))
            s.Pillar(Block((width + 6) * .76f, (depth + 6) * .76f, round: 5), 58, BogOak, 1 / .76f);
        using (s.At(y: -80, pitch: 90))
            s.Line(Block(width * .76f - 26, depth * .76f - 26, round: 8), Hue.Ember.Fade(.8f), 4);
        using (s.At(width / 2 - 18, -51, yaw: 90, pitch: 37))
            s.Relief("M0 -24L30 0L0 24L-30 0Z", 4, Gold);
        using (s.At(0, -50, depth / 2 + 2))
            Antlers();
        s.Gem(0, -66, depth / 2 + 12, .82f);

        void Antlers()
        {
            using (s.At(z: -12, yaw: 180))
                s.Slab(antler, 12, Horn);
            s.Slab(antler, 12, Horn);
        }
    }

    private static void Crown(StillLife s)
    {
        using var _ = s.At(yaw: -14, pitch: -12);
        s.Slab("M-62 -34L-32 -6L0 -54L32 -6L62 -34L52 36H-52Z", 16, Hue.Gorse);
        s.Relief(Block(112, 20, 0, 34, 5), 5, Gold);
        s.Relief(Circle(9, -62, -38) + Circle(10, 0, -58) + Circle(9, 62, -38), 3, Hue.Bone);
        s.Gem(0, 2, 4, .32f);
    }

    private static void Lining(StillLife s, string outline, Colour cloth)
    {
        s.Blend(outline, (-90, Darker(cloth, .35f)), (90, Colour.Mix(cloth, Hue.Ember, .7f)));
        using var _ = s.Inside(outline);
        for (float x = -360; x < 200; x += 60)
            s.Glow($"M{x} 100l200 -200M{x} -100l200 200", Hue.Ink.Fade(.2f), 3);
    }

    /// <summary>The open top of a chest, and the light that comes out of it.</summary>
    private static void Mouth(StillLife s, string rim, string opening, float height, Colour colour, float reach)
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
            float left = (across - thickness) * reach, right = (across + thickness) * reach;
            string ray = $"M{left * .8f} 0L{left * 1.5f} {-length}H{right * 1.5f}L{right * .8f} 0Z";
            s.Blend(ray, (0, Shine.Fade(.7f)), (-length, Shine.Fade(0)));
        }
        s.Sparkle(-reach * 1.1f, -110, 18);
        s.Sparkle(reach * 1.2f, -150, 24);
        s.Sparkle(reach * .3f, -210, 13);
    }
}
