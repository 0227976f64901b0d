using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A hall along z to drive through, with a tin gable roof, a plank wall at -x and posts at +x.</summary>
/// <param name="Eaves">The height of its walls.</param>
/// <param name="Ridge">The height of its roof.</param>
public sealed record Shed(float Width, float Length, float Eaves, float Ridge, uint WallColour, uint RoofColour) : Prop
{
    private const float Overhang = 0.9f, WaveWidth = 0.5f, WaveHeight = 0.075f, PostWidth = 0.4f, MinBay = 7.5f;
    private const int WavesInSheet = 5;

    /// <summary>Makes it a house: walls all round, with a door and windows at +x.</summary>
    public bool IsShut { get; init; }

    public override Vector2 Footing => new Vector2(Width + 1.2f, Length + 1.2f) / 2;

    /// <summary>The positions of its pairs of posts.</summary>
    private IEnumerable<float> FramePlaces => Enumerable.Range(0, Bays + 1).Select(frame => (frame / (float)Bays - 0.5f) * Length);

    private int Bays => Math.Max(1, (int)(Length / MinBay));

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Surface = Surfaces.Concrete.Tint(0x8d887c);
        builder.Box(0, -0.11f, 0, Width + 1.2f, 0.3f, Length + 1.2f, 0.03f);

        builder.Surface = Surfaces.Timber.Tint(0x6f543a);
        builder.Variety = 0.12f;
        foreach (float z in FramePlaces)
            Frame(builder, z);
        builder.Both(_ => builder.Box(Width / 2, Eaves + 0.05f, 0, 0.12f, 0.24f, Length, bevel: 0));

        builder.Surface = Surfaces.Timber.Tint(WallColour);
        builder.Variety = 0.2f;
        var random = new RandomSource(seed);
        for (int side = 0; side < (IsShut ? 4 : 1); side++)
        {
            var (width, away) = side % 2 == 0 ? (Length, Width / 2) : (Width, Length / 2);
            using (builder.At(0, 0, 0, yaw: side * 90 - 90))
            using (builder.At(0, 0, away))
                Wall(builder, width, random);
        }
        Gable(builder, Length / 2 + 0.02f);
        Gable(builder, -Length / 2 - 0.02f);

        builder.Variety = 0;
        builder.Both(side => RoofSide(builder, seed + side));
        builder.Surface = Surfaces.TinRoof.Tint(0x5d6a6c);
        Vector2[] cap = [new(-0.34f, Ridge + 0.1f), new(0, Ridge + 0.28f), new(0.34f, Ridge + 0.1f), new(0, Ridge + 0.2f)];
        builder.Extrude(Axis.Z, cap, -Length / 2 - Overhang, Length / 2 + Overhang, bevel: 0);
        if (IsShut)
            Front(builder);
    }

    public override IEnumerable<SceneObject> Solids()
    {
        var roof = Solid.Hull(
            from z in (float[])[-Length / 2, Length / 2]
            from corner in (Vector2[])[new(-Width / 2 - 0.4f, Eaves), new(0, Ridge + 0.2f), new(Width / 2 + 0.4f, Eaves)]
            select new Vector3(corner, z));
        if (IsShut)
            return [roof, Solid.Block(Width + PostWidth, Eaves + 0.1f, Length + PostWidth)];

        var wall = Solid.Block(PostWidth, Eaves + 0.1f, Length + PostWidth, x: -Width / 2);
        return [roof, wall, .. FramePlaces.Select(z => Solid.Block(PostWidth, Eaves + 0.1f, PostWidth, Width / 2, z))];
    }

    private static float PlankWidth(MeshBuilder builder) => IsNear(builder) ? 0.48f : 0.96f;

    private void Front(MeshBuilder builder)
    {
        using var _ = builder.At(Width / 2, 0, 0, yaw: 90);
        builder.Surface = Surfaces.Enamel.Tint(RoofColour);
        builder.Box(0, 1.25f, 0.06f, 1.8f, 2.5f, 0.14f);
        builder.Both(_ =>
        {
            builder.Surface = Surfaces.Enamel.Tint(0xc9bfa6);
            builder.Box(Length * 0.29f, 1.9f, 0.05f, 2.2f, 1.4f, 0.14f);
            builder.Surface = Surfaces.Glass;
            builder.Box(Length * 0.29f - 0.52f, 1.9f, 0.07f, 0.92f, 1.16f, 0.14f, bevel: 0);
            builder.Box(Length * 0.29f + 0.52f, 1.9f, 0.07f, 0.92f, 1.16f, 0.14f, bevel: 0);
        });
    }

    private void Frame(MeshBuilder builder, float z)
    {
        float half = Width / 2, middle = (Eaves + Ridge) / 2;
        builder.Both(_ =>
        {
            builder.Box(half, Eaves / 2, z, PostWidth, Eaves, PostWidth, 0.03f);
            builder.Bar(0.1f, 4, [new(half, Eaves - 1.2f, z), new(half - 1.3f, Eaves, z)]);

            // A rafter is square, as a slanting face this close under the roof would catch the sun.
            Vector3 foot = new(half, Eaves, z), top = new(0, Ridge, z);
            float length = Vector3.Distance(foot, top);
            using (builder.Along(foot, top))
                builder.Box(0, 0, length / 2, 0.24f, 0.22f, length, bevel: 0);
        });
        builder.Box(0, Eaves, z, Width, 0.26f, 0.2f);
        builder.Box(0, middle, z, 0.18f, Ridge - Eaves, 0.18f);
        builder.Bar(0.06f, 4, [new(-half / 2, Eaves, z), new(0, middle, z), new(half / 2, Eaves, z)]);
    }

    /// <summary>Upright planks along x. They are flush, because steps between them would break into dots from afar.</summary>
    private void Wall(MeshBuilder builder, float width, RandomSource random)
    {
        int planks = (int)(width / PlankWidth(builder));
        float plank = width / planks;
        for (int i = 0; i < planks; i++)
        {
            float top = Eaves + random.Range(-0.07f, 0.07f);
            builder.Box((i + 0.5f) * plank - width / 2, top / 2, 0, plank + PlankOverlap, top, 0.13f, bevel: 0);
        }
    }

    private void Gable(MeshBuilder builder, float z)
    {
        int planks = (int)(Width / PlankWidth(builder));
        for (int i = 0; i < planks; i++)
        {
            float x = ((i + 0.5f) / planks - 0.5f) * Width, height = (Ridge - Eaves) * (1 - MathF.Abs(x) / (Width / 2));
            if (height > 0.15f)
                builder.Box(x, Eaves + height / 2, z, Width / planks + PlankOverlap, height, 0.13f, bevel: 0);
        }
    }

    /// <summary>
    /// Wavy sheets from the ridge down towards +x, some faded and some rusty. From afar they are flat, or the waves would break into dots.
    /// </summary>
    private void RoofSide(MeshBuilder builder, int seed)
    {
        var corner = new Vector3(0, Ridge + 0.16f, -Length / 2 - Overhang);
        var down = new Vector3(Width / 2, Eaves - Ridge, 0) * (1 + Overhang / (Width / 2));
        var along = Vector3.UnitZ * (Length + Overhang * 2);
        var up = Vector3.Cross(along, down).Normalized();
        int waves = (int)(along.Z / WaveWidth);
        for (int sheet = 0; sheet < waves; sheet += WavesInSheet)
        {
            uint weathered = Noise.Hash(sheet, seed) > 0.72f ? 0x8a5236u : 0xa9b2b0u;
            builder.Surface = Surfaces.TinRoof.Tint(Rgb.Mix(RoofColour, weathered, Noise.Hash(sheet, seed + 5) * 0.55f));
            int next = Math.Min(sheet + WavesInSheet, waves);
            if (!IsNear(builder))
            {
                Vector3 left = Trough(sheet) + up * WaveHeight, right = Trough(next) + up * WaveHeight;
                builder.Face(up, left, left + down, right + down, right);
                continue;
            }

            for (int i = sheet; i < next; i++)
            {
                Vector3 start = Trough(i), end = Trough(i + 1), crest = (start + end) / 2 + up * WaveHeight;
                builder.Face((up - Vector3.UnitZ * 0.3f).Normalized(), start, start + down, crest + down, crest);
                builder.Face((up + Vector3.UnitZ * 0.3f).Normalized(), crest, crest + down, end + down, end);
            }
        }

        builder.Surface = Surfaces.TinRoof.Tint(0x4a4a46);
        builder.Face(-up, corner, corner + down, corner + down + along, corner + along);

        Vector3 Trough(int wave) => corner + along * wave / waves;
    }
}
