using Brakmoor.Client.Content;
using Brakmoor.Engine.Rendering;
using Brakmoor.Playground.Picture;

namespace Brakmoor.Playground.Garage;

/// <summary>The pages that show all items of a kind side by side.</summary>
internal static class LineUps
{
    /// <summary>Headings that turn a side of a vehicle to a camera that looks along z.</summary>
    private const float Face = 140, Flank = 90, Stern = 25;

    [Page("chassis", "All chassis: the light, the medium and the heavy ones.")]
    private static void Chassis(World world)
    {
        var (showroom, sheet) = (new Showroom(), new ContactSheet(world, columns: 6, rows: 3));
        foreach (var (i, model) in ChassisModels.All.Index())
            sheet.Add(showroom.Show(showroom.OutfitOf(model.Id, i), default, Face), showroom.NameOf(model.Id), 1.4f, 12);
    }

    [Page("chassis-light", "The light chassis from the front, from the side and as their drivers see them.")]
    private static void Light(World world) => ShowAllRound(world, ..6);

    [Page("chassis-medium", "The medium chassis from the front, from the side and as their drivers see them.")]
    private static void Medium(World world) => ShowAllRound(world, 6..12);

    [Page("chassis-heavy", "The heavy chassis from the front, from the side and as their drivers see them.")]
    private static void Heavy(World world) => ShowAllRound(world, 12..);

    [Page("chassis-far", "All chassis in a row at 60 m, through the battle's lens and in their coarsest models. The wheel comes closer.")]
    private static void Far(World world)
    {
        var showroom = new Showroom();
        ShowFarRow(world, showroom, [.. ChassisModels.All.Select((model, i) => showroom.OutfitOf(model.Id, i))], gap: 5.6f);
    }

    [Page("parts-far", "A pair of each weapon, and the suspensions in turn, at 60 m. The wheel comes closer.")]
    private static void FarParts(World world)
    {
        var showroom = new Showroom();
        var suspensions = showroom.Tables.SuspensionDefs;
        var outfits = WeaponModels.All.Select(
            (weapon, i) => new Outfit("vehicle_mongoose", suspensions[i % suspensions.Count].Id, [weapon.Id, weapon.Id]));
        ShowFarRow(world, showroom, [.. outfits], gap: 3.9f);
    }

    [Page("suspensions", "One chassis on every suspension, and on none.")]
    private static void Suspensions(World world)
    {
        var (showroom, sheet) = (new Showroom(), new ContactSheet(world, columns: 5, rows: 3));
        var outfit = showroom.OutfitOf("vehicle_mongoose");
        foreach (string? id in showroom.Tables.SuspensionDefs.Select(row => row.Id).Append(null))
            sheet.Add(showroom.Show(outfit with { Suspension = id }, default, 130), showroom.NameOf(id), 1.1f, 9.4f, pitch: 10);
    }

    [Page("platforms", "Each kind of guards on four wheels, six wheels, tracks and legs.")]
    private static void Platforms(World world)
    {
        var (showroom, sheet) = (new Showroom(), new ContactSheet(world, columns: 5, rows: 4));
        foreach (var suspension in showroom.Tables.SuspensionDefs.DistinctBy(row => row.SuspensionType))
        {
            foreach (var model in ChassisModels.All.DistinctBy(model => model.Guards))
            {
                var outfit = showroom.OutfitOf(model.Id) with { Suspension = suspension.Id };
                sheet.Add(showroom.Show(outfit, default, 125), model.Guards.ToString(), 1.4f, 8.4f, pitch: 8);
            }
        }
    }

    [Page("weapons", "All weapons: repeaters, scatterguns, rockets, burners, bolts and beams.")]
    private static void Weapons(World world)
    {
        var (showroom, sheet) = (new Showroom(), new ContactSheet(world, columns: 8, rows: 4));
        foreach (var model in WeaponModels.All)
        {
            var weapon = showroom.ShowWeapon(model.Id);
            var bounds = weapon.Get<MeshRenderer>()!.Mesh.Bounds;
            var turn = Quaternion.Yaw(130);
            weapon.Transform.SetPositionAndRotation(-turn.Rotate(bounds.Centre.Flat()), turn);
            sheet.Add(weapon, showroom.NameOf(model.Id), 0.2f, 1.7f + bounds.Size.Z * 1.45f, pitch: 22);
        }
    }

    private static void ShowFarRow(World world, Showroom showroom, Outfit[] outfits, float gap)
    {
        world.Add(Samples.Yard());
        world.Add(Orbit.Camera(new(0, 5, -60), new(0, 1, 0)));
        foreach (var (i, outfit) in outfits.Index())
        {
            var vehicle = showroom.Show(outfit, new((i - (outfits.Length - 1) / 2f) * gap, 0, 0), Face);
            foreach (var renderer in vehicle.AllBelow<MeshRenderer>())
                renderer.DetailDistances = [5, 10, 15];
        }
    }

    private static void ShowAllRound(World world, Range range)
    {
        var (showroom, sheet) = (new Showroom(), new ContactSheet(world, columns: 6, rows: 3));
        foreach (var (heading, distance, pitch) in ((float, float, float)[])[(160, 10.4f, 6), (Flank, 12, 4), (Stern, 10.4f, 22)])
        {
            foreach (var (i, model) in ChassisModels.All.Take(range).Index())
                sheet.Add(
                    showroom.Show(showroom.OutfitOf(model.Id, i), default, heading), showroom.NameOf(model.Id), 1.4f, distance, pitch);
        }
    }
}
