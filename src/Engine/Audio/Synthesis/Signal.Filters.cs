namespace Brakmoor.Engine.Audio.Synthesis;

public sealed partial class Signal
{
    /// <summary>A low-pass of 12 dB an octave; a q above 0.7 resonates at the cutoff.</summary>
    public Signal Lowpass(Envelope hz, double q = .707) => Through(Filter.Lowpass(q), hz);

    public Signal Highpass(Envelope hz, double q = .707) => Through(Filter.Highpass(q), hz);

    /// <summary>A band-pass whose width is the centre divided by q.</summary>
    public Signal Band(Envelope hz, double q = 1) => Through(Filter.Band(q), hz);

    /// <summary>A peaking filter that boosts or cuts a band.</summary>
    public Signal Bell(Envelope hz, double decibel, double q = 1) => Through(Filter.Bell(decibel, q), hz);

    /// <summary>A high shelf that boosts or cuts everything above the frequency.</summary>
    public Signal HighShelf(Envelope hz, double decibel) => Through(Filter.HighShelf(decibel), hz);

    private Signal Through(Filter filter, Envelope hz)
    {
        const int Step = 16;   // samples between two updates of a changing frequency
        float[]? moving = hz.IsConstant ? null : hz.Draw(Length);
        filter.Tune(moving?[0] ?? hz.Constant);
        float[] result = Empty(Length);
        for (int i = RunIn; i < Length; i++)
        {
            int at = i < 0 ? i + Length : i;
            if (moving is not null && i % Step == 0)
                filter.Tune(moving[at]);
            result[at] = filter.Step(samples[at]);
        }
        return new(result, loops);
    }

    /// <summary>Uses the signal to excite the modes of a resonating body.</summary>
    public Signal Strike(params ReadOnlySpan<Mode> body)
    {
        double longest = 0;
        foreach (var mode in body)
            longest = Math.Max(longest, mode.Seconds);
        int length = loops ? Length : Length + Count(longest);
        float[] result = new float[length];

        foreach (var mode in body)
        {
            double angle = 2 * Math.PI * mode.Hz / Rate, radius = Math.Pow(.001, 1 / (mode.Seconds * Rate));
            if (angle >= Math.PI * .95)
                continue;
            float back1 = (float)(2 * radius * Math.Cos(angle)), back2 = (float)(-radius * radius);
            float drive = (float)(Math.Sin(angle) * mode.Gain);
            float last = 0, before = 0;
            int end = loops ? length : Math.Min(length, Length + Count(mode.Seconds));
            for (int i = RunIn; i < end; i++)
            {
                int at = i < 0 ? i + Length : i;
                float now = back1 * last + back2 * before + (at < Length ? samples[at] * drive : 0);
                before = last;
                last = now;
                if (i >= 0)
                    result[at] += now;
            }
        }
        return new(result, loops);
    }
}
