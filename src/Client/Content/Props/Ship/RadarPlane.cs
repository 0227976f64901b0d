using Brakmoor.Engine.Modelling;
using static Brakmoor.Client.Content.ShipPaint;

namespace Brakmoor.Client.Content;

/// <summary>A large aircraft with a broken back and a dish on top. Its orange tail marks the port side from everywhere.</summary>
public sealed record RadarPlane : Prop
{
    private const uint Skin = 0x8f9594;

    public override void Build(MeshBuilder builder, int seed)
    {
        using var whole = builder.At(0, 0, 0, scale: 0.9f);
        builder.Grain = 0.2f;
        builder.Body(Coat(Soot), new(13, 1.4f, 0.2f, 0.2f), new(12.5f, 1.45f, 0.9f, 0.85f), new(11.5f, 1.6f, 1.5f, 1.4f));
        builder.Body(Coat(Orange), new(11.5f, 1.6f, 1.5f, 1.4f), new(10.4f, 1.75f, 1.9f, 1.8f));
        builder.Body(Surfaces.Glass.Tint(0x1d4650), new(11, 2.9f, 0.9f, 0.2f), new(9.7f, 3.15f, 1.5f, 0.95f), new(8.4f, 3.2f, 1.7f, 1));
        builder.Body(
            Coat(Skin), new(10.4f, 1.75f, 1.9f, 1.8f), new(8, 2.1f, 2.25f, 2.3f), new(2, 2.1f, 2.3f, 2.35f), new(-2.5f, 2.1f, 2.3f, 2.35f));
        builder.Body(Surfaces.Dark, new(-2.5f, 2.1f, 1.9f, 1.9f), new(-6, 2.1f, 1.9f, 1.9f));
        builder.Surface = Surfaces.Rust;
        foreach (float z in (float[])[-3.1f, -3.9f, -4.7f])
            builder.Pipe(Axis.Z, 0, 2.1f, z, 2.24f, 2, 0.18f, bevel: 0, sides: 12);

        builder.Both(_ => Side(builder));
        using (builder.At(0, 0, -5.4f, pitch: 4, roll: 7))
            Tail(builder);

        builder.Wing(Skin, new(0, 4.2f, 3), 4, new(0, 7.4f, 2.2f), 2.6f);
        using (builder.At(0, 7.6f, 1, pitch: -9, roll: -15))
        {
            builder.Surface = Coat(White);
            builder.Lathe([new(0, -0.7f), new(3, -0.5f), new(4.5f, -0.15f)], 0, 20);
            builder.Lathe([new(4.5f, 0.15f), new(3, 0.55f), new(0, 0.8f)], 0, 20);
            builder.Surface = Coat(Orange);
            builder.Lathe([new(4.5f, -0.15f), new(4.7f, 0), new(4.5f, 0.15f)], 0, 20);
        }
        builder.Grain = 0.5f;
    }

    public override IEnumerable<SceneObject> Solids() =>
    [
        Airframe.Outline(4, new(0.9f, 11.5f), new(4.7f, 4.5f), new(4.7f, -1.8f), new(1.1f, -11.5f)),

        // The tail fin, which is in the camera's way.
        Solid.Prism([new(-5.6f, 3), new(-9.8f, 9.8f), new(-12.2f, 9.8f), new(-11.2f, 3)], left: -1.2f, right: 0),
    ];

    private static void Side(MeshBuilder builder)
    {
        builder.Wing(Skin, new(1, 4.1f, 4.2f), 5.4f, new(4.6f, 3.4f, 3.8f), 4.8f);
        builder.Wing(Skin, new(4.7f, 3.2f, 3.4f), 4.4f, new(5.1f, 0.1f, 2.6f), 4.2f);
        builder.Badge(Orange, 5.2f, 1.7f, 1, 1.5f);
        using (builder.At(3.6f, 0, 0))
        {
            builder.Body(
                Coat(Slate), new(6.2f, 2.7f, 0.65f, 0.7f), new(4.8f, 2.6f, 0.95f, 1.15f), new(1, 2.7f, 0.9f, 1), new(-2, 3, 0.3f, 0.3f));
            builder.Body(Coat(Orange), new(7.2f, 2.7f, 0.05f, 0.05f), new(6.8f, 2.7f, 0.35f, 0.35f), new(6.2f, 2.7f, 0.5f, 0.5f));
            for (int blade = 0; blade < 4; blade++)
            {
                using var _ = builder.At(0, 2.7f, 6.5f, roll: blade * 90 + 35);
                builder.Slab(Soot, 0, 1.1f, 0, 0.4f, 1.6f, 0.08f);
                builder.Slab(Yellow, 0, 2.05f, 0, 0.36f, 0.3f, 0.08f);
            }
        }

        using var wall = builder.At(0, 0, 0, yaw: 90);
        for (float z = -8; z < -4; z += 1.3f)
            builder.Sheet(Surfaces.Glass, z, 2.3f, 2.25f, 0.55f, 0.6f);
    }

    private static void Tail(MeshBuilder builder)
    {
        builder.Body(Coat(Skin), new(0, 2.1f, 2.3f, 2.3f), new(-2.6f, 2, 2.05f, 2.1f));
        builder.Body(Coat(Orange), new(-2.6f, 2, 2.05f, 2.1f), new(-4.2f, 1.9f, 1.75f, 1.9f));
        builder.Body(Coat(Skin), new(-4.2f, 1.9f, 1.75f, 1.9f), new(-7.6f, 1.7f, 0.6f, 1));
        builder.Wing(Skin, new(0, 3, -1), 6.2f, new(0, 6, -3), 4.8f);
        builder.Wing(Orange, new(0, 6, -3), 4.8f, new(0, 11, -6.3f), 2.6f);
        builder.Both(_ =>
        {
            builder.Wing(Skin, new(0, 11, -6.1f), 2.9f, new(4.2f, 11.2f, -7.6f), 1.5f);
            builder.Badge(Slate, 0.22f, 7.9f, -6, 1.5f);
        });
    }
}
