namespace Brakmoor.Engine.Audio.Synthesis;

public sealed partial class Signal
{
    /// <summary>Echoes that grow weaker and duller. A very short delay acts as a comb filter that rings at 1 / seconds.</summary>
    public Signal Echo(double seconds, double strength, double dull = 5000)
    {
        int delay = Count(seconds);
        int length = loops ? Length : Length + (int)(delay * Math.Min(40, Math.Log(.003) / Math.Log(Math.Abs(strength))));
        float[] result = new float[length];
        float[] line = new float[delay];
        float back = (float)strength, soften = (float)(1 - Math.Exp(-2 * Math.PI * dull / Rate)), soft = 0;
        int place = 0;
        for (int i = RunIn; i < length; i++)
        {
            int at = i < 0 ? i + Length : i;
            soft += soften * (line[place] - soft);
            result[at] = (at < Length ? samples[at] : 0) + soft * back;
            line[place] = result[at];
            if (++place == delay)
                place = 0;
        }
        return new(result, loops);
    }

    /// <summary>Convolves the signal with an impulse response.</summary>
    public Signal Convolve(Signal burst)
    {
        var result = SilenceFor(burst);
        Fourier.Convolve(this, burst, null, into: (result, null));
        return result;
    }

    /// <summary>Adds mono reverb, for sounds that are positioned in the world.</summary>
    public Signal In(Room room, double wet) => this + Convolve(room.Left) * wet;

    /// <summary>Returns silence that is long enough for this signal and the tail of the impulse response.</summary>
    internal Signal SilenceFor(Signal burst) => new(new float[loops ? Length : Length + burst.Length - 1], loops);
}
