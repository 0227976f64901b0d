namespace Brakmoor.Engine.Audio.Synthesis;

/// <summary>The last step of every sound: removes DC offset, sets the loudness, limits peaks and fades the ends.</summary>
public static class Master
{
    private const float Ceiling = .89f;   // 1 dB of headroom for inter-sample peaks
    private const double Attack = .002, Release = .08, Quiet = .0012;

    public static Stereo Finish(Stereo raw, double loudness)
    {
        var sound = raw.Each(side => side.Highpass(28, .6));
        if (!raw.Left.Loops)
            sound = Trim(sound);

        // The limiter takes some loudness away, so the gain is found in a few steps.
        double gain = loudness - Loudness.Of(sound);
        var result = sound.Each(side => new Signal(new float[side.Length], side.Loops));
        for (int round = 0; round < 3; round++)
        {
            Limit(sound, (float)Math.Pow(10, gain / 20), result);
            double missing = loudness - Loudness.Of(result);
            if (Math.Abs(missing) < .1)
                break;
            gain += Math.Min(missing, 3);
        }
        return result;
    }

    /// <summary>Trims the inaudible tail.</summary>
    private static Stereo Trim(Stereo sound)
    {
        float[] left = sound.Left.Samples, right = sound.Right.Samples;
        float peak = 0;
        for (int i = 0; i < left.Length; i++)
            peak = Math.Max(peak, Math.Max(Math.Abs(left[i]), Math.Abs(right[i])));
        int end = left.Length;
        while (end > 1 && Math.Max(Math.Abs(left[end - 1]), Math.Abs(right[end - 1])) < peak * Quiet)
            end--;

        double seconds = end / (double)Signal.Rate, fade = Math.Min(.03, seconds / 5);
        return sound.Each(side => new Signal(side.Samples[..end]) * [(0, 0), (.0003, 1), (seconds - fade, 1), (seconds, 0)]);
    }

    /// <summary>Applies a gain with a look-ahead limiter.</summary>
    private static void Limit(Stereo sound, float volume, Stereo result)
    {
        float[] left = sound.Left.Samples, right = sound.Right.Samples;
        int length = left.Length, runIn = sound.Left.Loops ? Math.Min(length, Signal.Rate) : 0;
        float attack = (float)(1 / (Attack * Signal.Rate)), release = (float)(1 / (Release * Signal.Rate));

        // Music takes 20 MB a channel, so the gains are kept in the output buffer until the samples replace them.
        float[] gains = result.Left.Samples;

        // Backwards: the attack, a ramp that ends at each peak.
        float gain = 1;
        for (int i = length - 1 + runIn; i >= 0; i--)
        {
            int at = i % length;
            float peak = Math.Max(Math.Abs(left[at]), Math.Abs(right[at])) * volume;
            gains[at] = gain = Math.Min(peak > Ceiling ? Ceiling / peak : 1, gain + attack);
        }

        // Forwards: the slow release.
        gain = 1;
        for (int i = -runIn; i < length; i++)
        {
            int at = i < 0 ? i + length : i;
            gains[at] = gain = Math.Min(gains[at], gain + (1 - gain) * release);
        }

        for (int i = 0; i < length; i++)
        {
            // Both are computed before either is written, since the gains are stored in the left output.
            (result.Left.Samples[i], result.Right.Samples[i]) = (left[i] * gains[i] * volume, right[i] * gains[i] * volume);
        }
    }
}
