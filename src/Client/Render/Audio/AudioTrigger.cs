namespace Brakmoor.Client.Render.Audio;

/// <summary>A track and the seconds of game time before it is played.</summary>
public readonly record struct TrackAndDelay(string TrackName, float Delay = 0);

/// <summary>Plays a sequence of sounds at its object's position, typically when an effect appears.</summary>
public sealed class AudioTrigger : Component
{
    private AudioService? _AudioService;

    public bool PlayOnAwake { get; init; } = true;

    public TrackAndDelay[] AudioSequence { get; init; } = [];

    public void PlaySequence()
    {
        foreach (var (trackName, delay) in AudioSequence)
            Utils.DelayedAction(this, delay, () => Play(trackName));
    }

    protected override void OnEnabled()
    {
        if (PlayOnAwake)
            PlaySequence();
    }

    private void Play(string trackName)
    {
        if (ContainerExtensions.GetDependencyIfReady(ref _AudioService))
            _AudioService.PlaySound3D(trackName, forceSingle: false, rise: false, Transform.Position);
    }
}
