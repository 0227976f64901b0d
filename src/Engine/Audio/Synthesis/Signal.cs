namespace Brakmoor.Engine.Audio.Synthesis;

/// <summary>
/// A mono sound under construction. Effects never modify it: each returns a new signal.
/// In a loop, filters, echoes and delayed layers wrap around, so that it repeats without a seam.
/// </summary>
public sealed partial class Signal(float[] samples, bool loops = false)
{
    public const int Rate = 44100;

    public float[] Samples => samples;
    public bool Loops => loops;
    public int Length => samples.Length;
    public double Seconds => samples.Length / (double)Rate;

    public static int Count(double seconds) => Math.Max(1, (int)Math.Round(seconds * Rate));

    public static Signal Silence(double seconds, bool loops = false) => new(new float[Count(seconds)], loops);

    /// <summary>Mixes two signals. A loop keeps its length, and anything longer wraps around to its beginning.</summary>
    public static Signal operator +(Signal a, Signal b)
    {
        var longer = a.Loops ? a : b.Loops ? b : a.Length >= b.Length ? a : b;
        var sum = new Signal((float[])longer.Samples.Clone(), longer.Loops);
        sum.Lay(longer == a ? b : a, 0);
        return sum;
    }

    public static Signal operator *(Signal signal, Envelope gain)
    {
        float[] result = Empty(signal.Length);
        if (gain.IsConstant)
        {
            float factor = (float)gain.Constant;
            for (int i = 0; i < result.Length; i++)
                result[i] = signal.Samples[i] * factor;
        }
        else
        {
            float[] factors = gain.Draw(signal.Length);
            for (int i = 0; i < result.Length; i++)
                result[i] = signal.Samples[i] * factors[i];
        }
        return new(result, signal.Loops);
    }

    /// <summary>Offsets a control signal: <c>1 + sine * .2</c> oscillates around 1.</summary>
    public static Signal operator +(double offset, Signal signal)
    {
        float[] result = Empty(signal.Length);
        for (int i = 0; i < result.Length; i++)
            result[i] = signal.Samples[i] + (float)offset;
        return new(result, signal.Loops);
    }

    /// <summary>Returns the signal with a delay.</summary>
    public Signal At(double seconds)
    {
        int offset = Count(seconds);
        var later = new Signal(new float[loops ? Length : Length + offset], loops);
        later.Lay(this, offset);
        return later;
    }

    /// <summary>The first seconds, with a short fade at the cut.</summary>
    public Signal Cut(double seconds, double fade = .005)
    {
        if (seconds >= Seconds)
            return this;
        return new Signal(samples[..Count(seconds)]) * [(0, 1), (Math.Max(0, seconds - fade), 1), (seconds, 0)];
    }

    /// <summary>Normalises the peak to 1.</summary>
    public Signal Full()
    {
        float peak = 0;
        foreach (float sample in samples)
            peak = Math.Max(peak, Math.Abs(sample));
        return peak > 0 ? this * (1 / peak) : this;
    }

    /// <summary>Adds another signal in place. Only for a signal that has not been shared yet.</summary>
    public void Lay(Signal other, int offset, float gain = 1) => Lay(other.Samples, offset, gain);

    internal void Lay(ReadOnlySpan<float> other, int offset, float gain)
    {
        for (int from = 0; from < other.Length;)
        {
            int to = offset + from;
            if (loops)
                to %= Length;
            int count = Math.Min(other.Length - from, Length - to);
            if (count <= 0)
                return;
            Add(samples.AsSpan(to, count), other.Slice(from, count), gain);
            from += count;
        }
    }

    private static void Add(Span<float> target, ReadOnlySpan<float> source, float gain)
    {
        int i = 0;
        for (; i <= target.Length - Vector<float>.Count; i += Vector<float>.Count)
            (new Vector<float>(target[i..]) + new Vector<float>(source[i..]) * gain).CopyTo(target[i..]);
        for (; i < target.Length; i++)
            target[i] += source[i] * gain;
    }

    private static float[] Empty(int length) => GC.AllocateUninitializedArray<float>(length);

    /// <summary>
    /// Where a stateful effect starts: at 0, or in a loop up to a second earlier, so that at 0 it is in the same state as
    /// at the end. The samples that it writes while warming up are overwritten later.
    /// </summary>
    internal int RunIn => loops ? -Math.Min(Length, Rate) : 0;
}
