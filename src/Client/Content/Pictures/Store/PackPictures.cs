/*
 * Paints the pictures of packs and rewards when the class is first used and keeps them for its
 * lifetime. OnFloor gives them the same size and floor, then runs the painter of the pack, which
 * may be in another class. Lookups return these ready sprites, and the key packs are also added to
 * the resource store. The painters here put containers down first, then their contents, then the
 * container's front.
 */
using Brakmoor.Client.Ui.Kit;
using CommonProtocol.Constants;
using static Brakmoor.Client.Content.Outlines;
using static Brakmoor.Client.Content.PackContainers;
using static Brakmoor.Client.Content.StillLife;

namespace Brakmoor.Client.Content;

/// <summary>What the stores sell, and the daily rewards. All share one scale, so a larger pack fills more of its picture.</summary>
public static class PackPictures
{
    /// <summary>
    /// Must stay above the pictures. Static fields are set in the order they are written, and the
    /// pictures below already read this size while they are being set.
    /// </summary>
    public static readonly Vector2 Size = new(470, 440);

    /// <summary>
    /// The first dictionary maps product ids to painters, and ToDictionary runs them at once.
    /// HeapOf reads chestkeyspack_2 by its key and would throw if that entry were gone.
    /// </summary>
    private static readonly Dictionary<string, Sprite> Packs = new Dictionary<string, Action<StillLife>>
    {
        ["hardpack_1"] = GemPacks.FewGems, ["hardpack_2"] = GemPacks.MugOfGems, ["hardpack_3"] = GemPacks.PailOfGems,
        ["hardpack_4"] = GemPacks.BarrowOfGems, ["hardpack_5"] = GemPacks.TubOfGems,
        ["softpack_1"] = CoinPacks.FewCoins, ["softpack_2"] = CoinPacks.SackOfCoins, ["softpack_3"] = CoinPacks.DrumOfCoins,
        ["chestkeyspack_1"] = KeyPacks.FewKeys, ["chestkeyspack_2"] = KeyPacks.RingOfKeys, ["chestkeyspack_3"] = KeyPacks.CaseOfKeys,
    }.ToDictionary(pack => pack.Key, pack => OnFloor(pack.Key, pack.Value));

    public static Sprite Ration { get; } = OnFloor("ration", LunchTin);
    public static Sprite SecondHelping { get; } = OnFloor("second-helping", CoinPacks.PotOfCoins);
    public static Sprite Gears { get; } = OnFloor("gears", CaseOfGears);
    public static Sprite Tickets { get; } = OnFloor("tickets", FanOfTickets);

    /// <summary>Returns null for a product that is not a pack.</summary>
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
        // Selects by prefix, so a new entry whose id starts with chestkeyspack is registered too.
        // The factory returns the sprite already painted.
        foreach (var (productId, picture) in Packs.Where(pack => pack.Key.StartsWith("chestkeyspack", StringComparison.Ordinal)))
            resources.AddAsset(Path.FindKeysInAppIcon(productId), () => picture);
    }

    private static Sprite OnFloor(string name, Action<StillLife> paint) => Picture(name, Size, s =>
    {
        using (s.Floor(232, 350))
            paint(s);
    });

    private static void CaseOfGears(StillLife s)
    {
        s.FloorShadow(196, 136);
        Case(s, 270, 150, 112, Lacquer);
        // Moves the origin to the top of the case, 112 up. The whim varies the gears: .5 gives a
        // scale of 1.05 and a turn of 20 degrees.
        using (s.At(y: -112))
            s.Heap(new(104, 58, 46), 11, (at, whim) => s.Gear(at.X, at.Y - 8, at.Z, .95f + whim * .2f, whim * 40));
        // Painted after the heap so that it hides the lower part of the gears, which then seem to
        // lie inside. Its measurements must match those of the case.
        CaseFront(s, 270, 150, 112, Lacquer);
        s.Gear(166, -50, 80, 1.1f, 10);
        s.Gear(-118, -30, 128, .68f);
        s.Sparkle(-164, -230, 20);
    }

    private static void LunchTin(StillLife s)
    {
        s.FloorShadow(200, 136);
        // Shifts the tin and its contents to the left together, which makes room for the mug.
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
        // The scale applies to everything in this scope, so a mug of 130 stands about 81 high. The
        // drink and the steam use the unscaled measurements.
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

    private static void FanOfTickets(StillLife s)
    {
        const string ticket = "M-110 -70H110Q122 -70 122 -58V-22A22 22 0 0 0 122 22V58Q122 70 110 70H-110Q-122 70 -122 58V22"
            + "A22 22 0 0 0 -122 -22V-58Q-122 -70 -110 -70Z";
        s.FloorShadow(170, 100);
        // Runs from the back ticket to the front one. The shade falls to 0, which also marks the
        // front ticket as the one that gets the star.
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
