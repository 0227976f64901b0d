/*
 * Paints the shed and a set of bench pictures, one for each state of a slot. Bench builds them all
 * in the same order: the lamp and its light, then an optional load, then the bench top, which
 * covers whatever reaches below BenchTop. A missing light stands for a lamp that is off and also
 * darkens the timber. Three states share PaintCover and differ in the cloth's colour and in what
 * is painted on it. The welder is a picture of its own, drawn in the bench's coordinates so that
 * it fits over the bench's right side.
 */
using Brakmoor.Client.Ui.Kit;
using static Brakmoor.Client.Content.Posters;

namespace Brakmoor.Client.Content;

/// <summary>The workshop: a brick shed at dusk, and a bench for each state of a slot, from its lamp down to its top.</summary>
public static class WorkshopPictures
{
    public const float BenchWidth = 352, BenchHeight = 560;

    /// <summary>Where things stand on a bench, from the top of its picture.</summary>
    public const float BenchTop = 528;

    private const float WelderWidth = 240, WelderHeight = 304;

    /// <summary>
    /// The lamp, the chain and the bunting are all centred on this line, at 176.
    /// </summary>
    private const float Middle = BenchWidth / 2;

    private static readonly Colour Brick = Colour.Mix(Hue.Peat, Hue.EmberDeep, .3f), Timber = Colour.Mix(Hue.EmberDeep, Hue.Brass, .38f);
    /// <summary>
    /// Passed by value to Bench while the properties below are initialised. Static initialisers run
    /// in the order of the text, so this must stay above Free and Working, or they would be lit
    /// with a default colour.
    /// </summary>
    private static readonly Colour Lamplight = Colour.Mix(Hue.Gorse, Hue.Brass, .5f);
    public static Sprite Shed { get; } = Poster("shed", PaintShed);

    public static Sprite Free { get; } = Bench("free", Lamplight, PaintTools);
    public static Sprite Working { get; } = Bench("working", Lamplight);
    public static Sprite Done { get; } = Bench("done", Hue.Lichen);
    public static Sprite Resting { get; } = Bench("resting", light: null);
    public static Sprite Locked { get; } = Bench("locked", light: null, s => PaintCover(s, Hue.Steel, PaintChain));
    public static Sprite ForSale { get; } = Bench("for-sale", light: null, s => PaintCover(s, Hue.HeatherDeep, PaintPriceTag));
    public static Sprite Guest { get; } = Bench("guest", light: null, s => PaintCover(s, Hue.MereDeep, PaintBunting));

    /// <summary>Lies over the card on a working bench, in the bench's upper right corner.</summary>
    public static Sprite Welder { get; } = Sketch.Picture("bench-welder", WelderWidth, WelderHeight, PaintWelder);

    /// <summary>The welder's shoulder, as a fraction of its picture from the lower left.</summary>
    public static Vector2 WelderPivot => new(1 - (BenchWidth - 282) / WelderWidth, 1 - 44 / WelderHeight);

    private static void PaintShed(Sketch s)
    {
        s.Box(Left, 0, Width, Height, Brick.Darker(.5f));
        // The fixed seed gives the wall the same shades of brick each time it is painted.
        var chance = new Random(2);
        for (int row = 0; row < 28; row++)
        {
            // Odd rows start 32 further left, half of a brick's pitch of 64. A brick is 60 by 22
            // on a grid of 64 by 26, so the dark base shows as mortar 4 wide.
            for (float x = Left - row % 2 * 32; x < Right; x += 64)
                s.Box(x, 120 + row * 26, 60, 22, Brick.Darker(chance.NextSingle() * .4f), 2);
        }

        var moor = new MoorView(Top: 150, Horizon: 350, Hue.Ember, Colour.Mix(Hue.MereDeep, Hue.Rust, .25f), Scale: .55f);
        // Eight bays, from -328 to 2248. They are kept in a list because both the outline and the
        // bars go through them.
        var bays = Enumerable.Range(-1, 8).Select(bay => 40f + bay * 368).ToList();
        // All windows form one path, so a single clip shows one unbroken moor through the whole
        // row.
        string windows = string.Concat(bays.Select(x => $"M{x - 92} 420V250a92 84 0 0 1 184 0V420Z"));
        // The moor covers the inner half of this line, so 15 units remain as the surround.
        s.Line(windows, Colour.Mix(Brick, Hue.EmberDeep, .3f), 30);
        using (s.Inside(windows))
        {
            moor.PaintSky(s, 1160, 310, 52);
            moor.PaintHills(s);
        }

        // The uprights start at 172, just under the arch, which is at about 171 at 31 units from
        // its middle. The outline drawn after them covers the ends of the bars.
        foreach (float x in bays)
            s.Line($"M{x - 31} 172V420M{x + 31} 172V420M{x - 92} 250h184M{x - 92} 335h184", Hue.Ink, 5, isRound: false);
        s.Line(windows, Hue.Ink, 8);

        // Darkens the wall down to full ink at 820. The solid box below it hides the last rows of
        // bricks, which end at 844.
        s.Box(Left, 440, Width, 380, Hue.Ink.Fade(0), bottom: Hue.Ink);
        s.Box(Left, 819, Width, Height - 819, Hue.Ink);
        s.Box(Left, 0, Width, 124, Hue.Ink, bottom: Hue.Peat);
        s.Box(Left, 120, Width, 28, Hue.Slate);
        s.Box(Left, 142, Width, 8, Hue.Iron);
        s.Box(Left, 150, Width, 10, Hue.Ink.Fade(.5f));
        s.Rivets(Left, 131, Width, 65, Hue.Steel, 3);
    }

    private static Sprite Bench(string name, Colour? light, Action<Sketch>? paintLoad = null) =>
        Sketch.Picture($"bench-{name}", BenchWidth, BenchHeight, s =>
        {
            PaintLamp(s, light);
            // A state without a load, such as Working, shows the lamp over an empty bench. The
            // load comes before the timber, so the anvil or cloth that ends at 528 meets the bench
            // without a gap.
            paintLoad?.Invoke(s);
            var timber = light == null ? Timber.Darker(.5f) : Timber;
            s.Box(0, BenchTop, BenchWidth, 32, timber.Darker(.3f), 4);
            s.Box(0, BenchTop, BenchWidth, 10, timber.Lighter(light == null ? .04f : .25f), 4);
            s.Line("M52 546H150M176 552H236M220 544H296", timber.Darker(.5f), 2.5f);
            foreach (float x in (float[])[0, BenchWidth - 32])
            {
                s.Box(x, BenchTop, 32, 32, light == null ? Hue.Iron : Hue.Steel, 4);
                s.Disc(x + 16, BenchTop + 17, 4, Hue.Ink.Fade(.6f));
            }
        });

    private static void PaintLamp(Sketch s, Colour? light)
    {
        // The light goes first so that the shade, drawn later, covers its upper edge at 150. The
        // outer cone reaches both edges of the picture at 400 and falls straight from there; the
        // inner one stops 30 short of them at the bench top.
        if (light is { } colour)
        {
            s.Fill($"M{Middle - 58} 150H{Middle + 58}L{BenchWidth} 400V{BenchTop}H0V400Z", colour.Fade(.3f), colour.Fade(.05f));
            s.Fill($"M{Middle - 34} 150H{Middle + 34}L{BenchWidth - 30} {BenchTop}H30Z", colour.Fade(.25f), colour.Fade(.05f));
            s.Halo(Middle, 150, 90, colour);
        }

        using var _ = s.At(Middle, 150);
        s.Line("M0 -120V-56", Hue.Ink, 5, isRound: false);
        // The bulb comes before the shade, which hides its upper half.
        s.Disc(0, 0, 19, light is { } lit ? lit.Lighter(.75f) : Hue.Steel);
        s.Box(-12, -66, 24, 24, Hue.Iron, 4);
        s.Fill("M-62 0Q-56 -44 0 -48Q56 -44 62 0Z", light == null ? Hue.Iron : Colour.Mix(Hue.LichenDeep, Hue.Steel, .4f));
        s.Line("M-42 -14Q-36 -32 -16 -37", Hue.Bone.Fade(light == null ? .1f : .35f), 5);
        s.Box(-66, -4, 132, 8, light is { } rim ? rim.Lighter(.4f) : Hue.Steel, 4);
    }

    private static void PaintTools(Sketch s)
    {
        s.Box(44, 256, 264, 176, Timber.Darker(.6f), 8);
        s.Box(50, 262, 252, 164, Timber.Darker(.38f), 4);
        for (float y = 276; y < 420; y += 20)
            s.Rivets(66, y, 220, 12, Hue.Ink.Fade(.3f), 2);

        // Spanner, hammer, saw and screwdriver.
        s.Line("M88 312V396", Hue.Fog, 12);
        s.Line("M79 284a15 15 0 1 0 18 0", Hue.Fog, 10);
        s.Disc(88, 398, 13, Hue.Fog);
        s.Disc(88, 398, 6, Timber.Darker(.45f));
        s.Box(140, 296, 13, 116, Hue.Brass, 5);
        s.Fill("M122 280H160Q174 284 178 302L160 298V306H122Z", Hue.Fog.Lighter(.3f), Hue.Fog);
        // Each of the ten teeth moves 2 to the left and 10 down, so the blade tapers from 234 at
        // the handle to 214 at its tip, at a height of 412.
        s.Fill($"M196 312H234{string.Concat(Enumerable.Repeat("l-6 5l4 5", 10))}H196Z", Hue.Fog);
        s.Line("M200 286H230V310H200Z", Hue.Rust, 10);
        s.Line("M270 326V404", Hue.Fog, 6);
        s.Box(260, 280, 20, 52, Hue.Mere, 8);

        // The anvil and an oil can.
        s.Fill("M60 452H232V474Q196 478 192 498Q194 512 214 516V528H112V516Q132 512 134 498Q130 484 110 482Q76 478 60 452Z",
            Colour.Mix(Hue.Steel, Hue.Fog, .35f), Hue.Iron);
        s.Fill("M60 452H232V460H65Z", Hue.Fog.Lighter(.4f));
        s.Line("M272 492L250 462M298 498q16 8 0 22", Hue.Brass, 5);
        s.Fill("M258 528V504Q260 488 279 488Q298 488 300 504V528Z", Hue.Rust, Hue.RustDeep);
    }

    private static void PaintCover(Sketch s, Colour cloth, Action<Sketch> paintOn)
    {
        const string cover =
            "M18 528Q34 470 44 384Q46 362 70 358L112 350Q122 290 138 278H214Q230 282 238 326L284 336Q302 342 304 364Q314 460 336 528Z";
        // The cloth and its folds are rough shapes that run past the cover; the clip gives them
        // its outline.
        using (s.Inside(cover))
        {
            s.Box(0, 270, BenchWidth, 260, cloth.Lighter(.08f), bottom: cloth.Darker(.3f));
            s.Fill("M138 284Q124 420 84 528H128Q140 400 138 284ZM216 284Q226 420 220 528H270Q244 420 216 284Z", Hue.Ink.Fade(.25f));
            s.Fill("M62 364Q58 460 40 528H62ZM290 342Q286 450 296 528H340V342Z", Hue.Ink.Fade(.25f));
            s.Fill("M142 282H210L202 294H148ZM66 362L112 353L108 365ZM240 330L282 339L244 341Z", Hue.Bone.Fade(.2f));
            s.Box(0, 508, BenchWidth, 20, Hue.Ink.Fade(.25f));
            s.Rivets(42, 518, 270, 7, Hue.Fog.Fade(.5f));
        }

        // Called after the clip has closed, so that a chain, tag or flag isn't cut at the edge of
        // the cloth.
        paintOn(s);
    }

    private static void PaintChain(Sketch s)
    {
        for (int link = -6; link <= 6; link++)
        {
            // The links lie on a parabola whose lowest point is link 0, at 420. Link 6 is at 305,
            // 382 and turned by -33 degrees, which roughly follows the slope there.
            using var _ = s.At(Middle + link * 21.5f, 420 - link * link * 1.05f, degrees: link * -5.5f);
            // Even links are rings seen from the front, odd ones bars seen from the side.
            s.Line(link % 2 == 0 ? "M-7 -7H7a7 7 0 0 1 0 14H-7a7 7 0 0 1 0 -14Z" : "M-11 0H11", Hue.Fog.Darker(.15f), 5);
        }

        // The shackle ends at 446 and the lock's body starts at 442, so the body, drawn later,
        // covers both ends.
        s.Line("M156 446V432a20 20 0 0 1 40 0V446", Hue.Bone, 9);
        s.Box(140, 448, 72, 58, Hue.Brass.Darker(.5f), 9);
        s.Box(140, 442, 72, 58, Hue.Brass, 9);
        s.Disc(Middle, 465, 8, Hue.Ink);
        s.Line("M176 466V484", Hue.Ink, 7);
    }

    private static void PaintPriceTag(Sketch s)
    {
        s.Line("M46 380Q176 410 304 372", Hue.Brass.Darker(.2f), 6);
        // The string passes through about 176, 393 at its middle, so the tag turns around a point
        // on it. The first shape is the tag's shadow, 4 to the right and 6 down.
        using var _ = s.At(172, 394, degrees: -10);
        s.Fill("M-14 22H22L46 48V122H-38V48Z", Hue.Ink.Fade(.35f));
        s.Fill("M-18 16H18L42 42V116H-42V42Z", Hue.Bone);
        s.Disc(0, 31, 6, Hue.HeatherDeep);
        s.Line("M0 0V30", Hue.Brass.Darker(.2f), 4);
        s.Icon("hard", 0, 78, 56, Hue.HeatherDeep);
    }

    private static void PaintBunting(Sketch s)
    {
        Colour[] flags = [Hue.Rust, Hue.Bone, Hue.Lichen, Hue.Bone, Hue.Rust];
        s.Line("M46 372Q176 420 304 368", Hue.Brass, 4);
        for (int flag = -2; flag <= 2; flag++)
        {
            // Keeps the pennants on the string, from 396 in the middle to 380 at the outer ones,
            // and turns each to lean with it.
            using var _ = s.At(Middle + flag * 50, 396 - flag * flag * 4, degrees: flag * -8);
            if (flag == 0)
                s.Icon("battle-pass", 0, 44, 104, Hue.Brass);
            else
                s.Fill(flag * flag == 1 ? "M-13 0H13L0 40Z" : "M-18 0H18L0 46Z", flags[flag + 2]);
        }
    }

    private static void PaintWelder(Sketch s)
    {
        const float tipX = 214, tipY = 256;
        // Shifts the origin by -112, so that bench positions from 112 to 352 fall into this
        // picture. The shoulder at 282, 44 lands at 170 of 240, the .708 that WelderPivot works
        // out; if the joint moves, the pivot must move too, or the arm turns around the wrong
        // point.
        using var _ = s.At(WelderWidth - BenchWidth, 0);
        s.Line("M300 44Q350 90 330 150Q330 210 268 214", Hue.Ink, 5);
        // The dark line is 8 wider than the bright one, which leaves an edge of 4 on either side.
        // The forearm follows the upper arm and lies over it at the elbow.
        foreach (var (lines, width) in new[] { ("M282 44L322 138", 26f), ("M322 138L258 208", 20f) })
        {
            s.Line(lines, Hue.EmberDeep, width + 6);
            s.Line(lines, Hue.Ember, width - 2);
        }

        s.Box(246, 8, 72, 36, Hue.Steel, 6);
        s.Line("M258 208L234 238", Hue.Fog, 16, isRound: false);
        s.Line("M236 235L222 250", Hue.Brass, 7);
        foreach (var (x, y, radius) in new[] { (282, 44, 15), (322, 138, 18), (258, 208, 14) })
        {
            s.Disc(x, y, radius, Hue.Iron);
            s.Disc(x, y, radius * .4f, Hue.Fog);
        }

        s.Halo(tipX, tipY, 36, Hue.Bone);
        var chance = new Random(7);
        // Eleven sparks, from just right of straight up round to the left. Angles are negative
        // because y grows downwards. Each starts 24 to 77 from the tip and is 8 to 25 long; those
        // that start nearer than 50 are paler.
        for (float angle = -1.25f; angle > -3.2f; angle -= .19f)
        {
            float from = 24 + chance.Next(54), to = from + 8 + chance.Next(18), x = MathF.Cos(angle), y = MathF.Sin(angle);
            s.Line($"M{tipX + x * from} {tipY + y * from}L{tipX + x * to} {tipY + y * to}", from < 50 ? Hue.Bone : Hue.Gorse, 3.5f);
        }

        s.Fill($"M{tipX} {tipY - 24}l5 19l19 5l-19 5l-5 19l-5 -19l-19 -5l19 -5Z", Colour.White);
    }
}
