/*
 * Draws the garage by extruding cross-sections along x, with Arch as the common curve for shell,
 * roof, snow and solid. The long wall, lamp and door are described once, and Twice repeats them on
 * the opposite side and end.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A garage along x under an arched roof, with a shut door at either end.</summary>
public sealed record SnowGarage(uint Colour) : StationProp
{
    private const float Length = 14, Width = 9, Eaves = 4.2f, Rise = 2.8f;

    private static readonly Vector3 Bulb = new(Length / 2 + 1.3f, 5.6f, 0);

    public override IEnumerable<BakedLamp> Lamps => [new(Bulb, Reach: 14), new(Bulb with { X = -Bulb.X }, Reach: 14)];
    public override IEnumerable<Vector2[]> Outlines => [Cover.Rectangle(Length, Width)];

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Surface = StationKit.Paint.Tint(Rgb.Scale(Colour, 0.85f));
        // Cross-sections are given as z and y. The shell stays 0.1 inside the arch, and the
        // cladding covers its long sides.
        builder.Extrude(Axis.X, [new(Width / 2 - 0.1f, 0), .. Arch(-0.1f), new(-Width / 2 + 0.1f, 0)], -Length / 2, Length / 2, bevel: 0);
        builder.Surface = StationKit.Frame;
        // An outer curve followed by an inner one in reverse closes the outline of a thin curved
        // sheet.
        builder.Extrude(Axis.X, [.. Arch(0.15f), .. Arch(-0.1f).Reverse()], -Length / 2 - 0.4f, Length / 2 + 0.4f, bevel: 0);
        builder.Surface = Frost.Snow;
        // Without its two end points the outer curve thins the snow out towards the eaves. The
        // inner curve at 0.16 keeps it just clear of the roof at 0.15.
        builder.Extrude(Axis.X, [.. Arch(0.55f)[1..^1], .. Arch(0.16f).Reverse()], -Length / 2 - 0.45f, Length / 2 + 0.45f, bevel: 0);
        builder.Twice(side =>
        {
            builder.Cladding(-Length / 2, Length / 2, 0, Eaves, Width / 2 - 0.06f, Colour);
            foreach (float x in (float[])[-4.4f, 0, 4.4f])
                builder.Window(new(x, 2.8f, Width / 2), 2.4f, 0.9f, 3, 1, isLit: x <= 0);
            builder.Icicles(new(-7, Eaves, Width / 2 + 0.15f), new(7, Eaves, Width / 2 + 0.15f), 1.3f, seed + side);
            builder.Lamp(Bulb, new Vector3(Length / 2, Bulb.Y + 0.7f, 0));
            using (builder.At(Length / 2, 0, 0, yaw: 90))
                Door(builder);
        });
    }

    /// <summary>
    /// The section goes down to -1, so the solid reaches below the ground.
    /// </summary>
    public override IEnumerable<SceneObject> Solids() =>
        [Solid.Prism([new(Width / 2, -1), .. Arch(0), new(-Width / 2, -1)], -Length / 2, Length / 2)];

    /// <summary>
    /// Nine points on half an ellipse from +z to -z: i = 0 gives (4.5, 4.2), i = 4 the crown at (0,
    /// 7) and i = 8 gives (-4.5, 4.2), with outwards at 0.
    /// </summary>
    private static Vector2[] Arch(float outwards) =>
    [
        .. Enumerable.Range(0, 9).Select(i =>
            new Vector2(float.CosPi(i / 8f) * (Width / 2 + outwards), Eaves + float.SinPi(i / 8f) * (Rise + outwards))),
    ];

    private static void Door(MeshBuilder builder)
    {
        builder.Panel(0, 2.1f, 0.03f, 6.6f, 4.3f, StationKit.Frame);
        // Slats are 0.61 high in steps of 0.68, so the frame behind shows through as gaps of 0.07.
        // Frame, slats and panes lie at 0.03, 0.06 and 0.09 to keep their faces apart.
        for (int slat = 0; slat < 6; slat++)
            builder.Panel(0, 0.35f + slat * 0.68f, 0.06f, 6.1f, 0.61f, StationKit.Paint.Tint(slat % 2 == 0 ? 0xa9adaau : 0x999e9du));
        // The panes sit on the fifth slat, 0.35 + 4 * 0.68 = 3.07, and the hazard band on the
        // second, at 1.03.
        for (int pane = -2; pane <= 2; pane++)
            builder.Panel(pane * 1.15f, 3.07f, 0.09f, 0.85f, 0.38f, StationKit.LitPane);
        builder.HazardBand(0, 1.03f, 0.07f, 6.1f, 0.5f);
        builder.Stencil("GARAGE", 0, 4.85f, 0.04f, 0.8f, StationKit.Lettering);
    }
}
