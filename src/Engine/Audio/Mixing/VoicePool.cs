namespace Brakmoor.Engine.Audio;

/// <summary>
/// Shares the mixer's voices out among the sources, on the game's thread. When there are too few, the faintest sources
/// go on unheard, and set in at the right place once a voice is free.
/// </summary>
internal sealed class VoicePool(Mixer mixer)
{
    /// <summary>A source takes a voice from another only if it is clearly louder, or the two would take turns.</summary>
    private const float Margin = 1.25f;

    private readonly VoiceOrder[] _orders = new VoiceOrder[Mixer.VoiceCount];
    private readonly AudioSource?[] _owners = new AudioSource?[Mixer.VoiceCount];
    private readonly float[] _ranks = new float[Mixer.VoiceCount];
    private int _lastNumber, _lastVoice;

    /// <param name="share">What reaches the left and the right ear from the source's place.</param>
    public void Follow(AudioSource source, Vector2 share)
    {
        // A loop counts in full even while it is turned down: loops that were started together have to stay in step.
        float rank = MathF.Max(share.X, share.Y) * (source.Loops ? 1 : source.Volume);
        if (rank <= 0)
        {
            Silence(source);
            return;
        }

        if ((source.Voice ?? Take(source, rank)) is not { } voice)
            return;

        _ranks[voice] = rank;
        _orders[voice] = _orders[voice] with { Gain = share * source.Volume, Pitch = source.Pitch, Loops = source.Loops };
    }

    public void Silence(AudioSource source)
    {
        if (source.Voice is { } voice)
            _orders[voice] = default;
        LetRingOut(source);
    }

    /// <summary>Frees the voice but leaves its order: the speakers lag behind the game, and have the end still to play.</summary>
    public void LetRingOut(AudioSource source)
    {
        if (source.Voice is { } voice)
            _owners[voice] = null;
        source.Voice = null;
    }

    public void Send() => mixer.Send(_orders);

    private int? Take(AudioSource source, float rank)
    {
        if (source.Playing?.Recording is not { } recording)
            return null;

        int voice = FreeOrFaintest();
        if (_owners[voice] is { } owner)
        {
            if (rank < _ranks[voice] * Margin)
                return null;

            owner.Voice = null;
        }

        _owners[voice] = source;
        _orders[voice] = new VoiceOrder { Number = ++_lastNumber, Recording = recording, From = source.Time };
        return source.Voice = _lastVoice = voice;
    }

    // Voices are taken in turn, which leaves each the longest time to ring out.
    private int FreeOrFaintest()
    {
        int faintest = 0;
        for (int i = 1; i <= Mixer.VoiceCount; i++)
        {
            int voice = (_lastVoice + i) % Mixer.VoiceCount;
            if (_owners[voice] == null)
                return voice;
            if (_ranks[voice] < _ranks[faintest])
                faintest = voice;
        }
        return faintest;
    }
}
