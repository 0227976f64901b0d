using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The shut portal of the road tunnel behind a base. It stands in the border and faces +z.</summary>
public sealed record TunnelGate(string Name, uint Colour) : Prop
{
    private const float Width = 15, Height = 8, Depth = 8, Face = 0.4f;

    private static readonly Vector3[] Bulbs = [new(-5.5f, 7, 2.4f), new(5.5f, 7, 2.4f)];

    public override IEnumerable<BakedLamp> Lamps => Bulbs.Select(bulb => new BakedLamp(bulb, Reach: 15));

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Surface = Surfaces.Concrete.Tint(0x85898d);
        builder.Taper(0, Height / 2, Face - Depth / 2, Width, Height, Depth, Width - 2, Depth, bevel: 0);
        builder.SnowCap(0, Height, Face - Depth / 2, Width - 1.6f, Depth + 0.5f, 0.8f);
        builder.Icicles(new(-6.5f, Height, Face + 0.2f), new(6.5f, Height, Face + 0.2f), 1.4f, seed);
        builder.Panel(0, 2.7f, Face + 0.02f, 9.6f, 5.5f, Surfaces.Dark);
        builder.Both(_ => builder.Cladding(0.06f, 4.5f, 0, 5.2f, Face + 0.04f, Colour));
        builder.HazardBand(0, 1.5f, Face + 0.12f, 9, 0.8f);
        builder.Stencil(Name, 0, 6.3f, Face + 0.03f, 1, Surfaces.Dark);
        foreach (var bulb in Bulbs)
            builder.Lamp(bulb, bulb with { Y = Height - 0.3f, Z = 0 });
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Width, Height, Depth, z: Face - Depth / 2)];
}
