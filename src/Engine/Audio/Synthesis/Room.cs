namespace Brakmoor.Engine.Audio.Synthesis;

/// <summary>A room's impulse response: early reflections, then a tail whose lows, mids and highs decay at their own rates.</summary>
public sealed class Room
{
    /// <param name="seconds">The length of the impulse response.</param>
    /// <param name="start">The seconds in which the tail swells.</param>
    public Room(
        double seconds, double lows, double middles, double highs, double start, params (double Seconds, double Gain)[] reflections)
    {
        Left = Side(1);
        Right = Side(2);

        Signal Side(uint seed)
        {
            var take = new Take(seconds, seed: seed);
            var tail = take.White().Lowpass(300) * Envelope.Decay(lows, start)
                + take.White().Band(900, .5) * Envelope.Decay(middles, start)
                + take.White().Highpass(2600) * Envelope.Decay(highs, start) * .6;
            var first = Signal.Silence(seconds);
            foreach (var (at, gain) in reflections)
                first += (take.White(.004).Lowpass(3000) * Envelope.Decay(.004) * (gain * 6)).At(take.Near(at, .12));

            // Normalised, so that "wet" means the same for every room.
            var burst = (tail.Highpass(130) + first).Cut(seconds, .05);
            double energy = 0;
            foreach (float sample in burst.Samples)
                energy += sample * sample;
            return burst * (1 / Math.Sqrt(energy));
        }
    }

    public Signal Left { get; }
    public Signal Right { get; }
}
