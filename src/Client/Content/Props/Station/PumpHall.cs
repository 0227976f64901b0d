/*
 * Builds the hall's mesh and supplies its lamps, ground outlines and solids, sharing constants so
 * that a changed door or height reaches them together. Build draws the south and east walls, one
 * roof slope, a stack and a pump row inside Twice, whose second pass turns them half round the
 * origin. Lamps and Outlines make the same turn by negating x and z, and Solids by multiplying
 * with a side of 1 or -1. Parts are drawn in local frames opened with At, which last until their
 * using ends.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>
/// The hall around the middle point, with a door in each wall and a hole in the roof for the beacon.
/// One half is described; the other is the same, turned around.
/// </summary>
public sealed record PumpHall : StationProp
{
    public const float HalfWidth = 17, HalfLength = 14;

    private const float Thickness = 0.8f, Eaves = 10.6f, Ridge = 14, DoorHeight = 8.2f, Sill = 3.2f;
    private const float SouthDoorLeft = 5, SouthDoorRight = 13, EastDoorNear = 2, EastDoorFar = 9.6f, PumpDepth = 3.2f;
    private const int Bays = 6;
    private const uint Brick = 0x8a4634, Sheet = 0x47636a;

    /// <summary>The mouth of one of its two chimneys.</summary>
    public static readonly Vector3 Chimney = new(-12.5f, 21, -10);

    /// <summary>
    /// Each bulb hangs before the middle of its door: x = (5 + 13) / 2 = 9 in the south and z = (2
    /// + 9.6) / 2 = 5.8 in the east. Both numbers are written out, so a moved door needs them
    /// changed too.
    /// </summary>
    private static readonly Vector3 SouthBulb = new(9, DoorHeight + 0.5f, -HalfLength - 2), EastBulb =
        new(HalfWidth + 2, DoorHeight + 0.5f, 5.8f);
    private static readonly Vector3[] InnerBulbs = [new(-11.3f, 8.8f, -6), new(5.7f, 8.8f, -7)];

    /// <summary>
    /// The south wall left and right of its door, then the east wall on both sides of its own. The
    /// south pieces run 0.4, half the wall's thickness, past the corners to close them.
    /// </summary>
    private static readonly Vector2[][] HalfWalls =
    [
        Between(-HalfWidth - 0.4f, SouthDoorLeft, -HalfLength - 0.4f, -HalfLength + 0.4f),
        Between(SouthDoorRight, HalfWidth + 0.4f, -HalfLength - 0.4f, -HalfLength + 0.4f),
        Between(HalfWidth - 0.4f, HalfWidth + 0.4f, -HalfLength, EastDoorNear),
        Between(HalfWidth - 0.4f, HalfWidth + 0.4f, EastDoorFar, HalfLength),
    ];

    public override IEnumerable<BakedLamp> Lamps
    {
        get
        {
            // Build puts fittings at the door bulbs and inner bulbs from the same fields; the last
            // light, outside the south wall, has none.
            BakedLamp[] half =
            [
                new(SouthBulb, Reach: 15, Strength: 1.3f) { HasBeam = true },
                new(EastBulb, Reach: 15, Strength: 1.3f) { HasBeam = true },
                .. InnerBulbs.Select(bulb => new BakedLamp(bulb, Reach: 17, Strength: 1.7f)),
                new(new(-9, 4.5f, -HalfLength - 3), Reach: 10, Strength: 0.4f, Halo: 0),
            ];
            return [.. half, .. half.Select(light => light with { At = light.At * new Vector3(-1, 1, -1) })];
        }
    }

    /// <summary>
    /// Negating both coordinates is a half turn and not a mirroring, so the corners keep their
    /// winding.
    /// </summary>
    public override IEnumerable<Vector2[]> Outlines =>
        [.. HalfWalls, .. HalfWalls.Select(wall => wall.Select(corner => -corner).ToArray())];

    public override void Build(MeshBuilder builder, int seed) => builder.Twice(half =>
    {
        // Front has its outside towards +z, so the frame is turned, and local x then runs against
        // world x. The door's edges are negated and swapped: 5 to 13 becomes -13 to -5, which
        // keeps left below right.
        using (builder.At(0, 0, -HalfLength, yaw: 180))
            Front(builder, HalfWidth, -SouthDoorRight, -SouthDoorLeft, seed + half);
        using (builder.At(HalfWidth, 0, 0, yaw: 90))
        {
            // Here local x runs against world z, so the door from 2 to 9.6 becomes -9.6 to -2.
            Front(builder, HalfLength, -EastDoorFar, -EastDoorNear, seed + half + 7);
            Gable(builder);
        }

        Roof(builder, seed + half);
        Stack(builder);
        // The row stands with its back on the wall line and ends at the door's left edge, which
        // leaves the doorway free.
        using (builder.At(0, 0, -HalfLength + PumpDepth / 2))
            builder.PumpRow(-HalfWidth + 0.4f, SouthDoorLeft, PumpDepth);
        builder.Lamp(SouthBulb, SouthBulb + new Vector3(0, 0.7f, 1.7f));
        builder.Lamp(EastBulb, EastBulb + new Vector3(-1.7f, 0.7f, 0));
        foreach (var bulb in InnerBulbs)
            builder.Lamp(bulb, bulb with { Y = Eaves });
    });

    public override IEnumerable<SceneObject> Solids()
    {
        foreach (var wall in Outlines)
            yield return Cover.Upright(wall, Eaves);
        foreach (int side in (int[])[1, -1])
        {
            // The lintel is 10.6 - 8.2 = 2.4 high around y = 9.4. It runs the whole wall,
            // overlapping the uprights, and so closes the space above the door.
            const float lintel = Eaves - DoorHeight, lintelY = DoorHeight + lintel / 2;
            yield return Solid.Block(HalfWidth + SouthDoorLeft, Cover.Height, PumpDepth, (SouthDoorLeft - HalfWidth) / 2 * side,
                (PumpDepth / 2 - HalfLength) * side);
            yield return Solid.Box(new(0, lintelY, HalfLength * side), new(HalfWidth * 2, lintel, Thickness));
            yield return Solid.Box(new(HalfWidth * side, lintelY, 0), new(Thickness, lintel, HalfLength * 2));
            // Each prism begins at x = 17 / 3 = 5.67, exactly one bay of Roof, so the middle
            // strips that Roof tears open get no solid.
            yield return Solid.Prism([new(-HalfLength, Eaves), new(0, Ridge), new(HalfLength, Eaves)], HalfWidth / 3 * side,
                HalfWidth * side);
        }
    }

    private static Vector2[] Between(float left, float right, float near, float far) =>
        Cover.Rectangle(right - left, far - near, (left + right) / 2, (near + far) / 2);

    /// <summary>
    /// Beyond the wall the interpolation simply goes on downwards: at z = 15 it gives about 10.36,
    /// below the eaves, which Roof uses for its overhang.
    /// </summary>
    private static float RoofAt(float z) => float.Lerp(Ridge, Eaves, MathF.Abs(z) / HalfLength);

    /// <summary>A wall along x with its outside towards +z.</summary>
    private static void Front(MeshBuilder builder, float half, float doorLeft, float doorRight, int seed)
    {
        Wall(builder, -half, doorLeft, seed);
        Wall(builder, doorRight, half, seed + 3);
        float middle = (doorLeft + doorRight) / 2, width = doorRight - doorLeft;
        builder.Surface = Surfaces.Concrete.Tint(0x8f9294);
        // This beam fills 8.2 to 9 and the next one 10.1 to 10.6; the cladding below spans the 1.1
        // between them, so the three must change together.
        builder.Box(middle, DoorHeight + 0.4f, 0, width, 0.8f, Thickness + 0.2f, bevel: 0);
        builder.Box(0, Eaves - 0.25f, 0, half * 2 + 1.1f, 0.5f, Thickness + 0.4f, bevel: 0);
        // Twice turns about the frame's origin. With the origin in the door's middle, the second
        // pass lands on the inner face of the same door.
        using (builder.At(middle, 0, 0))
        {
            builder.Twice(side =>
            {
                builder.Cladding(-width / 2, width / 2, DoorHeight + 0.8f, Eaves - 0.5f, 0.3f, Sheet);
                builder.HazardBand(0, DoorHeight + 0.35f, 0.5f, width - 0.3f, 0.55f);
                // Half of 0.9 beside the opening is the centre of the post with which Wall ends
                // there.
                builder.Both(_ => builder.HazardBand(width / 2 + 0.45f, 1.5f, 0.56f, 0.9f, 1.2f));
            });
        }
        builder.Icicles(new(doorLeft, DoorHeight, 0.45f), new(doorRight, DoorHeight, 0.45f), 1.1f, seed);
        builder.Icicles(new(-half, Eaves - 0.45f, 0.65f), new(half, Eaves - 0.45f, 0.65f), 1.8f, seed + 1);
    }

    private static void Wall(MeshBuilder builder, float left, float right, int seed)
    {
        // Bays come out near 4.3 wide: a wall of 22 gives 5 bays of (22 - 0.9) / 5 = 4.22. The
        // wall must be longer than 2.15, or the count rounds to zero and the division below has no
        // finite result.
        int bays = (int)MathF.Round((right - left) / 4.3f);
        float bay = (right - left - 0.9f) / bays;
        for (int i = 0; i <= bays; i++)
        {
            builder.Surface = Surfaces.Concrete.Tint(0x8f9294);
            // The post goes from 0.4 below the ground up to 10.2, just into the eaves beam.
            builder.Box(left + 0.45f + i * bay, Eaves / 2 - 0.4f, 0, 0.9f, Eaves, Thickness + 0.3f, bevel: 0);
            // There is one post more than there are bays, so the last pass stops after its post.
            if (i == bays)
                break;

            using var _ = builder.At(left + 0.45f + (i + 0.5f) * bay, 0, 0);
            builder.Box(0, Sill, 0, bay, 0.3f, Thickness + 0.1f, bevel: 0);
            bool isLit = Noise.Hash(i, seed) > 0.15f;
            builder.Twice(side =>
            {
                builder.Panel(0, Sill / 2, 0.3f, bay, Sill, side == 0 ? Surfaces.Concrete.Tint(0x62666b) : StationKit.Paint.Tint(0x3f6a62));
                for (int course = 0; course < 4; course++)
                {
                    float height = (Eaves - Sill) / 4;
                    // The hash takes the course and the wall's measures but not i, so a course
                    // keeps one shade along the whole wall.
                    uint colour = Rgb.Scale(side == 0 ? Brick : 0xa8a496, 0.88f + 0.24f * Noise.Hash(course, (int)(left + bay * 9), seed));
                    builder.Panel(0, Sill + (course + 0.5f) * height, 0.3f, bay, height, Surfaces.Concrete.Tint(colour));
                }
                builder.Window(new(0, 6.5f, 0.3f), 2.1f, 4.6f, 3, 4, isLit && side == 0);
            });
        }
    }

    /// <summary>
    /// Needs the east wall's frame, where x follows the wall. Twice makes an outer and an inner
    /// triangle, while the lettering comes after it and is therefore only outside.
    /// </summary>
    private static void Gable(MeshBuilder builder)
    {
        builder.Twice(side =>
        {
            builder.Surface = StationKit.Paint.Tint(Sheet);
            builder.Face(Vector3.UnitZ, new(-HalfLength, Eaves, 0.3f), new(HalfLength, Eaves, 0.3f), new(0, Ridge, 0.3f));
        });
        builder.Stencil("PUMP HALL", 0, Eaves + 1.15f, 0.36f, 1.4f, StationKit.Lettering with { Glow = 0.05f });
    }

    private static void Roof(MeshBuilder builder, int seed)
    {
        const float bay = HalfWidth * 2 / Bays, overhang = HalfLength + 1;
        for (int i = 0; i < Bays * 2; i++)
        {
            // Strips whose middle is within one bay of x = 0, i = 4 to 7, stop 6.5 or more short
            // of the ridge line and leave the hole; the others run up to z = 0, where the other
            // half meets them.
            float x = -HalfWidth + (i + 0.5f) * bay / 2, torn = MathF.Abs(x) < bay ? 6.5f + Noise.Hash(i, seed) * 3.5f : 0;
            // The outermost strips are 1.6 wider around the same middle, so they stand out 0.8
            // over the wall and lie 0.8 over their neighbour.
            float width = bay / 2 + (i is 0 or Bays * 2 - 1 ? 1.6f : 0);
            Vector3 low = new(x, RoofAt(overhang) + 0.2f, -overhang), high = new(x, RoofAt(torn) + 0.2f, -torn);
            float length = Vector3.Distance(low, high);
            // Local z now climbs from the low edge, which is why the shapes are centred at length
            // / 2.
            using var _ = builder.Along(low, high);
            builder.Surface = StationKit.Paint.Tint(Rgb.Scale(Sheet, 0.8f + 0.3f * Noise.Hash(i, 1)));
            builder.Face(-Vector3.UnitY, [.. Cover.Rectangle(width, length, 0, length / 2).Select(corner => corner.OnGround(-0.05f))]);
            builder.Surface = Frost.Snow;
            builder.Box(0, 0.22f, length / 2, width, 0.45f, length, bevel: 0);
        }

        builder.Surface = StationKit.Frame.Tint(0x5a3a30);
        for (int i = 1; i < Bays; i++)
        {
            float x = -HalfWidth + i * bay;
            builder.Bar(0.17f, 4, [new(x, Eaves - 0.3f, 0), new(x, Eaves - 0.3f, -HalfLength)]);
            builder.Bar(0.17f, 4, [new(x, Ridge, 0), new(x, Eaves, -HalfLength)]);
            // The web zigzags between roof line and lower chord in steps of 2.2, ending at z =
            // -11. The other half continues each truss from z = 0.
            builder.Bar(0.09f, 3,
                [.. Enumerable.Range(0, 6).Select(k => new Vector3(x, k % 2 == 0 ? RoofAt(k * 2.2f) : Eaves - 0.3f, -k * 2.2f))]);
        }
        builder.Bar(0.12f, 4, [new(-HalfWidth, RoofAt(4), -4), new(HalfWidth, RoofAt(4), -4)]);

        // A travelling crane.
        builder.Surface = StationKit.Paint.Tint(0xd8a020);
        builder.Box(-13.5f, Eaves - 1.1f, 0, 0.9f, 0.9f, HalfLength * 2 - 1, bevel: 0);
    }

    private static void Stack(MeshBuilder builder)
    {
        using var _ = builder.At(Chimney with { Y = 0 });
        for (int band = 0; band < 5; band++)
        {
            builder.Surface = StationKit.Paint.Tint(band < 2 ? 0x4a5158u : band % 2 == 0 ? 0xb43a26u : 0xd6d8d2u);
            // Each band starts with the radius at which the one below ended. Five bands of 2 from
            // y = 11, which is under the roof there, end at 21; Chimney.Y must stay equal to that.
            builder.Lathe([new(1.15f - band * 0.05f, 11 + band * 2), new(1.1f - band * 0.05f, 13 + band * 2)], 0, 10);
        }
        builder.Surface = StationKit.Frame;
        builder.Drum(Axis.Y, 0, Chimney.Y, 0, 1.05f, 0.3f, bevel: 0, sides: 10);
        builder.WarningLight(new(0, Chimney.Y - 0.8f, -1.15f));
    }
}
