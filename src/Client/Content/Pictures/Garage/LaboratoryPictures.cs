/*
 * Paints the laboratory in separate pieces: the room, a jar empty and full, a still for each count
 * of full jars, and a dark and a lit pipe per jar. The pieces are static properties and meet on
 * the screen only through shared numbers: JarLeft, Floor, StillLeft and the picture sizes. PipeOf
 * works out a pipe's place and size from these, so a moved jar or still takes its pipes along. Jar
 * and still are both built from PaintGlass, PaintMetal and PaintBand.
 */
using Brakmoor.Client.Ui.Kit;
using static Brakmoor.Client.Content.Posters;

namespace Brakmoor.Client.Content;

/// <summary>The laboratory: an old distillery by night. Three jars feed a copper still; whatever holds its item is lit.</summary>
public static class LaboratoryPictures
{
    public const float JarWidth = 320, JarHeight = 480, StillWidth = 640, StillHeight = 680;

    /// <summary>The floor on which jars and still stand, and the still's left side, on a screen of 1920 x 1080.</summary>
    public const float Floor = 780, StillLeft = 1220;

    /// <summary>
    /// Static members are set in the order of the text, so the colours must stay above the
    /// pictures: a picture painted during that setup would otherwise find them unset.
    /// </summary>
    private static readonly Colour Tile = Colour.Mix(Hue.Slate, Hue.LichenDeep, .35f), Copper = Colour.Mix(Hue.EmberDeep, Hue.Ember, .5f);
    private static readonly Colour Brew = Colour.Mix(Hue.Lichen, Hue.Mere, .25f);
    public static Sprite Room { get; } = Poster("room", PaintRoom);

    public static Sprite EmptyJar { get; } = Sketch.Picture("jar-empty", JarWidth, JarHeight, s => PaintJar(s, isLit: false));
    public static Sprite FullJar { get; } = Sketch.Picture("jar-full", JarWidth, JarHeight, s => PaintJar(s, isLit: true));

    /// <summary>By the number of full jars, 0 to 3.</summary>
    public static IReadOnlyList<Sprite> Stills { get; } =
        [.. Enumerable.Range(0, 4).Select(full => Sketch.Picture($"still-{full}", StillWidth, StillHeight, s => PaintStill(s, full)))];

    /// <summary>Each jar's pipe to the still, with its upper left corner on the same screen.</summary>
    public static IReadOnlyList<(Vector2 Corner, Sprite Dark, Sprite Lit)> Pipes { get; } = [.. Enumerable.Range(0, 3).Select(PipeOf)];

    /// <summary>
    /// Jars are 320 wide and stand 336 apart, which leaves gaps of 16: their left sides are at 48,
    /// 384 and 720.
    /// </summary>
    public static float JarLeft(int jar) => 48 + jar * 336;

    private static (Vector2 Corner, Sprite Dark, Sprite Lit) PipeOf(int jar)
    {
        // The upright lies 20 inside the pipe's picture, so 140 puts it on the jar's middle at
        // 160. Each further jar's pipe starts 42 lower, which keeps the level runs apart.
        var corner = new Vector2(JarLeft(jar) + 140, 156 + jar * 42);
        // The pipes end at x 1520, which is 300 inside the still, and at y 304, which is 4 below
        // the jar's top. Jar 0 gives 1332 x 148 and jar 2 gives 660 x 64. Pipe needs a height
        // above 52, where its bend begins.
        var size = new Vector2(StillLeft + 300, Floor - JarHeight + 4) - corner;
        return (corner, Pipe(size.X, size.Y, isLit: false), Pipe(size.X, size.Y, isLit: true));
    }

    /// <summary>Rises from its lower left corner and runs to the right.</summary>
    private static Sprite Pipe(float width, float height, bool isLit) => Sketch.Picture("pipe", width, height, s =>
    {
        string run = $"M20 {height}V52Q20 20 52 20H{width}";
        if (isLit)
            s.Line(run, Brew.Fade(.14f), 40, isRound: false);
        s.Line(run, Hue.Ink, 26, isRound: false);
        s.Line(run, isLit ? Brew : Hue.Iron, 16, isRound: false);
        s.Line($"M60 16H{width}", Hue.Bone.Fade(isLit ? .55f : .12f), 3);
        // A dark pipe fails the test at once and gets no bubbles. The remainder varies the radius:
        // x of 96, 143 and 190 gives 2, 4 and 3.
        for (float x = 96; isLit && x < width; x += 47)
            s.Disc(x, 22, 2 + x % 3, Hue.Bone.Fade(.8f));
        // The clamps repeat at the jars' spacing, so those of the three pipes line up on the
        // screen. Widths of 1332, 996 and 660 get three, two and one.
        for (float x = 180; x < width - 300; x += 336)
        {
            s.Box(x, 3, 20, 34, Copper.Darker(.25f), 4);
            s.Box(x, 7, 20, 7, Copper.Lighter(.3f));
        }
    });

    private static void PaintRoom(Sketch s)
    {
        s.Box(Left, 0, Width, Floor, Tile.Darker(.6f));
        var chance = new Random(3);
        for (float y = 0; y < Floor; y += 52)
        {
            for (float x = Left; x < Right; x += 52)
                s.Box(x, y, 49, 49, Tile.Darker(.15f + chance.NextSingle() * .22f), 4);
        }

        string window = Outlines.Circle(350, 1540, 450);
        s.Line(window, Tile.Darker(.05f), 52);
        using (s.Inside(window))
        {
            var moor = new MoorView(Top: 100, Horizon: 560, Colour.Mix(Hue.Mere, Hue.Lichen, .3f), Hue.MereDeep, Scale: .8f);
            moor.PaintSky(s, 1690, 178, 24);
            moor.PaintHills(s);
            s.Line("M1190 450H1890M1292 202L1788 698M1788 202L1292 698", Hue.Ink, 8);
        }

        s.Line(window, Hue.Ink, 14);
        foreach (float x in (float[])[-200, 1052, 1990])
        {
            for (int shelf = 0; shelf < 3; shelf++)
                PaintShelf(s, x, 430 + shelf * 130, shelf);
        }

        s.Box(Left, 0, Width, 190, Hue.Ink, bottom: Hue.Ink.Fade(0));
        // The window reaches down to y 800, past the floor at 780, so the floor has to be painted
        // after it.
        s.Box(Left, Floor, Width, Height - Floor, Hue.Peat, bottom: Hue.Ink);
        s.Box(Left, Floor, Width, 8, Hue.Steel);
        s.Box(Left, Floor + 8, Width, 10, Hue.Slate);
    }

    private static void PaintShelf(Sketch s, float x, float y, int shelf)
    {
        string[] flasks =
        [
            "M-7 -70H7V-44L24 -6Q26 0 18 0H-18Q-26 0 -24 -6L-7 -44Z", "M-6 -78H6V-43A22 22 0 1 1 -6 -43Z",
            "M-6 -62H6V-52L15 -44V0H-15V-44L-6 -52Z",
        ];
        Colour[] liquids = [Hue.Heather, Hue.Ember, Brew, Hue.Mere, Hue.Rust];
        for (int i = 0; i < 2; i++)
        {
            using var place = s.At(x + 30 + i * 48, y);
            // The liquid's box reaches below the flask's foot at 0; this clip cuts it to the
            // glass.
            using var glass = s.Inside(flasks[(i + shelf) % 3]);
            s.Box(-30, -80, 60, 80, Hue.Fog.Fade(.25f));
            s.Box(-30, -24 - i * 4, 60, 40, (liquids[(i + shelf * 2) % liquids.Length]).Darker(.25f));
            s.Line("M-9 -26V-10", Hue.Bone.Fade(.45f), 3);
        }

        s.Box(x, y, 108, 10, Copper.Darker(.55f), 2);
        s.Fill($"M{x + 14} {y + 10}h22l-22 22ZM{x + 94} {y + 10}h-22l22 22Z", Hue.Ink);
    }

    /// <summary>
    /// The glass comes first, so that the two bands cover its joints with lid and base.
    /// </summary>
    private static void PaintJar(Sketch s, bool isLit)
    {
        var metal = isLit ? Copper : Copper.Darker(.45f);
        PaintGlass(s, 12, 64, JarWidth - 24, 320, level: isLit ? .94f : 0);
        PaintMetal(s, "M140 0H180V18Q280 22 300 56H20Q40 22 140 18Z", 20, 280, metal);
        PaintBand(s, 4, 50, JarWidth - 8, metal);
        s.Box(8, 388, JarWidth - 16, 92, Hue.Slate, 4);
        PaintBand(s, 4, 372, JarWidth - 8, metal);
    }

    private static void PaintStill(Sketch s, int full)
    {
        PaintGlass(s, 60, 200, 520, 420, level: .06f + full * .3f);
        PaintMetal(s, "M296 30H344Q346 56 400 70Q552 104 576 190H64Q88 104 240 70Q294 56 296 30Z", 64, 512, Copper);
        s.Box(284, 22, 72, 14, Copper.Lighter(.25f), 5);
        PaintBand(s, 44, 184, 552, Copper);
        PaintMetal(s, "M60 630H580L604 680H36Z", 36, 568, Copper.Darker(.4f));
        PaintBand(s, 44, 612, 552, Copper);
        for (int lamp = 0; lamp < 3; lamp++)
        {
            s.Disc(272 + lamp * 48, 657, 15, Hue.Ink);
            s.Disc(272 + lamp * 48, 657, 10, lamp < full ? Brew.Lighter(.2f) : Hue.Iron);
        }

        // The gauge rises with every jar.
        s.Disc(320, 128, 44, Copper.Darker(.55f));
        s.Disc(320, 126, 36, Hue.Bone);
        s.Line("M298 141A27 27 0 0 1 333 102", Hue.Steel, 6, isRound: false);
        s.Line("M336 104A27 27 0 0 1 342 141", Colour.Mix(Hue.LichenDeep, Hue.Lichen, .6f), 6, isRound: false);
        // Zero to three jars put the needle at -115, -47, 21 and 89 degrees. The green arc begins
        // at about 36, so only the third jar brings the needle into it.
        using var _ = s.At(320, 126, degrees: -115 + full * 68);
        s.Fill("M-4 6L0 -28L4 6Z", Hue.RustDeep);
        s.Disc(0, 0, 6, Hue.Ink);
    }

    /// <summary>
    /// The level is the filled part of the height, 0 to 1, measured from the bottom: a full jar's
    /// .94 puts the surface at 64 + 320 * .06 = 83.2. At 0 neither liquid nor bubbles are painted.
    /// </summary>
    private static void PaintGlass(Sketch s, float x, float y, float width, float height, float level)
    {
        s.Box(x, y, width, height, Colour.Mix(Hue.Ink, Hue.Steel, .35f).Fade(.9f));
        if (level > 0)
        {
            float surface = y + height * (1 - level);
            s.Box(x, surface, width, height * level, Colour.Mix(Brew, Hue.LichenDeep, .5f), bottom: Brew);
            s.Box(x, surface, width, 6, Brew.Lighter(.5f));
            var chance = new Random(5);
            for (int bubble = 0; bubble < width * level / 5; bubble++)
            {
                float across = x + 12 + chance.NextSingle() * (width - 24);
                // Keeps the bubbles' centres from 14 below the surface to 6 above the bottom. That
                // needs a liquid deeper than 20; the still without full jars has 420 * .06 = 25.2.
                float down = surface + 14 + chance.NextSingle() * (height * level - 20);
                s.Ring(across, down, 2.5f + chance.Next(6), Hue.Bone.Fade(.45f), 2);
            }
        }

        s.Box(x + 7, y + 20, width / 40, height - 50, Hue.Bone.Fade(.25f), 4);
        s.Line($"M{x} {y}v{height}M{x + width} {y}v{height}", Hue.Fog.Fade(.55f), 4, isRound: false);
    }

    /// <summary>Round metal: a streak of light on the left, shade on the right.</summary>
    private static void PaintMetal(Sketch s, string outline, float x, float width, Colour metal)
    {
        // The boxes are as tall as the still, and the shades run past the right edge. Only this
        // clip brings them to the outline, which lets the jar's small lid use the same code.
        using var _ = s.Inside(outline);
        s.Box(x, 0, width, StillHeight, metal);
        s.Box(x + width * .2f, 0, width * .13f, StillHeight, metal.Lighter(.3f));
        s.Box(x + width * .36f, 0, width * .03f, StillHeight, metal.Lighter(.3f));
        s.Box(x + width * .66f, 0, width, StillHeight, metal.Darker(.2f));
        s.Box(x + width * .84f, 0, width, StillHeight, metal.Darker(.38f));
    }

    private static void PaintBand(Sketch s, float x, float y, float width, Colour metal)
    {
        s.Box(x, y, width, 22, metal.Darker(.35f), 5);
        s.Box(x, y, width, 5, metal.Lighter(.2f), 3);
        s.Rivets(x + 16, y + 13, width - 32, (int)(width / 34), metal.Lighter(.25f), 3);
    }
}
