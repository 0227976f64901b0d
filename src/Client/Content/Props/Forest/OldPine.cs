using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A pine some forty metres high. Its trunk is cover; its limbs begin well above the camera.</summary>
/// <param name="Radius">Of the trunk above its buttresses.</param>
public sealed record OldPine(float Radius) : Prop, IOvergrown
{
    private const int Boughs = 10;
    private const float Flare = 0.7f;

    /// <summary>Above the picture while the trunk is so near that it is not drawn, or snags would hang in the air.</summary>
    private const float LowestSnag = 12;

    public float Height => 26 + Radius * 8;

    public override void Build(MeshBuilder builder, int seed)
    {
        float[] rings = IsNear(builder) ? [-2.5f, -0.3f, 0.6f, 1.8f, 4, 9, 18, Height] : [-2.5f, -0.3f, 1.2f, 4, 16, Height];
        builder.Bole(Radius, Height, rings, Flare, seed);

        builder.Surface = Surfaces.Bark.Tint(0x684430);
        foreach (var (from, elbow, tip) in Limbs(seed))
            builder.Limb(Radius * 0.24f, from, elbow, tip);

        var random = new RandomSource(seed + 1);
        for (int snag = 0; snag < (IsNear(builder) ? 3 : 0); snag++)
        {
            float turn = (snag + random.Range(0.1f, 0.9f)) * 120;
            using (builder.At(0, random.Range(LowestSnag, 16), 0, pitch: random.Range(-20, 10f), yaw: turn))
                builder.Snag(0.22f, Radius + random.Range(0.5f, 1.6f));
        }
    }

    public void Grow(MeshBuilder foliage, int seed, int level)
    {
        int sprays = level switch { 0 => 100, 1 => 40, _ => 10 };
        foreach (var (i, (_, elbow, tip)) in Limbs(seed).Index())
        {
            var fork = Vector3.Cross(tip - elbow, Vector3.UnitY) * (i % 2 == 0 ? 0.6f : -0.6f);
            foliage.NeedlePad(tip - Vector3.UnitY * 0.5f, 3 + i * 0.1f, sprays, seed + i);
            foliage.NeedlePad(elbow + fork + Vector3.UnitY * 0.4f, 2.2f + i * 0.16f, sprays * 2 / 3, seed - i);
        }
        foliage.NeedlePad(Vector3.UnitY * (Height - 1.5f), 4.2f, sprays, seed);
    }

    // Upright, or a vehicle would climb the buttresses.
    public override IEnumerable<SceneObject> Solids() =>
    [
        Solid.Hull([.. Solid.Ring(Radius * 1.45f, -3), .. Solid.Ring(Radius * 1.45f, Solid.MinHeight)], Layers.NavigationObstacle),
        Solid.Hull([.. Solid.Ring(Radius * 1.2f, -3), .. Solid.Ring(Radius * 1.1f, 4), .. Solid.Ring(Radius * 0.45f, Height - 6)]),
    ];

    private IEnumerable<(Vector3 From, Vector3 Elbow, Vector3 Tip)> Limbs(int seed)
    {
        const float goldenAngle = 137.5f;
        var random = new RandomSource(seed);
        float lowest = random.Range(12.5f, 18);
        for (int i = 0; i < Boughs; i++)
        {
            float up = i / (Boughs - 1f), length = (4.5f + Radius * 2.2f) * (1 - up * up * 0.5f) * random.Range(0.75f, 1.15f);
            var from = Vector3.UnitY * float.Lerp(lowest, Height - 3, MathF.Pow(up, 0.85f));
            var turn = Quaternion.Yaw(seed + i * goldenAngle);
            var elbow = new Vector3(random.Range(-0.8f, 0.8f), up * 2 - 0.9f, length * 0.6f);
            yield return (from, from + turn.Rotate(elbow), from + turn.Rotate(new Vector3(0, elbow.Y + random.Range(0.4f, 1.5f), length)));
        }
    }
}
