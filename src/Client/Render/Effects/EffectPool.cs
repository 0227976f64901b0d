namespace Brakmoor.Client.Render.Effects;

/// <summary>Pools effects by name. Grows only when every instance of a name is playing.</summary>
internal sealed class EffectPool
{
    private readonly Dictionary<string, Template> _ResourcesCache =
        ContainerHolder.World.Resources.LoadAll<Template>(VisualEffect.Folder.TrimEnd('/')).ToDictionary(template => template.Name);

    private readonly Dictionary<string, List<VisualEffect>> _EffectsCache = [];
    private SceneObject? _EffectsHost;

    /// <summary>An ordinary object of the active scene: the effects end with the scene.</summary>
    public SceneObject Host => _EffectsHost = _EffectsHost.IfAlive() ?? ContainerHolder.World.Add(new SceneObject("Effects"));

    public T? Get<T>(string name) where T : VisualEffect
    {
        var effect = FindFree(name) as T ?? Create<T>(name);
        if (effect == null)
            EngineLog.Warning($"effect not found {name}");
        return effect;
    }

    public void Prewarm()
    {
        foreach (string name in _ResourcesCache.Keys.Where(name => !BelongsToAnotherScene(name)))
        {
            int stock = (FindFree(name) ?? Create<VisualEffect>(name))?.Stock ?? 0;
            for (int missing = stock - InstancesOf(name).Count; missing > 0; missing--)
                Create<VisualEffect>(name);
        }
    }

    /// <summary>The names of a map's own dust and weather end with the map's name.</summary>
    private static bool BelongsToAnotherScene(string effectName)
    {
        string suffix = effectName[(effectName.LastIndexOf('_') + 1)..];
        var scenes = ContainerHolder.World.Scenes;
        return suffix != scenes.Active.Name && scenes.Exists(suffix);
    }

    private VisualEffect? FindFree(string name) => InstancesOf(name).Find(static instance => !instance.SceneObject.IsActive);

    private List<VisualEffect> InstancesOf(string name)
    {
        if (!_EffectsCache.TryGetValue(name, out var instances))
            _EffectsCache[name] = instances = [];
        return instances;
    }

    private T? Create<T>(string name) where T : VisualEffect
    {
        if (_ResourcesCache.GetValueOrDefault(name)?.Create().Get<T>() is not { } effect)
            return null;

        effect.SceneObject.IsActive = false;
        Host.AddChild(effect);
        foreach (var particles in effect.SceneObject.AllBelow<ParticleSystem>(includeInactive: true))
            particles.Reserve();

        // Removed at once, so that a battle's effects are not kept in memory while the player is in the menu.
        var instances = InstancesOf(name);
        instances.Add(effect);
        effect.Destroying += () => instances.Remove(effect);
        return effect;
    }
}
