using Brakmoor.Engine.Modelling;
using static Brakmoor.Client.Content.ShipPaint;

namespace Brakmoor.Client.Content;

/// <summary>Descends along +z from the flight deck to the hangar, under the open sky. A coaming fences its opening.</summary>
public sealed record ShipRamp(float Width, uint Colour) : Prop
{
    private const float Drop = Ship.HangarFloor, Length = Ship.RampLength, Opening = Length + Ship.RampApron;
    private const float Parapet = 1.45f, Thickness = 0.4f;
    private const int Bays = 6;

    private static readonly Vector2[] Side = [new(0, Parapet), new(Length, Drop + Parapet), new(Length, Drop), new(0, Drop)];

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Grain = 0.2f;
        var random = new RandomSource(seed);
        foreach (int side in (int[])[-1, 1])
        {
            using (builder.At(side * (Width + Thickness) / 2, 0, Opening / 2, yaw: 90))
                Coaming(builder, Opening, random);
            Flank(builder, side * (Width - Thickness) / 2);
            Signpost(builder, side * (Width + Thickness) / 2);
        }

        using (builder.At(0, 0, Opening + Thickness / 2, yaw: 180))
        {
            Coaming(builder, Width + Thickness * 2, random);
            builder.Hazard(0, Ship.Girders + 0.4f, Thickness / 2 + 0.04f, Width, 0.8f);
            builder.Stencil("HANGAR", 0, 0.45f, Thickness / 2 + 0.04f, 1.1f, Coat(White));
        }
        builder.Grain = 0.5f;
    }

    public override IEnumerable<SceneObject> Solids() =>
    [
        Solid.Prism([new(0, 0), new(Length, Drop), new(Length, Drop - 1), new(0, Drop - 1)], -Width / 2, Width / 2, Layers.Terrain),
        Solid.Prism(Side, Width / 2 - Thickness, Width / 2),
        Solid.Prism(Side, -Width / 2, -Width / 2 + Thickness),
        Solid.Block(Thickness, Parapet, Opening, (Width + Thickness) / 2, Opening / 2),
        Solid.Block(Thickness, Parapet, Opening, -(Width + Thickness) / 2, Opening / 2),
        Solid.Block(Width + Thickness * 2, Parapet, Thickness, 0, Opening + Thickness / 2),
    ];

    private void Coaming(MeshBuilder builder, float length, RandomSource random)
    {
        int plates = Math.Max(1, (int)(length / 6.5f));
        float plate = length / plates;
        for (int i = 0; i < plates; i++)
        {
            using var _ = builder.At((i + 0.5f) * plate - length / 2, 0, 0);
            uint colour = Rgb.Scale(Colour, random.Range(0.85f, 1.1f));
            builder.Slab(colour, 0, (Parapet + Ship.Girders) / 2, 0, plate - 0.05f, Parapet - Ship.Girders, Thickness + 0.04f);
            builder.Slab(White, 0, Parapet, 0, plate - 0.05f, 0.14f, Thickness + 0.24f);
            if (!IsNear(builder))
                continue;

            builder.Slab(Slate, -plate / 2 + 0.1f, Parapet / 2, 0, 0.2f, Parapet, Thickness + 0.3f);
            foreach (int yaw in (int[])[0, 180])
            {
                using (builder.At(0, 0, 0, yaw: yaw))
                    builder.RustRuns(colour, Parapet - 0.07f, Thickness / 2 + 0.035f, plate, 1.3f, random);
            }
        }
    }

    private void Flank(MeshBuilder builder, float x)
    {
        const float bay = Length / Bays;
        for (int i = 0; i < Bays; i++)
        {
            float start = i * bay, end = start + bay;
            builder.Surface = Coat(Grey);
            Vector2[] outline = [new(start, Top(start)), new(end, Top(end)), new(end, Drop), new(start, Drop)];
            builder.Extrude(Axis.X, outline, x - Thickness / 2, x + Thickness / 2, bevel: 0);
            builder.Strut(Yellow, 0.26f, new(x, Top(start), start), new(x, Top(end), end));
            if (!IsNear(builder))
                continue;

            builder.Slab(Slate, x, (Top(end) + Drop) / 2, end - 0.15f, Thickness + 0.3f, Top(end) - Drop, 0.3f);
            builder.Surface = LampGlass;
            builder.Box(x, Top(end - bay / 2) - 0.7f, end - bay / 2, Thickness + 0.1f, 0.14f, 0.5f, bevel: 0);
        }

        static float Top(float z) => Parapet - 0.15f + Drop * z / Length;
    }

    // A striped post with a lamp on either side of the entrance shows a ramp from across the deck.
    private static void Signpost(MeshBuilder builder, float x)
    {
        for (int band = 0; band < 6; band++)
            builder.Slab(band % 2 == 0 ? Yellow : Soot, x, 0.35f + band * 0.7f, 0.2f, 0.46f, 0.7f, 0.46f);
        builder.Surface = Surfaces.Ember;
        builder.Drum(Axis.Y, x, 4.38f, 0.2f, 0.17f, 0.36f, bevel: 0, sides: 6);
    }
}
