namespace Brakmoor.Engine.Audio;

/// <summary>The sounds of a world. Until it is connected to a mixer it only keeps their time, and nothing is ever rendered.</summary>
public sealed class AudioWorld
{
    private readonly List<AudioSource> _playing = [];
    private readonly List<AudioClip> _prepared = [];
    private VoicePool? _voices;
    private ClipRenderer? _studio;

    /// <summary>Chance for sounds alone, so that the game draws the same whether they are on or off.</summary>
    public RandomSource Random { get; } = new();

    internal List<AudioListener> Listeners { get; } = [];

    /// <summary>Names clips that will be played sooner or later, the most pressing first.</summary>
    public void Prepare(params IEnumerable<AudioClip> clips)
    {
        foreach (var clip in clips)
        {
            if (_studio == null)
                _prepared.Add(clip);
            else
                _studio.Prepare(clip);
        }
    }

    /// <summary>From now on it is heard through the mixer, and the studio is asked for what has no recording yet.</summary>
    public void Connect(Mixer mixer, ClipRenderer studio)
    {
        if (_voices != null)
            throw new InvalidOperationException("The world's sound is connected already.");

        (_voices, _studio) = (new VoicePool(mixer), studio);
        foreach (var source in _playing)
            AskFor(source.Playing);
        Prepare(_prepared);
        _prepared.Clear();
    }

    internal void Start(AudioSource source, AudioClip clip)
    {
        (source.Playing, source.Time, source.IsNew) = (clip, 0, true);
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
            _studio?.Hurry(clip);
    }

    private void Forget(AudioSource source)
    {
        var clip = source.Playing;
        source.Playing = null;
        _playing.Remove(source);
        if (clip is { IsLong: true } && _studio != null && !IsPlayed(clip))
            clip.Recording = null;
    }

    private bool IsPlayed(AudioClip clip) => _playing.Exists(source => source.Playing == clip);
}
