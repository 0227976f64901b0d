/*
 * Builds a hollow crate from five boards and adds two closed boxes, which makes seven chunks. The
 * seed only turns the boxes.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A large crate that bursts into its boards, with a box on top and another beside it.</summary>
public sealed record Crates(uint Colour = 0xa9855a) : Breakable
{
    private const float Size = 1.15f, Batten = 0.13f;

    public override float SpeedResistance => 0.25f;

    public override IEnumerable<MeshData> Chunks(int seed)
    {
        for (int side = 0; side < 4; side++)
            yield return Board(yaw: side * 90, pitch: 0);
        // The fifth board lies flat. The face opposite has none.
        yield return Board(yaw: 0, pitch: -90);
        yield return Box(new(0.1f, Size, 0), new(0.8f, 0.55f, 0.6f), yaw: 25 + seed * 31);
        yield return Box(new(1.15f, 0, 0.1f), new(0.75f), yaw: 12 + seed * 13);
    }

    private MeshData Board(float yaw, float pitch) => Chunk(builder =>
    {
        // The battens' outer edges end flush with the crate: 0.51 plus half of 0.13 is 0.575, half
        // of its size.
        const float face = Size / 2 - 0.04f, edge = (Size - Batten) / 2;
        using var _ = builder.At(0, Size / 2, 0, pitch: pitch, yaw: yaw);
        builder.Surface = Surfaces.Timber.Tint(Colour);
        builder.Box(0, 0, face - 0.02f, Size - 0.08f, Size - 0.08f, 0.04f, bevel: 0);
        builder.Surface = Surfaces.Timber.Tint(Rgb.Scale(Colour, 0.75f));
        builder.Box(0, edge, face, Size, Batten, 0.07f, bevel: 0);
        builder.Box(0, -edge, face, Size, Batten, 0.07f, bevel: 0);
        // The diagonal is 0.01 thinner than the battens, so its ends disappear in them without
        // flickering.
        using (builder.At(0, 0, face, roll: 45))
            builder.Box(0, 0, 0, Size * 1.25f, Batten, 0.06f, bevel: 0);
    });

    private MeshData Box(Vector3 foot, Vector3 size, float yaw) => Chunk(builder =>
    {
        using var _ = builder.At(foot, yaw: yaw);
        builder.Surface = Surfaces.Timber.Tint(Rgb.Scale(Colour, 0.88f));
        builder.Box(0, size.Y / 2, 0, size.X, size.Y, size.Z, bevel: 0);
        builder.Surface = Surfaces.Dark;
        // The strap is 0.02 larger than the box and so stands out by 0.01 on each side.
        builder.Box(0, size.Y / 2, 0, 0.07f, size.Y + 0.02f, size.Z + 0.02f, bevel: 0);
    });
}
