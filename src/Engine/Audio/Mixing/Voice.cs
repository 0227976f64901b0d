using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Engine.Audio;

/// <summary>One playing recording in the mixer. Its volume is smoothed, so that nothing clicks.</summary>
internal struct Voice
{
    /// <summary>The fraction of the distance to the target volume that each sample covers: two thirds in 4 ms.</summary>
    private const float Glide = 1 / (0.004f * Signal.Rate);

    /// <summary>The samples over which the end fades, for a loop that is played only once.</summary>
    private const float LastSamples = 64;

    private const float Inaudible = 1e-4f;

    private VoiceOrder _order;
    private double _place;
    private Vector2 _gain;
    private bool _isMuted;

    public Voice(in VoiceOrder order)
    {
        _order = order;
        _place = order.From * Signal.Rate;

        // A one-shot starts from silence by itself, and its attack must stay sharp.
        _gain = order is { From: 0, Loops: false } ? order.Gain : Vector2.Zero;
    }

    public readonly int Number => _order.Number;

    public readonly bool IsAudible => _order.Recording != null && _gain != Vector2.Zero && !_isMuted;

    public void Follow(in VoiceOrder order) => _order = order;

    public void FadeOut() => _order = _order with { Gain = Vector2.Zero };

    /// <summary>Silences it for the rest of its playback.</summary>
    public void Mute() => _isMuted = true;

    /// <summary>Mixes its next samples into the buffer.</summary>
    public void AddTo(Span<Vector2> output)
    {
        if (_order.Recording is not { } recording || _isMuted)
            return;

        if (Vector2.Distance(_gain, _order.Gain) < Inaudible)
            _gain = _order.Gain;
        if (_gain == Vector2.Zero && _order.Gain == Vector2.Zero)
            _place += (double)_order.Pitch * output.Length;
        else
            Play(recording, output);
    }

    private void Play(Recording recording, Span<Vector2> output)
    {
        ReadOnlySpan<short> samples = recording.Samples;
        int length = recording.Length, channels = recording.Channels, right = channels - 1;
        var (place, gain, wanted, pitch, loops) = (_place, _gain, _order.Gain, _order.Pitch, _order.Loops);
        for (int i = 0; i < output.Length; i++, place += pitch)
        {
            if (place >= length)
            {
                if (!loops)
                {
                    gain = Vector2.Zero;
                    break;
                }
                place %= length;
            }

            int index = (int)place, at = index * channels, next = index + 1 < length ? at + channels : 0;
            Vector2 before = new(samples[at], samples[at + right]), after = new(samples[next], samples[next + right]);
            var sample = Vector2.Lerp(before, after, (float)(place - index));
            float end = loops ? 1 : Math.Min(length - 1 - index, (int)LastSamples) / LastSamples;
            gain += (wanted - gain) * Glide;
            output[i] += sample * gain * (end / short.MaxValue);
        }
        _place = place;
        _gain = gain;
    }
}
