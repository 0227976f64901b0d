using Brakmoor.Client.Ui.Kit;
using CommonProtocol.Constants;
using static Brakmoor.Client.Content.Outlines;
using static Brakmoor.Client.Content.StillLife;
using static Brakmoor.Client.Content.Trinkets;

namespace Brakmoor.Client.Content;

/// <summary>What the stores sell, and the daily rewards. All share one scale, so a larger pack fills more of its picture.</summary>
public static class PackPictures
{
    public static readonly Vector2 Size = new(470, 440);

    private static readonly Colour Sacking = new(0xA9713F), Paintwork = new(0xD2503A), Olive = new(0x6C8A4B);

    private static readonly Dictionary<string, Sprite> Packs = new Dictionary<string, Action<StillLife>>
    {
        ["hardpack_1"] = FewGems, ["hardpack_2"] = MugOfGems, ["hardpack_3"] = PailOfGems,
        ["hardpack_4"] = BarrowOfGems, ["hardpack_5"] = TubOfGems,
        ["softpack_1"] = FewCoins, ["softpack_2"] = SackOfCoins, ["softpack_3"] = DrumOfCoins,
        ["chestkeyspack_1"] = FewKeys, ["chestkeyspack_2"] = RingOfKeys, ["chestkeyspack_3"] = CaseOfKeys,
    }.ToDictionary(pack => pack.Key, pack => OnFloor(pack.Key, pack.Value));

    public static Sprite Ration { get; } = OnFloor("ration", LunchTin);
    public static Sprite SecondHelping { get; } = OnFloor("second-helping", PotOfCoins);
    public static Sprite Gears { get; } = OnFloor("gears", CaseOfGears);
    public static Sprite Tickets { get; } = OnFloor("tickets", FanOfTickets);

    /// <summary>Returns null for a product that is no pack.</summary>
    public static Sprite? Of(string productId) => Packs.GetValueOrDefault(productId);

    /// <summary>Returns a heap of a currency for an offer to show, or null if there is no such picture.</summary>
    public static Sprite? HeapOf(string itemId) => itemId switch
    {
        ItemsConstants.CurrencyGears => Gears,
        ItemsConstants.CurrencyKeys => Packs["chestkeyspack_2"],
        _ => null,
    };

    [Catalogue]
    private static void AddKeyPacks(ResourceStore resources)
    {
        foreach (var (productId, picture) in Packs.Where(pack => pack.Key.StartsWith("chestkeyspack", StringComparison.Ordinal)))
            resources.AddAsset(Path.FindKeysInAppIcon(productId), () => picture);
    }

    private static Sprite OnFloor(string name, Action<StillLife> paint) => Picture(name, Size, s =>
    {
        using (s.Floor(232, 350))
            paint(s);
    });

    private static void FewGems(StillLife s)
    {
        s.FloorShadow(130, 100);
        s.Gem(-4, -72, -10, 1.5f, -8);
        s.Gem(-62, -22, 70, .76f, -42);
        s.Gem(86, -24, 20, .86f, 38);
        s.Sparkle(-62, -140, 18);
    }

    private static void MugOfGems(StillLife s)
    {
        s.FloorShadow(150, 112);
        Mug(s, 74, 130);
        using (s.At(y: -130))
            s.GemHeap(new(54, 34, 50), 10, .6f);
        s.Gem(-78, -20, 84, .7f, -40);
        s.Gem(92, -20, 70, .62f, 36);
        s.Sparkle(-84, -196, 18);
    }

    private static void Mug(StillLife s, float radius, float height)
    {
        using (s.At(radius * .8f, -height / 2, -radius * .3f, yaw: 12))
            s.Slab("M0 -42H26C72 -42 72 38 26 38H0V20H24C48 20 48 -24 24 -24H0Z", 16, Hue.Bone);
        s.Pillar(Circle(radius), height - 8, Hue.Bone, .94f);
        s.Band(Circle(radius - 2), height * .42f, height * .56f, Hue.MereDeep.Fade(.85f));
        Rim(s, radius + 4, height, Hue.MereDeep);
    }

    private static void Rim(StillLife s, float radius, float height, Colour colour)
    {
        using var _ = s.At(y: -height, pitch: 90);
        s.Slab(Circle(radius), 11, colour);
        s.Fill(Circle(radius - 8), Darker(colour, .95f));
    }

    private static void PailOfGems(StillLife s)
    {
        s.FloorShadow(168, 126);
        s.Pillar(Circle(104), 156, Tin, .74f);
        s.Band(Circle(86), 44, 50, Gunmetal.Fade(.7f));
        s.Band(Circle(96), 102, 108, Gunmetal.Fade(.7f));
        Rim(s, 110, 164, Tin);
        using (s.At(y: -164))
            s.GemHeap(new(88, 56, 84), 24, .62f);
        using (s.Upright(0, -140))
        {
            s.Line("M-106 0C-104 112 104 112 106 0", Hue.Ink, 11);
            s.Line("M-106 0C-104 112 104 112 106 0", Gunmetal, 6);
            s.Relief(Block(64, 20, 0, 84, 8), 6, Timber);
        }
        s.Gem(-94, -22, 96, .76f, -38);
        s.Gem(126, -24, 24, .8f, 32);
        s.Gem(92, -14, 100, .5f, -30);
        s.Sparkle(122, -240, 20);
    }

    private static void BarrowOfGems(StillLife s)
    {
        s.FloorShadow(200, 120);
        foreach (float z in (float[])[-50, 62])
        {
            using var _ = s.At(z: z);
            s.Slab("M-140 -62L118 -104L192 -150L200 -138L124 -88L98 -82L112 0H96L72 -76L-136 -46Z", 12, Gunmetal);
            s.Relief("M170 -140L204 -162L216 -142L182 -120Z", 3, Timber);
            if (z < 0)
                Wheel(s, -132, 76, 54, Hue.Peat, Hue.Gorse);
        }
        using (s.At(y: -76))
            s.Pillar(Block(272, 176, round: 34), 88, Olive, .66f);
        using (s.At(y: -170, pitch: 90))
        {
            s.Slab(Block(286, 190, round: 38), 12, Olive);
            s.Fill(Block(264, 168, round: 30), Darker(Glass, .8f));
        }
        using (s.At(y: -170))
            s.GemHeap(new(124, 66, 80), 42, .62f);
        s.Gem(30, -20, 124, .66f, 34);
        s.Sparkle(138, -262, 20);
    }

    private static void Wheel(StillLife s, float x, float z, float radius, Colour tyre, Colour hub)
    {
        using var _ = s.At(x, -radius, z);
        s.Slab(Circle(radius), 20, Lighter(tyre, .12f));
        s.Relief(Circle(radius * .6f), 3, hub);
        using var face = s.At(z: 3);
        s.Rivet(0, 0, Tin, radius * .22f);
    }

    private static void TubOfGems(StillLife s)
    {
        s.FloorShadow(208, 140);
        foreach (float x in (float[])[-130, -44, 44, 130])
            s.Pillar(Block(34, 190, x), 8, Darker(Timber, .4f));
        foreach (float z in (float[])[-66, 72])
        {
            using var _ = s.At(y: -8);
            s.Pillar(Block(350, 12, 0, z), 9, Tin);
        }
        using (s.At(y: -48))
            s.Pillar(Block(300, 184, round: 12), 122, Paintwork, .8f);
        using (s.At(0, -108, 83, pitch: -8.5f))
        {
            foreach (float x in (float[])[-88, 88])
            {
                s.Relief(Block(24, 116, x), 4, Gunmetal);
                s.Rivet(x, -30, Tin);
            }
            s.Fill("M-18 -30H18L32 -12L0 26L-32 -12Z", Hue.Bone.Fade(.9f));
        }
        Wheel(s, -78, 92, 40, Gunmetal, Gold);
        Wheel(s, 78, 92, 40, Gunmetal, Gold);
        using (s.At(y: -182, pitch: 90))
        {
            s.Slab(Block(320, 204, round: 14), 18, Gunmetal);
            s.Fill(Block(292, 176, round: 8), Darker(Glass, .8f));
        }
        using (s.At(y: -182))
        {
            s.GemHeap(new(146, 58, 90), 54, .62f);
            s.Gem(0, -92, 30, 1.36f, 6);
        }
        s.Gem(-136, -24, 136, .76f, -36);
        s.Gem(194, -28, 60, .8f, 30);
        s.Sparkle(146, -286, 24);
    }

    private static void FewCoins(StillLife s)
    {
        s.FloorShadow(150, 112);
        s.Stack(-6, -36, 9, .92f);
        s.Stack(-70, 44, 5, .92f);
        s.Coin(72, -52, 50, 1.04f, roll: 8);
        s.Sparkle(70, -170, 18);
    }

    private static void SackOfCoins(StillLife s)
    {
        const string sack = "M-66 -176C-120 -140 -138 -70 -122 -24C-108 22 108 22 122 -24C138 -70 120 -140 66 -176Z";
        s.FloorShadow(186, 126);
        using (s.Upright())
        {
            s.Patch(sack, Sacking, 4);
            using (s.Inside(sack))
            {
                s.Fill("M40 -180C110 -110 110 -10 -120 -14V40H150V-180Z", Darker(Sacking, .36f));
                s.Line("M-72 -150C-98 -124 -108 -94 -106 -66", Lighter(Sacking, .3f), 9);
                s.Line("M-36 -170L-46 -140M0 -168V-144M34 -170L46 -138", Darker(Sacking, .5f), 4);
            }
            using (s.At(-6, -82))
                s.Stamp(Hue.Bone.Fade(.8f));
            s.Patch("M-68 -170L-96 -206C-60 -232 60 -232 96 -206L68 -170C30 -158 -30 -158 -68 -170Z", Lighter(Sacking, .14f), 4);
            s.Fill(Oval(82, 17, 0, -207), Darker(Sacking, .9f));
            s.Line("M-70 -171C-30 -156 30 -156 70 -171", Hue.Ink, 14);
            s.Line("M-70 -171C-30 -156 30 -156 70 -171", Hue.Rust, 9);
        }
        using (s.At(y: -216))
            s.CoinHeap(new(66, 30, 30), 15, .58f);
        s.Stack(146, -6, 6);
        s.Stack(-92, 112, 3);
        s.Coin(104, -36, 96, .72f, roll: 10);
        s.Sparkle(126, -236, 18);
    }

    private static void DrumOfCoins(StillLife s)
    {
        s.FloorShadow(208, 146);
        s.Stack(-158, 20, 12);
        s.Stack(126, -84, 14);
        s.Pillar(Circle(104), 206, Enamel);
        foreach (float height in (float[])[0, 50, 152])
        {
            s.Band(Circle(107), height, height + 9, Darker(Enamel, .55f));
            s.Band(Circle(107), height + 7, height + 10, Lighter(Enamel, .3f));
        }
        using (s.At(yaw: 16))
        using (s.At(0, -105, 104))
            s.Stamp(Hue.Bone.Fade(.9f));
        Rim(s, 110, 214, Enamel);
        using (s.At(y: -214))
            s.CoinHeap(new(90, 70, 84), 40, .6f);
        s.Stack(166, 0, 8);
        s.Stack(-104, 116, 6);
        using (s.At(10, 0, 116))
            s.CoinHeap(new(64, 20, 16), 8, .62f);
        s.Coin(140, -38, 88, .76f, roll: 10);
        s.Sparkle(140, -290, 22);
    }

    private static void FewKeys(StillLife s)
    {
        s.FloorShadow(130, 90);
        using var _ = s.Upright(0, -172);
        s.Key(-30, 8, 0, 1.5f, 22, .14f);
        s.Key(18, 4, 0, 1.6f, -20);
        s.Line("M-30 6C-50 -60 36 -66 18 2", Hue.Ink, 10);
        s.Line("M-30 6C-50 -60 36 -66 18 2", Hue.Brass, 6);
        s.Sparkle(92, -20, 18);
    }

    private static void RingOfKeys(StillLife s)
    {
        s.FloorShadow(170, 110);
        using var _ = s.Upright(0, -214);
        KeyRing(s, 1, [-64, 64, -33, 33, 0]);
        s.Sparkle(128, -40, 20);
        s.Sparkle(-124, -14, 14);
    }

    private static void KeyRing(StillLife s, float scale, float[] angles)
    {
        using var ring = s.At(scale: scale);
        using (s.At(yaw: -14, pitch: -10))
            s.Slab(Circle(72) + Hole(59), 11, Gold);
        foreach (float angle in angles)
        {
            var (sin, cos) = MathF.SinCos(angle * MathX.Deg2Rad);
            s.Key(sin * 72, cos * 72, 0, 1.24f, -angle * .72f, MathF.Abs(angle) / 400);
            s.Line($"M{sin * 72} {cos * 72}L{sin * 50} {cos * 50}", Darker(Gold, .7f), 12);
            s.Line($"M{sin * 72} {cos * 72}L{sin * 50} {cos * 50}", Gold, 8);
        }
    }

    private static void CaseOfKeys(StillLife s)
    {
        s.FloorShadow(206, 140);
        Case(s, 280, 160, 128, Paintwork);
        using (s.At(y: -128))
            s.Heap(new(108, 44, 54), 22, (at, whim) => s.Key(at.X, at.Y - 34, at.Z, .94f, at.X * .3f + whim * 40, (54 - at.Z) / 170));
        CaseFront(s, 280, 160, 128, Paintwork);
        s.Key(186, -100, 30, 1.06f, 12);
        s.Key(-128, -26, 140, 1, -76);
        s.Sparkle(-170, -250, 22);
    }

    private static void CaseOfGears(StillLife s)
    {
        s.FloorShadow(196, 136);
        Case(s, 270, 150, 112, Paintwork);
        using (s.At(y: -112))
            s.Heap(new(104, 58, 46), 11, (at, whim) => s.Gear(at.X, at.Y - 8, at.Z, .95f + whim * .2f, whim * 40));
        CaseFront(s, 270, 150, 112, Paintwork);
        s.Gear(166, -50, 80, 1.1f, 10);
        s.Gear(-118, -30, 128, .68f);
        s.Sparkle(-164, -230, 20);
    }

    private static void Case(StillLife s, float width, float depth, float height, Colour colour)
    {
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
    private static void CaseFront(StillLife s, float width, float depth, float height, Colour colour)
    {
        using (s.At(width / 2 - 3, yaw: 90))
            s.Relief(Block(depth - 8, height - 4, 0, -height / 2, 4), 4, colour);
        using var _ = s.At(z: depth / 2 - 3);
        s.Relief(Block(width - 8, height - 4, 0, -height / 2, 4), 4, colour);
        using var face = s.At(z: 4);
        s.Fill(Block(width - 10, height * .2f, 0, -height * .36f), Hue.Bone.Fade(.85f));
        s.Relief(Block(26, 46, -width * .3f, -height + 24, 5) + Block(26, 46, width * .3f, -height + 24, 5), 6, Tin);
    }

    private static void LunchTin(StillLife s)
    {
        s.FloorShadow(200, 136);
        using (s.At(-34))
        {
            Case(s, 250, 150, 108, Olive);
            using (s.At(y: -108))
            {
                s.Gear(-72, -22, -10, 1.1f, 10);
                s.Key(76, -70, 10, 1.14f, 20);
                s.Gem(4, -26, 40, 1.05f, -8);
            }
            CaseFront(s, 250, 150, 108, Olive);
        }
        using (s.At(150, 0, 54, scale: .62f))
        {
            Mug(s, 74, 130);
            using (s.At(y: -130, pitch: 90))
                s.Fill(Circle(62), Hue.EmberDeep);
            using (s.Upright(0, -150))
                s.Glow("M-16 0C-44 -34 10 -50 -14 -92M22 -6C0 -34 44 -46 26 -76", Hue.Bone.Fade(.5f), 9);
        }
        s.Sparkle(-176, -216, 18);
    }

    private static void PotOfCoins(StillLife s)
    {
        s.FloorShadow(176, 130);
        using (s.Upright(0, -110))
        {
            foreach (float x in (float[])[-122, 122])
                s.Slab(Circle(28, x) + Hole(17, x), 6, Gunmetal);
        }
        s.Pillar(Circle(116), 124, Gunmetal, .84f);
        s.Band(Circle(109), 62, 84, Hue.Rust.Fade(.85f));
        Rim(s, 124, 134, Tin);
        using (s.At(y: -134))
        {
            using (s.Upright(52, -40, -30, 26))
                s.Slab("M-9 0L-13 -112A13 13 0 0 1 13 -112L9 0Z", 8, Timber);
            s.Gear(-54, -58, -20, .96f);
            s.CoinHeap(new(92, 44, 84), 28, .6f);
        }
        s.Coin(134, -34, 70, .68f, roll: 10);
        s.Sparkle(-140, -226, 18);
    }

    private static void FanOfTickets(StillLife s)
    {
        const string ticket = "M-110 -70H110Q122 -70 122 -58V-22A22 22 0 0 0 122 22V58Q122 70 110 70H-110Q-122 70 -122 58V22"
            + "A22 22 0 0 0 -122 -22V-58Q-122 -70 -110 -70Z";
        s.FloorShadow(170, 100);
        foreach (var (x, y, roll, shade) in new[] { (-24, -190, -36, .24f), (-4, -156, -20, .1f), (14, -112, -2, 0) })
        {
            using var place = s.Upright(x, y, 0, roll, 1.12f);
            using var tilt = s.At(yaw: -14, pitch: -14);
            var paper = Darker(Hue.Ember, shade);
            s.Slab(ticket, 9, paper);
            s.Line(Block(160, 108, round: 8), Darker(paper, .42f), 4);
            if (shade == 0)
                s.Relief(Rosette(5, 44, 19), 4, Hue.Bone);
        }
        s.Sparkle(160, -250, 22);
    }
}
