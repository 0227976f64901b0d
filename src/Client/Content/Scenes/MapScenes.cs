using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Content;

/// <summary>The scenes in which battles are fought.</summary>
public static class MapScenes
{
    /// <summary>Each has a navigation file and must pass the same tests.</summary>
    public static IReadOnlyDictionary<SceneType, MapScenery> All { get; } = new Dictionary<SceneType, MapScenery>
    {
        [SceneType.LumberMill] = new LumberMillScenery(),
        [SceneType.GhostTown] = new GhostTownScenery(),
        [SceneType.Carrier] = new CarrierScenery(),
        [SceneType.Snowstorm] = new SnowstormScenery(),
        [SceneType.Forest] = new ForestScenery(),
    };

    public static MapPlan PlanOf(SceneType map) => map == SceneType.Tutorial1 ? FirstBattlePlan.Map : All[map].Plan;

    /// <summary>Returns the bundle that holds a map's navigation file, or null if the map ships with the program.</summary>
    public static string? BundleOf(SceneType map) =>
        map is SceneType.Carrier or SceneType.Snowstorm or SceneType.Forest ? map.ToString().ToLowerInvariant() : null;

    [Catalogue]
    private static void AddScenes(ResourceStore store)
    {
        foreach (var (map, scenery) in All)
        {
            store.Add(new Template(SceneList.Folder + map, () => Battlefield.Create(map, scenery)) { IsHeavy = true });
            store.AddAsset(Path.MapIconPath(map), () => IconOf(map));
        }
    }

    private static Sprite IconOf(SceneType map) =>
        Icons.Sheet.Find($"map-{map}".ToLowerInvariant()) ?? throw new KeyNotFoundException($"{map} has no icon.");
}
