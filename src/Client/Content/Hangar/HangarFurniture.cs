using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Builds the hangar's furniture. Tall pieces stay outside the camera's orbit of about 9 m.</summary>
internal sealed class HangarFurniture(MeshBuilder builder)
{
    private static readonly Surface ToolRed = new(0x9c2f22, Gloss: 0.6f, Wear: 0.8f);

    public MeshData Build()
    {
        Turntable();
        Place(-10.9f, 4.2f, -62, WeaponRack);
        Place(10.6f, 4, 66, Workbench);
        Place(8.3f, 7.9f, 30, ToolChest);
        Place(8.4f, 5.7f, 30, EngineOnStand);

        Place(-8, 8.4f, 10, () => builder.Crate(1.3f));
        Place(-6.5f, 8.9f, 34, () => builder.Crate(1));
        using (builder.At(-7.9f, 1.3f, 8.5f, yaw: 30))
            builder.Crate(0.8f);
        Place(-9.6f, 8, 0, () => builder.Barrel(0x2f6a78));
        Place(-9.9f, 7.3f, 60, () => builder.Barrel(0xa8402a));
        Place(6.4f, 9.3f, 0, () => builder.TyreStack(4, seed: 5));
        Place(7.6f, 9.7f, 0, () => builder.TyreStack(3, seed: 6));
        Place(-4.2f, -9.9f, 8, () => builder.Crate(1.1f));
        Place(4.6f, -10, 0, () => builder.Barrel(0xc98a1c));
        Place(5.4f, -9.8f, 40, () => builder.Barrel(0x2f6a78));
        Place(10.4f, -6.5f, 110, ToolChest);
        Place(-7.9f, 1.2f, 0, () => builder.TyreStack(2, seed: 7));

        Vector2[] hose = [new(8.2f, 0.6f), new(7, 0.2f), new(6.2f, 0.9f), new(5.6f, 0.3f), new(4.9f, 0.8f)];
        builder.Surface = Surfaces.Dark;
        builder.Tube(0.03f, [.. hose.Select(point => point.OnGround(0.03f))]);
        return builder.Mesh;
    }

    private void Turntable()
    {
        const float inner = HangarFloor.TurntableRadius, outer = inner + 0.16f;
        builder.Surface = Surfaces.Steel.Tint(0x6f7479);
        builder.Lathe([new(outer, 0), new(outer, 0.025f), new(inner, 0.025f), new(inner, 0)], 0.01f, 72);
        builder.Surface = new Surface(0xffa53a, Gloss: 0.5f, Glow: 0.34f);
        builder.Lathe([new(inner + 0.105f, 0.032f), new(inner + 0.055f, 0.032f)], 0, 72);
        builder.Surface = Surfaces.Gunmetal;
        for (int clamp = 0; clamp < 12; clamp++)
            Place(0, 0, clamp * 30 + 15, () => builder.Box(0, 0.03f, inner + 0.08f, 0.34f, 0.05f, 0.24f, 0.01f));
    }

    private void WeaponRack()
    {
        builder.Surface = Surfaces.Gunmetal;
        foreach (float x in (float[])[-2.3f, 0, 2.3f])
            builder.Box(x, 1.4f, 0, 0.09f, 2.8f, 0.09f, 0.012f);
        foreach (float y in (float[])[0.75f, 1.75f, 2.7f])
            builder.Box(0, y, 0.02f, 4.8f, 0.07f, 0.12f, 0.012f);

        // Picked evenly from the list, so that each is of a different kind.
        const int shown = 4;
        for (int i = 0; i < shown; i++)
        {
            using (builder.At(i % 2 * 2.3f - 1.3f, 0.79f + i / 2, 0, yaw: 90))
                WeaponModels.All[i * WeaponModels.All.Count / shown].Build(builder);
        }
    }

    private void Workbench()
    {
        builder.Surface = Surfaces.Timber.Tint(0x8a6440);
        builder.Box(0, 0.96f, 0, 4.4f, 0.1f, 1);
        builder.Surface = Surfaces.Gunmetal;
        foreach (float z in (float[])[-0.4f, 0.4f])
            builder.Both(_ => builder.Box(2.05f, 0.46f, z, 0.09f, 0.92f, 0.09f, 0.01f));
        builder.Box(0, 0.3f, 0, 4.2f, 0.05f, 0.9f, 0.01f);
        builder.Box(0, 1.9f, 0.5f, 4.4f, 1.5f, 0.05f, 0.01f);

        Surface[] handles = [Surfaces.Steel, Surfaces.Dark, ToolRed];
        for (int tool = 0; tool < 13; tool++)
        {
            float y = 1.9f + Noise.Hash(tool, 1) * 0.3f, length = 0.35f + Noise.Hash(tool, 2) * 0.25f;
            builder.Surface = handles[tool % handles.Length];
            builder.Taper(tool * 0.26f - 1.9f, y, 0.45f, 0.05f, length, 0.03f, 0.09f, 0.03f, bevel: 0.008f);
        }

        // A vice, a tin and a screen.
        builder.Surface = Surfaces.Steel;
        builder.Box(-1.3f, 1.1f, -0.2f, 0.26f, 0.18f, 0.34f, 0.03f);
        builder.Drum(Axis.Y, 0.9f, 1.12f, 0.05f, 0.14f, 0.22f);
        builder.Surface = Surfaces.Dark;
        builder.Box(1.75f, 1.42f, 0.2f, 0.78f, 0.52f, 0.07f);
        builder.Surface = new Surface(0x1f4f5c, Gloss: 0.6f, Glow: 0.05f);
        builder.Box(1.75f, 1.42f, 0.16f, 0.7f, 0.44f, 0.02f, bevel: 0);
    }

    private void ToolChest()
    {
        builder.Surface = ToolRed;
        builder.Box(0, 0.58f, 0, 1.1f, 1.14f, 0.62f, 0.03f);
        builder.Surface = Surfaces.Steel;
        for (int drawer = 0; drawer < 5; drawer++)
            builder.Box(0, 0.26f + drawer * 0.2f, -0.33f, 0.86f, 0.025f, 0.03f, 0.006f);
    }

    private void EngineOnStand()
    {
        builder.Surface = Surfaces.Enamel.Tint(0xc98a1c);
        builder.Tube(0.05f, new(-0.6f, 0.08f, -0.5f), new(0.6f, 0.08f, -0.5f));
        builder.Tube(0.05f, new(-0.6f, 0.08f, 0.5f), new(0.6f, 0.08f, 0.5f));
        builder.Tube(0.06f, new(0, 0.08f, -0.6f), new(0, 0.08f, 0.6f), new(0, 0.95f, 0.6f));
        builder.Surface = Surfaces.Gunmetal;
        builder.Box(0, 0.95f, 0.05f, 0.52f, 0.5f, 0.9f, 0.04f);
        builder.Both(_ => CylinderBank());
    }

    private void CylinderBank()
    {
        using (builder.At(0.22f, 1.25f, 0.05f, roll: -35))
        {
            builder.Surface = Surfaces.Steel;
            builder.Box(0, 0.1f, 0, 0.24f, 0.36f, 0.84f, 0.03f);
            builder.Surface = ToolRed;
            builder.Box(0, 0.31f, 0, 0.2f, 0.07f, 0.8f);
        }
        builder.Surface = Surfaces.Copper;
        for (int pipe = 0; pipe < 4; pipe++)
        {
            float z = pipe * 0.2f - 0.25f;
            builder.Tube(0.035f, new(0.34f, 1.15f, z), new(0.52f, 1.05f, z), new(0.5f, 0.8f, pipe * 0.1f - 0.1f));
        }
    }

    private void Place(float x, float z, float turn, Action build)
    {
        using (builder.At(x, 0, z, yaw: turn))
            build();
    }
}
