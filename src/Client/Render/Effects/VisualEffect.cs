using System.Collections;

namespace Brakmoor.Client.Render.Effects;

/// <summary>A pooled effect: get it, position it, play it. An inactive effect is free for reuse.</summary>
public abstract class VisualEffect : Component
{
    public const string Folder = "Prefabs/Effects/";

    /// <summary>How many instances are created before a battle. One per vehicle is enough for most.</summary>
    public int Stock { get; init; } = 12;

    private static EffectPool Pool => ContainerHolder.StateOf<EffectPool>();

    /// <summary>Returns a free instance, not repositioned. Logs a warning and returns null if there is no such effect.</summary>
    public static T? GetEffect<T>(string name) where T : VisualEffect => Pool.Get<T>(name);

    /// <summary>Fills the pool with every effect, so that few are created in the middle of a fight.</summary>
    public static void PrewarmSystem() => Pool.Prewarm();

    public virtual void Play()
    {
        SceneObject.IsActive = true;
        if (PlayTask() is { } task)
            StartRoutine(task);
    }

    public virtual void Stop() => SceneObject.IsActive = false;

    /// <summary>The routine of a multi-stage effect. Routines allocate, so per-shot effects use OnUpdate instead.</summary>
    protected virtual IEnumerator? PlayTask() => null;

    /// <summary>Reparents it to the pool's host, so that it is not destroyed with its current parent.</summary>
    protected void ReturnToHost() => Pool.Host.AddChild(SceneObject, keepWorldPlace: true);
}
