namespace Brakmoor.Engine.Audio;

/// <summary>The audio of a world. Until it is connected to a mixer it only tracks playback time and renders nothing.</summary>
public sealed class AudioWorld
{
    private readonly List<AudioSource> _playing = [];
    private readonly List<AudioClip> _prepared = [];
    private VoicePool? _voices;
    private ClipRenderer? _renderer;

    /// <summary>A separate generator, so that the game's random sequence is the same with sound on or off.</summary>
    public RandomSource Random { get; } = new();

    internal List<AudioListener> Listeners { get; } = [];

    /// <summary>Queues clips for rendering ahead of their use, the most urgent first.</summary>
    public void Prepare(params IEnumerable<AudioClip> clips)
    {
        foreach (var clip in clips)
        {
            if (_renderer == null)
                _prepared.Add(clip);
            else
                _renderer.Prepare(clip);
        }
    }

    /// <summary>Starts playing through the mixer; clips without a recording are requested from the renderer.</summary>
    public void Connect(Mixer mixer, ClipRenderer renderer)
    {
        if (_voices != null)
            throw new InvalidOperationException("The world's sound is connected already.");

        _voices = new VoicePool(mixer);
        _renderer = renderer;
        foreach (var source in _playing)
            AskFor(source.Playing);
        Prepare(_prepared);
        _prepared.Clear();
    }

    /// <summary>Continues all sounds at their present time. While there was no device, the mixer fell behind.</summary>
    internal void Resume() => _voices?.Restart(_playing);

    internal void Start(AudioSource source, AudioClip clip)
    {
        source.Playing = clip;
        source.Time = 0;
        source.IsNew = true;
        _playing.Add(source);
        AskFor(clip);
    }

    internal void Stop(AudioSource source)
    {
        _voices?.Silence(source);
        Forget(source);
    }

    internal void Step(float seconds, bool isMuted)
    {
        for (int i = _playing.Count - 1; i >= 0; i--)
            Advance(_playing[i], seconds);
        if (_voices == null)
            return;

        var (head, right) = Listeners is [.., var listener]
            ? (listener.Transform.Position, listener.Transform.Right)
            : (Vector3.Zero, Vector3.UnitX);
        foreach (var source in _playing)
            _voices.Follow(source, isMuted ? Vector2.Zero : source.ShareAt(head, right));
        _voices.Send();
    }

    private void Advance(AudioSource source, float seconds)
    {
        if (source.IsNew || source.Playing is not { } clip)
        {
            source.IsNew = false;
            return;
        }

        source.Time += seconds * source.Pitch;
        if (source.Loops)
        {
            source.Time %= clip.Seconds;
        }
        else if (Clock.HasPassed(clip.Seconds, source.Time))
        {
            _voices?.LetRingOut(source);
            Forget(source);
        }
    }

    private void AskFor(AudioClip? clip)
    {
        if (clip is { Recording: null })
            _renderer?.Hurry(clip);
    }

    private void Forget(AudioSource source)
    {
        var clip = source.Playing;
        source.Playing = null;
        _playing.Remove(source);
        if (clip is { IsLong: true } && _renderer != null && !IsPlayed(clip))
            clip.Recording = null;
    }

    private bool IsPlayed(AudioClip clip) => _playing.Exists(source => source.Playing == clip);
}
