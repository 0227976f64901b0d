using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A goods van that has come off the viaduct and lies along z, askew on a fallen block.</summary>
public sealed record WreckedWagon : Prop
{
    public const float Length = 8;

    public override void Build(MeshBuilder builder, int seed)
    {
        var random = new RandomSource(seed);
        builder.Block(new(0, -1.8f, 0), new(3.1f, 2.1f, Length - 0.6f), seed);
        using var _ = builder.At(0.3f, -0.6f, 0, pitch: 3, roll: 9);
        builder.Wheels(0.55f, -2.5f, 2.5f);
        builder.Surface = Surfaces.Dark;
        builder.Box(0, 2.1f, 0, 2.6f, 2.3f, Length - 0.4f, bevel: 0);
        for (int plank = 0; plank < 6; plank++)
        {
            foreach (float z in (float[])[-2.45f, 2.45f])
            {
                builder.Surface = Surfaces.Timber.Tint(Rgb.Mix(0x7a4030, 0x7a6450, random.Value() * random.Value()));
                builder.Box(0, 1.25f + plank * 0.37f, z, 2.8f, 0.33f, 2.9f, bevel: 0);
            }
        }
        builder.Surface = Surfaces.Rust.Tint(0x5e3622);
        builder.Box(0, 1, 0, 2.9f, 0.3f, Length, bevel: 0);
        foreach (float z in (float[])[-3.85f, -1, 1, 3.85f])
            builder.Box(0, 2.2f, z, 2.95f, 2.3f, 0.16f, bevel: 0);
        Vector3[] brace = [new(1.43f, 1.1f, -3.8f), new(1.43f, 3.2f, -1), new(1.43f, 3.2f, 1), new(1.43f, 1.1f, 3.8f)];
        builder.Both(_ => builder.Bar(0.08f, 4, brace));

        int first = builder.Mesh.Vertices.Count;
        builder.Surface = Surfaces.TinRoof with { Metal = 0, Gloss = 0.2f };
        Vector2[] roof = [new(-1.55f, 3.3f), new(-0.8f, 3.7f), new(0.8f, 3.7f), new(1.55f, 3.3f)];
        builder.Extrude(Axis.Z, roof, -Length / 2, Length / 2, bevel: 0);
        builder.CoverWithMoss(first);
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Box(new(0, -0.1f, 0), new(3, 5.6f, Length))];
}
