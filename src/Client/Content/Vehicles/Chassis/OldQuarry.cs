/*
 * Builds from back to front: the skip with its canopy and rocks, then the platform with radiator
 * and cab, then the blade. The cab is built in a shifted frame, so its coordinates are relative to
 * its own centre line. The skip's patches carry the ribs, lights and hazard strip, but the rocks
 * follow its slope through a formula of their own.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A rust-red quarry dumper: a ribbed skip full of rock, a canopy over its offset cab, and a blade in front.</summary>
internal static class OldQuarry
{
    public static readonly ChassisModel Model = new("vehicle_commodore", Build)
    {
        Livery = new(0x9c3a26, 0x2e3036), Guards = Guards.Sheets,
        Tower = Tower.Heavy with { TopSlot = 2 }, TowerSeat = new(0, 1.56f, 0.35f),
    };

    private static void Build(MeshBuilder car)
    {
        // The negative lean widens the skip as it rises, the reverse of the usual inward slope.
        var skip = car.Of(Surfaces.Main).Shell(
            [new(-1.5f, 0.36f), new(0.3f, 0.36f), new(0.6f, 1.3f), new(-2.25f, 1.12f), new(-2.25f, 0.92f)], 1.26f, -0.22f);
        car.Of(Surfaces.Dark).Coat(skip.Deck(-2.15f, 0.2f).Middle(0.9f));
        var canopy = car.Of(Surfaces.Main).Shell(
            [new(-0.3f, 1.2f), new(0.6f, 1.25f), new(0.75f, 1.42f), new(1.95f, 1.46f), new(1.95f, 1.58f), new(-0.2f, 1.54f)], 1.15f);
        car.Of(Surfaces.MainDark).Ribs(canopy.Deck(1, 1.9f), 6, 0.25f);
        // The strip from 1.465 to 1.575 just fits the canopy's front edge, which runs from 1.46 to
        // 1.58.
        car.Hazard(canopy.Front(1.465f, 1.575f));
        car.Lettering(skip.Back(0.45f, 0.9f).Middle(0.5f), "90", Facings.Chalk);
        car.Hazard(skip.Back(0.94f, 1.1f));
        // Gives twelve places in four columns of three. Here Y holds z, and the square of x moves
        // outer rocks forward: 0.72 adds about 0.1, 0.24 about 0.01, so the rows are bent.
        var load = from x in Forms.Steps(-0.72f, 0.72f, 4) from z in Forms.Steps(-1.8f, -0.6f, 3) select new Vector2(x, z + x * x * 0.2f);
        foreach (var rock in load)
            car.Of(Surfaces.Rock).Boulder(rock.X, 1.36f + rock.Y * 0.06f - MathF.Abs(rock.X) * 0.08f, rock.Y, 0.52f);

        // The top is at 0.44, half of 0.16 above the centre, and that is the floor height for the
        // cab, stack and handrail.
        car.Of(Surfaces.Trim).Box(0, 0.36f, 1.15f, 2.3f, 0.16f, 1.6f);
        var radiator = car.Of(Surfaces.Main).Shell(
            [new(0.4f, 0), new(2, 0), new(2, 0.86f), new(1.85f, 0.98f), new(0.4f, 0.98f)], 0.42f, cut: 0.03f);
        car.Louvres(radiator.Front(0.36f, 0.82f).Middle(0.88f), 5);
        // Within this frame the cab runs from -0.34 to 0.34, which is -1.1 to -0.42 on the car,
        // right beside the radiator's half width of 0.42. Both is used here for the cab's own two
        // sides.
        using (car.At(-0.76f, 0, 0))
        {
            var cab = car.Of(Facings.Chalk).Shell([new(0.8f, 0.44f), new(1.75f, 0.44f), new(1.85f, 1.42f), new(0.8f, 1.42f)], 0.34f);
            car.Window(cab.Front(0.88f, 1.34f).Middle(0.88f));
            car.Louvres(cab.Front(0.54f, 0.78f).Middle(0.7f), 3, Surfaces.Main);
            car.Both(_ => car.Window(cab.Flank(0.9f, 1.32f), panes: 2));
            car.Both(_ => car.Of(Surfaces.Main).Plate(cab.Flank(0.52f, 0.84f), 0.025f));
        }
        car.Of(Surfaces.Steel).Cask(Axis.Y, 0.78f, 0.8f, 1.5f, 0.2f, 0.72f);
        car.Stack(0.78f, 0.44f, 1, 0.95f, 0.09f);
        car.Of(Surfaces.Main).Tube(0.025f, new(1.1f, 0.44f, 0.6f), new(1.1f, 0.95f, 0.6f), new(1.1f, 0.95f, 1.88f), new(1.1f, 0.44f, 1.88f));

        car.Of(Surfaces.Gunmetal).Arch(-1.28f, 1.28f, 0.08f, new(2.3f, 0.36f), new(2.16f, 0.15f), new(2.18f, -0.1f), new(2.4f, -0.3f));
        car.Rail(0.1f, new(0, 0.1f, 1.9f), new(0, 0, 2.14f));
        // Uses four teeth instead of six when IsFar is set, over the same width, so the blade
        // keeps its outline with less mesh.
        foreach (float x in Forms.Steps(-1.1f, 1.1f, car.IsFar ? 4 : 6))
            car.Of(Surfaces.Main).Fin(x - 0.07f, x + 0.07f, new(2.3f, -0.28f), new(2.64f, -0.36f), new(2.3f, -0.1f));
        car.Both(_ =>
        {
            car.Of(Surfaces.MainDark).Ribs(skip.Flank(0.46f, 1.1f, -1.45f, 0.25f), 4, 0.3f, 0.07f);
            car.Light(skip.Flank(0.98f, 1.06f, -2.15f, -1.55f), Surfaces.TeamLight);
            // The rod ends at z 2.18, where the curve of the blade lies at y -0.1 to 0.15, so it
            // must follow if the blade moves.
            car.Piston(new(0.5f, 0.1f, 1.6f), new(0.5f, 0.1f, 2.18f), 0.08f);
            car.Piston(new(0.4f, 0.1f, -1.5f), new(0.4f, 0.6f, -1.85f), 0.07f);
            car.Lamp(0.6f, 0.54f, 1.92f, 0.09f);
            car.Light(skip.Back(0.55f, 0.7f).Across(0.65f, 0.95f), Surfaces.TailLight);
            car.Beacon(0.98f, 1.55f, 0, Fittings.Amber);
        });
    }
}
