/*
 * Joins a hull and a bow end to end, puts a keel below them and fits the rest to their patches.
 * The visor, headlamps and ramp are built in layers, where a plate or box comes first and the
 * glass, light or lettering goes on its face. BuildShield takes from its patch just the place and
 * direction, and its size is fixed.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A sand-coloured troop carrier like a spearhead, with red chevrons, shields along its flanks and a ramp astern.</summary>
internal static class Marcher
{
    /// <summary>
    /// The seat is 0.04 above the hull's deck at 0.98 and does not follow it, so a change of deck
    /// height needs a change here.
    /// </summary>
    public static readonly ChassisModel Model = new("vehicle_invader", Build)
    {
        Livery = new(0xa08a5c, 0x7c2a22), Guards = Guards.Sheets, Tower = Tower.Heavy, TowerSeat = new(0, 1.02f, -0.2f),
    };

    private static void Build(MeshBuilder car)
    {
        var hull = car.Of(Surfaces.Main).Shell([new(-1.95f, 0.28f), new(0.5f, 0.28f), new(0.5f, 0.98f), new(-1.7f, 0.98f)], 1.22f, 0.5f);
        // The bow takes up at z 0.5 with the hull's heights of 0.28 and 0.98 and its half width of
        // 1.22. These must stay equal in both shells or a step opens at the joint.
        var bow = car.Of(Surfaces.Main).Shell([new(0.5f, 0.28f), new(2.4f, 0.28f), new(2.42f, 0.36f), new(0.5f, 0.98f)], 1.22f, 0.5f, 0.38f);
        var keel = car.Of(Surfaces.MainDark).Shell([new(1, -0.2f), new(1.7f, -0.2f), new(2.4f, 0.29f), new(1, 0.29f)], 0.6f, taper: 0.08f);
        car.Of(Surfaces.Trim).Chevrons(bow.Deck(1.15f, 2.35f).Middle(0.9f), 3);
        car.Of(Surfaces.Gunmetal).Ribs(keel.Front(-0.15f, 0.25f), 4, 0.25f, 0.06f);
        // Starts at 2.35, inside the bow, whose tip is at 2.42, so the base of the spike is
        // hidden.
        car.Of(Surfaces.Steel).Spike(new(0, 0.32f, 2.35f), new(0, 0.32f, 2.8f), 0.11f);
        car.Both(_ =>
        {
            var visor = car.Of(Surfaces.MainDark).Plate(bow.Deck(0.6f, 1.05f).Across(0.08f, 0.9f), 0.07f);
            // The window is cut from the face that Plate returns, so it moves with the visor and
            // keeps a border of it on all sides.
            car.Window(visor.Middle(0.7f).Up(0.35f, 0.8f), panes: 2);
            car.Of(Surfaces.Gunmetal).Box(0.72f, 0.46f, 1.62f, 0.3f, 0.2f, 0.3f);
            // The box is 0.3 deep around z 1.62, so its front is at 1.77, where this patch lies.
            // The light is 0.26 by 0.14 on a face of 0.3 by 0.2, which leaves a rim.
            car.Light(Patch.Front(0.72f, 0.47f, 1.77f, 0.26f, 0.14f), Surfaces.HeadLight);
            // The index alternates trim and chalk along the flank, and an even index takes the
            // trim.
            foreach (var (i, place) in hull.Flank(0.4f, 0.9f).Columns(4).Index())
                BuildShield(car, place, i % 2 == 0 ? Surfaces.Trim : Facings.Chalk);
            car.Louvres(hull.Deck(-1.6f, -0.95f).Across(0.35f, 0.92f), 5);
            car.Light(hull.Deck(-0.8f, 0.4f).Across(0.85f, 0.97f), Surfaces.TeamLight);
            car.Light(hull.Back(0.4f, 0.56f).Across(0.66f, 0.94f), Surfaces.TailLight);
            car.Of(Surfaces.Copper).Exhaust(0.07f, new(0.72f, 0.76f, -1.7f), new(0.72f, 0.8f, -2.02f));
            foreach (float z in Forms.Steps(0.55f, 0.85f, 3))
                car.Of(Surfaces.Gunmetal).Tube(0.045f, new(0.85f, 0.65f, z), new(1, 0.88f, z + 0.08f));
        });
        car.Numbers(bow.Flank(0.33f, 0.58f, 0.6f, 1.2f), "66", Surfaces.Trim);

        var ramp = car.Of(Surfaces.Trim).Plate(hull.Back(0.32f, 0.94f).Middle(0.55f), 0.06f);
        car.Lettering(ramp.Middle(0.7f).Up(0.2f, 0.85f), "66", Facings.Chalk);
        // Closes the underside at the rear: its top at 0.29 reaches just past the hull's floor at
        // 0.28, as the keel does in front.
        car.Of(Surfaces.MainDark).Shell([new(-1.6f, -0.2f), new(-1.3f, -0.2f), new(-1.3f, 0.29f), new(-1.95f, 0.29f)], 0.6f);
        car.Of(Surfaces.Canvas).Bedroll(0, 0.98f, -1.3f, 0.5f, 0.14f);
        car.Aerial(0.8f, 0.98f, -1.65f, 1.5f);
        car.Aerial(-0.8f, 0.98f, -1.65f, 1.5f);
    }

    /// <summary>
    /// Draws a shield around the centre of the patch, 0.44 wide and 0.61 high whatever the patch
    /// measures, so columns set closer than 0.44 would make shields overlap.
    /// </summary>
    private static void BuildShield(MeshBuilder car, Patch place, Surface paint)
    {
        using (car.On(place))
        {
            car.Of(paint).Extrude(
                Axis.Z, [new(0, -0.34f), new(0.22f, -0.08f), new(0.22f, 0.27f), new(-0.22f, 0.27f), new(-0.22f, -0.08f)], 0, 0.07f, 0.015f);
            // The boss sits at 0.07, the outer face of the extruded shield; a thicker shield would
            // bury it.
            car.Of(Surfaces.Brass).Rivet(new(0, 0.03f, 0.07f), Vector3.UnitZ, 0.08f);
        }
    }
}
