/*
 * Builds the landmarks of the moor map out of simple solids, beams and flat sketches on a Diorama.
 * Each public method draws one landmark around the origin, with x and y on the ground and z
 * upwards, and leaves place and scale to its caller. What is drawn later covers what came before,
 * so the order of calls runs roughly from the far side to the near one and is part of the picture.
 * The private helpers at the end draw pieces that several landmarks share. Random details come
 * from generators with fixed seeds, so an extra draw from one changes whatever is drawn from it
 * afterwards.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Content;

/// <summary>The buildings of the map: one for each marker, and the smaller sights between them.</summary>
internal static class MoorLandmarks
{
    private static readonly Colour Stone = new(0xBDB6A8), Slates = new(0x5B7385), Timber = new(0xA8683C), Bark = new(0x7A4E32);
    private static readonly Colour Sawn = new(0xF0CF94), Brick = new(0xB5573F), Red = new(0xD9482F), Rusty = new(0xA85C38);
    private static readonly Colour Steel = new(0x7C929E), Teal = new(0x3F9A96), Tyre = new(0x2C343A), Cream = new(0xF2EAD6);
    /// <summary>
    /// Has to follow the colours it reads, as static fields are set in textual order. Rusty is
    /// listed twice and so comes up in 2 of 8 picks over the whole array. Recycler also picks from
    /// just the first three or five entries, so the order matters too.
    /// </summary>
    private static readonly Colour[] Scrap = [Rusty, Steel, Teal, Red, Cream, Rusty, Slates, Hue.Gorse];

    public static void LumberMill(Diorama d)
    {
        Yard(d, 205, new Colour(0xB08C58));
        // The upper ends are drawn a quarter of the way towards the tank's axis at (-150, 10): x
        // -165 becomes -161.25 and y 25 becomes 21.25. They end at 92, just inside the tank, which
        // starts at 90.
        foreach (var (x, y) in new[] { (-165, -5), (-135, -5), (-165, 25), (-135, 25) })
            d.Beam(Bark, 4, new(x, y, 0), new(x * .75f - 37.5f, y * .75f + 2.5f, 92));
        d.Beam(Bark, 2, new(-165, 25, 4), new(-137, 23, 46), new(-162, 22, 88));
        d.Beam(Bark, 2, new(-135, 25, 4), new(-163, 23, 46), new(-138, 22, 88));
        d.Tower(-150, 10, 90, 27, 27, 38, Teal);
        d.Tower(-150, 10, 128, 31, 1, 18, Slates);
        Chimney(d, -70, -78, 150, 11);

        d.House(-35, -25, 150, 80, 56, Timber, Slates);
        d.Box(-35, -25, 86, 70, 22, 16, Timber, Slates);
        // Windows are placed by hand on the wall: the house is centred on y -25 and 80 deep, so
        // its front lies at y 15. Moving or resizing the house means moving these as well.
        for (int i = 0; i < 5; i++)
            d.FrontWindow(-92 + i * 28, 15, 26, 13, 17);
        d.SideWindow(40, -25, 0, 40, 42);
        d.House(-82, 45, 62, 44, 26, Cream, Red);
        d.FrontWindow(-96, 67, 8, 9, 11);
        d.FrontWindow(-72, 67, 0, 11, 19);

        // The far gantry, the logs, the hanging load and the crane beam come before the near
        // gantry, so that its legs pass in front of them.
        Gantry(d, -128);
        LogPile(d, 112, -70, 4);
        d.Wire(Tyre, 1.5f, new(112, -60, 112), new(112, -60, 72));
        d.Roller(112, -60, 68, 6, 70, Bark, Sawn);
        d.Truss(Red, new(112, -146, 108), new(112, 22, 108), new(0, 0, 14), 12);
        Gantry(d, 0);
        d.Box(112, -60, 102, 16, 22, 16, Hue.Gorse);
        LogPile(d, -48, 128, 3);
        ControlPoint(d, 68, 82, Hue.Gorse);
        Vehicle(d, new(14, 84, 0), -10, Hue.Mere);
        Vehicle(d, new(142, 62, 0), 170, Hue.Rust);
    }

    /// <summary>Terraces inside the frame of a dead gasholder.</summary>
    public static void Arena(Diorama d) => d.Group(default, -30, () =>
    {
        // 32 sectors make an arc of 11.25 degrees, a value that floats hold exactly, so the
        // frame's loop below lands on 90 without drift.
        const int sectors = 32;
        const float arc = 360f / sectors, rim = 208;
        var chance = new Random(3);
        Yard(d, 250, new Colour(0x9C8A6A));
        // Polar angles start at the far side, so -90 to 90 is the back half of the frame: nine
        // posts, 22.5 degrees apart, with eight spans between them. The last post has no span.
        for (float angle = -90; angle <= 90; angle += 2 * arc)
        {
            float next = angle + 2 * arc;
            d.Beam(Rusty, 7, At(angle, rim, 0), At(angle, rim, 142));
            if (next > 90)
                continue;

            d.Truss(Rusty, At(angle, rim, 124), At(next, rim, 124), new(0, 0, 14), 6);
            // One path draws both diagonals: up to the next post, down along it, and up again to
            // the first.
            d.Wire(Rusty.Darker(.4f), 1.5f, At(angle, rim, 60), At(next, rim, 124), At(next, rim, 60), At(angle, rim, 124));
            // The middles of the spans lie at 11.25, 33.75, 56.25 and 78.75 degrees on either
            // side, so the outermost two stay bare and each colour gets three banners.
            if (MathF.Abs(angle + arc) < 60)
                Banner(angle + arc, angle < 0 ? Hue.Mere : Hue.Rust);
        }

        // The floor and the vehicles are drawn between the two halves of the terraces, so the back
        // half lies behind them and the front half covers what it should. Both calls draw from the
        // same generator.
        Terraces(isBack: true);
        d.Pane(new Colour(0xE8BE7A), Diorama.Ring(0, 0, 0, 134));
        d.Flat(default, flat => flat.Glow(0, 0, 150, Hue.Bone.Fade(.75f), .5f));
        // Cutting two points off the start and three off the end leaves the track an open arc, not
        // a closed circle.
        foreach (int radius in (int[])[112, 104, 70])
            d.Wire(Bark.Fade(.28f), 3, Diorama.Ring(0, 0, 0, radius)[2..^3]);
        ControlPoint(d, 0, -14, Red);
        Vehicle(d, new(58, -62, 0), 150, Hue.Rust);
        Vehicle(d, new(-74, -8, 0), 10, Hue.Mere);
        Vehicle(d, new(78, 16, 0), 195, Hue.Rust);
        d.Wire(Hue.Bone, 2, new(-44, -4, 22), new(-14, 0, 21));
        d.Flat(new(56, 10, 20), flat => flat.Fill(Outlines.Rosette(7, 15, 6), Hue.Bone));
        Terraces(isBack: false);

        d.Box(0, 200, 0, 64, 22, 58, Stone);
        d.FrontWindow(0, 211, 0, 36, 38);
        foreach (int side in (int[])[-1, 1])
        {
            d.Tower(side * 42, 202, 0, 17, 15, 70, Stone, sides: 8);
            d.Tower(side * 42, 202, 70, 19, 1, 20, Red, sides: 8);
            Floodlight(At(side * 45, rim + 10, 0), 200);
            Floodlight(At(side * 100, rim + 22, 0), 190);
        }

        d.Flat(new(0, 211, 50), flat => flat.Icon("trophy", 0, -4, 22, Hue.Gorse));

        static Vector3 At(float degrees, float radius, float z) => new(Outlines.Polar(degrees, radius), z);

        void Banner(float angle, Colour colour) => d.Pane(colour,
            At(angle - 4, rim, 124), At(angle + 4, rim, 124), At(angle + 4, rim, 76), At(angle, rim, 86), At(angle - 4, rim, 76));

        void Floodlight(Vector3 foot, float height)
        {
            var head = foot with { Z = height };
            d.Truss(Steel, foot - new Vector3(4, 0, 0), head - new Vector3(4, 0, 0), new(8, 0, 0), 14);
            // The light is a faint triangle from the lamps to two ground points on opposite sides
            // of the middle.
            d.Pane(Hue.Bone.Fade(.11f), head, new(-foot.X * .3f, foot.Y * .1f - 60, 0), new(foot.X * .3f, foot.Y * .1f + 70, 0));
            d.Flat(head, flat =>
            {
                flat.Box(-19, -14, 38, 26, Hue.Slate, 4);
                flat.Glow(0, 0, 74, Diorama.Lamp.Fade(.7f));
                // Remainder and whole division make two rows of three: x is -11, 0 or 11 and y is
                // -6.5 or 4.5.
                for (int lamp = 0; lamp < 6; lamp++)
                    flat.Disc(lamp % 3 * 11 - 11, lamp / 3 * 11 - 6.5f, 4.4f, Colour.White);
            });
        }

        void Terraces(bool isBack)
        {
            // The division i / 4 is a whole one, so i = 5 gives sector 1, angle 11.25, and tier 1.
            // Depth is the y of the block's middle and serves both to split front from back and to
            // sort.
            var blocks = Enumerable.Range(0, sectors * 4).Select(i => (Angle: i / 4 * arc, Tier: i % 4))
                .Select(block => (block.Angle, block.Tier, Depth: At(block.Angle + arc / 2, 140 + block.Tier * 17, 0).Y));
            // The comparison binds before the equality: blocks with a negative depth are kept when
            // isBack is true, the others when it is false. Rising depth paints the farthest first.
            foreach (var (angle, tier, depth) in blocks.Where(block => block.Depth < 0 == isBack).OrderBy(block => block.Depth))
            {
                // Blocks get lower towards the viewer, which keeps the floor in sight. The top
                // tier, 54 before scaling, is about 56 high at the back, where depth is -190, and
                // about 33 at the front.
                float inner = 132 + tier * 17, outer = inner + 17, height = (12 + tier * 14) * (.82f - depth / 900);
                Vector3[] Level(float z) =>
                    [At(angle, inner, z), At(angle + arc, inner, z), At(angle + arc, outer, z), At(angle, outer, z)];
                d.Solid(Level(0), Level(height), Stone, tier == 3 ? Cream : angle < 180 ? Brick : Slates);
                for (int seat = 0; seat < 4 && tier < 3; seat++)
                {
                    var shirt = chance.Next(3) == 0 ? Hue.Bone : angle < 180 ? Hue.Rust : Hue.Mere;
                    // Each spectator has a quarter of the sector and a random place within it, so
                    // they never swap order. The top tier has no spectators.
                    d.Flat(At(angle + arc * (seat + chance.NextSingle()) / 4, inner + 8, height + 3), flat =>
                        flat.Oval(0, 0, 2.2f, 3, shirt));
                }

                // The turn makes a window face outwards: at 180 degrees, the nearest point, it
                // comes to 360 and changes nothing. Walls at the back and sides are skipped.
                if (tier == 3 && depth > 40)
                    d.Group(At(angle + arc / 2, outer, 0), angle + arc / 2 + 180, () => d.FrontWindow(0, 0, 5, 12, 18));
            }
        }
    });

    public static void Workshop(Diorama d)
    {
        Yard(d, 190, new Colour(0x8E8878));
        d.OnGround(-10, 70, flat => flat.Glow(0, 0, 130, Hue.Ember.Fade(.8f), .5f));
        Chimney(d, -122, -8, 138, 12);
        d.Box(-20, -25, 0, 168, 96, 62, Brick);
        for (int bay = 0; bay < 3; bay++)
        {
            // Three bays of 56 fill the hall's 168, from x -104 to 64. Each tooth slopes up from
            // its left edge to 92 at its right, where the upright face takes the panes.
            float left = -104 + bay * 56, right = left + 56;
            Vector3[] Tooth(float y) => [new(left, y, 62), new(right, y, 62), new(right, y, 92)];
            d.Solid(Tooth(-73), Tooth(23), Slates, Brick);
            d.Wire(Cream, 2.5f, new(left, 23, 62), new(right, 23, 92), new(right, -73, 92));
            for (int pane = 0; pane < 5; pane++)
                d.SideWindow(right, -63 + pane * 19, 68, 14, 18, Diorama.Lamp);
        }

        d.FrontWindow(-20, 23, 0, 58, 46);
        // Covers the top 10 of the 46 high doorway, like a shutter that is nearly rolled up.
        d.Pane(Slates.Darker(.3f), new(-49, 23, 46), new(9, 23, 46), new(9, 23, 36), new(-49, 23, 36));
        d.Wire(Hue.Gorse, 3, new(-51, 23, 0), new(-51, 23, 48), new(11, 23, 48), new(11, 23, 0));
        foreach (int x in (int[])[-90, -70, 30, 50])
            d.FrontWindow(x, 23, 22, 11, 22);
        d.House(96, -30, 62, 62, 32, Stone, Teal);
        d.FrontWindow(84, 1, 10, 11, 13);
        d.FrontWindow(108, 1, 0, 13, 23);
        d.SideWindow(127, -30, 14, 14, 14);
        d.Flat(new(-20, 23, 70), flat => flat.Icon("gear", 0, 0, 36, Cream, 2));

        // Makes a stack of four and a stack of three. Tyres are 6 high but 7 apart, which leaves a
        // thin line between them.
        for (int i = 0; i < 7; i++)
            d.Tower(-118 + i / 4 * 24, 62 + i / 4 * 14, i % 4 * 7, 11, 11, 6, Tyre, Tyre.Lighter(.12f));
        Vehicle(d, new(-16, 70, 0), 80, Hue.Gorse);
        d.Beam(Steel, 4, new(48, 66, 0), new(48, 66, 58), new(108, 66, 58), new(108, 66, 0));
        d.Wire(Tyre, 1.5f, new(78, 66, 58), new(78, 66, 34));
        d.Box(78, 66, 20, 22, 14, 15, Red);
        d.Tower(134, 40, 0, 8, 8, 20, Teal);
        d.Tower(148, 52, 0, 8, 8, 20, Red);
        d.Box(52, 124, 0, 22, 22, 20, Timber, Sawn);
        d.Box(78, 122, 0, 17, 17, 14, Timber, Sawn);
    }

    public static void Recycler(Diorama d)
    {
        // The fences, both heaps and the crates draw from this one generator in turn, so changing
        // how many draws one of them takes alters all that follow.
        var chance = new Random(8);
        Yard(d, 220, new Colour(0x80664E));
        d.OnGround(70, 10, flat => flat.Glow(0, 0, 150, Hue.Ember.Fade(.75f), .5f));
        for (int i = 0; i < 9; i++)
            d.Box(-170, 110 - i * 24, 0, 3, 23, 26 + chance.Next(8), Scrap[i % 3]);
        for (int i = 0; i < 12; i++)
            d.Box(-158 + i * 24, -118, 0, 23, 3, 26 + chance.Next(8), Scrap[i % 3]);
        Heap(-92, -52, 66, 44);

        Chimney(d, 112, -92, 168, 10);
        d.Box(74, -60, 0, 76, 66, 48, Slates);
        d.Tower(70, -60, 48, 30, 22, 46, Rusty);
        d.Tower(70, -60, 94, 22, 33, 20, Steel, Hue.Ember);
        d.Flat(new(70, -60, 114), flat => flat.Oval(0, 0, 26, 12, Diorama.Lamp));
        d.Glow(new(70, -60, 120), 84, Hue.Ember.Fade(.7f));
        d.FrontWindow(74, -27, 0, 36, 26, Hue.Ember);
        d.FrontWindow(74, -27, 0, 24, 16);
        d.Wire(Diorama.Lamp, 6, new(74, -26, 0), new(74, 6, 0), new(92, 24, 0));
        d.Truss(Steel, new(-40, -52, 16), new(44, -60, 104), new(0, 0, 11), 10);

        d.Box(-112, 62, 0, 56, 12, 14, Tyre);
        d.Box(-112, 92, 0, 56, 12, 14, Tyre);
        d.Box(-114, 77, 14, 50, 36, 28, Hue.Gorse);
        d.FrontWindow(-102, 95, 26, 15, 12, Hue.Mere.Lighter(.5f));
        d.Wire(Tyre, 1.5f, new(-134, 77, 42), new(-128, 77, 84), new(2, 62, 232), new(2, 62, 196));
        d.Truss(Hue.Gorse, new(-96, 77, 36), new(4, 62, 226), new(-9, 0, 9), 14);
        Heap(22, 104, 54, 38);
        // The body of a vehicle is 21 high, so the wreck ends at 188, just under the magnet at
        // 189. The turret, which a wreck lacks, would reach into it.
        Vehicle(d, new(2, 62, 167), -12, Hue.Mere.Lighter(.3f), isWreck: true);
        d.Tower(2, 62, 189, 13, 10, 7, Red);
        foreach (var (x, y, z) in
            new[] { (140, 0, 0), (140, 0, 1), (140, 0, 2), (164, 0, 0), (164, 0, 1), (140, 26, 0), (164, 28, 0), (122, 84, 0) })
            d.Box(x, y, z * 20, 22, 22, 19, Scrap[chance.Next(5)]);

        void Heap(float x, float y, float radius, float height)
        {
            d.Tower(x, y, 0, radius, 6, height, Bark, sides: 9);
            // The square root spreads the pieces evenly over the disc; without it they would crowd
            // in the middle. Angles from 30 to 269 leave out part of the far side.
            var pieces = Enumerable.Range(0, (int)radius)
                .Select(_ => Outlines.Polar(chance.Next(30, 270), MathF.Sqrt(chance.NextSingle())));
            // Sorts from far to near for a view turned by 30 degrees, whose sine and cosine are .5
            // and .87. Sorting also settles all positions before the first piece is drawn.
            foreach (var piece in pieces.OrderBy(piece => piece.X * .5f + piece.Y * .87f))
            {
                var colour = Colour.Mix(Scrap[chance.Next(Scrap.Length)], Rusty, .3f);
                // Pieces follow the slope of the mound: one in the middle lies at the full height,
                // one at the edge on the ground.
                d.Group(new(x + piece.X * radius, y + piece.Y * radius, (1 - piece.Length()) * height), chance.Next(180), () =>
                {
                    if (chance.Next(4) == 0)
                        d.Roller(0, 0, 6, 8, 5, Tyre, Tyre.Lighter(.15f));
                    else
                        d.Box(0, 0, 0, chance.Next(10, 26), chance.Next(6, 13), chance.Next(4, 11), colour);
                });
            }
        }
    }

    /// <summary>An observatory that draws lightning into the heather.</summary>
    public static void Laboratory(Diorama d)
    {
        Yard(d, 118, new Colour(0x8C8498));
        d.OnGround(30, 20, flat => flat.Glow(0, 0, 190, Hue.Heather.Fade(.55f), .5f));
        d.Tower(-22, -8, 0, 50, 45, 66, Cream, sides: 20);
        d.Tower(-22, -8, 66, 53, 53, 6, Slates, sides: 20);
        // Stacks six cone rings into a dome of radius 46, each covering 15 degrees of its profile.
        // The first goes from radius 46 to 44.4 and is 11.9 high; the last would end in a point
        // and is kept at 1.
        for (int band = 0; band < 6; band++)
        {
            Vector2 from = Outlines.Polar(90 - band * 15, 46), to = Outlines.Polar(75 - band * 15, 46);
            d.Tower(-22, -8, 72 - from.Y, from.X, Math.Max(1, to.X), from.Y - to.Y, Teal.Lighter(.15f), sides: 20);
        }

        d.Flat(new(-22, -8, 72), flat =>
        {
            flat.Glow(-8, -8, 46, Hue.Heather.Fade(.7f));
            flat.Fill("M-20 20Q-22 -22 -6 -42L5 -42Q-6 -18 -3 23Z", Hue.Heather.Lighter(.5f));
            flat.Line("M-12 -10L-48 -40", Hue.Slate, 13);
            flat.Line("M-14 -14L-48 -43", Hue.Brass, 5);
        });
        // The tower tapers from 50 to 45, so its wall is about 47 from the axis halfway up the
        // windows. Turning the group carries each window around that axis.
        foreach (int angle in (int[])[-70, -30, 10])
            d.Group(new(-22, -8, 0), angle, () => d.FrontWindow(0, 47, 30, 9, 20, Hue.Heather.Lighter(.45f)));

        d.Truss(Steel, new(58, -58, 0), new(58, -58, 128), new(10, 0, 0), 12);
        for (int coil = 0; coil < 4; coil++)
            d.Tower(63, -58, 100 + coil * 11, 21 - coil * 4, 21 - coil * 4, 4, Hue.Brass);
        d.Flat(new(63, -58, 152), flat =>
        {
            const string bolt = "M0 0L22 -22L12 -30L48 -56L38 -64L72 -96M22 -22L50 -18L62 -30M0 0L-22 -8L-26 -24L-44 -28";
            flat.Glow(0, 0, 110, Hue.Heather.Fade(.8f));
            flat.Line(bolt, Hue.Heather.Fade(.55f), 7);
            flat.Line(bolt, Colour.White, 2.4f);
            flat.Disc(0, 0, 9, Colour.White);
        });
        d.House(52, 14, 66, 46, 30, Stone, Slates);
        d.FrontWindow(38, 37, 10, 10, 13);
        d.FrontWindow(64, 37, 0, 12, 22);
        foreach (var (x, y, size) in new[] { (-66, 72, 1f), (118, -24, 1.15f), (40, 92, .7f), (112, 52, .55f) })
            d.Flat(new(x, y, 0), flat => Crystals(flat, size));
    }

    public static void Cottage(Diorama d, int kind) => d.Group(default, kind % 2 * -70, () =>
    {
        // Walls and roof depend on the remainder by 3 and the turn on the remainder by 2, so kinds
        // 0 to 5 all look different and kind 6 repeats kind 0.
        d.House(0, 0, 50, 32, 22, kind % 3 == 0 ? Stone : Cream, kind % 3 == 1 ? Brick : Slates);
        d.Box(-16, 0, 34, 7, 7, 12, Stone);
        d.FrontWindow(-12, 16, 8, 7, 8);
        d.FrontWindow(10, 16, 8, 7, 8);
    });

    public static void StoneCircle(Diorama d)
    {
        d.OnGround(0, 0, flat => flat.Oval(0, 0, 76, 38, new Colour(0x86904C).Fade(.8f)));
        // The remainder takes the sign of x, so heights vary between 21 and 39. Stones are sorted
        // from far to near, as in the scrap heaps.
        foreach (var stone in Diorama.Ring(0, 0, 0, 58, 9).OrderBy(stone => stone.X * .5f + stone.Y * .87f))
            d.Tower(stone.X, stone.Y, 0, 9, 6, 30 + stone.X % 9, Stone, sides: 5);
    }

    public static void Bridge(Diorama d, float degrees) => d.Group(default, degrees - 30, () =>
    {
        d.Box(0, 0, 0, 104, 26, 9, Timber, Sawn.Darker(.2f));
        foreach (int side in (int[])[-13, 13])
        {
            d.Truss(Red, new(-44, side, 9), new(44, side, 9), new(0, 0, 18), 8);
            d.Beam(Red, 3.4f, new(-54, side, 9), new(-44, side, 27), new(44, side, 27), new(54, side, 9));
        }
    });

    /// <param name="degrees">0 heads along x.</param>
    public static void Vehicle(Diorama d, Vector3 at, float degrees, Colour paint, bool isWreck = false) => d.Group(at, degrees, () =>
    {
        // Picks the side whose wheels face the viewer, since those go on after the body and the
        // others before it. At 0 degrees the cosine of 15 is positive and the side is 1; at 170
        // that of 185 is negative and it is -1.
        int near = MathF.Cos((degrees + 15) * MathX.Deg2Rad) > 0 ? 1 : -1;
        Wheels(-near);
        d.Box(0, 0, 6, 38, 17, 8, paint);
        d.Box(-4, 0, 14, 17, 14, 7, Tyre, paint);
        Wheels(near);
        if (isWreck)
            return;

        d.Box(-4, 0, 21, 10, 9, 5, Cream);
        d.Wire(Tyre, 3, new(0, 0, 24), new(20, 0, 25));
        d.Glow(new(24, 0, 8), 17, Diorama.Lamp.Fade(.8f));

        void Wheels(int side)
        {
            d.Roller(-12, side * 10, 7, 7, 6, Tyre, Tyre.Lighter(.12f));
            d.Roller(12, side * 10, 7, 7, 6, Tyre, Tyre.Lighter(.12f));
        }
    });

    private static void Yard(Diorama d, float radius, Colour soil) => d.OnGround(0, 0, flat =>
    {
        // Two sines push the edge in and out by up to 6 percent. Over the 90 points they run
        // through almost exactly 5 and 14 turns, so the outline closes without a step. The phase
        // uses the yard's own radius, not size, so both outlines bulge in the same places.
        IEnumerable<Vector2> Edge(float size) => Enumerable.Range(0, 90).Select(i =>
            Outlines.Polar(i * 4, size * (1 + .04f * MathF.Sin(i * .35f + radius) + .02f * MathF.Sin(i * .98f))) * new Vector2(1, .48f));
        flat.Fill(Edge(radius * 1.07f), soil.Darker(.25f).Fade(.45f));
        flat.Shade(Edge(radius), soil, soil.Darker(.15f));
    });

    private static void Chimney(Diorama d, float x, float y, float height, float radius)
    {
        d.Tower(x, y, 0, radius, radius * .72f, height, Brick);
        d.Tower(x, y, height - 22, radius * .8f, radius * .78f, 8, Cream);
        d.Tower(x, y, height - 14, radius * .78f, radius * .85f, 14, Brick, Hue.Ink);
        d.Flat(new(x, y, height), flat =>
        {
            // Puffs drift right ever faster while they rise, grow and fade: the last is 115 to the
            // side with an opacity of .064. From the eleventh on the opacity would be negative.
            for (int puff = 0; puff < 9; puff++)
                flat.Disc(puff * puff * 1.3f + puff * 4, -7 - puff * 9 + puff % 2 * 5, 6 + puff * 2.2f, Cream.Fade(.44f - puff * .047f));
        });
    }

    private static void Gantry(Diorama d, float y)
    {
        d.Beam(Red, 6, new(78, y, 0), new(112, y, 112), new(146, y, 0));
        // At height 46 the slanted legs have come in by 14, to x 92 and 132, which is where the
        // crossbar ends.
        d.Beam(Red, 3, new(92, y, 46), new(132, y, 46));
    }

    private static void LogPile(Diorama d, float x, float y, int rows)
    {
        for (int row = 0; row < rows; row++)
        {
            // Each row has one log fewer and is centred: with four rows the lowest lies at -21,
            // -7, 7 and 21, the next at -14, 0 and 14. A rise of 12 lets logs of radius 7 settle
            // into the gaps below.
            for (int log = 0; log < rows - row; log++)
                d.Roller(x + (log - (rows - row - 1) / 2f) * 14, y, 7 + row * 12, 7, 64, Bark, Sawn);
        }
    }

    private static void ControlPoint(Diorama d, float x, float y, Colour colour)
    {
        var ring = Diorama.Ring(x, y, 0, 34);
        d.Pane(colour.Fade(.25f), ring);
        // The first point is repeated because a wire does not close itself.
        d.Wire(colour, 3, [.. ring, ring[0]]);
        d.Beam(Slates, 3, new(x, y, 0), new(x, y, 66));
        d.Flat(new(x, y, 66), flat => flat.Fill("M1 0C12 -4 20 5 36 1L29 11L35 20C20 24 12 15 1 19Z", colour));
    }

    private static void Crystals(Sketch flat, float size)
    {
        flat.Glow(0, -14 * size, 60 * size, Hue.Heather.Fade(.6f));
        foreach (var (degrees, length) in new[] { (-30, .7f), (32, .8f), (2, 1.1f) })
        {
            // Crystals lean away from each other: the foot moves to the same side as the tilt, by
            // -6, 6.4 and .4 at size 1.
            using var _ = flat.At(degrees * .2f * size, 0, length * size, degrees);
            flat.Fill("M-5 0L-8 -30L0 -42L8 -30L5 0Z", new Colour(0x9468E0));
            flat.Fill("M-5 0L-8 -30L0 -42V0Z", Hue.Heather.Lighter(.5f));
        }
    }
}
