using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Builds the hangar's walls, door and roof, and what hangs from it.</summary>
internal sealed class HangarHall(MeshBuilder builder)
{
    private const float HalfWidth = 13, Depth = 11, Height = 8.6f, HalfDoor = 5.2f;

    private static readonly Surface Girder = Surfaces.Gunmetal.Tint(0x353b40);

    public MeshData Build()
    {
        foreach (int side in (int[])[-1, 1])
        {
            using var _ = builder.At(side * HalfWidth, 0, 0, yaw: side * 90);
            Wall(halfLength: Depth, halfGap: 0, seed: side + 1);
            for (int window = 0; window < 4; window++)
                Window((window - 1.5f) * 5.1f);
        }
        using (builder.At(0, 0, -Depth, yaw: 180))
        {
            Wall(halfLength: HalfWidth, halfGap: 0, seed: 3);
            for (int window = 0; window < 4; window++)
                Window((window - 1.5f) * 6.35f);
        }
        using (builder.At(0, 0, Depth))
        {
            Wall(halfLength: HalfWidth, halfGap: HalfDoor, seed: 1);
            Door();
        }

        Roof();
        using (builder.At(0, 0, 5.2f))
            Crane(trolley: 4.6f);
        foreach (var (x, z) in ((float, float)[])[(-7, 6.6f), (0, 7.6f), (7, 6.6f), (-9.4f, 0), (9.4f, 0)])
            HangingLamp(x, z);
        return builder.Mesh;
    }

    /// <summary>Ribbed sheet between steel frames, along x, seen from -z.</summary>
    private void Wall(float halfLength, float halfGap, int seed)
    {
        const float sheet = 0.42f;
        for (float x = sheet / 2 - halfLength; x < halfLength + sheet / 2; x += sheet)
        {
            if (MathF.Abs(x) < halfGap)
                continue;

            builder.Surface = new Surface(Rgb.Mix(0x465053, 0x59605c, Noise.Hash((int)(x * 10), seed)), 0.35f, Metal: 0.2f, Wear: 0.3f);
            builder.Box(x, Height / 2, 0.05f, sheet, Height, 0.08f, bevel: 0);
            builder.Box(x, Height / 2, -0.02f, 0.16f, Height, 0.08f, 0.015f);
        }

        builder.Surface = new Surface(0x6d5a3a, Gloss: 0.3f, Wear: 0.5f);
        builder.Both(_ => builder.Box((halfLength + halfGap) / 2, 0.62f, -0.1f, halfLength - halfGap, 1.24f, 0.05f, 0.01f));
        builder.Surface = Girder;
        for (int frame = -2; frame <= 2; frame++)
        {
            float x = frame * (halfLength - 0.3f) / 2;
            if (MathF.Abs(x) < halfGap)
                continue;

            builder.Box(x, Height / 2, -0.22f, 0.34f, Height, 0.06f, 0.01f);
            builder.Box(x, Height / 2, -0.3f, 0.07f, Height, 0.22f, 0.01f);
            builder.Box(x, Height / 2, -0.4f, 0.34f, Height, 0.06f, 0.01f);
        }
    }

    private void Window(float x)
    {
        using var _ = builder.At(x, 6.5f, -0.12f);
        builder.Surface = new Surface(0x9fc4dc, Gloss: 0.5f, Glow: 0.1f);
        builder.Box(0, 0, 0.04f, 3.6f, 1.5f, 0.05f, bevel: 0);
        builder.Surface = Surfaces.Gunmetal.Tint(0x2a2f33);
        for (int bar = -2; bar <= 2; bar++)
            builder.Box(bar * 0.9f, 0, 0, 0.07f, 1.5f, 0.08f, 0.01f);
        builder.Box(0, 0, 0, 3.7f, 0.07f, 0.08f, 0.01f);
        builder.Box(0, -0.8f, -0.02f, 3.8f, 0.12f, 0.14f, 0.01f);
    }

    /// <summary>Two door leaves, with a narrow gap of daylight between and around them.</summary>
    private void Door()
    {
        builder.Surface = new Surface(0xa9cfea, Gloss: 0.3f, Glow: 0.13f);
        builder.Box(0, 3.2f, 0.5f, 10.6f, 6.4f, 0.05f, bevel: 0);
        builder.Both(_ =>
        {
            for (int panel = 0; panel < 4; panel++)
            {
                float x = 0.7f + panel * 1.22f;
                builder.Surface = new Surface(panel % 2 == 0 ? 0x7a4330u : 0x6e3c2cu, Gloss: 0.35f, Metal: 0.1f, Wear: 0.8f);
                builder.Box(x, 3, 0.15f, 1.222f, 5.96f, 0.12f, 0.03f);
                builder.Surface = Surfaces.Gunmetal;
                builder.Box(x, 1.3f, 0.07f, 1, 0.12f, 0.05f, 0.01f);
                builder.Box(x, 4.6f, 0.07f, 1, 0.12f, 0.05f, 0.01f);
            }
            builder.Surface = Girder;
            builder.Box(5.45f, 3.1f, -0.05f, 0.5f, 6.2f, 0.3f, 0.03f);
        });
        builder.Box(0, 6.35f, -0.05f, 11.4f, 0.5f, 0.3f, 0.03f);
        builder.Surface = new Surface(0x474f52, Gloss: 0.3f);
        builder.Box(0, 7.6f, 0.05f, 11, 2, 0.1f, bevel: 0);

        using var _ = builder.At(0, 0, 0, yaw: 180);
        var chalk = new Surface(0xd8cdb4, Gloss: 0.25f);
        builder.Stencil("BAY", 2.55f, 4.05f, -0.06f, 1, chalk);
        builder.Stencil("04", -2.55f, 4.05f, -0.06f, 1, chalk);
        builder.Stripes(0, 6.35f, 0.21f, 10.4f, 0.3f, 26, new Surface(0xd9a020, Gloss: 0.3f));
    }

    private void Roof()
    {
        const int struts = 16;
        const float upper = Height - 0.12f, lower = Height - 1;
        builder.Surface = new Surface(0x33393c);
        builder.Box(0, Height + 0.1f, 0, HalfWidth * 2, 0.2f, 30, bevel: 0);
        builder.Surface = Surfaces.Gunmetal.Tint(0x3b4146);
        for (float z = -8; z <= Depth; z += 4.6f)
        {
            builder.Box(0, upper, z, HalfWidth * 2, 0.14f, 0.18f, 0.01f);
            builder.Box(0, lower, z, HalfWidth * 2, 0.12f, 0.16f, 0.01f);
            for (int strut = 0; strut < struts; strut++)
                builder.Bar(0.045f, 6, [Joint(strut, z), Joint(strut + 1, z)]);
        }

        static Vector3 Joint(int joint, float z) => new((joint * 2f / struts - 1) * HalfWidth, joint % 2 == 0 ? lower : upper, z);
    }

    private void Crane(float trolley)
    {
        const float hook = 4.2f, link = 0.11f;
        builder.Surface = Surfaces.Enamel.Tint(0xc98a1c);
        builder.Box(0, Height - 1.35f, 0, HalfWidth * 2 - 1, 0.5f, 0.26f, 0.03f);

        using var _ = builder.At(trolley, 0, 0);
        builder.Surface = Surfaces.Gunmetal;
        builder.Box(0, Height - 1.75f, 0, 0.9f, 0.5f, 0.6f, 0.05f);
        for (int i = 0; hook + i * link < Height - 2; i++)
        {
            using (builder.At(0, hook + i * link, 0, pitch: 90, yaw: i % 2 * 90))
                builder.Hoop(0, 0, 0, 0.06f, 0.018f, 8);
        }
        builder.Surface = Surfaces.Steel;
        builder.Tube(0.05f, new(0, hook, 0), new(0, 3.95f, 0), new(0.14f, 3.8f, 0), new(0.02f, 3.66f, 0), new(-0.14f, 3.78f, 0));
    }

    private void HangingLamp(float x, float z)
    {
        using var _ = builder.At(x, 0, z);
        builder.Surface = Surfaces.Dark;
        builder.Tube(0.02f, new(0, Height, 0), new(0, 6.55f, 0));
        builder.Surface = new Surface(0x2f4a45, Gloss: 0.5f, Wear: 0.6f);
        builder.Lathe([new(0.55f, 6.08f), new(0.2f, 6.42f), new(0.1f, 6.6f), new(0, 6.6f)], 0.01f, 20);
        builder.Surface = new Surface(0xffc27a, Gloss: 0.3f, Glow: 0.55f);
        builder.Lathe([new(0, 6.06f), new(0.3f, 6.1f), new(0.5f, 6.12f)], 0, 20);
    }
}
