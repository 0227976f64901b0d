namespace Brakmoor.Engine.Audio.Synthesis;

public sealed partial class Take
{
    private delegate float Shape(float phase, float step);

    /// <summary>A pure tone. It starts at zero, so a low one may begin at full strength.</summary>
    public Signal Sine(Envelope hz, double length = 0) => Tone(hz, length, 0, static (phase, _) => MathF.Sin(phase * MathF.Tau));

    /// <summary>All overtones: strings, reeds, brass, engines.</summary>
    public Signal Saw(Envelope hz, double length = 0) =>
        Tone(hz, length, Chance(), static (phase, step) => 2 * phase - 1 - Round(phase, step));

    /// <summary>A pulse; a width of .5 is hollow (every second overtone), a small one nasal.</summary>
    public Signal Pulse(Envelope hz, double width = .5, double length = 0)
    {
        float edge = (float)width, middle = 2 * edge - 1;
        return Tone(hz, length, Chance(), (phase, step) =>
        {
            float other = phase + 1 - edge;
            return (phase < edge ? 1 : -1) - middle + Round(phase, step) - Round(other >= 1 ? other - 1 : other, step);
        });
    }

    public Signal Triangle(Envelope hz, double length = 0) => Tone(hz, length, .25, static (phase, _) => 4 * Math.Abs(phase - .5f) - 1);

    /// <summary>Smooths the step of a saw or pulse over two samples to reduce aliasing.</summary>
    private static float Round(float phase, float step)
    {
        if (phase < step)
        {
            float t = phase / step;
            return t + t - t * t - 1;
        }
        if (phase > 1 - step)
        {
            float t = (phase - 1) / step;
            return t * t + t + t + 1;
        }
        return 0;
    }

    private Signal Tone(Envelope hz, double length, double start, Shape shape)
    {
        int count = Signal.Count(length > 0 ? length : seconds);
        float[] steps = hz.Draw(count);

        // A loop must hold whole periods, so the pitch is adjusted by an inaudible amount.
        double scale = 1.0 / Signal.Rate;
        if (Whole(length))
        {
            double waves = 0;
            for (int i = 0; i < count; i++)
                waves += steps[i];
            waves /= Signal.Rate;
            scale *= Math.Max(1, Math.Round(waves)) / waves;
        }

        float[] samples = new float[count];
        double phase = start;
        for (int i = 0; i < count; i++)
        {
            double step = steps[i] * scale;
            samples[i] = shape((float)phase, (float)step);
            phase += step;
            phase -= Math.Floor(phase);
        }
        return new(samples, Whole(length));
    }
}
