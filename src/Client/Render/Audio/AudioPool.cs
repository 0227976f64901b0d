namespace Brakmoor.Client.Render.Audio;

/// <summary>Pools sound objects across scenes. An inactive object is free.</summary>
public sealed class AudioPool : Component
{
    [Dependency] private readonly AudioService _AudioService = null!;

    private readonly List<AudioEffect> _Pool = [];

    /// <summary>Returns an active instance of the track, ready to play, or null if the track is unknown.</summary>
    public AudioEffect? GetTrack(string trackName, bool forceSingle)
    {
        if ((Find(trackName, forceSingle) ?? AddTrack(trackName)) is not { } effect)
            return null;

        // Its last user may have parented it to an object that moves or is inactive by now.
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

    /// <summary>Creates free instances of the track until there are at least <paramref name="count"/>.</summary>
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

    protected override void OnCreated() => this.Inject();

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
