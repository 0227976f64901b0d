/*
 * Makes the short sounds of menus and rewards, mostly from struck bars with a low thump beneath.
 * The simplest are written straight into All, while the others have methods that lay several
 * strikes out in time, either with At or by adding them to a stretch of silence. Plate is the
 * shared piece: Click, Back and the drawer in Purchase are the same plate at other pitches and
 * hardness.
 */
using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>The interface: thick plates that sink when pressed, and the tools of a workshop.</summary>
internal static class Interface
{
    public static readonly Recipe[] All =
    [
        new("Click", .1, take => Plate(take, 300, 1)) { Variants = 2, Loudness = -24 },
        new("Hover", .05, take => take.Knock(1600, Mode.OfBar(620, .025)) + take.Thump(300, 220, .02) * .5) { Loudness = -34 },
        new("Back", .1, take => Plate(take, 205, .8)) { Loudness = -24 },
        new("Error", .3, Error) { Loudness = -21 },
        new("ChestTick", .06, take => take.Knock(900, Mode.OfBar(take.Near(640, .02), .03)) + take.Thump(240, 170, .03))
            { Variants = 3, Loudness = -26 },
        new("CountdownTick", .3, take => take.Knock(1000, Mode.OfBar(293.66, .12)) + take.Thump(150, 92, .16)) { Loudness = -21 },
        new("WeaponReady", .25, WeaponReady) { Variants = 2, Loudness = -23 },
        new("Purchase", .8, Purchase) { Loudness = -20 },
        new("ChestOpen", 1.1, ChestOpen) { Loudness = -19 },
        new("Upgrade", 1.2, Upgrade),
    ];

    /// <summary>
    /// The hard argument changes only the brightness of the knock; the pitch sets the rest. Click's
    /// 300 Hz gives a thump falling from 225 to 126 Hz.
    /// </summary>
    private static Signal Plate(Take take, double hz, double hard) =>
        take.Knock(1500 * hard, Mode.OfBar(take.Near(hz, .02), .05)) * .6 + take.Thump(hz * .75, hz * .42, .07) * .8;

    private static Stereo Error(Take take)
    {
        Signal Dull(double hz) => take.Pulse(hz, .4, .13).Lowpass(620) * Envelope.Decay(.13, .004) * .6
            + take.Thump(hz, hz * .6, .1) + take.Knock(1400, Mode.OfBar(hz * 2, .05)) * .3;
        // The second tone is a semitone lower and starts at .13 s, just as the first pulse ends.
        return Dull(155.56) + Dull(146.83).At(.13);
    }

    private static Stereo WeaponReady(Take take)
    {
        // The round slides in, and the breech closes behind it.
        var slide = take.Knock(2200, Mode.OfBar(take.Near(440, .03), .03)) * .4;
        return slide + (take.Knock(1600, Mode.OfBar(take.Near(293.66, .02), .06)) * .7 + take.Thump(180, 90, .07)).At(.07);
    }

    private static Stereo Purchase(Take take)
    {
        // Brass pieces on a wooden counter, then the drawer.
        var coins = Signal.Silence(.8);
        // The gaps widen, .055, .065 and .09 s, as when coins come to rest. The drawer at .3 s
        // waits for the last of them.
        foreach (var (at, hz) in new[] { (.0, 1174.7), (.055, 1480.0), (.12, 1760.0), (.21, 1174.7) })
            coins += (take.Knock(1700, Mode.OfBar(hz, .22)) * take.Near(.5, .15) + take.Thump(260, 190, .04) * .3).At(at);
        return (coins + (Plate(take, 180, .9) * 1.3).At(.3)).Pan(0).In(Rooms.Yard, .15);
    }

    private static Stereo ChestOpen(Take take)
    {
        // The key turns, the lid falls back, and the contents settle.
        var key = take.Knock(2600, Mode.OfBar(880, .04)) * .4 + (take.Knock(2200, Mode.OfBar(587.33, .07)) * .6).At(.07);
        var lid = take.Thump(130, 55, .28) * 1.3 + take.Knock(900, Mode.OfBar(146.83, .2)) * .6;
        // As long as the recipe. The last piece starts at .56 s and rings for .35, so it fits.
        var contents = Signal.Silence(1.1);
        foreach (var (at, hz) in new[] { (.26, 1174.7), (.31, 1480.0), (.37, 1760.0), (.45, 2349.3), (.56, 1760.0) })
            contents += (take.Knock(1700, Mode.OfBar(hz, .35)) * take.Near(.3, .15)).At(at);
        return (contents + key + lid.At(.18)).Pan(0).In(Rooms.Hall, .18);
    }

    private static Stereo Upgrade(Take take)
    {
        // A ratchet tightens, the hammer strikes once.
        var ratchet = Signal.Silence(.5);
        // Each tooth is 9 % higher and a little louder: 420 Hz at .3 for the first, about 704 Hz
        // at .6 for the seventh. That one falls at .312 s and leaves a short pause before the blow
        // at .4.
        for (int tooth = 0; tooth < 7; tooth++)
            ratchet += (take.Knock(2600, Mode.OfBar(420 * Math.Pow(1.09, tooth), .03)) * (.3 + tooth * .05)).At(tooth * .052);
        var blow = take.Knock(1800, Mode.OfBar(293.66, 1)) * .55 + take.Knock(2000, Mode.OfBar(440, .8)) * .3
            + take.Thump(150, 60, .3) * 1.2 + take.Blast(5000, 800, .06);
        return ((Stereo)(ratchet + blow.At(.4))).In(Rooms.Hall, .2);
    }
}
