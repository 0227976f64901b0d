using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>What is left of the last train; each part stands on its rails and points along z.</summary>
public static class RollingStock
{
    public static void TankEngine(this MeshBuilder builder)
    {
        var paint = Surfaces.Enamel with { Colour = 0x86321f, Gloss = 0.3f };
        var soot = Surfaces.Dark.Tint(0x2a2826);
        builder.Surface = paint;
        builder.Drum(Axis.Z, 0, 2.5f, 0.9f, 0.95f, 4.4f, bevel: 0, sides: 12);
        builder.Box(0, 2.1f, -2.6f, 2.7f, 1.5f, 2.6f, bevel: 0);
        builder.Box(0, 2, 0, 2.7f, 1.2f, 2.4f, bevel: 0);
        builder.Both(_ =>
        {
            builder.Box(1.25f, 3.3f, -1.5f, 0.2f, 1.1f, 0.4f, bevel: 0);
            builder.Box(1.25f, 3.3f, -3.6f, 0.2f, 1.1f, 0.6f, bevel: 0);
        });
        builder.Surface = Surfaces.Brass;
        foreach (float z in (float[])[1.5f, 2.5f])
            builder.Drum(Axis.Z, 0, 2.5f, z, 0.99f, 0.14f, bevel: 0, sides: 12);
        builder.Surface = soot;
        builder.Both(_ => builder.Drum(Axis.Z, 1, 1.25f, 4.35f, 0.16f, 0.6f, bevel: 0, endRadius: 0.3f, sides: 6));
        builder.Taper(0, 3.95f, -2.6f, 3, 0.3f, 3, 2, 3, bevel: 0);
        builder.Box(0, 1.25f, 0, 2.9f, 0.3f, 8.2f, bevel: 0);
        builder.Drum(Axis.Z, 0, 2.5f, 3.4f, 1.02f, 0.9f, bevel: 0, sides: 12);
        builder.Drum(Axis.Y, 0, 4.1f, 3.3f, 0.28f, 1.5f, bevel: 0, endRadius: 0.5f, sides: 8);
        builder.Surface = Surfaces.Brass;
        builder.Drum(Axis.Y, 0, 3.65f, 1.2f, 0.48f, 0.7f, bevel: 0, endRadius: 0.3f, sides: 8);
        builder.Wheels(0.72f, -2.2f, -0.3f, 1.6f);
    }

    public static void Wheels(this MeshBuilder builder, float radius, params float[] axles)
    {
        builder.Surface = Surfaces.Rust.Tint(0x5e3622);
        foreach (float z in axles)
        {
            builder.Drum(Axis.X, 0, radius, z, 0.14f, 2.5f, bevel: 0, sides: 5);
            builder.Both(_ => builder.Drum(Axis.X, 1.05f, radius, z, radius, 0.22f, bevel: 0, sides: 12));
        }
    }
}
