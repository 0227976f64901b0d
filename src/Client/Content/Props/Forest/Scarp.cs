using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A piece of a map's border along x, with its inside towards +z: a face of broken rock.</summary>
public sealed record Scarp(float Length, float Height) : Prop, IOvergrown
{
    private const float Buried = 3, Depth = 7, UnseenHeight = 40;

    public override void Build(MeshBuilder builder, int seed)
    {
        var random = new RandomSource(seed);
        float split = random.Range(0.35f, 0.65f), top = Height * random.Range(0.95f, 1.2f) + 0.5f;
        foreach (var (middle, share) in ((float, float)[])[(split / 2 - 0.5f, split), (split / 2, 1 - split)])
        {
            // Far enough back that no corner stands out of the collider and hides a vehicle from the camera.
            float ledge = MathF.Max(1.7f, Height * random.Range(0.3f, 0.9f));
            using (builder.At(middle * Length, -Buried, -2.4f, yaw: random.Range(-12, 12f), roll: random.Range(-6, 6f)))
                builder.Block(Vector3.Zero, new(Length * share + 1.6f, ledge + Buried, 4.4f), random.Range(0, 9999), taper: 0.86f);
        }
        using (builder.At(0, -Buried, -4.8f, yaw: random.Range(-8, 8f)))
            builder.Block(Vector3.Zero, new(Length + 5, top + Buried, 7), random.Range(0, 9999), taper: 0.86f);
    }

    public void Grow(MeshBuilder foliage, int seed, int level)
    {
        var random = new RandomSource(seed);
        if (random.Chance(0.6f))
            foliage.Birch(new(random.Range(-0.4f, 0.4f) * Length, Height - 0.5f, -3.6f), random.Range(6, 11f), seed, level);
        var drape = new Vector3(random.Range(-0.4f, 0.4f) * Length, Height * 0.8f, -1.6f);
        foliage.LeafCloud(drape, new(2.2f, Height * 0.2f + 0.5f, 1), level switch { 0 => 130, 1 => 40, _ => 18 }, LeafColours.Ivy, seed);
    }

    // The rock at the back overlaps the neighbours, and the camera only looks through what it hits.
    // What flies higher than the rock meets an invisible wall.
    public override IEnumerable<SceneObject> Solids() =>
    [
        Solid.Box(new(0, (Height - Buried) / 2, -Depth / 2), new(Length + 1, Height + Buried, Depth)),
        Solid.Box(new(0, (Height - Buried) / 2, -4.8f), new(Length + 5, Height + Buried, Depth)),
        Solid.Block(Length + 1, UnseenHeight, Depth, z: -Depth / 2 - 0.05f, layer: Layers.NavigationObstacle),
    ];
}
