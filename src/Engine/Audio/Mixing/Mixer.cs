using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Engine.Audio;

/// <summary>
/// Mixes the voices on the audio device's thread. The game submits the orders of a whole frame at once, and neither
/// thread ever waits for the other.
/// </summary>
public sealed class Mixer
{
    public const int VoiceCount = 48;

    /// <summary>The max amplitude of the output. Between two samples the wave can rise about a decibel higher.</summary>
    public const float Ceiling = 0.78f;

    /// <summary>The limiter's release: the fraction of the distance back to full volume that each sample covers.</summary>
    private const float Recovery = 1 / (0.15f * Signal.Rate);

    /// <summary>The fraction of the distance to silence, and back, that each sample covers: two thirds in 10 ms.</summary>
    private const float Fade = 1 / (0.01f * Signal.Rate);

    private readonly Voice[] _voices = new Voice[VoiceCount], _fading = new Voice[VoiceCount];

    // Triple buffering: one buffer is the game's, one the device's, and the third is swapped with either.
    private Sheet _written = new(), _between = new(), _read = new();
    private float _headroom = 1, _volume = 1;
    private volatile bool _isHushed;
    private bool _wasHushed;

    /// <summary>Fades everything out for as long as it is set. Afterwards only new sounds are heard.</summary>
    public bool IsHushed { get => _isHushed; set => _isHushed = value; }

    /// <summary>Fills the output with the next samples for the left and the right speaker.</summary>
    public void Mix(Span<Vector2> output)
    {
        // Before the new orders, whose sounds must be heard.
        bool isHushed = _isHushed;
        if (_wasHushed && !isHushed)
            MuteAll();
        _wasHushed = isHushed;

        if (Volatile.Read(ref _between).IsNew)
            TakeOrders();

        output.Clear();
        for (int i = 0; i < VoiceCount; i++)
        {
            _voices[i].AddTo(output);
            if (_fading[i].IsAudible)
                _fading[i].AddTo(output);
            else
                _fading[i] = default;
        }
        Limit(output, isHushed ? 0 : 1);
    }

    internal void Send(ReadOnlySpan<VoiceOrder> orders)
    {
        orders.CopyTo(_written.Orders);
        _written.IsNew = true;
        _written = Interlocked.Exchange(ref _between, _written);
    }

    private void TakeOrders()
    {
        _read.IsNew = false;
        _read = Interlocked.Exchange(ref _between, _read);
        for (int i = 0; i < VoiceCount; i++)
        {
            ref readonly var order = ref _read.Orders[i];
            if (order.Number == _voices[i].Number)
            {
                _voices[i].Follow(order);
                continue;
            }

            if (_voices[i].IsAudible)
            {
                _fading[i] = _voices[i];
                _fading[i].FadeOut();
            }
            _voices[i] = new Voice(order);
        }
    }

    private void MuteAll()
    {
        Array.Clear(_fading);
        foreach (ref var voice in _voices.AsSpan())
            voice.Mute();
    }

    /// <summary>Limits peaks that would clip, with a slow release.</summary>
    private void Limit(Span<Vector2> output, float volume)
    {
        foreach (ref var sample in output)
        {
            float peak = MathF.Max(MathF.Abs(sample.X), MathF.Abs(sample.Y));
            _headroom += (1 - _headroom) * Recovery;
            if (peak * _headroom > Ceiling)
                _headroom = Ceiling / peak;
            _volume += (volume - _volume) * Fade;
            sample *= _headroom * _volume;
        }
    }

    private sealed class Sheet
    {
        public readonly VoiceOrder[] Orders = new VoiceOrder[VoiceCount];
        public volatile bool IsNew;
    }
}
