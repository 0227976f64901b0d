namespace Brakmoor.Engine.Audio.Synthesis;

/// <summary>
/// One take of a sound: its length, whether it loops, and its random seed. The same seed always gives the same take,
/// and another seed a variation, like two strokes of one drum. All generators are methods of this class.
/// </summary>
public sealed partial class Take(double seconds, bool loops = false, uint seed = 1)
{
    private uint _state = seed * 2654435761 | 1;

    public bool Loops => loops;

    /// <summary>From 0 to 1.</summary>
    public float Chance()
    {
        _state ^= _state << 13;
        _state ^= _state >> 17;
        _state ^= _state << 5;
        return (_state >> 8) / 16777216f;
    }

    public double Between(double low, double high) => low + (high - low) * Chance();

    /// <summary>Returns the value, randomly varied by up to a fraction of it.</summary>
    public double Near(double value, double part = .05) => value * (1 + part * (2 * Chance() - 1));

    public T One<T>(params ReadOnlySpan<T> of) => of[(int)(Chance() * of.Length)];

    /// <summary>Scatters many small sounds at random times within the given length.</summary>
    public Signal Scatter(Envelope perSecond, Func<Signal> grain, double length = 0)
    {
        const double Slot = .001;
        int count = Signal.Count(length > 0 ? length : seconds), slot = Signal.Count(Slot);
        float[] density = perSecond.Draw(count);
        var grains = new List<(Signal, int)>();
        for (int at = 0; at < count; at += slot)
            if (Chance() < density[at] * Slot)
                grains.Add((grain(), at + (int)(Chance() * slot)));
        return Lay(grains, count, Whole(length));
    }

    /// <summary>Repeats sounds at even intervals, like a machine.</summary>
    /// <param name="loose">The max random offset of each sound, as a fraction of the interval.</param>
    public Signal Repeat(double perSecond, Func<Signal> beat, double loose = 0, double length = 0)
    {
        int samples = Signal.Count(length > 0 ? length : seconds), count = Math.Max(1, (int)Math.Round(perSecond * samples / Signal.Rate));
        var beats = new List<(Signal, int)>();
        for (int i = 0; i < count; i++)
            beats.Add((beat(), Math.Max(0, (int)((i + loose * (Chance() - .5)) * samples / count))));
        return Lay(beats, samples, Whole(length));
    }

    private static Signal Lay(List<(Signal Sound, int At)> sounds, int length, bool loops)
    {
        foreach (var (sound, at) in sounds)
            if (!loops)
                length = Math.Max(length, at + sound.Length);
        var ground = new Signal(new float[length], loops);
        foreach (var (sound, at) in sounds)
            ground.Lay(sound, at);
        return ground;
    }

    /// <summary>Only parts that last the whole take are looped; shorter ones have a beginning and an end.</summary>
    private bool Whole(double length) => loops && length <= 0;
}
