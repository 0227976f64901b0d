namespace Brakmoor.Client.App;

/// <summary>Describes how a scene is loaded and unloaded. Each list returns new tasks on every access.</summary>
public abstract class SceneLoadingParameters
{
    public abstract List<Task> LoadingTasks { get; }

    /// <summary>These must complete synchronously.</summary>
    public abstract List<Task> UnloadingTasks { get; }

    /// <summary>Cleans up after a failed load. These also complete synchronously, and may find nothing to unload.</summary>
    public virtual List<Task> AbandoningTasks => UnloadingTasks;

    public virtual bool ShowLoadingScreen => true;

    public virtual void BeforeLoad() { }

    public virtual void AfterLoad() { }

    public virtual void BeforeUnload() { }

    public virtual void AfterUnload() { }
}
