using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Pale stone, pointed windows with a fire behind them, and the only spire in town.</summary>
public sealed record Chapel : Hall
{
    private const float Pointed = 1.7f, Spire = 9;

    private static readonly Surface Wall = Masonry.Stone.Tint(0xa8a090);
    private static readonly Surface Glass = new(0xffb070, Glow: 0.11f);

    public override void Build(MeshBuilder builder, int seed)
    {
        Body(builder, Wall, 0x565b6b, seed, x => builder.HallWindow(x, 2.3f, 1.5f, 4, Pointed, Glass));
        using (builder.At(0, 0, NaveAt + Length / 2))
            builder.Both(_ => builder.HallWindow(4.2f, 2.3f, 1.3f, 3.8f, Pointed, Glass));
        using (builder.At(0, 0, NaveAt - Length / 2, yaw: 180))
        {
            for (int i = -1; i <= 1; i++)
                builder.HallWindow(i * 2.3f, 3, 1.5f, i == 0 ? 6 : 4.6f, Pointed, Glass);
        }
        using (builder.At(0, 0, TowerAt + Tower / 2))
        {
            Portal(builder, Pointed, 0x64342e);
            RoseWindow(builder, 7.15f);
        }

        builder.Both(side => Headstones(builder, seed + side));
        OnTowerSides(builder, () => Belfry(builder));
        builder.Surface = Masonry.Slate.Tint(0x5e6272);
        using (builder.At(0, TowerHeight, TowerAt, yaw: 22.5f))
            builder.Loft([[.. Solid.Ring(2.7f, 0.1f, 8)], [.. Solid.Ring(1.85f, 1.3f, 8)], [.. Solid.Ring(0.05f, Spire, 8)]], bevel: 0);

        // The weather vane has slipped.
        builder.Surface = Surfaces.Brass;
        using var _ = builder.At(0, TowerHeight + Spire - 0.3f, TowerAt, roll: 14);
        builder.Bar(0.07f, 4, [Vector3.Zero, new(0, 2, 0)]);
        builder.Extrude(Axis.Z, [new(-0.9f, 1.1f), new(0.9f, 1.35f), new(-0.9f, 1.6f), new(-0.5f, 1.35f)], -0.03f, 0.03f, bevel: 0);
    }

    // Leant against the side wall when the graveyard was paved.
    private static void Headstones(MeshBuilder builder, int seed)
    {
        Vector2[] outline = [new(-0.4f, 0), new(0.4f, 0), new(0.4f, 1.05f), new(0.2f, 1.3f), new(-0.2f, 1.3f), new(-0.4f, 1.05f)];
        for (int i = 0; i < 8; i++)
        {
            float askew = Noise.Hash(seed, i) - 0.5f, z = NaveAt + (i / 2 - 1.5f) * 4.3f + i % 2 * 1.4f - 0.7f;
            builder.Surface = Surfaces.Rock.Tint(Rgb.Mix(0x545a54, 0x8c8a80, Noise.Hash(seed, i, 1)));
            using (builder.At(Width / 2 + 0.35f, 0, z, pitch: -10, yaw: 90, roll: askew * 20, scale: 1 + askew * 0.4f))
                builder.Extrude(Axis.Z, outline, -0.07f, 0.07f, bevel: 0);
        }
    }

    private static void Belfry(MeshBuilder builder)
    {
        builder.Both(_ =>
        {
            builder.Surface = Facades.Dressing;
            builder.ArchedPanel(0.9f, 9.9f, 0.03f, 1.5f, 3.1f, Pointed);
            builder.Surface = Facades.Hole;
            builder.ArchedPanel(0.9f, 10.1f, 0.06f, 1.05f, 2.6f, Pointed);
            builder.Surface = Surfaces.Timber;
            for (int louvre = 0; louvre < 4; louvre++)
                builder.Panel(0.9f, 10.3f + louvre * 0.45f, 0.09f, 1.05f, 0.16f);
        });
        builder.Surface = Wall.Tint(0xb4ac9a);
        builder.Taper(Tower / 2 - 0.2f, TowerHeight / 2, -0.2f, 0.9f, TowerHeight, 0.9f, 0.65f, 0.65f, bevel: 0);
        builder.Taper(Tower / 2 - 0.2f, TowerHeight + 1.2f, -0.2f, 0.75f, 2.2f, 0.75f, 0.05f, 0.05f, bevel: 0);
    }

    private static void RoseWindow(MeshBuilder builder, float y)
    {
        builder.Surface = Facades.Dressing;
        builder.RoundPanel(0, y, 0.03f, 1.55f);
        builder.Surface = Glass;
        builder.RoundPanel(0, y, 0.06f, 1.25f);
        builder.Surface = Facades.Iron;
        builder.RoundPanel(0, y, 0.11f, 0.35f);
        for (int spoke = 0; spoke < 4; spoke++)
        {
            using (builder.At(0, y, 0, roll: spoke * 45))
                builder.Panel(0, 0, 0.09f, 2.5f, 0.13f);
        }
    }
}
