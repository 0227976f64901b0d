/*
 * Filters a stream of samples one at a time. A factory method fixes the damping and the mixture,
 * Tune derives the coefficients for a frequency, and Step advances the two states. Tune must come
 * first: with zero coefficients a low-pass returns only silence. A copy of the struct carries on
 * with its own states.
 */
namespace Brakmoor.Engine.Audio.Synthesis;

/// <summary>
/// A trapezoidal state variable filter, which stays stable while its frequency changes. The output is a mix of the
/// input, the band-pass and the low-pass.
/// </summary>
internal struct Filter(double damping, double stretch, (double Input, double Band, double Low) mixture)
{
    private readonly float _input = (float)mixture.Input, _bandPart = (float)mixture.Band, _lowPart = (float)mixture.Low;
    private float _a1, _a2, _a3, _state1, _state2;

    /// <param name="q">Above 0.7 the cutoff resonates.</param>
    public static Filter Lowpass(double q) => new(1 / q, 1, (0, 0, 1));

    public static Filter Highpass(double q) => new(1 / q, 1, (1, -1 / q, -1));

    public static Filter Band(double q) => new(1 / q, 1, (0, 1 / q, 0));

    public static Filter Bell(double decibel, double q)
    {
        // At the centre the band-pass reaches 1 / damping, so the output is 1 + (a * a - 1) = a *
        // a: 6 dB gives a = 1.41 and a gain of 2.
        double a = Math.Pow(10, decibel / 40), damping = 1 / (q * a);
        return new(damping, 1, (1, damping * (a * a - 1), 0));
    }

    public static Filter HighShelf(double decibel)
    {
        double a = Math.Pow(10, decibel / 40), damping = Math.Sqrt(2);
        // Far below the shelf the low-pass equals the input, so the gain is a * a + 1 - a * a = 1;
        // far above, only a * a remains.
        return new(damping, Math.Sqrt(a), (a * a, damping * (1 - a) * a, 1 - a * a));
    }

    public void Tune(double hz)
    {
        // The tangent grows without bound towards half the sample rate, hence the upper limit. The
        // states stay untouched, so retuning between samples continues the sound.
        double g = Math.Tan(Math.PI * Math.Clamp(hz, 5, Signal.Rate * .49) / Signal.Rate) * stretch;
        _a1 = (float)(1 / (1 + g * (g + damping)));
        _a2 = (float)(g * _a1);
        _a3 = (float)(g * _a2);
    }

    public float Step(float x)
    {
        float rest = x - _state2, band = _a1 * _state1 + _a2 * rest, low = _state2 + _a2 * _state1 + _a3 * rest;
        _state1 = 2 * band - _state1;
        _state2 = 2 * low - _state2;
        return _input * x + _bandPart * band + _lowPart * low;
    }
}
