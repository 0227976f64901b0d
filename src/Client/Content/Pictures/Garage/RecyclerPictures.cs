/*
 * Paints the recycler's yard as one poster and its toothed roller as a picture of its own.
 * PaintYard works from back to front, from the sky to the yield, so that later parts hide the
 * rough ends of earlier ones. The poster holds no rollers: PaintShredder leaves an opening that
 * fits the public roller positions, and PaintBelt works from the public BeltTop, so constants and
 * outlines have to change together. Scatter comes from seeded random numbers, so it is the same at
 * each painting.
 */
using Brakmoor.Client.Ui.Kit;
using static Brakmoor.Client.Content.Posters;

namespace Brakmoor.Client.Content;

/// <summary>The recycler: a scrapyard under a red sky, where a belt runs into the shredder.</summary>
public static class RecyclerPictures
{
    /// <summary>Where the slots stand, on a screen of 1920 x 1080.</summary>
    public const float BeltTop = 660;

    /// <summary>The two rollers: their centres on the same screen, and the side of their picture.</summary>
    public const float LeftRollerX = 1424, RightRollerX = 1616, RollerY = 560, RollerSize = 224;

    private const float Ground = 812;

    private static readonly Colour Dusk = Colour.Mix(Hue.Iron, Hue.RustDeep, .42f), Enamel = Colour.Mix(Hue.Steel, Hue.LichenDeep, .45f);
    public static Sprite Yard { get; } = Poster("yard", PaintYard);

    /// <summary>A picture of its own, so that it can turn.</summary>
    public static Sprite Roller { get; } = Sketch.Picture("roller", RollerSize, RollerSize, s =>
    {
        const string hook = "M-24 -74L10 -100L12 -84L22 -74Z";
        const float middle = RollerSize / 2;
        // Painted first and turned by half of a tenth of a turn, the dark cog shows its hooks
        // between those of the light one.
        s.Cog(middle, middle, 110, 10, Hue.Steel, degrees: 18, hook);
        s.Cog(middle, middle, 110, 10, Hue.Fog.Lighter(.3f), tooth: hook);
        s.Disc(middle, middle, 72, Colour.Mix(Hue.Fog, Hue.Steel, .5f));
        // Gives six bolts: the last angle is 5.24 and the next would be 6.28. The limit of 6 is
        // well clear of both, so rounding in the sum can't add a seventh.
        for (float angle = 0; angle < 6; angle += MathF.Tau / 6)
            s.Disc(middle + MathF.Cos(angle) * 50, middle + MathF.Sin(angle) * 50, 11, Hue.Slate);
        s.Disc(middle, middle, 28, Hue.RustDeep);
        s.Fill($"M{middle - 8} {middle - 14}h16l8 14l-8 14h-16l-8 -14Z", Hue.Fog);
    });

    private static void PaintYard(Sketch s)
    {
        var moor = new MoorView(Top: 0, Horizon: 500, Hue.Ember, Dusk);
        moor.PaintSky(s, 760, 330, 150);
        moor.PaintHills(s);
        s.Box(Left, 0, Width, 150, Hue.Ink.Fade(.85f), bottom: Hue.Ink.Fade(0));
        foreach (var (x, width, height) in new[] { (-220, 420, 330), (130, 400, 380), (1090, 380, 370), (1900, 460, 420) })
            PaintHeap(s, x, 720, width, height, Dusk.Darker(.55f));
        PaintCrane(s, Dusk.Darker(.8f));
        foreach (var (x, width, height) in new[] { (-60, 420, 280), (470, 480, 250), (960, 400, 230), (2080, 380, 300) })
            PaintHeap(s, x, Ground, width, height, Dusk.Darker(.78f));

        s.Box(Left, Ground, Width, Height - Ground, Hue.Peat, bottom: Hue.Ink);
        PaintBelt(s);
        PaintShredder(s);
        PaintYield(s);
    }

    private static void PaintHeap(Sketch s, float x, float foot, float width, float height, Colour colour)
    {
        string[] scrap =
        [
            "M-6 10V-62H-14V-70H14V-62H6V10Z", "M-22 6V-34H-26V-39H26V-34H22V6Z",
            "M-38 8L-32 -16L-12 -20L0 -40H30L42 -16V8H28V-20L24 -32H4L-4 -18V8Z", "M-5 8V-44Q-5 -56 8 -56H28V-46H10Q5 -46 5 -40V8Z",
        ];
        s.Fill($"M{x - width} {foot}L{x - width * .15f} {foot - height}H{x + width * .15f}L{x + width} {foot}Z", colour);
        // Seeding by place gives a heap its own lasting scatter. Random takes the absolute value
        // of a seed, so heaps at 220 and -220 would share theirs.
        var chance = new Random((int)x);
        for (float along = -.95f; along < 1; along += .06f + chance.NextSingle() * .05f)
        {
            // Follows the outline above: a level top within .15 of the middle, then a slope down
            // to the foot. With along .5 and height 330, rise is 330 * .5 / .85 = 194.
            float rise = height * Math.Min(1, (1 - MathF.Abs(along)) / .85f);
            using var _ = s.At(x + along * width, foot - rise + 6, .7f + chance.NextSingle() * .5f, along * 30 + chance.Next(-40, 40));
            // Numbers 0 to 3 pick an outline, 4 a ring and 5 a cog. This rests on scrap holding
            // four outlines: a fifth would take the ring's number.
            int kind = chance.Next(6);
            if (kind < scrap.Length)
                s.Fill(scrap[kind], colour);
            else if (kind == 4)
                s.Ring(0, -16, 20, colour, 15);
            else
                s.Cog(0, -10, 32, 9, colour);
        }
    }

    private static void PaintCrane(Sketch s, Colour colour)
    {
        using (s.At(120, 480, degrees: -27.5f))
        {
            string lattice = string.Concat(Enumerable.Repeat("l22 -30l22 30", 16));
            s.Line("M0 0H716L682 -30H0", colour, 7);
            s.Line($"M0 0{lattice}", colour, 4);
            s.Disc(712, -8, 16, colour);
        }

        // The tilted boom carries its pulley to about (748, 144); the radius of 16 puts the right
        // edge at 764, where the cable hangs. After a change to the boom's angle or length, cable,
        // grab and vehicle must be moved by hand.
        s.Line("M764 146V214", colour, 4);
        s.Fill("M752 206H776L784 222H808Q816 224 816 244H712Q712 224 720 222H744Z", colour);
        using var _ = s.At(744, 366, scale: .5f, degrees: 9);
        Silhouettes.Vehicle(s, colour, lights: colour);
    }

    private static void PaintBelt(Sketch s)
    {
        for (float x = -210; x < 1100; x += 216)
            s.Line($"M{x} {BeltTop + 50}V{Ground}M{x} {Ground - 8}l108 -90l108 90", Hue.Slate, 12, isRound: false);
        s.Box(Left, BeltTop, 1600, 64, Hue.Ink);
        s.Box(Left, BeltTop + 10, 1600, 44, Hue.Iron);
        // Runs on to 1260, past the housing's front at 1240; the shredder, painted later, covers
        // the end.
        for (float x = Left; x < 1260; x += 18)
        {
            s.Box(x, BeltTop, 13, 7, Hue.Steel, 2);
            s.Box(x, BeltTop + 57, 13, 7, Hue.Iron, 2);
        }

        for (float x = -284; x < 1260; x += 108)
        {
            s.Disc(x, BeltTop + 32, 19, Colour.Mix(Hue.Steel, Hue.Fog, .3f));
            s.Disc(x, BeltTop + 32, 7, Hue.Slate);
            s.Line($"M{x + 49} {BeltTop + 22}l10 10l-10 10", Hue.Ember.Darker(.2f), 6);
        }
    }

    private static void PaintShredder(Sketch s)
    {
        const string housing = "M1240 812V372L1300 312H1740L1800 372V812Z";
        // The opening spans x 1296 to 1744 and y 420 to 704. The rollers, centred on 1424 and 1616
        // with a side of 224, take up 1312 to 1728 and 448 to 672, and so fit inside it.
        const string pit = "M1312 420H1728a16 16 0 0 1 16 16V660L1700 704H1340L1296 660V436a16 16 0 0 1 16 -16Z";
        foreach (var (x, y, length) in new[] { (1654, 168, 70), (1680, 146, 130), (1740, 124, 190) })
            s.Box(x, y, length, 16, Hue.Fog.Fade(.22f), 8);
        s.Box(1648, 204, 56, 112, Enamel.Darker(.4f));
        s.Box(1648, 232, 56, 20, Hue.RustDeep);
        s.Box(1640, 192, 72, 18, Hue.Steel, 4);
        s.Halo(1360, 284, 76, Hue.Ember);
        s.Fill("M1340 304V282a20 20 0 0 1 40 0V304Z", Hue.Ember.Lighter(.35f));
        s.Box(1332, 300, 56, 14, Hue.Iron, 3);

        // The mouth, with its curtain.
        s.Fill("M1136 384H1240V736H1160Z", Enamel.Darker(.5f));
        for (int flap = 0; flap < 4; flap++)
            s.Box(1156 + flap * 21, 412, 17, 244, Hue.Ink.Fade(.75f), 4);
        s.Stripes(1128, 380, 116, 28, Hue.Ember, Hue.Ink, step: 36);

        using (s.Inside(housing))
        {
            s.Box(1240, 312, 560, 500, Enamel.Lighter(.08f), bottom: Enamel.Darker(.35f));
            s.Box(1240, 312, 560, 10, Hue.Bone.Fade(.2f));
            s.Box(1240, 312, 12, 500, Hue.Ember.Fade(.3f));
            s.Box(1768, 312, 32, 500, Hue.Ink.Fade(.28f));
            s.Rivets(1312, 338, 416, 13, Hue.Ink.Fade(.45f), 4);
            s.Stripes(1240, 772, 560, 40, Hue.Ember.Darker(.2f), Hue.Ink, step: 56);
        }

        s.Icon("recycler", 1520, 378, 56, Hue.Bone.Fade(.85f));
        for (int vent = 0; vent < 4; vent++)
            s.Line($"M{1376 + vent * 26} 392l12 -26M{1574 + vent * 26} 392l12 -26", Hue.Ink.Fade(.5f), 9);
        // The inner half of this stroke is painted over by the pit's filling, which leaves a rim
        // of 10.
        s.Line(pit, Enamel.Darker(.55f), 20);
        using (s.Inside(pit))
        {
            s.Box(1296, 420, 448, 284, Hue.Ink, bottom: Hue.EmberDeep);
            s.Halo(1520, 710, 190, Hue.Gorse);
            var chance = new Random(9);
            for (int spark = 0; spark < 22; spark++)
            {
                float x = 1520 + chance.Next(-70, 70), y = 650 + chance.Next(50);
                // Sparks lean away from the middle: at x 1576 the stroke goes 7 right and 8 down,
                // at 1520 straight down.
                s.Line($"M{x} {y}l{(x - 1520) / 8} 8", Hue.Gorse, 3);
            }
        }

        s.Cog(1826, 700, 76, 12, Hue.Iron);
        s.Disc(1826, 700, 44, Hue.Slate);
        s.Disc(1826, 700, 16, Hue.Steel);
    }

    /// <summary>The chute, and the heap of brass and gears below it.</summary>
    private static void PaintYield(Sketch s)
    {
        s.Fill("M1400 724V764L1204 796L1196 764Z", Hue.Steel, Hue.Iron);
        s.Line("M1400 724L1196 764", Hue.Fog, 6);
        var chance = new Random(12);
        for (int row = 0; row < 4; row++)
        {
            // The rows hold 1, 3, 5 and 7 pieces, 27 apart and centred on 1150 before the jitter.
            // Later rows stand lower and cover the ones behind.
            for (int place = 0; place <= row * 2; place++)
            {
                // Numbers are drawn in a fixed order: x, y, then kind. Another draw in this loop
                // would reshuffle the pieces after it.
                float x = 1150 + (place - row) * 27 + chance.Next(-6, 6), y = 768 + row * 15 + chance.Next(-4, 4);
                bool isGear = chance.Next(3) == 0;
                s.Disc(x, y + 3, 17, (isGear ? Hue.Steel : Hue.Brass).Darker(.6f));
                s.Icon(isGear ? "gear" : "soft", x, y, 38, isGear ? Hue.Fog : Hue.Brass);
            }
        }
    }
}
