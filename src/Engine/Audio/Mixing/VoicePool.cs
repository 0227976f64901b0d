namespace Brakmoor.Engine.Audio;

/// <summary>
/// Assigns the mixer's voices to sources, on the game's thread. When there are too few, the quietest sources
/// keep running silently, and resume at the right position once a voice is free.
/// </summary>
internal sealed class VoicePool(Mixer mixer)
{
    /// <summary>A source steals a voice only if it is clearly louder; otherwise the two would keep swapping.</summary>
    private const float Margin = 1.25f;

    private readonly VoiceOrder[] _orders = new VoiceOrder[Mixer.VoiceCount];
    private readonly AudioSource?[] _owners = new AudioSource?[Mixer.VoiceCount];
    private readonly float[] _ranks = new float[Mixer.VoiceCount];
    private int _lastNumber, _lastVoice;

    /// <param name="share">The gain for the left and the right ear at the source's position.</param>
    public void Follow(AudioSource source, Vector2 share)
    {
        // A loop counts at full volume even while it is turned down: loops that were started together must stay in sync.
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

    /// <summary>Frees the voice without silencing it: the output lags behind the game and has not played the end yet.</summary>
    public void LetRingOut(AudioSource source)
    {
        if (source.Voice is { } voice)
            _owners[voice] = null;
        source.Voice = null;
    }

    /// <summary>Silences all voices, also those that ring out. Each source takes a new one at its present time.</summary>
    public void Restart(List<AudioSource> sources)
    {
        foreach (var source in sources)
            source.Voice = null;
        Array.Clear(_owners);
        Array.Clear(_orders);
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

    // Voices are assigned round-robin, which gives each the longest time to ring out.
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
