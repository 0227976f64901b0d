/*
 * Describes one chassis and builds its mesh from three shells, a turbine at the rear and a pair of
 * ears. Build keeps the shells in variables, because their faces carry the windows, lights, plates
 * and louvres. Paired details and BuildEar run inside Both, while the turbine is drawn once in a
 * tilted frame of its own.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A fox: a pointed snout, white cheeks, two pricked ears, and a turbine for a brush.</summary>
internal static class Tod
{
    public static readonly ChassisModel Model = new("vehicle_coyote", Build)
    {
        Livery = new(0xb55c22, 0xd8d0bf), Guards = Guards.Flares, Tower = Tower.Medium, TowerSeat = new(0, 1.04f, -0.45f),
    };

    private static void Build(MeshBuilder car)
    {
        var snout = car.Of(Surfaces.Main).Shell(
            [new(0.6f, 0.28f), new(2.1f, 0.28f), new(2.12f, 0.44f), new(0.6f, 0.8f)], 0.98f, 0.25f, 0.46f, 0.04f);
        var chin = car.Of(Surfaces.Trim).Shell(
            [new(0.9f, -0.18f), new(1.5f, -0.14f), new(2.02f, 0.16f), new(2.04f, 0.3f), new(0.9f, 0.3f)], 0.61f, taper: 0.3f);
        // Reaches forward to z = 0.62, past the snout's rear end at 0.6, so that no seam opens
        // between them.
        var body = car.Of(Surfaces.Main).Shell(
            [new(-1.55f, 0.28f), new(0.62f, 0.28f), new(0.62f, 0.78f), new(0.2f, 1.04f), new(-0.85f, 1), new(-1.55f, 0.66f)],
            0.98f, 0.28f, -0.06f, 0.07f);
        car.Of(Surfaces.Dark).Box(0, 0.38f, 2.12f, 0.34f, 0.2f, 0.2f, 0.06f);
        car.Grille(chin.Front(-0.06f, 0.13f).Middle(0.75f), 5, Surfaces.Gunmetal);
        car.Window(body.Front(0.8f, 1.02f).Middle(0.95f), panes: 2);
        car.Of(Surfaces.MainDark).Plate(snout.Deck(0.7f, 1.9f).Middle(0.3f), 0.03f);
        car.Both(_ =>
        {
            car.Light(snout.Deck(1, 1.3f).Across(0.45f, 0.95f), Surfaces.HeadLight);
            car.Of(Surfaces.Trim).Slab(snout.Flank(0.31f, 0.46f, 0.62f, 1.9f), 0.025f);
            car.Window(body.Flank(0.72f, 0.92f, -0.55f));
            car.Of(Surfaces.Trim).Plate(body.Flank(0.38f, 0.64f, -0.3f, 0.5f), 0.03f);
            car.Light(body.Flank(0.52f, 0.6f, -1.2f, -0.45f), Surfaces.TeamLight);
            car.Light(body.Back(0.44f, 0.56f).Across(0.55f, 0.97f), Surfaces.TailLight);
            car.Louvres(body.Deck(-1.48f, -0.95f).Across(0.5f, 0.95f), 4);
            // The whiskers share one root. The rise lifts each outer end and also moves it forward
            // by the same amount, which spreads them into a fan.
            foreach (float rise in Forms.Steps(-0.06f, 0.1f, 3))
                car.Of(Surfaces.Dark).Tube(0.008f, new(0.2f, 0.36f, 1.98f), new(0.75f, 0.4f + rise, 2 + rise));
            BuildEar(car);
        });
        car.Numbers(body.Flank(0.39f, 0.63f, -0.25f, 0.45f).Lifted(0.03f), "9", Surfaces.Dark);

        // Inside this scope the coordinates are local: z runs along the tilted turbine, and Around
        // turns the fins about its axis.
        using (car.At(0, 0.5f, -0.95f, pitch: 16))
        {
            car.Of(Surfaces.Main).Spindle(0, 0, new(0.39f, -1), new(0.42f, -0.7f), new(0.34f, -0.3f), new(0.18f, 0));
            // Ends at radius 0.39 and z = -1, the first point of the casing above, so the two
            // surfaces join.
            car.Of(Surfaces.Trim).Spindle(0, 0, new(0.14f, -1.42f), new(0.18f, -1.45f), new(0.32f, -1.22f), new(0.39f, -1));
            car.Around(Axis.Z, 8, () => car.Of(Surfaces.Trim).Fin(-0.05f, 0.05f, new(-1.05f, 0.34f), new(-0.76f, 0.41f), new(-1.05f, 0.41f)));
            // The glowing cone is 0.15 wide at its rim, against 0.14 for the nozzle's inner edge,
            // so it fills the opening.
            car.Of(Surfaces.Ember with { Glow = 0.3f }).Spindle(0, 0, new(0, -1.44f), new(0.15f, -1.4f));
        }
    }

    private static void BuildEar(MeshBuilder car)
    {
        using (car.At(0.55f, 0.96f, 0.14f, roll: -14))
        {
            car.Of(Surfaces.Main).Taper(0, 0.12f, 0, 0.44f, 0.3f, 0.26f, 0.2f, 0.12f, 0, 0.015f);
            car.Of(Surfaces.Dark).Taper(0, 0.35f, 0, 0.2f, 0.17f, 0.12f, 0.03f, 0.03f, 0, 0);
            // The normal follows from the slope: the triangle goes back 0.052 while it rises 0.23,
            // a ratio of about 0.23.
            car.Of(Surfaces.Trim).Face(new(0, 0.23f, 1), new(-0.13f, 0.04f, 0.122f), new(0.13f, 0.04f, 0.122f), new(0, 0.27f, 0.07f));
        }
    }
}
