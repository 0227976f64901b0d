/*
 * Paints the perk and pass emblems from paths, boxes and icons, in coordinates centred on zero
 * with y pointing down. Each painter works from back to front, so later shapes hide the joints and
 * loose ends of earlier ones. A using on Sketch.At moves or turns whatever is drawn until its
 * scope ends, which makes the place of each using matter as much as its numbers.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Content;

/// <summary>The pictures of the four perks, found by item id, and that of the season pass.</summary>
public static class PerkPictures
{
    /// <summary>
    /// Static fields are set in written order, so these colours must stay above All: a painter run
    /// while All is built would otherwise find them unset.
    /// </summary>
    private static readonly Colour Wood = new(0xB87848), Metal = new(0xB4C6D0), Denim = new(0x3F7CB0);

    public static readonly SpriteAtlas All = new(
    [
        Sketch.Emblem("ticket_max_count_perk", DeepPockets), Sketch.Emblem("arena_reward_amount_perk", CrowdsFavourite),
        Sketch.Emblem("disassemble_gears_boost", GentleHammer), Sketch.Emblem("workshop_slot_perk", GuestBench),
    ]);

    public static readonly Sprite Pass = Sketch.Emblem("battle_pass", s =>
    {
        using var _ = s.At(0, -2, 1, -8);
        s.Slab("M-40 40V90L-22 78L-4 90V40ZM4 40V82L22 70L40 82V40Z", Hue.RustDeep, 4);
        // Covers the top of the tails, which start at 40 while the plate ends at 52. The outline
        // drawn next repeats this shape 12 units further in, cut corner included, so change both
        // together.
        s.Slab("M-82 -56H82Q88 -56 88 -50V28L64 52H-82Q-88 52 -88 46V-50Q-88 -56 -82 -56Z", Hue.Brass, 9);
        s.Line("M-76 -44H76V23L59 40H-76Z", Hue.EmberDeep.Fade(.6f), 3.5f);
        s.Disc(-34, -2, 32, Hue.EmberDeep);
        s.Icon("star", -34, -5, 48, Hue.Gorse, 3);
        s.Line("M12 -20H60M12 -2H60M12 16H40", Hue.EmberDeep, 8);
    });

    private static void DeepPockets(Sketch s)
    {
        // The middle ticket comes last to lie on top, and x == 0 picks its lighter colour. Turned
        // by -90 degrees it spans -88 to 4, so the hem, from -18 to 4, hides its lower end.
        foreach (var (x, y, degrees) in new[] { (-32, -30, -112), (32, -30, -68), (0, -42, -90) })
        {
            using var _ = s.At(x, y, 1, degrees);
            s.Box(-46, -31, 92, 62, Hue.EmberDeep, 6);
            s.Icon("ticket", 0, 0, 96, x == 0 ? Hue.Ember.Lighter(.2f) : Hue.Ember);
        }

        s.Slab("M-70 -14H70L64 54L0 84L-64 54Z", Denim, 9);
        s.Slab("M-74 -18H74V4H-74Z", Denim.Lighter(.2f), 4);
        s.BothSides(() =>
        {
            s.Line("M56 18L55.3 25M54.6 33L54 41M50 49L43 52M35 56L28 59M20 63L13 66M4 70L0 72", Hue.Brass, 3.5f);
            s.Disc(61, -7, 5, Hue.Brass);
        });
        s.Icon("plus", 0, 34, 40, Hue.Bone, 3);
    }

    private static void CrowdsFavourite(Sketch s)
    {
        s.BothSides(() => s.Slab("M6 20L40 8L66 76L42 72L28 92Z", Hue.Mere, 5));
        // Lifts only the rosette, since the ribbons are already drawn.
        using var _ = s.At(0, -22);
        s.Slab(Outlines.Rosette(18, 72, 61), Hue.Rust, 7);
        s.Slab(Outlines.Rosette(18, 57, 50), Hue.Bone, 3);
        s.Disc(0, 1, 42, Hue.EmberDeep);
        s.Icon("soft", 0, -2, 88, Hue.Brass, 4);
    }

    private static void GentleHammer(Sketch s)
    {
        s.Icon("gear", -32, 34, 112, Hue.Fog, 9);
        s.Icon("gear", 46, 62, 56, Hue.Brass, 6);
        // The block ends the turn here, or the sparks below would swing round with the hammer.
        using (s.At(4, -48, 1, -52))
        {
            s.Slab("M-8 0H8L10 104H-10Z", Wood, 5);
            s.Slab("M-11 70H11V106H-11Z", Hue.Rust, 5);
            s.Slab("M-34 -20H34V20H-34Z", Metal, 7);
            s.Slab("M-46 -23H-30V23H-46ZM30 -23H46V23H30Z", Hue.Brass, 7);
        }

        foreach (var (x, y, size) in new[] { (-66, -38, 17), (-48, -72, 10), (70, -48, 12) })
        {
            using var _ = s.At(x, y);
            s.Fill(Outlines.Rosette(4, size, size * .34f), Hue.Gorse);
        }
    }

    private static void GuestBench(Sketch s)
    {
        s.Fill("M6 -62L-68 24H52L34 -56Z", Hue.Gorse.Fade(.22f));
        s.Line("M70 24L78 -42L34 -78", Metal.Darker(.2f), 7);
        s.Slab("M-2 -62Q2 -92 28 -86Q48 -78 42 -52Z", Hue.Lichen, 4);
        s.BothSides(() => s.Slab("M54 36H70V86H54ZM0 62H56V71H0Z", Wood.Darker(.25f), 4));
        s.Slab("M-88 22H88V38H-88Z", Wood, 7);
        s.Slab("M-72 -26H30V-10Q8 -8 8 4Q8 10 22 12V20H-38V12Q-24 10 -24 4Q-24 -4 -36 -6Q-62 -8 -72 -26Z", Metal, 4);
        s.Icon("heart", -58, -60, 42, Hue.Rust, 4);
    }
}
