using System.Collections;
using System.Runtime.CompilerServices;

namespace Brakmoor.Engine.Audio.Synthesis;

/// <summary>
/// A value over time: a constant, another signal, or points written as <c>[(0, 800), (.3, 60)]</c>.
/// It interpolates exponentially between points; from 0 it rises linearly, and to 0 it decays.
/// </summary>
[CollectionBuilder(typeof(Envelope), nameof(Through))]
public readonly struct Envelope : IEnumerable<(double Time, double Value)>
{
    private const double Nothing = .001;

    private readonly (double Time, double Value)[]? _points;
    private readonly Signal? _signal;

    private Envelope(double constant, (double, double)[]? points, Signal? signal)
    {
        Constant = constant;
        _points = points;
        _signal = signal;
    }

    public double Constant { get; }
    public bool IsConstant => _points is null && _signal is null;

    public static implicit operator Envelope(double value) => new(value, null, null);
    public static implicit operator Envelope(Signal signal) => new(0, null, signal);
    public static Envelope Through(ReadOnlySpan<(double Time, double Value)> points) => new(0, points.ToArray(), null);

    /// <summary>An instant attack that decays by 60 dB in the given time.</summary>
    public static Envelope Decay(double seconds, double attack = .0005) => [(0, 0), (attack, 1), (attack + seconds, 0)];

    /// <summary>Fades in and out.</summary>
    public static Envelope Swell(double rise, double hold, double fall) => [(0, 0), (rise, 1), (rise + hold, 1), (rise + hold + fall, 0)];

    /// <summary>One value for each sample.</summary>
    public float[] Draw(int count)
    {
        if (_signal is not null && _signal.Length >= count)
            return _signal.Samples;

        float[] values = new float[count];
        if (_signal is not null)
        {
            _signal.Samples.CopyTo(values, 0);
            return values;
        }
        if (_points is null)
        {
            Array.Fill(values, (float)Constant);
            return values;
        }

        int at = Math.Min(count, (int)(_points[0].Time * Signal.Rate));
        values.AsSpan(0, at).Fill((float)_points[0].Value);
        for (int p = 1; p < _points.Length && at < count; p++)
        {
            var (from, to) = (_points[p - 1], _points[p]);
            int end = Math.Min(count, (int)Math.Round(to.Time * Signal.Rate));
            Fill(values.AsSpan(at, Math.Max(0, end - at)), (to.Time - from.Time) * Signal.Rate, from.Value, to.Value);
            at = Math.Max(at, end);
        }
        values.AsSpan(at).Fill((float)_points[^1].Value);
        return values;
    }

    private static void Fill(Span<float> part, double length, double from, double to)
    {
        if (from <= 0 || to < 0)
        {
            for (int i = 0; i < part.Length; i++)
                part[i] = (float)(from + (to - from) * i / length);
            return;
        }
        // A decay to 0 falls by 60 dB, and that remainder is subtracted so that it ends without a step.
        double ratio = Math.Pow(to > 0 ? to / from : Nothing, 1 / length), rest = to > 0 ? 0 : from * Nothing, value = from;
        for (int i = 0; i < part.Length; i++, value *= ratio)
            part[i] = (float)((value - rest) / (1 - rest / from));
    }

    public IEnumerator<(double Time, double Value)> GetEnumerator() => (_points ?? [(0, Constant)]).AsEnumerable().GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
