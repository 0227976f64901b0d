/*
 * Adds a row of pumps to a MeshBuilder, in whatever frame the caller has open; PumpHall opens one
 * along its wall. PumpRow divides the length, lays the plinth and opens a frame for each Pump,
 * which draws itself around its own x = 0.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The machines along the pump hall's long walls.</summary>
internal static class Pumps
{
    private const float CabinWidth = 4, Plinth = 0.8f, Axle = 2.25f;

    /// <summary>Three pumps along x, and a control cabin at the right end; they face +z.</summary>
    public static void PumpRow(this MeshBuilder builder, float left, float right, float depth)
    {
        // The cabin takes its width first and the pumps share the rest: in the hall (5 - 4 + 16.6)
        // / 3 = 5.87 each.
        float each = (right - CabinWidth - left) / 3;
        builder.Surface = Surfaces.Concrete.Tint(0x74787c);
        builder.Box((left + right) / 2, Plinth / 2, 0, right - left, Plinth, depth, bevel: 0);
        builder.HazardBand((left + right) / 2, 0.55f, depth / 2, right - left, 0.4f);
        for (int i = 0; i < 3; i++)
        {
            using (builder.At(left + (i + 0.5f) * each, 0, 0.2f))
                Pump(builder, i + 1);
        }

        float x = right - CabinWidth / 2;
        builder.Surface = StationKit.Paint.Tint(0xb9b4a2);
        // Stands on the plinth and ends at Cover.Height, the height that PumpHall gives the row's
        // solid.
        builder.Box(x, (Cover.Height + Plinth) / 2, 0, CabinWidth, Cover.Height - Plinth, depth, bevel: 0.06f);
        builder.Window(new(x, 2.7f, depth / 2), 3.1f, 1.1f, 3, 1, isLit: true);
        builder.Stencil("CONTROL", x, 1.45f, depth / 2 + 0.03f, 0.5f, Surfaces.Dark);
    }

    private static void Pump(MeshBuilder builder, int number)
    {
        builder.Surface = StationKit.Paint.Tint(0x2f7a6c);
        // The drums and sleeves share Axle as their height, so that they stay on one shaft line.
        builder.Drum(Axis.X, -1.2f, Axle, 0, 1.15f, 2.7f, bevel: 0.2f, sides: 12);
        builder.Box(-1.2f, 1.15f, 0, 2.2f, 0.8f, 2.1f, bevel: 0);
        builder.Box(-1.2f, 3.5f, 0, 1.1f, 0.6f, 1, bevel: 0);
        builder.Stencil($"P{number}", -1.2f, Axle, 1.2f, 0.6f, StationKit.Lettering);
        builder.Surface = StationKit.Frame;
        foreach (float x in (float[])[-2.1f, -0.3f])
            builder.Sleeve(x, Axle, 0, 1.2f, 0.16f, sides: 12);
        builder.Sleeve(0.4f, Axle, 0, 0.4f, 1, sides: 6);
        builder.Surface = StationKit.Paint.Tint(0xc0622a);
        builder.Drum(Axis.Z, 1.6f, Axle, 0, 1.35f, 1.6f, bevel: 0.35f, sides: 12);
        // The pipe rises, then bends back towards the wall. In the hall its end lies at z = -12.4
        // + 0.2 - 1.7 = -13.9, inside the wall, so no open end shows.
        builder.BentPipe(0.48f, new(2.2f, Axle, 0), new(2.2f, 5.2f, 0), new(2.2f, 5.2f, -1.7f));
        builder.Surface = StationKit.Frame;
        builder.Drum(Axis.Z, 1.6f, Axle, 0.9f, 0.6f, 0.35f, bevel: 0, sides: 8);
        builder.Handwheel(1.6f, Axle, 1.2f, 0.5f);
    }
}
