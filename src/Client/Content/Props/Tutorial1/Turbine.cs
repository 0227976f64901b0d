using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A dead wind turbine for the far hills; it faces +z.</summary>
public sealed record Turbine(float Height, int Blades) : Prop
{
    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Surface = Surfaces.Concrete.Tint(0x888b92);
        builder.Lathe([new(Height * 0.034f, -8), new(Height * 0.017f, Height)], 0, 6);
        using var top = builder.At(0, Height, 0, scale: Height);
        builder.Box(0, 0, 0, 0.05f, 0.05f, 0.13f, bevel: 0);
        for (int blade = 0; blade < Blades; blade++)
        {
            using (builder.At(0, 0, 0.07f, roll: seed + blade * 120))
                builder.Taper(0, 0.27f, 0, 0.06f, 0.54f, 0.016f, 0.024f, 0.012f, bevel: 0);
        }
    }

    public override IEnumerable<SceneObject> Solids() => [];
}
