/*
 * Builds a low-detail sheep from a turned body, a box for the head and four box legs. The parity
 * of the seed picks one of two poses, and the same seed gives the same sheep.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A black-faced sheep that looks along z. It has no collider, so it belongs beyond the walls.</summary>
public sealed record Sheep : Prop
{
    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Surface = Surfaces.Canvas.Tint(0xe2d9c2);
        // The lathe turns its profile about y, so a pitch of 90 lays the body along z.
        using (builder.At(0, 0.85f, 0, pitch: 90))
            builder.Lathe([new(0, -0.75f), new(0.4f, -0.58f), new(0.5f, 0), new(0.4f, 0.55f), new(0, 0.72f)], 0, 7);
        builder.Surface = Surfaces.Rubber;
        // An even seed holds the head up at 1.15; an odd one lowers it to 0.5 and points it down,
        // as if grazing.
        using (builder.At(0, seed % 2 == 0 ? 1.15f : 0.5f, 0.85f, pitch: seed % 2 == 0 ? 20 : 65))
            builder.Box(0, 0, 0, 0.26f, 0.28f, 0.48f, bevel: 0);
        builder.Both(_ =>
        {
            builder.Box(0.2f, 0.2f, 0.4f, 0.13f, 0.6f, 0.13f, bevel: 0);
            builder.Box(0.2f, 0.2f, -0.4f, 0.13f, 0.6f, 0.13f, bevel: 0);
        });
    }

    public override IEnumerable<SceneObject> Solids() => [];
}
