/*
 * Builds the keep first and sets walls, battlements and turrets along its edges, then adds the
 * ram's head in front and the gate astern. Planks, slits and face details are patches of the
 * shells, but the walls, turrets and gate are placed by raw coordinates that match the keep's
 * size. BuildTurret is called inside Both, so two calls give four corners.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A low white fort with battlements and corner turrets, a gate astern and the curled horns of a ram in front.</summary>
internal static class Sheepfold
{
    public static readonly ChassisModel Model = new("vehicle_defender", Build)
    {
        Livery = new(0xb0a68c, 0x365640), Guards = Guards.Skirts, Tower = Tower.Heavy, TowerSeat = new(0, 0.86f, -0.15f),
    };

    private static void Build(MeshBuilder car)
    {
        var keep = car.Of(Surfaces.Main).Shell([new(-1.85f, 0.28f), new(1.55f, 0.28f), new(1.45f, 0.72f), new(-1.8f, 0.72f)], 1.22f, 0.12f);
        // Planks fill 0.94 of their columns, so thin lines of the keep's own colour show between
        // them.
        foreach (var plank in keep.Deck(-1.6f, 1.3f).Middle(0.82f).Columns(7, 0.94f))
            car.Of(Surfaces.Timber).Coat(plank);
        car.Both(_ =>
        {
            car.Of(Surfaces.Main).Box(1.08f, 0.8f, -0.15f, 0.18f, 0.2f, 2.8f);
            foreach (float z in Forms.Steps(-1.1f, 0.8f, 4))
                car.Box(1.08f, 1, z, 0.18f, 0.24f, 0.36f);
            foreach (var slit in keep.Flank(0.42f, 0.66f, -1.3f, 1).Columns(4, 0.16f))
                car.Light(slit, Surfaces.TeamLight);
            BuildTurret(car, 1.3f);
            BuildTurret(car, -1.65f);
            car.Lamp(1, 0.62f, 1.6f, 0.1f);
            car.TailLamp(1, 0.62f, -1.95f, 0.09f);
            car.Of(Surfaces.Main).Box(0.42f, 0.88f, 1.36f, 0.36f, 0.36f, 0.18f);
        });

        var head = car.Of(Surfaces.Dark).Shell(
            [new(1.3f, -0.15f), new(2.15f, -0.15f), new(2.3f, 0.12f), new(1.85f, 0.72f), new(1.3f, 0.8f)], 0.5f, 0, 0.18f, 0.05f);
        car.Of(Surfaces.Trim).Plate(head.Front(0.18f, 0.68f).Middle(0.5f));
        car.Grille(head.Front(-0.1f, 0.08f).Middle(0.8f), 4);
        car.Both(_ =>
        {
            car.Light(head.Front(0.4f, 0.52f).Across(0.55f, 1), Fittings.Amber);
            // Traces a spiral in twelve steps. The angle goes from 50 to -400 degrees, a turn and
            // a quarter, while the radius shrinks from 0.24 to 0.16 and x moves out from 0.34 to
            // 0.94, so the coils do not run into each other.
            var curl = Forms.Steps(0, 1, 12).Select(share =>
                new Vector3(0.34f + share * 0.6f, 0.62f, 1.98f)
                + Quaternion.Euler(50 - share * 450, 0, 0).Rotate(Vector3.UnitY) * (0.24f - share * 0.08f));
            car.Of(Surfaces.Brass).Horn(0.14f, [.. curl]);
        });

        // The gate reaches from 0.31 to 0.93, higher than the keep's top at 0.72, so it is a patch
        // of its own, set 0.03 behind the keep's rear.
        var gate = Patch.Back(0, 0.62f, -1.88f, 1.36f, 0.62f);
        // The uprights are lifted by 0.03 and so cross in front of the rails instead of sharing
        // their faces.
        foreach (var bar in gate.Rows(4, 0.55f).Concat(gate.Lifted(0.03f).Columns(3, 0.2f)))
            car.Of(Surfaces.Trim).Slab(bar, 0.06f);
        // With IsFolded set, neither the plate nor its number is built, as the plate is made
        // within the call. The lift of 0.08 is just under the uprights' outer face at 0.09, so the
        // plate is seated in them.
        if (!car.IsFolded)
            car.Lettering(car.Of(Surfaces.Main).Plate(gate.Lifted(0.08f).Middle(0.34f).Up(0.25f, 0.75f)), "12", Surfaces.Dark);
        car.Both(_ => car.Of(Surfaces.Copper).Exhaust(0.08f, new(0.3f, 0.1f, -1.55f), new(0.3f, 0.12f, -2)));
        car.Of(Surfaces.Gunmetal).Hatch(0, 0.72f, -1.2f, 0.28f);
    }

    /// <summary>
    /// Turns a turret around a point 1 out from the centre line. Lathe points are (radius, height),
    /// so its foot of 0.34 reaches 1.34, past the keep's 1.22.
    /// </summary>
    private static void BuildTurret(MeshBuilder car, float z)
    {
        using (car.At(1, 0, z))
        {
            car.Of(Surfaces.Main).Lathe([new(0.34f, 0.3f), new(0.29f, 0.82f), new(0.35f, 0.9f), new(0.35f, 0.98f)], 0.015f, 12);
            // The roof starts at 0.98, where the wall ends, and its 0.4 overhangs the wall's 0.35.
            // The first point at radius 0 closes it from below.
            car.Of(Surfaces.Trim).Lathe([new(0, 0.98f), new(0.4f, 0.98f), new(0.03f, 1.27f), new(0, 1.27f)], 0.015f, 12);
        }
    }
}
