namespace Brakmoor.Client.Content;

/// <summary>The scenes in which battles are fought.</summary>
public static class MapScenes
{
    /// <summary>Each has a navigation file and must pass the same tests.</summary>
    public static IReadOnlyDictionary<SceneType, MapPlan> Plans =>
        field ??= new Dictionary<SceneType, MapPlan> { [SceneType.LumberMill] = LumberMillPlan.Map };

    [Template(SceneList.Folder + nameof(SceneType.LumberMill), IsHeavy = true)]
    private static SceneObject LumberMill() => Battlefield.Create(SceneType.LumberMill, LumberMillPlan.Map, LumberMillScenery.Create);
}
