using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A round outcrop of boulders with spruces on top: a wood that vehicles cannot get stuck in.</summary>
public sealed record Crag(float Radius) : Prop
{
    private const float BoulderSize = 2.4f, Shoulder = 1.7f, Top = 2.9f, Inset = 1.6f;

    /// <summary>The roots and heights of its trees. Their branches stay over the rock.</summary>
    public IEnumerable<(Vector3 At, float Height)> Trees(int seed)
    {
        const float goldenAngle = 137.5f;
        var random = new RandomSource(seed);
        int count = Math.Max(1, (int)(Radius * Radius / 5.5f));
        for (int i = 0; i < count; i++)
        {
            float outwards = MathF.Sqrt((float)i / count);
            var at = Quaternion.Yaw(seed + i * goldenAngle).Rotate(new Vector3(0, Top - 0.6f, outwards * (Radius - 2.3f)));
            yield return (at, random.Range(9, 13f) - outwards * 3.5f);
        }
    }

    public override void Build(MeshBuilder builder, int seed)
    {
        var random = new RandomSource(seed);
        float ring = Radius - Inset;
        int boulders = Math.Max(4, (int)(ring * MathF.Tau / 2.7f));
        for (int i = 0; i < boulders; i++)
        {
            using (builder.At(0, 0, 0, yaw: (i + random.Range(-0.15f, 0.15f)) * 360 / boulders))
            using (builder.At(Matrix4x4.CreateScale(1, random.Range(1.05f, 1.5f), 1) * Matrix4x4.CreateTranslation(0, 0.7f, ring)))
                builder.Boulder(BoulderSize * random.Range(0.92f, 1.1f), seed + i);
        }

        builder.Surface = Surfaces.Rock.Tint(0x55592e);
        builder.Lathe([new(ring + 0.6f, -1.5f), new(ring, Shoulder), new(ring * 0.65f, Top - 0.3f), new(0, Top)], 0, 10);
        builder.Surface = Surfaces.Bark;
        foreach (var (at, height) in Trees(seed))
        {
            using (builder.At(at))
                builder.Trunk(height);
        }
    }

    // The rock, and the crowns above it. The crowns' sides are vertical, or a vehicle could drive up them from a slope.
    public override IEnumerable<SceneObject> Solids() =>
    [
        Solid.Hull([.. Solid.Ring(Radius + 0.15f, -2), .. Solid.Ring(Radius + 0.15f, Shoulder), .. Solid.Ring(Radius - Inset, Top, 6)]),
        Solid.Hull(
            [.. Solid.Ring(Radius + 0.1f, Shoulder - 1), .. Solid.Ring(Radius + 0.1f, Top + 1), .. Solid.Ring(Radius - 2.5f, 9, 8)],
            Layers.NavigationObstacle),
    ];
}
