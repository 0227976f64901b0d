/*
 * Pages that set out chassis, suspensions and weapons in rows before a fixed camera. A page first
 * calls Open for the yard, the camera and a showroom, then fills it from a model list or table,
 * with Place turning an index into a spot on the ground. ShowLevel comes last, as it changes the
 * renderers that are in the scene by then. The distant camera with a narrow view keeps items at
 * the front and back close in size.
 */
using Brakmoor.Client.Content;
using Brakmoor.Engine.Rendering;
using Brakmoor.Playground.Picture;

namespace Brakmoor.Playground.Garage;

/// <summary>The pages that show all items of a kind side by side. Dragging looks around; 1 to 3 choose the quality.</summary>
internal static class LineUps
{
    /// <summary>Headings that show a vehicle's face or its stern to a camera that looks along z.</summary>
    private const float Face = 215, Stern = -35;

    [Page("chassis", "All chassis: the light, the medium and the heavy ones.")]
    private static void Chassis(World world) => ShowChassis(world, Face);

    [Page("chassis-sterns", "All chassis from behind, as their drivers see them.")]
    private static void Sterns(World world) => ShowChassis(world, Stern);

    /// <summary>
    /// The three near pages cut ChassisModels.All by position, so they rely on its order: six light
    /// ones, six medium ones, then the heavy ones.
    /// </summary>
    [Page("chassis-light", "The light chassis from near, coming and going.")]
    private static void Light(World world) => ShowNear(world, ..6);

    [Page("chassis-medium", "The medium chassis from near, coming and going.")]
    private static void Medium(World world) => ShowNear(world, 6..12);

    [Page("chassis-heavy", "The heavy chassis from near, coming and going.")]
    private static void Heavy(World world) => ShowNear(world, 12..);

    [Page("chassis-far", "All chassis in a row at 60 m, in their coarsest models: from the side, and behind them from the front.")]
    private static void Far(World world)
    {
        // The camera stands at z = -60, so the first row is 60 away and the second, at z = 30, is
        // 90 away.
        var showroom = Open(world, new(0, 7, -60), new(0, 1, 6), fieldOfView: 46);
        foreach (var (i, model) in ChassisModels.All.Index())
        {
            // Subtracting 8.5 centres a row of 18: index 0 stands at x = -41.65 and index 17 at
            // 41.65. Another number of chassis needs another middle.
            showroom.Show(showroom.OutfitOf(model.Id, i), new((i - 8.5f) * 4.9f, 0, 0), 250);
            showroom.Show(showroom.OutfitOf(model.Id, i), new((i - 8.5f) * 4.9f, 0, 30), 170);
        }
        ShowLevel(world, 3);
    }

    [Page("suspensions", "One chassis on every suspension, and on none.")]
    private static void Suspensions(World world)
    {
        var showroom = Open(world, new(0, 17, -42), new(0, 0.6f, 0), fieldOfView: 17.5f);
        var outfit = showroom.OutfitOf("vehicle_cobra");
        // The null at the end adds the chassis without a suspension. The other parts of the outfit
        // stay the same, so that differences come from the suspension. The grid has room for 15.
        foreach (var (i, id) in showroom.Tables.SuspensionDefs.Select(row => row.Id).Append(null).Index())
            showroom.Show(outfit with { Suspension = id }, Place(i, columns: 5, rows: 3, new(4.4f, 10)), 240);
        ShowLevel(world, 0);
    }

    [Page("weapons", "All weapons: repeaters, scatterguns, rockets, burners, bolts and beams.")]
    private static void Weapons(World world)
    {
        var showroom = Open(world, new(0, 22, -36), new(0, 0.2f, 0), fieldOfView: 10.6f);
        // Seven columns and five rows hold 35 weapons; an index beyond that would land in a
        // further row nearer to the camera.
        foreach (var (i, model) in WeaponModels.All.Index())
            showroom.ShowWeapon(model.Id).Transform.SetPositionAndRotation(Place(i, columns: 7, rows: 5, new(1.85f, 2.8f)), Quaternion.Yaw(235));
        ShowLevel(world, 0);
    }

    private static void ShowChassis(World world, float heading)
    {
        var showroom = Open(world, new(0, 24, -56), new(0, 1.2f, 0), fieldOfView: 15.5f);
        // The grid of six by three has a place for 18 chassis. The index also goes to OutfitOf, so
        // a chassis gets the same outfit on the page of its sterns.
        foreach (var (i, model) in ChassisModels.All.Index())
            showroom.Show(showroom.OutfitOf(model.Id, i), Place(i, columns: 6, rows: 3, new(4.4f, 12)), heading);
        ShowLevel(world, 0);
    }

    /// <summary>
    /// Shows each model twice, side by side. The range is taken before indexing, so places start at
    /// 0 for each group.
    /// </summary>
    private static void ShowNear(World world, Range range)
    {
        var showroom = Open(world, new(0, 16, -46), new(0, 1.2f, 0), fieldOfView: 13);
        foreach (var (i, model) in ChassisModels.All.Take(range).Index())
        {
            // Model i takes places 2i and 2i + 1: in four columns, model 0 fills the first two and
            // model 1 the last two, so six models fill the three rows.
            showroom.Show(showroom.OutfitOf(model.Id, i), Place(i * 2, columns: 4, rows: 3, new(4.4f, 11)), Face);
            showroom.Show(showroom.OutfitOf(model.Id, i), Place(i * 2 + 1, columns: 4, rows: 3, new(4.4f, 11)), Stern);
        }
        ShowLevel(world, 0);
    }

    /// <summary>
    /// To be called before anything is shown, as it creates the showroom that the pages place their
    /// items with.
    /// </summary>
    private static Showroom Open(World world, Vector3 eye, Vector3 target, float fieldOfView)
    {
        world.Add(Samples.Yard());
        world.Add(Orbit.Camera(eye, target, fieldOfView));
        return new Showroom(world);
    }

    /// <summary>Rows run from the back, as lines are read.</summary>
    private static Vector3 Place(int index, int columns, int rows, Vector2 spacing) =>
        (new Vector2(index % columns - (columns - 1) / 2f, (rows - 1) / 2f - index / columns) * spacing).OnGround();

    /// <summary>A long lens shows near what is far: all meshes keep one level of detail.</summary>
    private static void ShowLevel(World world, int level)
    {
        // The new array holds as many zeros as levels to skip, so those levels end at distance 0
        // and the wanted one shows from anywhere: three zeros give level 3, and an empty array
        // keeps level 0. Renderers added later are not reached.
        foreach (var renderer in world.Scenes.Active.Roots.SelectMany(root => root.AllBelow<MeshRenderer>()))
            renderer.DetailDistances = new float[level];
    }
}
