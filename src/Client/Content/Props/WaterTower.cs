using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A banded wooden tank on four braced legs.</summary>
public sealed record WaterTower(float Height, uint RoofColour) : Prop
{
    private const float Radius = 2.3f;
    private const int Staves = 26;

    public override Vector2 Footing => new(Radius);

    private float Deck => Height * 0.58f;
    private float Rim => Height * 0.88f;

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Surface = Surfaces.Rust.Tint(0x75493a);
        for (int leg = 0; leg < 4; leg++)
        {
            builder.Tube(0.13f, Leg(leg, -0.4f), Leg(leg, Deck));
            Brace(builder, leg, 0.2f, Deck / 2);
            Brace(builder, leg, Deck / 2 + 0.2f, Deck);
        }
        Tank(builder);
        RailingAndLadder(builder);
    }

    // Shots pass between the braces.
    public override IEnumerable<SceneObject> Solids() =>
    [
        Solid.Block(Leg(0, 0).X * 2 + 0.2f, Deck, Leg(0, 0).Z * 2 + 0.2f, layer: Layers.NavigationObstacle),
        Solid.Hull([.. Solid.Ring(Radius, Deck), .. Solid.Ring(Radius, Rim), new(0, Height, 0)]),
    ];

    /// <summary>A point on one of the legs.</summary>
    private Vector3 Leg(int leg, float y) =>
        Quaternion.Yaw(45 + leg * 90).Rotate(new Vector3(0, y, Radius * float.Lerp(1.25f, 0.86f, y / Deck)));

    private void Brace(MeshBuilder builder, int leg, float low, float high)
    {
        builder.Bar(0.065f, 4, [Leg(leg, low), Leg(leg + 1, high)]);
        builder.Bar(0.065f, 4, [Leg(leg + 1, low), Leg(leg, high)]);
        builder.Bar(0.07f, 4, [Leg(leg, high), Leg(leg + 1, high)]);
    }

    private void Tank(MeshBuilder builder)
    {
        const float stave = Radius * MathF.Tau / Staves;
        builder.Surface = Surfaces.Timber.Tint(0x6a5138);
        builder.Drum(Axis.Y, 0, Deck + 0.08f, 0, Radius * 1.22f, 0.14f, bevel: 0, sides: 16);
        builder.Variety = 0.14f;
        for (int i = 0; i < Staves; i++)
        {
            builder.Surface = Surfaces.Timber.Tint(i % 2 == 0 ? 0x8c6c4bu : 0x7d5f42u);
            using (builder.At(0, (Deck + Rim) / 2 + 0.1f, 0, yaw: i * 360f / Staves))
                builder.Taper(0, 0, Radius * 0.96f, stave * 0.985f, Rim - Deck, 0.14f, stave * 0.95f, 0.14f, -0.05f, bevel: 0);
        }
        builder.Variety = 0;

        float peak = Height * 0.985f;
        builder.Surface = Surfaces.TinRoof.Tint(RoofColour);
        builder.Lathe([new(Radius * 0.9f, Rim + 0.06f), new(Radius * 1.16f, Rim + 0.04f), new(0.23f, peak), new(0, peak)], 0, 16);
        builder.Surface = Surfaces.Gunmetal;
        for (int band = 0; band < 4; band++)
        {
            float y = float.Lerp(Deck + 0.45f, Rim - 0.05f, band / 3f);
            builder.Lathe([new(Radius * 1.03f, y - 0.07f), new(Radius * 1.03f, y + 0.07f)], 0, 20);
        }
        builder.Tube(0.03f, new(0, peak, 0), new(0, Height * 1.05f, 0));
        builder.Tube(0.14f, Vector3.Zero, new(0, Deck, 0));
    }

    private void RailingAndLadder(MeshBuilder builder)
    {
        const float railing = Radius * 1.19f, ladder = -Radius * 0.95f;
        builder.Surface = Surfaces.Gunmetal;
        builder.Hoop(0, Deck + 0.95f, 0, railing, 0.03f, 20);
        for (int post = 0; post < 10; post++)
        {
            using (builder.At(0, Deck, 0, yaw: post * 36))
                builder.Tube(0.022f, new(0, 0.1f, railing), new(0, 0.95f, railing));
        }
        builder.Both(_ => builder.Tube(0.025f, new(0.22f, 0, ladder), new(0.22f, Deck + 0.9f, ladder)));
        for (float y = 0.3f; y < Deck; y += 0.42f)
            builder.Bar(0.02f, 3, [new(-0.22f, y, ladder), new(0.22f, y, ladder)]);
    }
}
