/*
 * Describes one chassis: its colours, guards and tower seat, and the mesh that Build draws into
 * the builder it receives. The shells come first, because the faces they return place the plates,
 * grilles, windows and lights. Paired parts go through Both, which also runs BuildCage; lettering
 * and centred parts stay outside it.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A slim wedge in a cage: ochre with a black stripe, its engine in the open and its number on the wing.</summary>
internal static class Stoat
{
    public static readonly ChassisModel Model = new("vehicle_mongoose", Build)
    {
        Livery = new(0xc48618, 0x2b2f36), Guards = Guards.Blades, Tower = Tower.Light, TowerSeat = new(0, 0.98f, -0.3f),
    };

    private static void Build(MeshBuilder car)
    {
        var nose = car.Of(Surfaces.Main).Shell(
            [new(0.5f, -0.05f), new(1.7f, -0.08f), new(1.88f, 0.04f), new(1.8f, 0.24f), new(0.8f, 0.54f), new(0.5f, 0.54f)],
            0.6f, 0.1f, 0.1f, 0.06f);
        car.Of(Surfaces.Trim).Plate(nose.Deck(0.88f, 1.74f).Middle(0.45f), 0.03f);
        car.Grille(nose.Front(0.06f, 0.21f).Middle(0.5f), 5);
        var cabin = car.Of(Surfaces.Main).Shell(
            [new(-0.8f, 0), new(0.85f, 0), new(0.85f, 0.5f), new(0.3f, 0.9f), new(-0.6f, 0.94f), new(-0.8f, 0.74f)],
            0.62f, 0.14f, cut: 0.06f);
        car.Window(cabin.Front(0.55f, 0.87f).Middle(0.95f), panes: 2);
        car.Both(_ =>
        {
            car.Window(cabin.Flank(0.6f, 0.82f, -0.4f));
            car.Of(Surfaces.Trim).Plate(cabin.Flank(0.24f, 0.54f, -0.5f, 0.4f), 0.03f);
            car.Light(nose.Flank(0.24f, 0.31f, 0.85f, 1.3f), Surfaces.TeamLight);
            car.Lamp(0.33f, 0.26f, 1.78f, 0.085f);
            BuildCage(car);
            car.Of(Surfaces.Copper).Exhaust(0.06f, new(0.26f, 0.42f, -1.3f), new(0.3f, 0.36f, -1.66f), new(0.3f, 0.46f, -1.92f));
            car.Light(Patch.Back(0.28f, 0.16f, -1.6f, 0.24f, 0.1f), Surfaces.TailLight);
        });
        // Outside Both, since Numbers letters both flanks itself and a mirrored part would reverse
        // the digits. The lift of 0.03 matches the thickness of the flank's trim plate, so the
        // paint lies on the plate.
        car.Numbers(cabin.Flank(0.26f, 0.52f, -0.4f, 0.3f).Lifted(0.03f), "17", Facings.Chalk);
        car.Grille(cabin.Back(0.76f, 0.92f).Middle(0.8f), 6, Surfaces.Gunmetal);
        car.LampBar(1.02f, 0.3f, 0.3f, 3, 0.06f);
        car.Engine(0.28f, -1.18f, Surfaces.Main, 0.95f);

        var wing = car.Of(Surfaces.Main).Shell([new(-1.98f, 0.78f), new(-1.58f, 0.98f), new(-1.6f, 1.04f), new(-2, 0.85f)], 0.72f);
        car.Lettering(wing.Deck(-1.96f, -1.62f), "17", Surfaces.Trim);
        // The wing reaches 0.72 to each side and the fins start at 0.71, so they overlap and leave
        // no gap.
        car.Both(_ =>
        {
            car.Of(Surfaces.Dark).Fin(0.71f, 0.75f, new(-2.06f, 0.7f), new(-1.7f, 0.8f), new(-1.5f, 1.08f), new(-2, 1.02f));
            car.Light(wing.Deck(-1.92f, -1.66f).Across(0.72f, 0.88f), Surfaces.TeamLight);
        });
        car.Aerial(-0.5f, 0.9f, -0.68f);
    }

    /// <summary>
    /// Draws the right half only; Build calls it inside Both for the other.
    /// </summary>
    private static void BuildCage(MeshBuilder car)
    {
        // Sets the surface for the whole cage, as the calls below name none.
        car.Of(Surfaces.Gunmetal).Rail(
            0.04f, new(0.46f, 0.26f, 1.6f), new(0.6f, 0.56f, 0.86f), new(0.53f, 0.95f, 0.3f), new(0.53f, 0.99f, -0.62f),
            new(0.52f, 0.62f, -1.5f), new(0.42f, 0.1f, -1.62f));
        // Starts at the fifth point of the rail above, so move both together.
        car.Rail(0.03f, new(0.52f, 0.62f, -1.5f), new(0.48f, 0.9f, -1.76f));
        car.Tube(0.03f, new(0.52f, 0.8f, -1.08f), new(0.48f, 0.28f, -0.85f));
        // Ends at x = 0, where it meets its mirror image.
        car.Tube(0.04f, new(0.4f, -0.12f, 1.5f), new(0.42f, -0.06f, 1.94f), new(0.36f, 0.12f, 2.02f), new(0, 0.12f, 2.02f));
    }
}
