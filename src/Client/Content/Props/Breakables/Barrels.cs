/*
 * Builds each drum as a chunk of its own by turning one profile about its axis, so that they fly
 * apart separately when hit.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Three empty oil drums.</summary>
public sealed record Barrels : Breakable
{
    private static readonly uint[] Colours = [0xa8402a, 0x8a8f8c, 0xc79a2c, 0x2f6a78];
    private static readonly Vector2[] Positions = [new(-0.42f, -0.22f), new(0.42f, -0.26f), new(0.03f, 0.48f)];

    /// <summary>
    /// Pairs of radius and height. The lid's middle is 0.03 below its edge, which makes it hollow.
    /// </summary>
    private static readonly Vector2[] Profile =
        [new(0, 0), new(0.36f, 0), new(0.36f, 0.47f), new(0.39f, 0.53f), new(0.36f, 0.59f), new(0.36f, 1.06f), new(0, 1.03f)];

    public override string Effect => BreakEffects.Metal;

    public override IEnumerable<MeshData> Chunks(int seed) => Positions.Select((position, index) => Chunk(builder =>
    {
        // Seed 2 gives colours 2, 3 and 0, so no two drums match.
        builder.Surface = Surfaces.Enamel with { Colour = Colours[(seed + index) % Colours.Length], Wear = 0.8f };
        using (builder.At(position.OnGround()))
            builder.Lathe(Profile, 0, 9);
    }));
}
