/*
 * Builds a rounded shell and bonnet, fits them out as a car, and then covers them with scutes,
 * moss and toadstools. BuildScute fits a plate to whatever patch it gets, and has a cheap form for
 * when the builder's IsFar is set. BuildMoss uses fixed points that were matched to the dome, so
 * it must be checked when the dome's profile changes.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>An old round saloon under a tortoise shell of plates, on which moss and toadstools grow.</summary>
internal static class Mossback
{
    /// <summary>
    /// Shared by the far and near forms of a scute, so a plate keeps its main colour when the
    /// detail drops.
    /// </summary>
    private static readonly Surface Scute = Fittings.Enamel(0xb8923c);

    public static readonly ChassisModel Model = new("vehicle_cobra", Build)
    {
        Livery = new(0x475638, 0xbfb592), Guards = Guards.Wings, Tower = Tower.Medium, TowerSeat = new(0, 1.32f, -0.35f),
    };

    private static void Build(MeshBuilder car)
    {
        Vector2[] dome =
        [
            new(-1.85f, 0.28f), new(0.85f, 0.28f), new(0.85f, 0.76f), new(0.5f, 1.2f),
            new(0.05f, 1.3f), new(-0.75f, 1.28f), new(-1.35f, 1), new(-1.75f, 0.62f),
        ];
        var shell = car.Of(Surfaces.Main).Shell(dome, 0.94f, 0.18f, cut: 0.13f, isRound: true);
        var bonnet = car.Of(Surfaces.Main).Shell(
            [new(0.7f, 0), new(1.85f, 0), new(1.88f, 0.5f), new(1.6f, 0.76f), new(0.7f, 0.84f)], 0.62f, 0.04f, 0.1f, 0.12f, true);
        car.Window(shell.Front(0.87f, 1.16f).Middle(0.95f), panes: 2);
        car.Grille(bonnet.Front(0.06f, 0.48f).Middle(0.95f), 7, Fittings.Chrome);
        car.Of(Fittings.Chrome).Slab(bonnet.Deck(0.9f, 1.58f).Middle(0.08f), 0.03f);
        car.Of(Surfaces.Trim).Bumper(-0.04f, 2.06f, 1.05f, 0.18f);
        car.Of(Surfaces.Trim).Bumper(0.1f, -2.06f, 1.05f, 0.18f);
        car.Both(_ =>
        {
            car.Of(Surfaces.Dark).Rail(0.06f, new(0.4f, 0.06f, -2.02f), new(0.4f, 0, 2.02f));
            car.Window(shell.Flank(0.84f, 1.1f, -0.55f), panes: 2);
            car.Of(Surfaces.Trim).Plate(shell.Flank(0.42f, 0.76f, -0.4f, 0.55f), 0.025f);
            car.Light(shell.Flank(0.56f, 0.63f, -1.35f, -0.6f), Surfaces.TeamLight);
            car.Louvres(bonnet.Flank(0.44f, 0.62f, 0.95f, 1.55f), 3, Surfaces.MainDark);
            // Turns a lamp pod from (radius, z) points: closed at 1.1 and 0.16 wide at 1.6. The
            // lamp at 1.62 has a smaller radius, 0.135, so the pod frames it.
            car.Of(Surfaces.Main).Spindle(0.82f, 0.5f, new(0, 1.1f), new(0.13f, 1.32f), new(0.16f, 1.6f));
            car.Of(Fittings.Chrome).Rail(0.04f, new(0.45f, 0.42f, 1.4f), new(0.82f, 0.5f, 1.4f));
            car.Lamp(0.82f, 0.5f, 1.62f, 0.135f);
            car.TailLamp(0.62f, 0.44f, -1.82f, 0.085f);
            BuildScute(car, shell.Flank(0.68f, 1.02f, -1.2f, -0.62f));
            car.Mirror(0.8f, 0.94f, 0.6f);
        });
        // These rows span the full width of the deck, so they stay outside Both, which would lay
        // them twice. The gap from -1.38 to -1.33 parts the two rows.
        foreach (var scute in shell.Deck(-1.33f, -0.82f).Columns(3).Concat(shell.Deck(-1.73f, -1.38f).Columns(4)))
            BuildScute(car, scute);
        // Covers one half of the bonnet and lets Both fill the other. Starting at 0.12 keeps the
        // chrome strip, which takes the middle 0.08, free.
        foreach (var scute in bonnet.Deck(0.92f, 1.56f).Across(0.12f, 1.1f).Rows(2))
            car.Both(_ => BuildScute(car, scute));
        car.Numbers(shell.Flank(0.45f, 0.73f, -0.3f, 0.45f).Lifted(0.025f), "52", Surfaces.MainDark);
        car.Lettering(shell.Back(0.32f, 0.58f).Middle(0.5f), "52", Surfaces.Trim);
        car.Of(Surfaces.Rust).Exhaust(0.06f, new(-0.45f, 0.2f, -1.7f), new(-0.45f, 0.26f, -2), new(-0.45f, 0.7f, -2.05f));
        BuildMoss(car);
    }

    /// <summary>
    /// Lays one plate on a patch. Near plates have a dark rim and a raised centre, and far ones are
    /// a flat coat.
    /// </summary>
    private static void BuildScute(MeshBuilder car, Patch place)
    {
        if (car.IsFar)
        {
            car.Of(Scute).Coat(place.Inset(0.05f));
            return;
        }

        using (car.On(place))
        using (car.At(Matrix4x4.CreateScale(place.Width * 0.62f, place.Height * 0.6f, 1)))
        {
            // Six points from 30 to 330 degrees stand 60 apart, a hexagon whose first point is not
            // repeated.
            Vector2[] outline = [.. Forms.Arc(Vector2.Zero, 1, 30, 330, 6)];
            car.Of(Fittings.Enamel(0x5a3c1e)).Extrude(Axis.Z, outline, 0, 0.05f, 0, endScale: 0.85f);
            // Starts at 0.05, where the rim ends. Its 0.72 is less than the rim's end scale of
            // 0.85, so a dark border stays in sight.
            car.Of(Scute).Extrude(Axis.Z, [.. outline.Select(point => point * 0.72f)], 0.05f, 0.1f, 0, endScale: 0.55f);
        }
    }

    private static void BuildMoss(MeshBuilder car)
    {
        // The order matters: the first three cushions, all at the rear, also carry toadstools.
        Vector3[] cushions =
        [
            new(0.5f, 1.16f, -1), new(0.62f, 1.04f, -1.2f), new(-0.45f, 0.86f, -1.56f),
            new(-0.6f, 1.24f, 0.1f), new(0.55f, 1.24f, 0.2f),
        ];
        foreach (var cushion in cushions)
            car.Of(new Surface(0x7a9232, Gloss: 0.02f)).Boulder(cushion.X, cushion.Y, cushion.Z, 0.27f);
        foreach (var foot in cushions.Take(3))
        {
            // The roll depends on the side: x 0.5 gives -10 degrees and x -0.45 gives 9, so stems
            // on opposite sides tilt opposite ways.
            using (car.At(foot, roll: foot.X * -20))
            {
                car.Of(Facings.Chalk).Drum(Axis.Y, 0, 0.14f, 0, 0.04f, 0.16f, 0);
                car.Of(Fittings.Enamel(0xc8321e)).Cap(0.2f, 0.15f, 0.1f);
            }
        }
    }
}
