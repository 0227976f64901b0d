/*
 * Builds the mesh of the excavator and one collider for its lower part. Build runs the parts in
 * turn and gives Wheel and Cab a frame of their own through At, so those two methods work around a
 * local origin. The builder carries state between the methods: a Surface stays in force until the
 * next one is set, so each part sets its own before it adds shapes. House and Booms work in the
 * frame of the whole prop and meet at the deck height and at the shared points of the masts, the
 * hub and the tail.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A dead bucket-wheel excavator, 31 m high, with its boom raised along z.</summary>
public sealed record BucketWheel(uint Colour) : Prop
{
    private const float Deck = 5, Radius = 7, Gauge = 4.6f;
    private const int Buckets = 12;

    /// <summary>
    /// Trusses, belt, stays, wheel and counterweight are placed from these points, so moving one
    /// moves what hangs on it. The cab is placed by plain numbers in Build and doesn't follow the
    /// boom.
    /// </summary>
    private static readonly Vector3 Hub = new(0, 19, 27), MastTop = new(0, 31, 4), BackMastTop = new(0, 25, -9), Tail = new(0, 14, -21);
    private static readonly Surface Cream = Surfaces.Enamel.Tint(0xc4b99e), Oxide = Surfaces.Rust.Tint(0x8c5632);

    public override Vector2 Footing => new(Gauge + 1.7f, 7.5f);

    private Surface Paint => Surfaces.Enamel.Tint(Colour);

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Grain = 0.2f;
        builder.Both(_ => Crawler(builder));
        House(builder);
        Booms(builder);
        using (builder.At(Hub))
            Wheel(builder);
        using (builder.At(-3.1f, 12.2f, 15))
            Cab(builder);
        // Grain stays on the builder like Surface, so it is put to 0.5 once the parts with 0.2 are
        // done.
        builder.Grain = 0.5f;
    }

    /// <summary>
    /// The block is 12.6 by 15 and 10 high. Booms, masts, cab and wheel lie outside it and have no
    /// collider.
    /// </summary>
    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Footing.X * 2, Deck + 5, Footing.Y * 2)];

    private static void Crawler(MeshBuilder builder)
    {
        Vector2[] loop =
        [
            new(-6.2f, 0.1f), new(6.2f, 0.1f), new(7.3f, 1), new(7.3f, 2),
            new(6.3f, 2.9f), new(-6.3f, 2.9f), new(-7.3f, 2), new(-7.3f, 1),
        ];
        // Must be read before Track adds its vertices, because Change starts from this index.
        int first = builder.Mesh.Vertices.Count;
        builder.Surface = Surfaces.Rust.Tint(0x5c4234);
        builder.Track(Gauge, loop, pitch: 0.95f, link => link.Box(0, 0, 0, 3.2f, 0.26f, 0.8f, bevel: 0));
        // Takes the vertices of the track off any track side and clears their travel, so that they
        // count as still metal. It runs before the frame and the drums are added and so touches
        // the links alone.
        builder.Mesh.Change(vertex => vertex with { Track = TrackSide.None, Travel = Vector3.Zero }, first);
        builder.Surface = Surfaces.Dark;
        builder.Box(Gauge, 1.5f, 0, 2.3f, 2.4f, 12.6f, bevel: 0);
        builder.Surface = Oxide;

        // A drum has fewer sides from afar, and the border between the near and the far model runs through the crawler.
        for (float z = -5.9f; z < 6; z += 2.36f)
        {
            using (builder.At(Gauge, 1.45f, z, roll: 90))
                builder.Loft([[.. Solid.Ring(1.08f, -1.4f)], [.. Solid.Ring(1.08f, 1.4f)]], bevel: 0);
        }
    }

    private void House(MeshBuilder builder)
    {
        builder.Surface = Surfaces.Gunmetal;
        builder.Box(0, 2.4f, 0, Gauge * 2, 1.6f, 7, 0.1f);
        builder.Drum(Axis.Y, 0, 3.9f, 0, 4.3f, 1.5f, bevel: 0, sides: 18);
        builder.Surface = Paint;
        builder.Box(0, Deck, -1.5f, 10.5f, 0.9f, 16, 0.1f);
        builder.Box(0, Deck + 1.2f, -4, 8, 1.6f, 9.6f, 0.08f);
        builder.Surface = Cream;
        builder.Box(0, Deck + 3.6f, -4, 7.9f, 3.2f, 9.5f, 0.08f);
        builder.Surface = Oxide;
        builder.Taper(0, Deck + 5.6f, -4, 8.6f, 0.8f, 10.2f, 4, 10.2f, bevel: 0.05f);
        // Each yaw turns local z towards one flank, so one set of numbers serves both. The letters
        // at z 4 stand 0.05 off the cream wall, whose half width is 3.95.
        foreach (float yaw in (float[])[90, -90])
        {
            using var middle = builder.At(0, Deck, -4, yaw: yaw);
            builder.Stencil("OLD MEG", 0, 2.95f, 4, 1.3f, Surfaces.Dark);
            // The frame is centred at z -4 but the deck at -1.5, so the stripes must move 2.5
            // towards the front. Local x points to opposite ends at the two yaws, hence the sign.
            // 5.27 is 0.02 outside the deck's half width of 5.25.
            builder.Stripes(MathF.Sign(yaw) * -2.5f, 0, 5.27f, 15, 0.7f, 12, Surfaces.Enamel);
            builder.Surface = Surfaces.Glass;
            for (float x = -3.6f; x < 4; x += 1.8f)
                builder.Box(x, 4.45f, 3.95f, 1.3f, 0.8f, 0.14f, bevel: 0);
        }
        builder.Surface = Surfaces.Enamel;
        builder.Both(_ => builder.PipeRail(new(5.1f, Deck + 0.45f, -9.3f), new(5.1f, Deck + 0.45f, 6.3f)));
    }

    private void Booms(MeshBuilder builder)
    {
        // Shared by the boom, its belt and the lower stays, which therefore move together.
        var boomFoot = new Vector3(0, Deck + 2.6f, 2);
        builder.Surface = Paint;
        builder.Truss(boomFoot, Hub - new Vector3(0, 0.6f, 1.4f), 3.4f, 3, 0.3f);
        builder.Truss(new(0, Deck + 6.6f, -1), Tail, 3.4f, 2.6f, 0.27f);
        builder.Truss(new(0, Deck + 6, -3), BackMastTop, 1.8f, 1.5f, 0.2f);
        builder.Both(_ => builder.Truss(new(3.4f, Deck, 3), MastTop + Vector3.UnitX, 1.2f, 2, 0.22f));
        builder.Box(0, MastTop.Y, MastTop.Z, 4, 1.2f, 2.6f, 0.1f);
        builder.Box(0, 18, 3.5f, 4.4f, 0.8f, 1.6f, 0.1f);

        builder.Surface = Surfaces.Rubber;
        // Along lays local z on the line from the foot to the hub. The belt covers 0 to 24 of
        // about 27.5, so it ends some 3.5 short of the wheel's centre.
        using (builder.Along(boomFoot, Hub))
            builder.Box(0, -0.6f, 12, 2.2f, 0.3f, 24, bevel: 0);
        builder.Surface = Surfaces.Concrete;
        builder.Box(0, Tail.Y - 0.6f, Tail.Z, 5.4f, 4.6f, 5, 0.2f);
        foreach (float yaw in (float[])[90, -90])
        {
            using (builder.At(Tail, yaw: yaw))
                builder.Stripes(0, -1.9f, 2.72f, 4.4f, 1.1f, 4, Surfaces.Enamel);
        }

        builder.Surface = Surfaces.Dark;
        builder.Both(_ =>
        {
            var aside = Vector3.UnitX * 1.4f;
            Vector3 nose = Hub + new Vector3(0, 0.6f, -3), tail = Tail + Vector3.UnitY;
            // Runs in one piece from the nose over both mast tops to the tail. The back mast is
            // narrower, so the stay comes in to half its distance from the middle there.
            builder.Bar(0.1f, 3, [nose + aside, MastTop + aside, BackMastTop + aside / 2, tail + aside]);
            // Holds the boom at 55% of its length. The lift of 1.5 is half the depth of the truss
            // and brings the end up to about its upper chords.
            builder.Bar(0.08f, 3, [Vector3.Lerp(boomFoot, Hub, 0.55f) + aside + Vector3.UnitY * 1.5f, MastTop + aside]);
        });
    }

    private static void Wheel(MeshBuilder builder)
    {
        Vector2[] bucket = [new(-1.1f, -0.2f), new(1, -0.2f), new(1.35f, 1.5f), new(0.1f, 1.4f), new(-0.8f, 0.8f)];
        builder.Surface = Surfaces.Gunmetal;
        builder.Drum(Axis.X, 0, 0, 0, 1.3f, 4.2f, bevel: 0.1f, sides: 12);
        builder.Surface = Oxide;
        builder.Pipe(Axis.X, 0, 0, 0, Radius - 1, Radius - 2, 1.8f, bevel: 0, sides: 24);
        builder.Pipe(Axis.X, 0, 0, 0, 3, 2.6f, 1.3f, bevel: 0, sides: 16);
        for (int i = 0; i < Buckets; i++)
        {
            // Turns by 30 degrees for each of the 12 buckets. The rim frame is nested in this one,
            // and both end with each pass, so the turns don't add up.
            using var spoke = builder.At(0, 0, 0, pitch: i * 360f / Buckets);
            builder.Surface = Oxide;
            builder.Both(_ => builder.Bar(0.2f, 4, [new(1.2f, 1, 0), new(0.6f, Radius - 1.8f, 0)]));
            // Puts the origin on the outer edge of the ring, at 6. The bucket's profile starts at
            // -0.2 and so bites into the ring, while its teeth reach out to 7.7, beyond Radius.
            using var rim = builder.At(0, Radius - 1, 0);
            builder.Surface = Surfaces.Rust.Tint(0x64442f);
            builder.Extrude(Axis.X, bucket, -1.2f, 1.2f, 0.08f);
            builder.Surface = Surfaces.Steel;
            for (float x = -0.9f; x < 1; x += 0.6f)
                builder.Bar(0.14f, 3, [new(x, 1.4f, 1.2f), new(x, 1.7f, 1.95f)]);
        }
    }

    private static void Cab(MeshBuilder builder)
    {
        builder.Surface = Cream;
        builder.Box(0, 0, 0, 2.6f, 2.8f, 3.6f, 0.15f);
        builder.Surface = Surfaces.Glass;
        // The glass is one block through the cab. It shows 0.04 at the sides and 0.05 at the
        // front, but ends inside the back wall, which stays blank.
        builder.Box(0, 0.45f, 0.4f, 2.68f, 1.1f, 2.9f, bevel: 0);
        builder.Surface = Oxide;
        builder.Box(0, 1.5f, 0.1f, 3, 0.2f, 4.2f, 0.04f);
    }
}
