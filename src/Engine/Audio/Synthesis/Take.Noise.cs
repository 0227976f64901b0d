namespace Brakmoor.Engine.Audio.Synthesis;

public sealed partial class Take
{
    /// <summary>White noise: hiss, steam, sparks. Without a length it lasts the whole take.</summary>
    public Signal White(double length = 0)
    {
        float[] samples = new float[Signal.Count(length > 0 ? length : seconds)];
        for (int i = 0; i < samples.Length; i++)
            samples[i] = 2 * Chance() - 1;
        return new(samples, Whole(length));
    }

    /// <summary>Pink noise: water, leaves, air.</summary>
    public Signal Pink(double length = 0) => Soften(White(length), (30, .9f), (150, .42f), (750, .2f), (3700, .1f), (14000, .07f));

    /// <summary>Brown noise: wind, fire, rumble.</summary>
    public Signal Brown(double length = 0) => Soften(White(length), (40, 4f));

    /// <summary>A sum of gentle low-passes (6 dB an octave each).</summary>
    private static Signal Soften(Signal white, params ReadOnlySpan<(double Hz, float Gain)> stages)
    {
        float[] samples = new float[white.Length];
        foreach (var (hz, gain) in stages)
        {
            float follow = (float)(1 - Math.Exp(-2 * Math.PI * hz / Signal.Rate)), value = 0, boost = gain / MathF.Sqrt(follow);
            for (int i = white.RunIn; i < samples.Length; i++)
            {
                value += follow * (white.Samples[i < 0 ? i + white.Length : i] - value);
                if (i >= 0)
                    samples[i] += value * boost;
            }
        }
        return new(samples, white.Loops);
    }

    /// <summary>Drifts randomly around 1 at about the given rate, for gusts and flicker. Depth .3 means .7 to 1.3.</summary>
    public Signal Wander(double perSecond, double depth, double length = 0)
    {
        float[] samples = new float[Signal.Count(length > 0 ? length : seconds)];
        int count = Math.Max(2, (int)Math.Round(samples.Length * perSecond / Signal.Rate));
        float[] marks = new float[count + 3];
        for (int i = 0; i < marks.Length; i++)
            marks[i] = Whole(length) && i >= count ? marks[i - count] : (float)(depth * (2 * Chance() - 1));

        // A cubic spline: smooth to the ear even as the pitch of a tone.
        for (int i = 0; i < samples.Length; i++)
        {
            float place = (float)((double)i / samples.Length * count);
            int mark = (int)place;
            float t = place - mark, t2 = t * t, t3 = t2 * t, rest = 1 - t;
            samples[i] = 1 + (rest * rest * rest * marks[mark] + (3 * t3 - 6 * t2 + 4) * marks[mark + 1]
                + (-3 * t3 + 3 * t2 + 3 * t + 1) * marks[mark + 2] + t3 * marks[mark + 3]) / 6;
        }
        return new(samples, Whole(length));
    }
}
