namespace Brakmoor.Client.Toolbox;

/// <summary>Draws many small effects as single particles of a few shared systems: its children, identified by name.</summary>
public sealed class ParticlesCache : Component
{
    private readonly Dictionary<string, PartcilesCacheMapEntry> _cache = [];

    /// <summary>Logs an error and returns null if there is no system of that name.</summary>
    public ParticlesCacheReference? AddParticle(
        string particleSystemName, Vector3 position, Vector3 rotation, bool applyRotation, Colour color)
    {
        if (!_cache.TryGetValue(particleSystemName, out var entry))
        {
            EngineLog.Error($"Cache doesn't contain {particleSystemName}", this);
            return null;
        }

        var reference = new ParticlesCacheReference { Position = position, Rotation = rotation, ApplyRotation = applyRotation };
        entry.Add(reference, color);
        return reference;
    }

    protected override void OnCreated()
    {
        foreach (var child in SceneObject.Children)
        {
            child.Transform.LocalPosition = Vector3.Zero;
            child.Transform.LocalRotation = Quaternion.Identity;
            if (child.Get<ParticleSystem>() is { } system)
                _cache[child.Name] = new PartcilesCacheMapEntry(system);
        }
    }

    protected override void OnLateUpdate()
    {
        foreach (var entry in _cache.Values)
            entry.Update();
    }
}
