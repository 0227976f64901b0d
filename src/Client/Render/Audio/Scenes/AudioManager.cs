using System.Collections;

namespace Brakmoor.Client.Render.Audio;

/// <summary>An endless shuffled playlist that avoids playing the same track twice in a row.</summary>
public sealed class AudioManager
{
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly AudioService _AudioService = null!;

    private readonly List<AudioTrackData> _AudioTrackDataList = [];
    private Routine? _comingTrack;

    public AudioManager() => ContainerHolder.Inject(this);

    /// <summary>The current or most recent track.</summary>
    public AudioEffect? CurrentEffect { get; private set; }

    public bool Empty => _AudioTrackDataList.Count == 0;

    public void Register(AudioTrackData data)
    {
        if (!string.IsNullOrEmpty(data.TrackName))
            _AudioTrackDataList.Add(data);
    }

    /// <summary>If the track is playing and no other scene lists it, it gives way to one that is still listed.</summary>
    public void Unregister(AudioTrackData data)
    {
        _AudioTrackDataList.Remove(data);
        if (Empty || CurrentEffect.IfAlive() is not { } playing || _AudioTrackDataList.Exists(track => track.TrackName == playing.Name))
            return;

        StopCurrentTrack();
        PlayNextTrack();
    }

    public string? GetNextTrackName()
    {
        if (Empty)
            return null;

        int index = _EngineEventProvider.World.Audio.Random.Range(0, _AudioTrackDataList.Count);
        if (_AudioTrackDataList[index].TrackName == CurrentEffect?.Name)
            index = (index + 1) % _AudioTrackDataList.Count;
        return _AudioTrackDataList[index].TrackName;
    }

    /// <summary>Starts a track in the next frame. Several calls before then start only one.</summary>
    public void PlayNextTrack() => _EngineEventProvider.StartRoutineSafe(PlayInNextFrame(), ref _comingTrack);

    /// <summary>Fades the current track out without starting another.</summary>
    public void StopCurrentTrack()
    {
        _EngineEventProvider.StopRoutineSafe(ref _comingTrack);
        CurrentEffect?.OnFinishedPlaying -= OnTrackFinished;
        CurrentEffect.IfAlive()?.Stop(fade: true);
        CurrentEffect = null;
    }

    private IEnumerator PlayInNextFrame()
    {
        yield return null;
        CurrentEffect = GetNextTrackName() is { } name ? _AudioService.PlayMusic(name) : null;
        CurrentEffect?.OnFinishedPlaying += OnTrackFinished;
    }

    private void OnTrackFinished(AudioEffect effect)
    {
        effect.OnFinishedPlaying -= OnTrackFinished;
        if (effect == CurrentEffect)
            PlayNextTrack();
    }
}
