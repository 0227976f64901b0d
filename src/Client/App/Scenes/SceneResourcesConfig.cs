using Brakmoor.Client.Content;

namespace Brakmoor.Client.App;

/// <summary>What is known of a scene before it is loaded.</summary>
/// <param name="GameScene">It is a battle map, and a finished battle on it is recorded.</param>
/// <param name="BundleName">The bundle that holds its data; null if it ships with the program.</param>
public sealed record SceneResourceConfig(SceneType SceneName, bool GameScene, string? BundleName = null)
{
    public bool UseBundles => BundleName != null;
}

/// <summary>One entry for each scene, in the order in which bundles are downloaded.</summary>
public sealed record SceneResourcesConfig(IReadOnlyList<SceneResourceConfig> Configs);

/// <summary>The asset that lists the scenes.</summary>
public sealed record SceneResourcesConfigProvider(SceneResourcesConfig Config)
{
    [Asset(Path.SceneResourcesConfigPath)]
    private static SceneResourcesConfigProvider Shipped() => new(new SceneResourcesConfig(
        [.. Enum.GetValues<SceneType>().Select(scene => new SceneResourceConfig(scene, scene.IsBattleMap(), MapScenes.BundleOf(scene)))]));
}
