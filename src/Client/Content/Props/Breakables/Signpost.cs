using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A leaning signpost that is read from +z. It points to the left or, with a side of 1, to the right.</summary>
public sealed record Signpost(string Text, int Side) : Breakable
{
    private static readonly Surface Iron = Surfaces.Dark.Tint(0x2c2c30);

    public override float SpeedResistance => 0.1f;

    public override string Effect => BreakEffects.Metal;

    public override IEnumerable<MeshData> Chunks(int seed) => [Chunk(Post), Chunk(Arrow)];

    private void Post(MeshBuilder builder)
    {
        builder.Surface = Iron;
        using (builder.At(0, 0, 0, roll: 5 * Side))
            builder.Bar(0.07f, 4, [Vector3.Zero, new(0, 3, 0)]);
    }

    private void Arrow(MeshBuilder builder)
    {
        using var _ = builder.At(0, 0, 0, roll: 5 * Side);
        builder.Surface = Surfaces.Enamel.Tint(0xb4ae9c);
        float tail = Side * (0.2f + Text.Length * 0.2f);
        Vector2[] outline = [new(tail, 2.2f), new(-tail, 2.2f), new(-tail - Side * 0.4f, 2.55f), new(-tail, 2.9f), new(tail, 2.9f)];
        builder.Extrude(Axis.Z, outline, 0.06f, 0.12f, bevel: 0);
        builder.Stencil(Text, 0, 2.55f, 0.14f, 0.48f, Iron);
    }
}
