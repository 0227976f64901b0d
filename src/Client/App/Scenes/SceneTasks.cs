using System.Collections;
using Brakmoor.Client.Backend;

namespace Brakmoor.Client.App;

/// <summary>Replaces the loaded scenes at once, and completes a frame later, when the new objects have started.</summary>
public sealed class EngineSceneLoadTask(SceneType scene) : Task
{
    [Dependency] private readonly EngineEventProvider _EventProvider = null!;
    [Dependency] private readonly SceneResourceLoadingService _SceneResourceLoadingService = null!;

    public override void Run()
    {
        if (Attempt(() => _SceneResourceLoadingService.LoadSceneResource(scene)))
            _EventProvider.StartRoutine(CompleteInNextFrame());
    }

    private IEnumerator CompleteInNextFrame()
    {
        yield return null;
        Complete();
    }
}

/// <summary>Loads a scene in the background.</summary>
public sealed class EngineSceneLoadAsyncTask(SceneType scene, SceneMode loadSceneMode) : Task
{
    [Dependency] private readonly SceneResourceLoadingService _SceneResourceLoadingService = null!;

    public override void Run() => Attempt(() => _SceneResourceLoadingService.LoadSceneResourceAsync(scene, loadSceneMode, Complete, Fail));
}

/// <summary>Makes a loaded scene the active one, which receives new objects.</summary>
public sealed class SetActiveSceneTask(SceneType scene) : AutoCompletedTask
{
    protected override void AutoCompletedRun()
    {
        var scenes = ContainerHolder.World.Scenes;
        scenes.Activate(scenes.Find(scene.ToString()) ?? throw new InvalidOperationException($"The scene {scene} is not loaded."));
    }
}

/// <summary>Loads the first of the levels that the start-up settings allow.</summary>
public sealed class LoadFirstAvailableLevelTask : Task
{
    [Dependency] private readonly GameLevelsSettings _GameLevelsSettings = null!;

    public override void Run()
    {
        if (_GameLevelsSettings.AvailableLevels is [var first, ..])
            new EngineSceneLoadTask(first).RunTask(Complete, (_, exception) => Fail(exception));
        else
            Fail(new InvalidOperationException("No level is available."));
    }
}

/// <summary>For a direct start in a map: makes that map the only level.</summary>
public sealed class SelectCurrentAsOnlyAvailableLevelSceneTask : AutoCompletedTask
{
    protected override void AutoCompletedRun()
    {
        var current = Enum.Parse<SceneType>(ContainerHolder.World.Scenes.Active.Name);
        ContainerHolder.Container.RegisterInstance(new GameLevelsSettings { AvailableLevels = [current] });
    }
}
