namespace Brakmoor.Client.Render.Audio;

/// <summary>A loop that plays as long as its owner requests it, and restarts if it is stopped from outside.</summary>
public sealed class LastingSound(AudioService audioService, string trackName, bool rise = false)
{
    private AudioTrack? _track;

    private Action<AudioEffect> OnFinished => field ??= LetGo;

    /// <summary>Call it in every frame. At a strength of 0 the loop goes back to the pool.</summary>
    public void Keep(Vector3 position, float strength = 1, float pitch = 1)
    {
        if (strength <= 0)
        {
            Stop(fade: false);
            return;
        }

        _track ??= Start(position);
        if (_track is { } track)
        {
            track.Transform.Position = position;
            track.Strength = strength;
            track.Pitch = pitch;
        }
    }

    public void Stop(bool fade) => _track.IfAlive()?.Stop(fade);

    private AudioTrack? Start(Vector3 position)
    {
        var track = audioService.PlaySound3D(trackName, forceSingle: false, rise, position) as AudioTrack;
        track?.OnFinishedPlaying += OnFinished;
        return track;
    }

    private void LetGo(AudioEffect effect)
    {
        effect.OnFinishedPlaying -= OnFinished;
        _track = null;
    }
}
