using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A belt that climbs along z from a hopper on the ground, over a trestle, to the top of a heap.</summary>
public sealed record Stacker(float Reach, float Height) : Prop
{
    public override void Build(MeshBuilder builder, int seed)
    {
        Vector3 low = new(0, 1.4f, 0), high = new(0, Height, Reach), propped = Vector3.Lerp(low, high, 0.45f);
        builder.Surface = Surfaces.Enamel;
        builder.Truss(low, high, 1.5f, 1.1f, 0.13f);
        builder.Both(_ => builder.Bar(0.16f, 4, [new(2, -0.5f, propped.Z), propped + Vector3.UnitX * 0.7f]));
        builder.Surface = Surfaces.Rubber;
        using (builder.Along(low, high))
            builder.Box(0, 0.6f, Vector3.Distance(low, high) / 2, 1.3f, 0.15f, Vector3.Distance(low, high) + 0.8f, bevel: 0);
        builder.Surface = Surfaces.Rust;
        builder.Taper(0, 1.3f, 0, 2.2f, 3.2f, 2.2f, 3.4f, 3.4f, bevel: 0.05f);
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(4, 3, Reach / 2 + 2, z: Reach / 4 - 0.7f)];
}
