using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Builds the timber yard's solid scenery at the builder's level of detail.</summary>
internal sealed class LumberMillYard(MeshBuilder builder)
{
    private static MapPlan Plan => LumberMillPlan.Map;

    public static MeshData Wires()
    {
        var wires = new MeshBuilder();
        foreach (var (from, to) in LumberMillPlan.PowerLine.Zip(LumberMillPlan.PowerLine.Skip(1)))
        {
            foreach (var insulator in PowerPole.Insulators)
                wires.Wire(Plan.ToWorld(from, insulator), Plan.ToWorld(to, insulator));
        }
        return wires.Mesh;
    }

    public MeshData Build()
    {
        Plan.Build(builder, Plan.Props);
        Litter();
        return builder.Mesh;
    }

    /// <summary>Stones and offcuts along the edges of roads and yards.</summary>
    private void Litter()
    {
        var litter = new EnvironmentGeneratorLayer("Litter")
        {
            Density = 0.08f,
            LayerMask = (x, z) => Plan.Land.Bare(x, z) is < 0.12f or > 0.93f ? 0 : 1,
        };
        var random = new RandomSource(21);
        foreach (var piece in Plan.Land.Scatter(litter).Generate())
        {
            float size = 0.05f + random.Value() * random.Value() * 0.2f, tone = random.Value();
            using var _ = builder.At(piece.Placement);
            if (random.Chance(1 / 3f))
                Offcut(size, tone);
            else
                Stone(size, tone);
        }
    }

    private void Stone(float size, float tone)
    {
        builder.Surface = Surfaces.Rock.Tint(Rgb.Mix(0x6f675b, 0x9a8f7d, tone));
        builder.Taper(0, size * 0.3f, 0, size * 2, size, size * 1.6f, size * 1.1f, size * 0.8f, size * 0.2f, bevel: 0);
    }

    private void Offcut(float size, float tone)
    {
        builder.Surface = Surfaces.FreshWood.Tint(Rgb.Mix(0x9a6f42, 0xd0a468, tone));
        builder.Box(0, 0.03f, 0, 0.1f, 0.05f, 0.3f + size * 4, bevel: 0);
    }
}
