/*
 * Sets the cab and boot at the rear and leaves the front open for a bed, engine, scoop and
 * radiator. Glass, grilles and lettering are patches of those shells, while the exhausts, lamps
 * and flags use raw coordinates. Parts that differ from side to side, such as the two pennants,
 * stand outside Both.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A plum-coloured hot rod that is all engine, with a chopped cab far back and the flags it has taken.</summary>
internal static class Reiver
{
    /// <summary>
    /// The seat at 1.1 clears the cab's top, which is 1.06 at its highest, and has to be raised
    /// with it.
    /// </summary>
    public static readonly ChassisModel Model = new("vehicle_outlaw", Build)
    {
        Livery = new(0x4e2c4a, 0xb8964a), Guards = Guards.Blades, Tower = Tower.Medium, TowerSeat = new(0, 1.1f, -0.7f),
    };

    private static void Build(MeshBuilder car)
    {
        var cab = car.Of(Surfaces.Main).Shell(
            [new(-1.35f, 0.26f), new(0.25f, 0.26f), new(0.25f, 0.72f), new(0.1f, 1.04f), new(-1.15f, 1.06f), new(-1.35f, 0.8f)],
            0.74f, 0.1f, cut: 0.08f);
        // Reaches forward to -1.2, past the cab's rear at -1.35, so the shells overlap and no gap
        // opens between them.
        var boot = car.Of(Surfaces.Main).Shell(
            [new(-1.9f, 0.02f), new(-1.2f, 0), new(-1.2f, 0.7f), new(-1.7f, 0.56f), new(-1.95f, 0.3f)], 0.6f, cut: 0.07f, isRound: true);
        var radiator = car.Of(Surfaces.Trim).Shell(
            [new(1.6f, -0.16f), new(1.95f, -0.16f), new(1.8f, 0.74f), new(1.6f, 0.78f)], 0.3f, -0.06f, cut: 0.04f);
        car.Of(Surfaces.Main).Box(0, 0.16f, 0.9f, 1.1f, 0.3f, 1.5f, 0.04f);
        car.Grille(radiator.Front(-0.08f, 0.68f).Middle(0.85f), 5, Fittings.Chrome);
        car.Window(cab.Front(0.78f, 0.98f).Middle(0.92f), panes: 2);
        car.Window(cab.Back(0.85f, 1.01f).Middle(0.6f));
        car.Of(Surfaces.Trim).Box(0, 1.03f, 0.2f, 1.2f, 0.035f, 0.26f, 0.01f);
        car.Engine(0.28f, 0.95f, Surfaces.Trim, 1.5f);
        var scoop = car.Of(Fittings.Chrome).Shell(
            [new(0.7f, 0.84f), new(1.4f, 0.84f), new(1.45f, 1.06f), new(1, 1.04f)], 0.24f, cut: 0.03f);
        // The grille is cut from the scoop's front, so it follows that shell, but the scoop itself
        // is placed by hand over the engine.
        car.Grille(scoop.Front(0.87f, 1.03f).Middle(0.9f), 3, Fittings.Enamel(0xc8321e));
        car.Both(_ =>
        {
            car.Window(cab.Flank(0.78f, 0.96f, -0.8f));
            // The lift of 0.007 keeps the painted flames off the plane of the cab's side, where
            // the two surfaces would flicker.
            foreach (var lick in cab.Flank(0.38f, 0.72f).Lifted(0.007f).Rows(3, 1))
                car.Of(Surfaces.Trim).Face(lick.Normal, lick.At(1, 0), lick.At(1, 1), lick.At(-0.9f, 0.8f));
            // Each pipe goes outwards, then up and back: for z 0.5 it runs from (0.34, 0.5, 0.62)
            // to (0.78, 0.72, 0.36).
            foreach (float z in Forms.Steps(0.5f, 1.1f, 4))
                car.Of(Fittings.Chrome).Exhaust(
                    0.045f, new(0.34f, 0.5f, z + 0.12f), new(0.6f, 0.46f, z + 0.06f), new(0.78f, 0.72f, z - 0.14f));
            car.Lamp(0.47f, 0.42f, 1.8f, 0.12f);
            // The bracket starts inside the radiator, whose half width is 0.3, and ends 0.08 below
            // the lamp's centre, within its radius of 0.12.
            car.Of(Surfaces.Gunmetal).Rail(0.03f, new(0.2f, 0.3f, 1.72f), new(0.47f, 0.34f, 1.8f));
            car.TailLamp(0.4f, 0.2f, -1.94f, 0.075f);
            car.Light(boot.Deck(-1.68f, -1.4f).Across(0.72f, 0.95f), Surfaces.TeamLight);
        });
        car.Lettering(boot.Deck(-1.69f, -1.36f).Middle(0.6f), "13", Surfaces.Trim);
        car.Of(Surfaces.Timber).Cask(Axis.X, 0, 0.4f, -2.02f, 0.17f, 0.56f);
        // The flags have heights of 1.9 and 1.6 and different colours, so they are built one by
        // one. Their x of 0.56 keeps the poles within the boot's half width of 0.6.
        car.Of(Fittings.Enamel(0xc8321e)).Pennant(0.56f, 0.3f, -1.8f, 1.9f);
        car.Of(Surfaces.Trim).Pennant(-0.56f, 0.3f, -1.8f, 1.6f);
    }
}
