/*
 * Builds one tall Slab, tipped at random, and an upright block as its collider.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>One tall stone that leans a little.</summary>
public sealed record Menhir(float Height) : Prop
{
    private float Radius => 0.45f + Height * 0.13f;

    public override void Build(MeshBuilder builder, int seed)
    {
        var random = new RandomSource(seed);
        // Sinks the foot by 0.6 and adds the same to the slab, so the top still comes to about
        // Height and no gap opens under the tilt.
        using (builder.At(0, -0.6f, 0, pitch: random.Range(-5, 5f), roll: random.Range(-6, 6f)))
            builder.Slab(Radius, Height + 0.6f, random, taper: 0.48f);
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Radius * 1.7f, Height, Radius * 1.3f)];
}
