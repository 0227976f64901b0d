/*
 * Stacks three terraces, then sets a bridge into the front and dresses the slopes. BuildTerrace
 * returns its shell, and Build cuts patches from foot, middle and crown for the hearth, windows,
 * lights and ladder. BuildPine works from a bare point, so the trees must be moved by hand when a
 * terrace changes. The heights form a chain: the top of one terrace is the base of the next.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>A heather-coloured hill in three terraces, with a bridge that looks out of it, chimneys, and pines on its slopes.</summary>
internal static class GreatTor
{
    private static readonly Surface Turf = new(0x526a30, Gloss: 0.03f);

    /// <summary>
    /// Static fields are set in the order they are written, so Turf is ready before Build is handed
    /// over. The with expression makes a changed copy and leaves the shared Tower.Heavy as it is.
    /// </summary>
    public static readonly ChassisModel Model = new("vehicle_enterprise", Build)
    {
        Livery = new(0x6f6082, 0xbfb396), Guards = Guards.Skirts,
        Tower = Tower.Heavy with { TopSlot = 2 }, TowerSeat = new(0, 1.55f, 0),
    };

    private static void Build(MeshBuilder car)
    {
        var foot = BuildTerrace(car, 0.28f, 0.76f, 1.3f, 1.95f);
        var middle = BuildTerrace(car, 0.76f, 1.24f, 1, 1.35f);
        var crown = BuildTerrace(car, 1.24f, 1.48f, 0.74f, 0.85f);
        var bridge = car.Of(Surfaces.Main).Shell(
            [new(1.1f, -0.2f), new(1.8f, -0.2f), new(2.3f, 0.3f), new(2.2f, 0.62f), new(1.75f, 1.02f), new(1.1f, 1.08f)],
            0.61f, 0, 0.1f, 0.06f);
        // Plate gives back its outer face, so the window lies on the plate, and the inset leaves a
        // frame of 0.04 around the glass.
        car.Window(car.Of(Surfaces.Trim).Plate(bridge.Front(0.65f, 1).Middle(0.98f), 0.03f).Inset(0.04f), panes: 3);
        car.Grille(bridge.Front(-0.12f, 0.26f).Middle(0.85f), 5, Surfaces.Trim);
        car.Of(Surfaces.TeamLight).Lozenges(bridge.Front(0.33f, 0.6f).Middle(0.22f), 1);
        var hearth = car.Of(Surfaces.Trim).Plate(foot.Back(0.33f, 0.68f).Middle(0.5f));
        car.Of(Surfaces.Ember with { Glow = 0.2f }).Coat(hearth.Inset(0.07f));
        // The ribs go over the same inset patch as the ember coat, so the glow shows between dark
        // bars.
        car.Of(Surfaces.Dark).Ribs(hearth.Inset(0.07f), 6, 0.5f);
        car.Lettering(middle.Back(0.82f, 1.16f).Middle(0.4f), "TOR", Surfaces.Trim);
        car.Both(_ =>
        {
            car.Lamp(0.3f, 0.46f, 2.25f, 0.085f);
            car.Lamp(0.88f, 0.52f, 1.86f, 0.12f);
            car.Of(Surfaces.MainDark).Ribs(foot.Flank(0.33f, 0.68f), 6, 0.55f, 0.07f);
            foreach (var window in middle.Flank(0.92f, 1.1f).Columns(5, 0.4f))
                car.Light(window, Fittings.Amber);
            car.Light(crown.Flank(1.29f, 1.37f), Surfaces.TeamLight);
            car.Light(crown.Back(1.29f, 1.37f).Across(0.1f, 0.9f), Surfaces.TeamLight);
            car.Light(foot.Back(0.42f, 0.6f).Across(0.65f, 0.95f), Surfaces.TailLight);
            car.Of(Surfaces.MainDark).Drum(Axis.Y, 0.58f, 1.1f, -1.52f, 0.22f, 0.75f, 0.02f, 0.16f);
            car.Of(Surfaces.Trim).Exhaust(0.13f, new(0.58f, 1.4f, -1.52f), new(0.58f, 1.85f, -1.56f));
            // The y of 0.76 is the top of the foot terrace, and 1.4 lies beyond the middle
            // terrace's half length of 1.35, so the trunk stands on the open ledge.
            BuildPine(car, new(0.98f, 0.76f, -1.4f), 1.05f);
            BuildPine(car, new(0.92f, 0.76f, 1.45f), 0.8f);
            car.Of(Surfaces.Rock).Boulder(0.66f, 1.3f, 0.98f, 0.3f);
        });
        car.Both(_ => car.Of(Surfaces.Trim).Ladder(middle.Front(0.8f, 1.22f).Across(0.66f, 0.92f), 3));
    }

    /// <summary>
    /// Makes one step of the hill with its turf and returns the shell for cutting patches. Height
    /// must grow from low to high, and the sizes are half measures at the base.
    /// </summary>
    private static Shell BuildTerrace(MeshBuilder car, float low, float high, float halfWidth, float halfLength)
    {
        const float lean = 0.3f;
        // Lean is the inward run per unit of height. The foot terrace is 0.48 high, so rise is
        // 0.144 and its half length shrinks from 1.95 to 1.806.
        float rise = (high - low) * lean, top = halfLength - rise;
        var terrace = car.Of(Surfaces.Main).Shell(
            [new(-halfLength, low), new(halfLength, low), new(top, high), new(-top, high)], halfWidth, lean, cut: 0.05f);
        // The turf is sized from the narrowed top plus 0.14, so it overhangs by 0.07 on each side;
        // the foot's turf is 2.452 wide.
        car.Of(Turf).Box(0, high - 0.03f, 0, (halfWidth - rise) * 2 + 0.14f, 0.12f, top * 2 + 0.14f, 0.04f);
        return terrace;
    }

    private static void BuildPine(MeshBuilder car, Vector3 foot, float height)
    {
        car.Of(Surfaces.Bark).Tube(0.035f, foot, foot + Vector3.UnitY * height * 0.3f);
        // A cone spans 0.4 of the height from its share, so neighbours overlap and share 0.6 ends
        // at the full height. Its radius shrinks as share grows: 0.32 of the height at 0.2, but
        // 0.2 at 0.6. The trunk reaches 0.3 and so ends inside the lowest cone.
        foreach (float share in Forms.Steps(0.2f, 0.6f, 3))
            car.Of(new Surface(0x2f5230)).Spike(
                foot + Vector3.UnitY * height * share, foot + Vector3.UnitY * height * (share + 0.4f), height * (0.38f - share * 0.3f));
    }
}
