using System.Collections;

namespace Brakmoor.Client.Render.Effects;

/// <summary>Is seen for a while and then used again: get it, place it, play it. Switched off, it is free for anybody.</summary>
public abstract class VisualEffect : Component
{
    public const string Folder = "Prefabs/Effects/";

    /// <summary>How many of it are made before a battle. For most, one for each vehicle will do.</summary>
    public int Stock { get; init; } = 12;

    private static EffectPool Pool => ContainerHolder.StateOf<EffectPool>();

    /// <summary>A free instance, wherever its last use left it. None, with a warning, if there is no such effect of this kind.</summary>
    public static T? GetEffect<T>(string name) where T : VisualEffect => Pool.Get<T>(name);

    /// <summary>Stocks the pool with every effect, so that few are built in the middle of a fight.</summary>
    public static void PrewarmSystem() => Pool.Prewarm();

    public virtual void Play()
    {
        SceneObject.IsActive = true;
        if (PlayTask() is { } task)
            StartRoutine(task);
    }

    public virtual void Stop() => SceneObject.IsActive = false;

    /// <summary>The course of an effect with stages. A routine allocates, so what is played with every shot uses its update.</summary>
    protected virtual IEnumerator? PlayTask() => null;

    /// <summary>Takes it off whatever carries it, so that it does not die with that.</summary>
    protected void ReturnToHost() => Pool.Host.AddChild(SceneObject, keepWorldPlace: true);
}
