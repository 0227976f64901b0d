/*
 * Builds the tractor's mesh on demand: Model holds the fixed settings and hands Build to
 * ChassisModel as a delegate. Build makes the bonnet and cab shells first and then cuts patches
 * from them, so windows, louvres and side lights follow a changed profile. Lamps, mirrors, roof
 * and hay use raw coordinates and must be moved by hand. Profile points are (z, y) pairs, with z
 * growing towards the front.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A stocky blue tractor: a tall cab, a mane down its narrow bonnet, a horseshoe for a grille and hay behind.</summary>
internal static class FellPony
{
    /// <summary>
    /// TowerSeat is not derived from the mesh, so it must change with the cab: 1.52 is 0.08 above
    /// the shell's top at 1.44, and -0.55 is near the middle of its length.
    /// </summary>
    public static readonly ChassisModel Model = new("vehicle_aggressor", Build)
    {
        Livery = new(0x2b4f6f, 0xcbc1a6), Guards = Guards.Wings, Tower = Tower.Medium, TowerSeat = new(0, 1.52f, -0.55f),
    };

    private static void Build(MeshBuilder car)
    {
        var bonnet = car.Of(Surfaces.Main).Shell(
            [new(0.1f, 0), new(1.8f, 0), new(1.86f, 0.74f), new(1.66f, 0.94f), new(0.1f, 1)], 0.5f, 0.04f, 0.02f, 0.08f);
        var cab = car.Of(Surfaces.Main).Shell(
            [new(-1.3f, 0.28f), new(0.25f, 0.28f), new(0.25f, 0.9f), new(0.14f, 1.44f), new(-1.2f, 1.44f), new(-1.3f, 0.9f)],
            0.8f, 0.06f, cut: 0.04f);
        car.Of(Surfaces.Trim).Taper(0, 1.46f, -0.5f, 1.7f, 0.1f, 1.7f, 1.5f, 1.5f, 0, 0.03f);
        car.Shutter(cab.Front(1.03f, 1.38f).Middle(0.92f), 2, Surfaces.Trim);
        car.Window(cab.Back(1, 1.36f).Middle(0.9f), panes: 2);
        var face = bonnet.Front(0.08f, 0.72f);
        car.Louvres(face.Middle(0.8f), 7);
        // The arc runs from 125 to 415 degrees, which is 290 degrees of bar and leaves a gap of 70
        // centred on 90, the open end of the horseshoe.
        using (car.On(face))
            car.Of(Fittings.Chrome).Bar(
                0.055f, 4, [.. Forms.Arc(Vector2.Zero, 0.28f, 125, 415, 10).Select(point => new Vector3(point, 0.05f))]);
        // The foot of a tuft at 0.92 is sunk below the bonnet's top line, which falls from 1 to
        // 0.94, so no gap shows. The peak lies behind the foot, which makes the mane lean back.
        foreach (float z in Forms.Steps(0.5f, 1.6f, 6))
            car.Of(Surfaces.Trim).Fin(
                -0.07f, 0.07f, new(z - 0.14f, 0.92f), new(z + 0.12f, 0.92f), new(z + 0.02f, 1.12f), new(z - 0.22f, 1.22f));
        foreach (float x in Forms.Steps(-0.45f, 0.45f, 6))
            car.Of(Surfaces.Gunmetal).Fin(
                x - 0.07f, x + 0.07f, new(1.7f, -0.2f), new(2.08f, -0.2f), new(2.16f, -0.08f), new(2.1f, 0.1f), new(1.7f, 0.06f));
        car.Both(_ =>
        {
            car.Window(cab.Flank(0.95f, 1.35f), panes: 2);
            car.Of(Surfaces.Trim).Plate(cab.Flank(0.44f, 0.86f, -0.7f, 0.1f), 0.03f);
            car.Grille(bonnet.Flank(0.4f, 0.7f, 0.45f, 1.6f), 7, Surfaces.Gunmetal);
            car.Light(bonnet.Flank(0.77f, 0.84f, 0.45f, 1.55f), Surfaces.TeamLight);
            car.Lamp(0.56f, 0.72f, 1.72f, 0.115f);
            car.Lamp(0.62f, 1.55f, 0.28f, 0.075f);
            car.Light(cab.Back(0.5f, 0.84f).Across(0.8f, 0.98f), Surfaces.TailLight);
            car.Mirror(0.78f, 1.2f, 0.12f);
        });
        // The lift equals the 0.03 thickness of the trim plate on the flank, so the digits lie on
        // its face; change both together.
        car.Numbers(cab.Flank(0.48f, 0.82f, -0.65f, 0.05f).Lifted(0.03f), "08", Surfaces.Main);
        car.Stack(0.58f, 0.3f, 0.48f, 1.55f);
        car.Beacon(-0.62f, 1.5f, -1.12f, Fittings.Amber);

        var hay = new Surface(0xb09850, Gloss: 0.03f);
        car.Of(Surfaces.Gunmetal).Box(0, 0.27f, -1.7f, 1.2f, 0.06f, 0.85f);
        car.Of(hay).Drum(Axis.X, 0, 0.66f, -1.72f, 0.38f, 1.1f, 0.06f);
        // The bands have a radius of 0.388 against the bale's 0.38, so they stand 0.008 proud
        // instead of sharing its surface.
        foreach (float x in Forms.Steps(-0.36f, 0.36f, 3))
            car.Of(Surfaces.Timber).Drum(Axis.X, x, 0.66f, -1.72f, 0.388f, 0.035f, 0);
        car.Hazard(car.Of(Surfaces.Gunmetal).Bumper(0.2f, -2.1f, 0.8f));
    }
}
