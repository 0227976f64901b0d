/*
 * Draws the plough facing +z and gives its lamps, outline and a single block as its solid. Build
 * makes the hull and cab itself, has Both repeat Side for the left and right, and leaves the front
 * end to Cutter. Twice would not do here, as a half turn would put front parts at the back.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A tracked rotary plough, left where it stopped with its lights on. Its cutter is at +z.</summary>
public sealed record SnowPlough : StationProp
{
    private const float Length = 11, Width = 3.6f;
    private const uint Yellow = 0xe09a1a;

    /// <summary>
    /// The first light stands ahead of the cutter, whose plates end at z = 5.5, and serves for both
    /// headlights. The second is at the top of the ember-coloured drum on the cab.
    /// </summary>
    public override IEnumerable<BakedLamp> Lamps =>
        [new(new(0, 3.9f, 6.2f), Reach: 13, Halo: 0), new(new(0, 4.6f, 2), Reach: 5, Halo: 2)];
    public override IEnumerable<Vector2[]> Outlines => [Cover.Rectangle(Width, Length)];

    public override void Build(MeshBuilder builder, int seed)
    {
        builder.Surface = StationKit.Paint.Tint(Yellow);
        builder.Box(0, 2.65f, -2.4f, Width - 0.1f, 2.5f, 6.1f, bevel: 0.14f);
        builder.Taper(0, 2.8f, 2.1f, Width - 0.1f, 2.8f, 2.8f, Width - 0.4f, 2.3f, -0.2f, bevel: 0.14f);
        builder.SnowCap(0, 3.9f, -2.6f, Width - 0.2f, 5.5f, 0.35f);
        builder.Surface = StationKit.Frame;
        builder.Box(0, 0.9f, -0.8f, Width - 1, 1.2f, 8.6f, bevel: 0);
        builder.Drum(Axis.Y, 1, 4.5f, 0.2f, 0.16f, 1.6f, bevel: 0, sides: 6);
        builder.Surface = Surfaces.Ember;
        builder.Drum(Axis.Y, 0, 4.4f, 2, 0.24f, 0.4f, bevel: 0, sides: 6);
        using (builder.At(0, 3.35f, 3.27f, pitch: -9))
            builder.Window(Vector3.Zero, 2.6f, 0.9f, 2, 1, isLit: false);
        // The body ends at z = -2.4 - 3.05 = -5.45; turned round, the band lies 0.01 behind that.
        using (builder.At(0, 0, 0, yaw: 180))
            builder.HazardBand(0, 2, 5.46f, 3.1f, 0.6f);
        builder.Both(_ => Side(builder, seed));
        Cutter(builder);
    }

    public override IEnumerable<SceneObject> Solids() => [Solid.Block(Width, Cover.Height, Length)];

    private static void Side(MeshBuilder builder, int seed)
    {
        builder.Surface = Surfaces.Rubber;
        builder.Extrude(Axis.X, [new(-4.6f, 0), new(2.5f, 0), new(3.3f, 0.8f), new(2.9f, 1.4f), new(-5, 1.4f), new(-5.4f, 0.8f)], 1,
            Width / 2, bevel: 0);
        builder.Surface = StationKit.Paint.Tint(0x8a6a28);
        // Six wheels from z = -4.5 to 2.4, within the track's length.
        for (int wheel = 0; wheel < 6; wheel++)
            builder.Drum(Axis.X, Width / 2, 0.75f, -4.5f + wheel * 1.38f, 0.5f, 0.12f, bevel: 0, sides: 8);
        builder.Surface = StationKit.Bulb;
        builder.Box(1.15f, 4.15f, 3.1f, 0.45f, 0.3f, 0.2f, bevel: 0);

        // Local z = 0 is now the body's flank at x = 1.75, and local x runs against world z: the
        // window at -2 is by the cab at z = 2, and the band at 2.4 is on the body behind.
        using var _ = builder.At(Width / 2 - 0.05f, 0, 0, yaw: 90);
        builder.Window(new(-2, 3.3f, -0.12f), 1.5f, 0.9f, 1, 1, isLit: true);
        builder.HazardBand(2.4f, 1.85f, 0, 5.6f, 0.45f);
        // Eight slats in two columns and four rows: slat % 2 picks the column and the whole-number
        // slat / 2 the row. Slat 5 goes to x = 3.5 and y = 2.55 + 2 * 0.28 = 3.11.
        for (int slat = 0; slat < 8; slat++)
            builder.Panel(1.3f + slat % 2 * 2.2f, 2.55f + slat / 2 * 0.28f, 0.02f, 1.8f, 0.16f, Surfaces.Dark);
        builder.Icicles(new(-0.4f, 3.85f, 0.04f), new(5.2f, 3.85f, 0.04f), 0.8f, seed);
    }

    private static void Cutter(MeshBuilder builder)
    {
        builder.Surface = StationKit.Paint.Tint(0xb43a26);
        builder.Box(0, 1.4f, 3.8f, Width, 2.8f, 0.5f, bevel: 0);
        builder.Box(0, 2.75f, 4.5f, Width, 0.2f, 1.7f, bevel: 0);
        // The side plates stand from x = 1.65 to 1.8 and enclose the cutters, which end at 1.65 or
        // less.
        builder.Both(_ => builder.Extrude(Axis.X, [new(3.6f, 0), new(5.5f, 0), new(5.5f, 2.2f), new(5.1f, 2.8f), new(3.6f, 2.8f)], 1.65f,
            Width / 2, bevel: 0));
        // Outside Both, so there is one chute, bent towards +x.
        builder.BentPipe(0.42f, new(0.9f, 2.8f, 4.4f), new(0.9f, 4.7f, 4.4f), new(2.1f, 5.3f, 4.4f));
        builder.Surface = Surfaces.Steel;
        foreach (float y in (float[])[0.8f, 1.95f])
        {
            builder.Sleeve(0, y, 4.8f, 0.2f, Width - 0.3f, sides: 5);
            // A spiral of 21 points from x = -1.6 to 1.6: 1.25 radians a step makes about five
            // points a turn and four turns in all. With a radius of 0.48 the two spirals, 1.15
            // apart, do not touch.
            builder.Bar(0.1f, 3,
                [.. Enumerable.Range(0, 21).Select(i =>
                    new Vector3(-1.6f + i * 0.16f, y + MathF.Sin(i * 1.25f) * 0.48f, 4.8f + MathF.Cos(i * 1.25f) * 0.48f))]);
        }
    }
}
