/*
 * Builds the trunk and limbs of the tree, and tells where foliage belongs. Boughs makes its own
 * random source from the seed, so each caller with the same seed gets the same points, and the
 * limbs from Build end at the first eight of the fourteen.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The wood of a hawthorn that the wind has combed towards +x.</summary>
public sealed record ThornTree : Prop
{
    private static readonly Vector3 Fork = new(0.7f, 2.2f, 0);

    /// <summary>Where its foliage sits.</summary>
    public static IEnumerable<Vector3> Boughs(int seed)
    {
        var random = new RandomSource(seed);
        for (int i = 0; i < 14; i++)
        {
            var spread = random.InsideUnitCircle();
            // The crown is centred 2.2 downwind and droops to its rim: a spread of (0, 0) gives a
            // height of 4.7, and (1, 0) gives 3.9 at x 5.1.
            yield return new Vector3(2.2f + spread.X * 2.9f, 4.7f + spread.X * 0.5f - spread.LengthSquared() * 1.3f, spread.Y * 1.9f);
        }
    }

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Surface = Surfaces.Bark;
        builder.Bar(0.3f, 6, [new(0, -0.5f, 0), new(0.1f, 1.1f, 0.1f), Fork]);
        // Limbs start 0.2 below the fork, inside the trunk, and their midpoint is pushed up and
        // back so that they bend.
        foreach (var bough in Boughs(seed).Take(8))
            builder.Bar(0.11f, 4, [Fork - Vector3.UnitY * 0.2f, Vector3.Lerp(Fork, bough, 0.5f) + new Vector3(-0.3f, 0.2f, 0), bough]);
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(0.7f, 3, 0.7f)];
}
