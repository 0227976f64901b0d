using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Old snow along x, cut upright by the plough so that its layers show, with clods and marker poles on top.</summary>
public sealed record SnowBank(float Length, float Width) : StationProp
{
    private const float Chamfer = 1.5f;

    private static readonly Vector3 StainsAlong = new(0.05f, 0, 0.03f);

    // From the foot up: how far inside the outline, how high, how rough, and the layer's colour.
    private static readonly (float Inset, float Y, float Roughness, uint Colour)[] Strata =
    [
        (-0.2f, -0.2f, 0.1f, 0x9cc0dc), (-0.05f, 1.3f, 0.5f, 0xe2e9f2), (0.25f, 1.55f, 0.5f, 0xb4cee4), (0.1f, 2.5f, 0.6f, 0xe2e9f2),
        (0.4f, 2.75f, 0.6f, 0xd2e0ee), (0.05f, 3.7f, 0.5f, 0xdfe8f2), (0.7f, 4.25f, 0.7f, 0xe8edf4), (2, 4.7f, 0.9f, 0xe8edf4),
    ];

    public override IEnumerable<Vector2[]> Outlines => [Outline];

    private Vector2[] Outline
    {
        get
        {
            float x = Length / 2, z = Width / 2;
            Vector2[] half = [new(-x + Chamfer, -z), new(x - Chamfer, -z), new(x, -z + Chamfer), new(x, z - Chamfer)];
            return [.. half, .. half.Select(corner => -corner)];
        }
    }

    public override void Build(MeshBuilder builder, int seed)
    {
        var path = Cover.Walk(Outline, IsNear(builder) ? 2.2f : 4).ToArray();
        CutFace(builder, [.. path, path[0]], seed);
        builder.Surface = Frost.Snow;
        builder.Face(Vector3.UnitY, [.. path.Select(point => Corner(point, Strata.Length - 1, seed, OutOfShadow(builder)))]);

        var random = new RandomSource(seed);
        for (float x = -Length / 2 + 2.2f; x < Length / 2 - 1.8f; x += random.Range(1.1f, 2.2f))
        {
            using (builder.At(x, 4.45f, random.Range(-1, 1f) * (Width / 2 - 1.5f), yaw: x * 70))
                builder.Lump(random.Range(0.6f, 1.3f), seed + (int)(x * 9));
        }
        builder.Twice(side => Marker(builder, new(Length / 2 - 1.4f, 4, 0.6f), lean: 5 + side * 6));
    }

    public override IEnumerable<SceneObject> Solids() => [Cover.Upright(Outline, Cover.Height + 0.3f)];

    /// <summary>The layered wall along a path.</summary>
    internal static void CutFace(MeshBuilder builder, (Vector2 At, Vector2 Outwards)[] path, int seed)
    {
        int first = builder.Mesh.Vertices.Count;
        float swell = OutOfShadow(builder);

        // Snow lets light in, so its shade is never dark.
        builder.Surface = Frost.Snow with { Glow = 0.006f };
        for (int i = 0; i < path.Length - 1; i++)
        {
            for (int layer = 0; layer < Strata.Length - 1; layer++)
            {
                LeafCorner a = At(i, layer), b = At(i + 1, layer), c = At(i + 1, layer + 1), d = At(i, layer + 1);
                Facet(a, b, c);
                Facet(a, c, d);
            }
        }

        // Leaves are stained from above; on a wall that would draw streaks.
        builder.Mesh.Change(vertex =>
            vertex with { Uv = new(Vector3.Dot(vertex.Position, StainsAlong), vertex.Position.Y * 0.06f) }, first);

        // Between smooth and flat, and in one colour, so that the layers have edges.
        void Facet(LeafCorner a, LeafCorner b, LeafCorner c)
        {
            var flat = Vector3.Cross(c.Position - a.Position, b.Position - a.Position).Normalized();
            builder.Leaf(Chiselled(a), Chiselled(b), Chiselled(c));

            LeafCorner Chiselled(LeafCorner corner) =>
                new(corner.Position, (corner.Normal + flat * 0.8f).Normalized(), Rgb.Mix(corner.Colour, a.Colour, 0.65f));
        }

        LeafCorner At(int i, int layer)
        {
            var (at, outwards) = path[i];
            int above = Math.Min(layer + 1, Strata.Length - 1), below = Math.Max(layer - 1, 0);
            var up = Corner(path[i], above, seed, swell) - Corner(path[i], below, seed, swell);
            var along = new Vector3(-outwards.Y, 0, outwards.X);
            float luck = Noise.Hash((int)(at.X * 5), (int)(at.Y * 5), layer) - 0.5f;
            var normal = (Vector3.Cross(up, along).Normalized() + along * luck * 0.6f).Normalized();
            return new LeafCorner(Corner(path[i], layer, seed, swell), normal, Rgb.Scale(Strata[layer].Colour, 0.97f + luck * 0.1f));
        }
    }

    /// <summary>A red and white pole that shows the plough its way.</summary>
    internal static void Marker(MeshBuilder builder, Vector3 foot, float lean)
    {
        using var _ = builder.At(foot, roll: lean);
        for (int band = 0; band < 4; band++)
        {
            builder.Surface = StationKit.Paint.Tint(band % 2 == 0 ? 0xe4e4dcu : 0xe0481cu);
            builder.Lathe([new(0.07f, band * 0.7f), new(0.07f, band * 0.7f + 0.7f)], 0, 4);
        }
    }

    /// <summary>How much larger the far level is, in metres. It has fewer dents, and would lie in the shadow of the near one.</summary>
    private static float OutOfShadow(MeshBuilder builder) => Prop.IsNear(builder) ? 0 : 0.22f;

    private static Vector3 Corner((Vector2 At, Vector2 Outwards) point, int layer, int seed, float swell)
    {
        var (inset, y, roughness, _) = Strata[layer];
        float dent = Noise.Value(point.At.X * 0.6f + layer * 3, point.At.Y * 0.6f, seed: seed) - 0.5f;
        float drift = Noise.Value(point.At.X * 0.22f, point.At.Y * 0.22f + layer * 0.2f, seed: seed + 1) - 0.4f;
        float height = y + drift * roughness * 1.5f + (layer > 0 ? swell : 0);
        return (point.At - point.Outwards * (inset + dent * roughness - swell)).OnGround(height);
    }
}
