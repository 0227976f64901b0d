namespace Brakmoor.Client.Core;

/// <summary>The idle instances of one template. Its owner parents and activates them.</summary>
public sealed class SceneObjectPool(Component template)
{
    public Stack<Component> Instances { get; } = new();

    public Component Template { get; } = template;

    /// <summary>The parent of new instances; if null, the root of the active scene.</summary>
    public SceneObject? Host { get; set; }

    /// <summary>Returns the most recently pooled instance that still exists, or a new one.</summary>
    public Component Fetch()
    {
        while (Instances.TryPop(out var idle))
        {
            if (idle.IsAlive())
                return idle;
        }

        return Template.Instantiate(Host);
    }

    /// <summary>Deactivates an instance and keeps it where it is.</summary>
    public void Keep(Component instance)
    {
        Instances.Push(instance);
        instance.SceneObject.IsActive = false;
    }

    public void Prewarm(int count)
    {
        for (int made = 0; made < count; made++)
            Keep(Template.Instantiate(Host));
    }

    /// <summary>Destroys the idle instances; those in use are not affected.</summary>
    public void Clear()
    {
        while (Instances.TryPop(out var idle))
            idle.IfAlive()?.Destroy();
    }
}
