namespace Brakmoor.Client.App;

/// <summary>How the game gets into one scene and out of it. Every read of a list gives new tasks.</summary>
public abstract class SceneLoadingParameters
{
    public abstract List<Task> LoadingTasks { get; }

    /// <summary>Each must complete inside of its run.</summary>
    public abstract List<Task> UnloadingTasks { get; }

    /// <summary>Clears away what a failed load has left. These, too, complete at once; they may find nothing to unload.</summary>
    public virtual List<Task> AbandoningTasks => UnloadingTasks;

    public virtual bool ShowLoadingScreen => true;

    public virtual void BeforeLoad() { }

    public virtual void AfterLoad() { }

    public virtual void BeforeUnload() { }

    public virtual void AfterUnload() { }
}
