namespace Brakmoor.Client.Render.Audio;

/// <summary>A loop that is to be heard as long as its owner asks for it: it comes back after it was stopped from outside.</summary>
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

        if ((_track ??= Start(position)) is { } track)
            (track.Transform.Position, track.Strength, track.Pitch) = (position, strength, pitch);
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
