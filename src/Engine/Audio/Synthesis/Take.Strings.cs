namespace Brakmoor.Engine.Audio.Synthesis;

public sealed partial class Take
{
    /// <summary>
    /// A plucked steel string: a noise burst circulates in a delay line and loses some treble on every pass.
    /// </summary>
    /// <param name="ring">Seconds until it is 60 dB down.</param>
    /// <param name="bright">From 0 (thumb) to 1 (plectrum).</param>
    /// <param name="soft">The treble lost on each pass: 0 for steel, .5 for gut or muted strings.</param>
    public Signal String(double hz, double length, double ring, double bright = .6, double soft = .3)
    {
        // Whole samples in the line, the rest in an all-pass; the loss filter delays by "soft" samples itself.
        double period = Signal.Rate / hz - soft;
        int line = (int)(period - .1);
        float rest = (float)(period - line), allPass = (1 - rest) / (1 + rest);
        float loss = (float)Math.Pow(.001, 1 / (hz * ring)), blur = (float)soft;

        float[] pluck = White(line / (double)Signal.Rate).Lowpass(800 + 9000 * bright * bright).Samples;
        float[] delay = new float[line];
        int place = Math.Max(1, line / 6);   // plucked at a sixth of its length: every sixth overtone is missing
        for (int i = 0; i < line; i++)
            delay[i] = pluck[i % pluck.Length] - pluck[(i + line - place) % line % pluck.Length];

        float[] samples = new float[Signal.Count(length)];
        float before = 0, passIn = 0, passOut = 0;
        for (int i = 0, at = 0; i < samples.Length; i++)
        {
            float end = delay[at], dulled = loss * ((1 - blur) * end + blur * before);
            before = end;
            passOut = allPass * (dulled - passOut) + passIn;
            passIn = dulled;
            samples[i] = delay[at] = passOut;
            if (++at == line)
                at = 0;
        }
        return new(samples);
    }
}
