/*
 * Paints the whole map once, as a single large sprite with fixed random seeds. Paint lays down the
 * sky, the land, the ripples, the fields and the roads directly, while sheep, plants and buildings
 * are queued in _props and drawn afterwards by their ground y, so that nearer things cover farther
 * ones. Positions are given on flat ground, and MoorLand supplies the relief, scale, light and
 * haze for them. All steps share one random generator, so their order and their number of draws
 * shape the picture.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Content;

/// <summary>The illustrated map of the moor at sunset. All positions are pixels from its upper left corner.</summary>
public sealed class MoorMap
{
    public const int Width = 2560, Height = 1440;

    /// <summary>Where the trail of each marker touches its landmark.</summary>
    public static readonly Vector2 Casual = new(812, 750), Arena = new(1450, 838), Workshop = new(610, 1072);
    /// <summary>
    /// AddBuildings holds positions of its own: the recycler stands at 1950, 1010, 52 above its
    /// marker. A landmark that moves needs both changed, and usually its road as well.
    /// </summary>
    public static readonly Vector2 Recycler = new(1950, 1062), Laboratory = new(1940, 492);

    /// <summary>The centre of the 1920 x 1080 view that shows all five.</summary>
    public static readonly Vector2 StartCentre = new(1280, 664);

    /// <summary>
    /// The ridges, the sky's glow and the reflection on the water are all placed by this point.
    /// </summary>
    internal static readonly Vector2 Sun = new(1040, 272);

    /// <summary>
    /// Ground positions, lifted onto the relief only when painted. Roads and Fields stand above
    /// Picture so that they are filled before its painter can run.
    /// </summary>
    private static readonly Vector2[][] Roads =
    [
        MoorLand.Spline(new(-20, 1420), new(330, 1290), new(520, 1140), new(780, 1070), new(930, 985), new(1032, 950), new(1200, 925),
            new(1450, 870)),
        MoorLand.Spline(new(1450, 870), new(1620, 935), new(1760, 1020), new(2000, 1090), new(2270, 1060), new(2580, 1120)),
        MoorLand.Spline(new(900, 720), new(1010, 742), new(1098, 752), new(1180, 800), new(1215, 870), new(1280, 912)),
        MoorLand.Spline(new(640, 720), new(470, 745), new(260, 720), new(-20, 800)),
        MoorLand.Spline(new(1640, 945), new(1760, 860), new(1770, 760), new(1900, 715), new(2090, 690), new(2110, 640), new(2000, 600)),
        MoorLand.Spline(new(1700, 985), new(1640, 1070), new(1540, 1125), new(1400, 1120)),
    ];

    /// <summary>
    /// Corners go clockwise as seen on the map, from the upper left, and each field is convex.
    /// IsField depends on that, and PaintFields takes corners 0 and 1 as the far edge and 3 and 2
    /// as the near one.
    /// </summary>
    private static readonly Vector2[][] Fields =
    [
        [new(330, 800), new(520, 790), new(560, 870), new(350, 890)], [new(520, 790), new(720, 815), new(740, 880), new(560, 870)],
        [new(720, 815), new(930, 800), new(915, 890), new(740, 880)], [new(1170, 985), new(1330, 990), new(1350, 1080), new(1215, 1085)],
        [new(1330, 990), new(1590, 990), new(1560, 1050), new(1345, 1062)],
        [new(720, 1150), new(930, 1075), new(985, 1150), new(800, 1240)],
    ];

    private readonly MoorLand _land = new();
    private readonly Random _chance = new(5);
    /// <summary>
    /// Y is the place on flat ground, not the lifted one, and is used just for sorting.
    /// </summary>
    private readonly List<(float Y, Action Draw)> _props = [];
    private readonly Sketch _sketch;

    private MoorMap(Sketch sketch) => _sketch = sketch;

    /// <summary>Takes about a second to paint: show it with a <see cref="LargeImage"/>.</summary>
    public static Sprite Picture { get; } = Sketch.Picture("moor-map", Width, Height, sketch => new MoorMap(sketch).Paint());

    private void Paint()
    {
        PaintSky();
        _sketch.Pixels(_land.Paint(), Width, Height);
        PaintRipples();
        PaintFields();
        PaintRoads();
        AddPlants();
        AddBuildings();
        // Runs after every step that queues something, PaintFields with its sheep included. The
        // sort is stable, so things with the same y keep the order in which they were added. Some
        // painters draw random numbers here, in that sorted order.
        foreach (var prop in _props.OrderBy(prop => prop.Y))
            prop.Draw();

        PaintAir();
    }

    /// <summary>
    /// A point is inside when it lies on the inner side of all four edges, tested by the sign of a
    /// cross product. A field listed anticlockwise would never match, and points on an edge count
    /// as outside.
    /// </summary>
    private static bool IsField(Vector2 ground) => Fields.Any(field => Enumerable.Range(0, 4).All(i =>
        (field[(i + 1) % 4].X - field[i].X) * (ground.Y - field[i].Y) > (field[(i + 1) % 4].Y - field[i].Y) * (ground.X - field[i].X)));

    private float Between(float min, float max) => float.Lerp(min, max, _chance.NextSingle());

    /// <summary>
    /// A straight line would cut through hills, so it is split into steps, 13 points by default,
    /// and each is lifted on its own.
    /// </summary>
    private IEnumerable<Vector2> Along(Vector2 from, Vector2 to, int steps = 12) =>
        Enumerable.Range(0, steps + 1).Select(step => _land.Lift(Vector2.Lerp(from, to, step / (float)steps)));

    private void PaintSky()
    {
        _sketch.Shade($"M0 0H{Width}V370H0Z", Hue.Peat, new Colour(0x1C3B58), new Colour(0x5C527A), new Colour(0xD9787A),
            new Colour(0xFFB060));
        _sketch.Glow(Sun.X, Sun.Y + 30, 900, Hue.Ember.Fade(.8f), .3f);
        for (int star = 0; star < 120; star++)
            _sketch.Disc(Between(0, Width), Between(0, 170), Between(.8f, 1.7f), Hue.Bone.Fade(Between(.1f, .6f)));
        // The discs go from large and faint to small and solid, which builds a halo around the
        // sun.
        foreach (var (radius, opacity) in new[] { (150, .1f), (112, .18f), (82, 1) })
            _sketch.Disc(Sun.X, Sun.Y, radius, Hue.Gorse.Lighter(.55f).Fade(opacity));
        foreach (var (x, y, length) in
            new[] { (760, 236, 250), (830, 254, 150), (1090, 214, 260), (1190, 232, 240), (250, 214, 300), (1560, 200, 220) })
            _sketch.Box(x, y, length, 9, new Colour(0xFFB98A).Fade(.45f), 5);

        // The far ridge, the works and the near ridge are painted in this order, so the near one
        // can hide the foot of the works.
        Ridge(312, 74, 3, new Colour(0x8C6488));
        using (_sketch.At(1400, 334))
        {
            const string works = "M0 0Q12 -30 8 -62H38Q34 -30 46 0ZM52 0Q63 -26 59 -54H85Q81 -26 92 0Z"
                + "M98 0V-26H122L124 -92H130L132 -26H146L148 -76H153L155 -26H176V0Z";
            _sketch.Shade(works, new Colour(0x6C5078), new Colour(0xA8707E));
        }

        Ridge(346, 44, 8, new Colour(0x7A587C));

        void Ridge(float level, float swing, int seed, Colour colour)
        {
            // One point every 8 pixels, 321 in all, reaches both edges. The swing is damped around
            // x 1190, where its factor is .15, and grows with distance up to 1.3, about 750 pixels
            // away, so the hills stay low near the sun.
            var crest = Enumerable.Range(0, Width / 8 + 1).Select(step => step * 8f).Select(x => new Vector2(x,
                level - swing * (MoorLand.Noise(new Vector2(x, 900), 260, seed) + .55f)
                    * Math.Min(1.3f, .15f + MathF.Abs(x - Sun.X - 150) / 650)));
            _sketch.Shade([.. crest, new(Width, 380), new(0, 380)], colour.Darker(.2f), colour, MoorLand.Haze);
        }
    }

    private void PaintRipples()
    {
        for (int i = 0; i < 2600; i++)
        {
            var at = new Vector2(Between(700, 1850), Between(390, Height));
            float length = Between(10, 36) * MoorLand.ScaleAt(at.Y);
            // The distance is negative on water, and asking for .8 of the length keeps a streak
            // clear of the shore. The random draws come before the test, so rejected tries still
            // use up their numbers.
            if (_land.WaterDistance(at) < -length * .8f && i % 3 == 0)
                _sketch.Box(at.X - length / 2, at.Y, length, 2, Hue.Bone.Fade(.28f), 1);
        }

        // The sun's reflection: eleven bars below it that on the whole get shorter and fade from
        // .9 to .4 towards the viewer.
        for (int row = 0; row < 11; row++)
        {
            float length = Between(70, 130) - row * 6;
            _sketch.Box(Sun.X - length / 2 + Between(-14, 14), 412 + row * 8, length, 3.5f, Hue.Gorse.Lighter(.75f).Fade(.9f - row * .05f),
                2);
        }
    }

    private void PaintFields()
    {
        // One colour for each entry of Fields, by index; a new field needs one here too.
        Colour[] crops = [new(0x7FA04C), new(0xC9A44E), new(0x5F8C4A), new(0x86A550), new(0xC29A4A), new(0x7A5A3E)];
        foreach (var (index, field) in Fields.Index())
        {
            Vector2[] edge = [.. Enumerable.Range(0, 4).SelectMany(i => Along(field[i], field[(i + 1) % 4]))];
            bool isPasture = index is 0 or 2 or 3;
            _sketch.Fill(edge, MoorLand.Lit(crops[index], .62f).Fade(.85f));
            // Twelve furrows, from .06 to .94, join matching points of the far and near edges, so
            // they fan out with the shape of the field.
            for (float part = .06f; part < 1 && !isPasture; part += .08f)
                _sketch.Line(Along(Vector2.Lerp(field[0], field[1], part), Vector2.Lerp(field[3], field[2], part)), Hue.Ink.Fade(.2f), 4);

            // Three strokes make a wall: a shadow pushed aside, a dark base, and a light top 3
            // higher.
            _sketch.Line(edge.Select(point => point + new Vector2(3, 3)), Diorama.Shadow.Fade(.35f), 7);
            _sketch.Line(edge, new Colour(0x565C68), 6);
            _sketch.Line(edge.Select(point => point - new Vector2(0, 3)), new Colour(0xB0A898), 3.5f);
            for (int sheep = 0; sheep < 7 && isPasture; sheep++)
            {
                float across = Between(.1f, .9f);
                // Picks the same share along the far and near edges and then a point between the
                // two, so a sheep stays inside its field however skewed that is.
                Add(Vector2.Lerp(Vector2.Lerp(field[0], field[1], across), Vector2.Lerp(field[3], field[2], across), Between(.2f, .9f)), 1,
                    Sheep);
            }
        }
    }

    private void PaintRoads()
    {
        // Each layer is painted for all roads before the next one starts; otherwise the dark edge
        // of one road would cross the surface of another at a junction.
        foreach (var (colour, width) in new[] { (new Colour(0x4A4038), 27), (new Colour(0xBFA070), 21), (new Colour(0x9C8A58), 4) })
        {
            // Steps that start on water or within 12 of it are left out; the two bridges stand on
            // such roads.
            foreach (var (from, to) in Roads.SelectMany(road => road.Zip(road.Skip(1))).Where(step => _land.WaterDistance(step.First) > 12))
                _sketch.Line([_land.Lift(from), _land.Lift(to)], MoorLand.Hazy(colour, from.Y), width * MoorLand.ScaleAt(from.Y));
        }
    }

    private void AddPlants()
    {
        for (int i = 0; i < 15000; i++)
        {
            // Tries go 150 past the lower edge, so that plants rooted below it can still reach
            // into the picture.
            var ground = new Vector2(Between(0, Width), Between(MoorLand.Horizon + 12, Height + 150));
            // Keeps plants off shores, yards, fields and anything within about 25 pixels of a road
            // point, 620 being a squared distance.
            if (_land.WaterDistance(ground) < 12 || MoorLand.IsYard(ground) || IsField(ground)
                || Roads.Any(road => road.Any(point => Vector2.DistanceSquared(point, ground) < 620)))
                continue;

            // Noise sets the base, added bumps make woods and subtracted ones make clearings
            // around landmarks. A bump is worth its full weight in its middle and .37 of it one
            // radius away.
            float wood = MoorLand.Noise(ground, 240, 52) + Around(ground, 620, 590, 400, 110) * 1.3f + Around(ground, 2300, 900, 230, 130)
                + Around(ground, 260, 1020, 200, 130) + Around(ground, 1950, 1330, 260, 110) - Around(ground, 1450, 930, 520, 230)
                - Around(ground, 1930, 640, 330, 150) - Around(ground, 700, 880, 330, 130) - Around(ground, 1120, 610, 190, 90) * 2;
            // One number decides the whole chain, so the order of the tests matters: outside the
            // woods, luck between .26 and .6 leaves the ground bare. Dividing by the squared scale
            // thins out pines in front, where each covers more: at scale 1 the limit is .42, at .5
            // it is 1.68 and each try in a wood succeeds.
            float luck = _chance.NextSingle(), crowding = MoorLand.ScaleAt(ground.Y);
            if (wood > .42f && luck < .42f / (crowding * crowding))
                Add(ground, Between(.7f, 1.25f), Pine);
            else if (luck < .012f)
                Add(ground, Between(.5f, 1.5f), Boulder);
            else if (luck < .26f && MoorLand.Noise(ground, 120, 80) > .3f)
                Add(ground, Between(.7f, 1.2f), Gorse);
            else if (luck > .6f && _land.IsHeather(ground) && MoorLand.Noise(ground, 90, 85) > .08f)
                Add(ground, Between(.7f, 1.3f), Heather);
            else if (luck > .9f)
                Add(ground, Between(.7f, 1.2f), Rushes);
        }

        static float Around(Vector2 ground, float x, float y, float radiusX, float radiusY) =>
            MathF.Exp(-new Vector2((ground.X - x) / radiusX, (ground.Y - y) / radiusY).LengthSquared());
    }

    private void AddBuildings()
    {
        Build(770, 690, 1, MoorLandmarks.LumberMill);
        Build(1450, 745, 1.04f, MoorLandmarks.Arena);
        Build(610, 1030, 1.04f, MoorLandmarks.Workshop);
        Build(1950, 1010, 1.02f, MoorLandmarks.Recycler);
        Build(1930, 585, .95f, MoorLandmarks.Laboratory);
        Build(1905, 800, .8f, MoorLandmarks.StoneCircle);
        Build(1098, 752, .7f, d => MoorLandmarks.Bridge(d, 22));
        Build(1032, 951, .9f, d => MoorLandmarks.Bridge(d, -28));
        Build(1170, 930, .85f, d => MoorLandmarks.Vehicle(d, default, -48, Hue.Gorse));
        Build(1762, 850, .75f, d => MoorLandmarks.Vehicle(d, default, 80, Hue.Bone));
        // The index serves as the kind, and these six give six different cottages.
        foreach (var (kind, (x, y)) in new[] { (1420, 1100), (1490, 1095), (1565, 1088), (1470, 1160), (1560, 1162), (1635, 1130) }.Index())
            Build(x, y, .92f, d => MoorLandmarks.Cottage(d, kind));
        foreach (var (x, y, turn) in new[] { (250, 500, 10), (390, 490, 50), (520, 480, 85) })
            Add(new Vector2(x, y), 1, tone => Turbine(tone, turn));
        Add(new Vector2(1112, 592), 1.08f, Viaduct);
        Add(new Vector2(1240, 1215), 1, Boat);

        // Sorts by the y of the building's middle, so a plant in front of that line is drawn over
        // it even where it stands beside a wall.
        void Build(float x, float y, float scale, Action<Diorama> build) =>
            _props.Add((y, () => Diorama.Draw(_sketch, _land.Lift(new Vector2(x, y)), scale, build)));
    }

    private void PaintAir()
    {
        foreach (var (x, y, radius) in
            new[] { (560, 430, 420), (1560, 470, 380), (2300, 560, 380), (200, 700, 330), (1150, 1160, 330), (2250, 1230, 380) })
            _sketch.Glow(x, y, radius, new Colour(0xF0D0C8).Fade(.3f), .13f);
        foreach (var (x, y, size) in new[] { (1230, 300, 1f), (1262, 284, .8f), (1280, 310, .7f), (1206, 278, .6f), (1310, 292, .55f) })
        {
            using var _ = _sketch.At(x, y, size);
            _sketch.Line("M-13 -3Q-5 -8 0 1Q5 -8 13 -5", Hue.Slate, 2.4f);
        }

        // Starts fully transparent at y 900, so the darkening towards the lower edge has no
        // visible beginning.
        _sketch.Shade($"M0 900H{Width}V{Height}H0Z", Diorama.Shadow.Fade(0), Diorama.Shadow.Fade(.2f), Hue.Ink.Fade(.65f));
    }

    /// <summary>Queues a small thing that is drawn around its foot, in the light and haze of its place.</summary>
    private void Add(Vector2 ground, float size, Action<Tone> draw) => _props.Add((ground.Y, () =>
    {
        var foot = _land.Lift(ground);
        // Where the land gets no light, .45 remains, so things in the shade keep their colours.
        float light = .45f + .55f * _land.LightAt(ground);
        using var _ = _sketch.At(foot.X, foot.Y, size * MoorLand.ScaleAt(ground.Y));
        // The painter gives a colour and how much sun that face gets; light and haze of the place
        // are added here. Shadows are painted without it.
        draw((rgb, sun) => MoorLand.Hazy(MoorLand.Lit(new Colour(rgb), sun * light), ground.Y));
    }
    ));

    private void Pine(Tone tone)
    {
        // One pine in 14 is brown and the rest are split evenly between two greens.
        uint green = _chance.Next(14) == 0 ? 0xC08A3Au : _chance.Next(2) == 0 ? 0x3F7A55u : 0x356B58u;
        _sketch.Fill("M-8 0L14 -5L58 14L8 7Z", Diorama.Shadow.Fade(.24f));
        _sketch.Box(-2, -10, 4, 11, tone(0x6A4630, .3f));
        // The whole shape is painted dark and its left half again in full light, as the other
        // painters also light the left side.
        _sketch.Fill("M0 -70L10 -48H6L15 -28H10L20 -8Q0 -2 -20 -8L-10 -28H-15L-6 -48H-10Z", tone(green, .1f));
        _sketch.Fill("M0 -70L1 -47L-3 -46L2 -26L-4 -25L1 -5Q-10 -5 -20 -8L-10 -28H-15L-6 -48H-10Z", tone(green, 1));
    }

    private void Boulder(Tone tone)
    {
        _sketch.Oval(10, 1, 20, 5, Diorama.Shadow.Fade(.28f));
        _sketch.Fill("M-15 1L-11 -12L0 -18L12 -11L16 1L2 4Z", tone(0xA8A8AC, .15f));
        _sketch.Fill("M-15 1L-11 -12L0 -18L4 -8L-2 3Z", tone(0xB8B4B0, 1));
    }

    private void Gorse(Tone tone)
    {
        _sketch.Oval(8, 1, 18, 4, Diorama.Shadow.Fade(.25f));
        _sketch.Fill("M-15 1A8 8 0 0 1 -8 -10A9 9 0 0 1 8 -10A8 8 0 0 1 15 1Z", tone(0x3F6A3C, .4f));
        for (int flower = 0; flower < 7; flower++)
            _sketch.Disc(Between(-11, 8), Between(-14, -4), 2.5f, tone(0xFFD040, 1.1f));
    }

    private void Heather(Tone tone)
    {
        _sketch.Fill("M-11 1A6 6 0 0 1 -4 -6A6 6 0 0 1 6 -5A5 5 0 0 1 12 1Z", tone(0x68497A, .5f));
        _sketch.Fill("M-11 -1A6 6 0 0 1 -4 -6A6 6 0 0 1 5 -6Q-2 -1 -11 -1Z", tone(0xB484C4, 1));
    }

    private void Rushes(Tone tone) => _sketch.Line("M-3 0L-6 -7M0 0V-10M3 0L6 -7", tone(0x4A6638, .5f), 1.6f);

    private void Sheep(Tone tone)
    {
        _sketch.Oval(4, 1, 10, 2.5f, Diorama.Shadow.Fade(.3f));
        _sketch.Line("M-4 0V-4M4 0V-4", Hue.Ink, 2);
        _sketch.Oval(0, -7, 8.5f, 5.5f, Hue.Bone);
        // The head goes to -8 or 8, so a sheep faces left or right.
        _sketch.Oval(_chance.Next(2) * 16 - 8, -7, 3, 3.4f, Hue.Slate);
    }

    private void Turbine(Tone tone, float turn)
    {
        _sketch.Fill("M-5 0L-2 -150H2L5 0Z", tone(0xF0E8E0, .8f));
        for (int blade = 0; blade < 3; blade++)
        {
            using var _ = _sketch.At(0, -150, 1, turn + blade * 120);
            // The turbine placed with a turn of 50 has one broken blade, 30 long in place of 82.
            // The test needs exactly that number, so changing the turn in AddBuildings mends it.
            _sketch.Fill(turn == 50 && blade == 1 ? "M-3 0L-5 -30L4 -24L3 0Z" : "M-3 0L-6 -20L0 -82L3 0Z", tone(0xF0E8E0, 1));
        }
    }

    private void Viaduct(Tone tone)
    {
        // Arches are 58 apart but 60 wide, so they overlap by 2 and show no seams. They span -233
        // to 175, where the ragged ends painted below take over.
        for (int arch = -4; arch < 3; arch++)
        {
            using var _ = _sketch.At(arch * 58 + 29, 0);
            _sketch.Fill("M21 0H39L72 22H54Z", Diorama.Shadow.Fade(.25f));
            _sketch.Fill("M-30 0V-84H30V0H21V-46A21 21 0 0 0 -21 -46V0Z", tone(0x8C7470, .25f));
            _sketch.Fill("M21 0V-46H24V0Z", tone(0xC8A080, 1));
            _sketch.Box(-31, -90, 62, 7, tone(0xC8A080, 1));
        }

        _sketch.Fill("M174 0V-90H196L190 -70L204 -58L198 -40L212 0ZM-232 0V-90H-250L-300 -10Z", tone(0x8C7470, .25f));
        for (int wagon = 0; wagon < 3; wagon++)
            _sketch.Box(-150 + wagon * 46, -110, 42, 19, tone(wagon == 1 ? 0x3F9A96u : 0xB5573Fu, .7f), 3);
    }

    private void Boat(Tone tone)
    {
        _sketch.Oval(2, 3, 34, 5, Hue.Bone.Fade(.2f));
        _sketch.Fill("M-26 -8H28L18 3H-20Z", tone(0xA8683C, .7f));
        _sketch.Fill("M0 -11V-58L24 -11ZM-4 -11V-46L-22 -11Z", tone(0xF2EAD6, 1.1f));
    }

    /// <summary>
    /// Sun is the share of light on a face: painters pass about .1 for the shaded side, 1 for the
    /// lit one and a little more for bright spots.
    /// </summary>
    private delegate Colour Tone(uint rgb, float sun);
}
