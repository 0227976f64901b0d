namespace Brakmoor.Engine.Audio.Synthesis;

/// <summary>What a place sends back: first reflections, then a tail whose lows, middles and highs fade at their own pace.</summary>
public sealed class Room
{
    public static readonly Room
        // Open land with a tree line: a few late answers, little tail, no highs.
        Moor = new(1.3, lows: 1, middles: .9, highs: .3, start: .03, (.047, .5), (.118, .45), (.171, .35), (.26, .22)),
        Yard = new(.5, lows: .4, middles: .45, highs: .25, start: .004, (.009, .6), (.017, .5), (.029, .4), (.043, .3)),
        Hangar = new(2.4, lows: 2.6, middles: 2, highs: .8, start: .012, (.019, .5), (.031, .45), (.047, .4), (.074, .3)),
        Hall = new(1.9, lows: 1.7, middles: 1.9, highs: 1, start: .018, (.013, .3), (.029, .25), (.041, .2));

    private Room(
        double seconds, double lows, double middles, double highs, double start, params (double Seconds, double Gain)[] reflections)
    {
        (Left, Right) = (Side(1), Side(2));

        Signal Side(uint seed)
        {
            var take = new Take(seconds, seed: seed);
            var tail = take.White().Lowpass(300) * Envelope.Decay(lows, start)
                + take.White().Band(900, .5) * Envelope.Decay(middles, start)
                + take.White().Highpass(2600) * Envelope.Decay(highs, start) * .6;
            var first = Signal.Silence(seconds);
            foreach (var (at, gain) in reflections)
                first += (take.White(.004).Lowpass(3000) * Envelope.Decay(.004) * (gain * 6)).At(take.Near(at, .12));

            // Of equal strength whatever the room, so that "wet" means the same everywhere.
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
