/*
 * Builds a ruin from four masonry walls, a tilted beam with its rod, three pairs of rafters and a
 * chimney. Ashlar lays the walls and asks IsGable or IsFlank which blocks exist, which cuts out
 * the gables, doors and windows. Walls and chimney share one random source, so a further draw in
 * the walls changes the shades of the chimney.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The roofless house of a pumping engine, with its beam sticking out at +z and a chimney at its back.</summary>
public sealed record EngineHouse : Prop
{
    private const float Width = 7.8f, Length = 10.4f, Eaves = 10, Ridge = 14, ChimneyHeight = 25, Sunk = 1.6f;
    private const uint Granite = 0x7c7568;

    private static readonly Vector3 Chimney = new(Width / 2 + 1, 0, -Length / 2);

    public override void Build(MeshBuilder builder, int seed)
    {
        var random = new RandomSource(seed);
        // All heights below count from 1.6 under the ground. The colliders stand on the ground and
        // so take Sunk off theirs.
        using var sunk = builder.At(0, -Sunk, 0);
        for (int side = 0; side < 4; side++)
        {
            bool isGable = side % 2 == 0;
            using var turned = builder.At(0, 0, 0, yaw: side * 90);
            using var face = builder.At(0, 0, (isGable ? Length : Width) / 2 - 0.3f);
            builder.Ashlar(isGable ? Width : Length, isGable ? Ridge : Eaves, Granite, random, isGable ? IsGable : IsFlank);
        }

        Vector2[] beam = [new(-5, -0.2f), new(0, -0.8f), new(5, -0.2f), new(5, 0.3f), new(0, 0.9f), new(-5, 0.3f)];
        builder.Surface = Surfaces.Rust;
        using (builder.At(0, 9.2f, Length / 2, pitch: -14))
            builder.Extrude(Axis.X, beam, -0.35f, 0.35f);
        // The rod hangs from the raised end of the beam: 4.6 out, a pitch of 14 degrees adds about
        // 1.15 to 9.2, which is close to 10.3.
        builder.Bar(0.12f, 4, [new(0, 10.3f, Length / 2 + 4.6f), new(0, 0, Length / 2 + 4.6f)]);
        builder.Surface = Surfaces.Bark;
        foreach (float z in (float[])[-3.2f, -1.2f, 2.6f])
            builder.Bar(0.16f, 4, [new(-Width / 2, Eaves - 0.4f, z), new(0, Ridge - 0.6f, z), new(Width / 2, Eaves - 0.4f, z)]);
        using (builder.At(Chimney))
            Stack(builder, random);

        // The slope falls from 14 to about 9.9 at the corners and so meets the eaves. "and" binds
        // before "or": the middle is open below 5 and again from 7.8 to 11, where the beam passes.
        static bool IsGable(float x, float y) =>
            y < Ridge - MathF.Abs(x) * 1.05f && !(MathF.Abs(x) < 1 && y is < 5 or > 7.8f and < 11);

        // The first part breaks the top of the wall down by up to 2.2 around x 1. The second
        // leaves two rows of windows, centred 2.6 to either side.
        static bool IsFlank(float x, float y) =>
            y < Eaves - MathF.Max(0, 2.2f - MathF.Abs(x - 1))
            && !(MathF.Abs(MathF.Abs(x) - 2.6f) < 0.7f && y is > 3 and < 4.8f or > 6.2f and < 8);
    }

    public override IEnumerable<SceneObject> Solids() =>
        [Solid.Block(Width, Eaves - Sunk, Length), Solid.Block(3.4f, ChimneyHeight - Sunk, 3.4f, Chimney.X, Chimney.Z)];

    // Stone below, brick above a collar.
    private static void Stack(MeshBuilder builder, RandomSource random)
    {
        const float collar = 16;
        for (float y = 0; y < ChimneyHeight; y++)
        {
            // The steps are whole numbers, so the exact match on a float holds. Courses 16 and 24
            // stand out as collar and lip.
            float proud = y is collar or ChimneyHeight - 1 ? 0.22f : 0;
            builder.Surface = Surfaces.Rock.Tint(Rgb.Scale(y < collar ? Granite : 0x84523c, random.Range(0.78f, 1)));
            builder.Drum(Axis.Y, 0, y + 0.5f, 0, RadiusAt(y) + proud, 1, bevel: 0, endRadius: RadiusAt(y + 1) + proud, sides: 10);
        }

        static float RadiusAt(float y) => float.Lerp(1.8f, 0.9f, y / ChimneyHeight);
    }
}
