/*
 * Paints the stage behind an item in the colours of its rarity, and a smaller landscape with the
 * same kind of sky. Both are made on the first request for a rarity and then kept, each in its own
 * dictionary. A stage is built from back to front: wall, gate with the moor in its opening, floor,
 * turntable. Floor, Gate and the table's position are shared by these steps, so moving one of them
 * affects several painters.
 */
using System.Collections.Concurrent;
using Brakmoor.Client.Ui.Kit;
using static Brakmoor.Client.Content.Posters;

namespace Brakmoor.Client.Content;

/// <summary>The poster behind a vehicle or a part: a turntable before the open gate. The sky has the colour of the item's rarity.</summary>
public static class ShowStage
{
    /// <summary>The middle of the turntable, on a screen of 1920 x 1080.</summary>
    public const float TableX = 640, TableY = 672;

    private const float Floor = 568;
    /// <summary>
    /// Used both as an outline and as a clip. Its lower edge must stay equal to Floor, or a gap
    /// opens between the gate and the ground.
    /// </summary>
    private const string Gate = "M120 568V204L180 144H1100L1160 204V568Z";

    /// <summary>
    /// Two dictionaries, because the same rarity stands for a different picture in each. When
    /// threads race for a new key, GetOrAdd may run the factory twice, but all of them receive the
    /// one sprite that was stored.
    /// </summary>
    private static readonly ConcurrentDictionary<int, Sprite> Painted = [], Landscapes = [];

    /// <summary>Light below what hovers. White, to be tinted; the middle of the table is 84 above its lower edge.</summary>
    public static Sprite Beam { get; } = Sketch.Picture("beam", 840, 480, s =>
    {
        // The cone ends at 396, which is 480 - 84, and the arc closes it as the front half of an
        // ellipse: its radius of 380 spans 40 to 800.
        s.Fill("M0 0H840L800 396A380 62 0 0 1 40 396Z", Colour.White.Fade(0), Colour.White.Fade(.2f));
        s.Fill("M130 60H710L680 396A260 42 0 0 1 160 396Z", Colour.White.Fade(0), Colour.White.Fade(.22f));
    });

    public static Sprite For(int rarity) => Painted.GetOrAdd(rarity, static rarity => Poster($"stage-{rarity}", s =>
    {
        var (main, deep) = Hue.Rarity(rarity);
        // The floor hides the lower half of the gate's frame line, and the table stands on the
        // floor, so these four calls can't be reordered.
        PaintWall(s, deep);
        PaintGate(s, main, deep);
        PaintFloor(s, main, deep);
        PaintTable(s, main, deep);
    }));

    /// <summary>The same sky without the gate, behind the picture in the information window.</summary>
    public static Sprite Landscape(int rarity) => Landscapes.GetOrAdd(rarity, static rarity => CreateLandscape(rarity, 600, 672));

    private static Sprite CreateLandscape(int rarity, float width, float height) => Sketch.Picture($"land-{rarity}", width, height, s =>
    {
        var (main, deep) = Hue.Rarity(rarity);
        // Horizon, ground and shadow all derive from the size. With a height of 672 the ground
        // starts at 430 and the horizon lies at 340, so the ground box covers the foot of the
        // hills.
        float ground = height * .64f;
        // Rounds the upper left corner only, by 8 units. The clip holds until the picture is
        // finished.
        using var _ = s.Inside($"M8 0H{width}V{height}H0V8Q0 0 8 0Z");
        var moor = new MoorView(Top: 0, Horizon: ground - 90, main, deep, Scale: .8f);
        moor.PaintSky(s, width * .64f, ground - 210, width * .2f);
        moor.PaintHills(s);
        s.Box(0, ground, width, height - ground, deep.Darker(.55f), bottom: deep.Darker(.1f));
        // Five ovals, from 1 down to .52, lie over one another, so the shadow deepens towards the
        // middle: five layers of .14 add up to about .53.
        for (float size = 1; size > .5f; size -= .12f)
            s.Oval(width / 2, ground + 56, width * .47f * size, 64 * size, Hue.Ink.Fade(.14f));
    });

    private static void PaintWall(Sketch s, Colour deep)
    {
        s.Box(Left, 0, Width, Floor, Hue.Ink, bottom: Colour.Mix(Hue.Slate, deep, .15f));
        for (float x = Left; x < Right; x += 32)
            s.Box(x, 0, 12, Floor, Hue.Ink.Fade(.3f));
        s.Box(Left, 500, Width, Floor - 500, Hue.Ink.Fade(.4f));
    }

    private static void PaintGate(Sketch s, Colour main, Colour deep)
    {
        // Half of this line's width falls inside the gate and is painted over by the moor, which
        // leaves a frame of 22 outside. The ink line drawn under the clip below likewise keeps
        // only its inner 8.
        s.Line(Gate, Colour.Mix(Hue.Slate, deep, .3f), 44);
        using (s.Inside(Gate))
        {
            var moor = new MoorView(Top: 144, Horizon: 466, main, deep);
            moor.PaintSky(s, TableX + 190, 356, 150);
            moor.PaintHills(s);
            s.Line(Gate, Hue.Ink, 16);

            // The hoist and its hook.
            s.Box(1016, 144, 68, 34, Hue.Ink, 6);
            // Five links, from 174 to 270. Each reaches down to y + 28 while the next starts at y
            // + 24, so the chain has no gaps, and the last one ends at 298, inside the block that
            // starts at 292.
            for (float y = 174; y < 290; y += 24)
                s.Line($"M1045 {y + 5}a5 5 0 0 1 10 0v9a5 5 0 0 1 -10 0ZM1050 {y + 16}v12", Hue.Ink, 4);
            s.Box(1036, 292, 28, 26, Hue.Ink, 6);
            s.Line("M1050 316V328a15 15 0 1 1 -15 17", Hue.Ink, 8);
        }

        // The stripes cover the frame's visible 22 units on either side: 98 to 120, and 1160 to
        // 1182.
        foreach (float x in (float[])[98, 1160])
            s.Stripes(x, 420, 22, Floor - 420, Hue.Gorse.Darker(.55f), Hue.Ink);
        s.Rivets(200, 133, 880, 23, Hue.Ink.Fade(.6f));
    }

    private static void PaintFloor(Sketch s, Colour main, Colour deep)
    {
        s.Box(Left, Floor, Width, Height - Floor, Colour.Mix(Hue.Peat, deep, .2f), bottom: Hue.Ink);
        s.Fill($"M128 {Floor}H1152L1620 900H-340Z", main.Fade(.22f), main.Fade(0));
        // The seams stand 150 apart at the wall and 370 apart at the lower edge, so they fan out
        // from the table's middle, where seam 0 is upright. More of them lie to the right because
        // the table stands left of the screen's middle.
        for (int seam = -9; seam <= 12; seam++)
            s.Line($"M{TableX + seam * 150} {Floor}L{TableX + seam * 370} {Height}", Hue.Ink.Fade(.3f), 3);
        // The gaps between the cross seams grow towards the viewer, 36, 64 and 102, to match the
        // fan.
        foreach (float y in (float[])[604, 668, 770])
            s.Box(Left, y, Width, 3, Hue.Ink.Fade(.3f));
    }

    private static void PaintTable(Sketch s, Colour main, Colour deep)
    {
        const float radiusX = 470, radiusY = 84;
        s.Oval(TableX, TableY + 26, radiusX + 24, radiusY + 6, Hue.Ink.Fade(.5f));
        s.Oval(TableX, TableY + 18, radiusX, radiusY, deep.Darker(.68f));
        // Joins the lower oval to the top one, 18 units higher, so that the two read as one thick
        // disc.
        s.Box(TableX - radiusX, TableY, radiusX * 2, 18, deep.Darker(.68f));
        // Stays between 0 and pi, where the sine is positive, so the 13 lamps sit on the front of
        // the rim. The sine also narrows them towards the sides, from about 11 in the middle to
        // 4.6 at the first.
        for (float angle = .2f; angle < 3; angle += MathF.PI / 14)
            s.Oval(TableX + MathF.Cos(angle) * radiusX, TableY + 10 + MathF.Sin(angle) * radiusY, 3 + 8 * MathF.Sin(angle), 3, main);
        s.Oval(TableX, TableY, radiusX, radiusY, Colour.Mix(deep, main, .45f));
        s.Oval(TableX, TableY - 1, radiusX - 12, radiusY - 4, Colour.Mix(Hue.Iron, deep, .45f));
        s.Oval(TableX, TableY - 2, radiusX - 50, radiusY - 12, Colour.Mix(Hue.Steel, deep, .45f));
        for (float size = 1; size > .5f; size -= .08f)
            s.Oval(TableX, TableY - 2, 400 * size, 66 * size, Hue.Ink.Fade(.1f));
    }
}
