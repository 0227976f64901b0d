using Brakmoor.Playground.Picture;

namespace Brakmoor.Playground.Ground;

/// <summary>Templates, scenes that come and go, and preferences.</summary>
internal static class ResourcesPage
{
    private const string Depot = "Depot", Visits = "DepotVisits";

    [Page("resources", "What is registered, and a scene that is built from a template in the background.")]
    private static void Show(World world)
    {
        world.Add(Samples.Yard());
        world.Add(Orbit.Camera(new(0, 4, -14), new(0, 4, 0)));
        string[] folders =
        [
            .. from path in world.Resources.PathsUnder("")
               group path by path.Split('/')[0] into folder
               orderby folder.Count() descending
               select $"{folder.Key}: {folder.Count()}",
        ];
        Readout.Show(
            world,
            new Readout("Resources", () => folders.Take(12)),
            new Readout(
                "Scenes",
                () => [$"Loaded: {string.Join(", ", world.Scenes.Loaded)}", $"Visits, as a preference: {world.Preferences.GetInt(Visits)}"],
                ("Load the depot", Load),
                ("Unload it", () => world.Scenes.UnloadAsync(Depot))));
        Load();

        void Load() => world.Scenes.LoadAsync(Depot, SceneMode.Additive)
            .WhenDone(_ => world.Preferences.Set(Visits, world.Preferences.GetInt(Visits) + 1));
    }

    [Template(SceneList.Folder + Depot, IsHeavy = true)]
    private static SceneObject BuildDepot() => new()
    {
        Children = [.. Enumerable.Range(-2, 5).Select(place => Samples.Crawler(Samples.Paint(), new Vector3(place * 3.5f, 0, 0)))],
    };
}
