namespace Brakmoor.Client.Render.Audio;

/// <summary>Keeps the sound objects from scene to scene. One that is switched off is free.</summary>
public sealed class AudioPool : Component
{
    [Dependency] private readonly AudioService _AudioService = null!;

    private readonly List<AudioEffect> _Pool = [];

    /// <summary>An instance of the track that has just been switched on and is ready to play; none for an unknown track.</summary>
    public AudioEffect? GetTrack(string trackName, bool forceSingle)
    {
        if ((Find(trackName, forceSingle) ?? AddTrack(trackName)) is not { } effect)
            return null;

        // Whoever played it last may have hung it on something that moves, or that is switched off by now.
        effect.SceneObject.IsActive = false;
        if (effect.SceneObject.Parent != SceneObject)
            SceneObject.AddChild(effect.SceneObject);
        effect.SceneObject.IsActive = true;
        if (effect.IsPlaying)
            effect.StopAudio();
        return effect;
    }

    public AudioEffect? AddTrack(string trackName)
    {
        var effect = _AudioService.GetTrack(trackName)?.Instantiate(SceneObject);
        if (effect != null)
            _Pool.Add(effect);
        return effect;
    }

    /// <summary>Makes free instances of the track until there are so many.</summary>
    public void Stock(string trackName, int count)
    {
        for (int missing = count - _Pool.Count(effect => effect.Name == trackName); missing > 0; missing--)
            AddTrack(trackName)?.SceneObject.IsActive = false;
    }

    public bool RemoveFromPool(AudioEffect effect) => _Pool.Remove(effect);

    public void Clear()
    {
        _Pool.Clear();
        foreach (var child in SceneObject.Children)
            child.Destroy();
    }

    protected override void OnCreated() => ContainerHolder.Container.BuildUp(this);

    private AudioEffect? Find(string trackName, bool takesBusy)
    {
        foreach (var effect in _Pool)
        {
            if (effect.Name == trackName && (takesBusy || !effect.SceneObject.IsActive))
                return effect;
        }
        return null;
    }
}
