namespace Brakmoor.Engine.Audio.Synthesis;

/// <summary>A vibration mode of a body: its frequency, its decay time to -60 dB, and its amplitude.</summary>
public readonly record struct Mode(double Hz, double Seconds, double Gain)
{
    // The mode frequency ratios of simple bodies.
    private static readonly double[]
        Bar = [1, 2.756, 5.404, 8.933, 13.34],
        Skin = [1, 1.594, 2.136, 2.296, 2.653, 2.918, 3.156, 3.6];

    /// <summary>A free steel bar, a pipe, a blade: few clear tones.</summary>
    public static Mode[] OfBar(double hz, double seconds) =>
        [.. Bar.Select((ratio, i) => new Mode(hz * ratio, seconds / (1 + i * .8), 1 / (1 + i * .7)))];

    /// <summary>A drum skin.</summary>
    public static Mode[] OfSkin(double hz, double seconds) =>
        [.. Skin.Select((ratio, i) => new Mode(hz * ratio, seconds / Math.Pow(ratio, 1.5), .9 / (1 + i * .6)))];

    /// <summary>A steel sheet of 1 by 1.37: many close tones, the higher ones decaying faster.</summary>
    public static Mode[] OfSheet(Take take, double hz, double seconds, int size = 5)
    {
        var modes = new List<Mode>();
        for (int across = 1; across <= size; across++)
            for (int along = 1; along <= size; along++)
            {
                double ratio = (across * across + along * along / 1.88) / 1.53;
                modes.Add(new(
                    hz * ratio * take.Near(1, .03),
                    seconds * take.Near(1, .3) / Math.Pow(ratio, .6),
                    take.Between(.3, 1) / Math.Pow(ratio, .45)));
            }
        return [.. modes];
    }
}
