using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A burning gas pipe in a red and white lattice tower. Its flame lights the yard below.</summary>
public sealed record FlareStack : Roundhouse
{
    public const float Top = 17.5f;

    private const int Storeys = 5;
    private const float Platform = Top - 3;

    public override IEnumerable<BakedLamp> Lamps => [.. base.Lamps, new(new(1.5f, Top + 2.5f, 0), Reach: 42, Strength: 0.8f, Halo: 9)];

    public override void Build(MeshBuilder builder, int seed)
    {
        House(builder, 0x2f6a70, "FLARE", seed);
        for (int storey = 0; storey < Storeys; storey++)
        {
            builder.Surface = StationKit.Paint.Tint(storey % 2 == 0 ? 0xc03c22u : 0xdcdcd4u);
            for (int leg = 0; leg < 4; leg++)
            {
                builder.Bar(0.2f, 4, [Joint(leg, storey), Joint(leg, storey + 1)]);
                builder.Bar(0.1f, 3, [Joint(leg, storey), Joint(leg + 1, storey + 1), Joint(leg, storey + 1), Joint(leg + 1, storey)]);
            }
        }

        builder.Surface = StationKit.Frame;
        builder.Lathe([new(0.75f, Height), new(0.6f, Top - 1.6f), new(0.95f, Top - 1.2f), new(0.95f, Top - 0.3f)], 0, 10);
        builder.Drum(Axis.Y, 0, Platform, 0, 2.6f, 0.25f, bevel: 0, sides: 8);
        var rim = Cover.Circle(2.5f, 8).Select(point => point.OnGround(Platform)).ToArray();
        builder.Railing([.. rim, rim[0]], StationKit.Frame);
        builder.Surface = Surfaces.Ember;
        builder.Lathe([new(0.95f, Top - 0.3f), new(0.8f, Top), new(0, Top)], 0, 10);
        builder.Twice(_ =>
        {
            builder.Surface = StationKit.Paint.Tint(0x9aa4aa);
            builder.Drum(Axis.X, 0, Height + 1.5f, 4.3f, 1, 4.4f, bevel: 0.35f, sides: 10);
            builder.BentPipe(0.25f, new(0, Height + 2, 4.3f), new(0, Height + 4, 4.3f), new(0, Height + 4, 0));
            builder.WarningLight(Joint(0, 3) * new Vector3(1.2f, 1, 1.2f));
        });
    }

    public override IEnumerable<SceneObject> Solids() =>
        [.. base.Solids(), Solid.Box(new(0, (Height + Top) / 2, 0), new(1.4f, Top - Height, 1.4f))];

    private static Vector3 Joint(int leg, int storey)
    {
        float up = (float)storey / Storeys;
        return Quaternion.Yaw(45 + leg * 90).Rotate(new Vector3(0, float.Lerp(Height, Platform, up),
            float.Lerp(4.2f, 1.6f, MathF.Pow(up, 0.75f))));
    }
}
