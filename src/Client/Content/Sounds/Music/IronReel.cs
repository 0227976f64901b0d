/*
 * Writes out a fast piece in D as text: each section pairs bars of chords with lines of marks for
 * its instruments, which Score later turns into timed cues. With works on a copy, so Tune stays as
 * written through its three appearances. The sections and Second must stand above Song, because
 * static fields are set in textual order and Song would otherwise read nulls.
 */
using static Brakmoor.Client.Content.Sounds.Drums;
using static Brakmoor.Client.Content.Sounds.Strings;
using static Brakmoor.Client.Content.Sounds.Winds;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>"Iron Reel": a fast fiddle tune in D over heavy drums and short, hard guitars.</summary>
public static class IronReel
{
    /// <summary>
    /// Both have sixteen marks, so a mark is a sixteenth of the bar. The dashes in Drive cut notes
    /// off; the dots in Pedal let them ring on.
    /// </summary>
    private const string Drive = "1 1 - 1 1 - 1 1 - 1 1 - 1 - 1 1", Pedal = "1! . 1 1 . 1 1 . 1! . 1 1 . 1 1 1";
    /// <summary>
    /// The seventh bar strikes twice because Tune's seventh bar holds two chords, F and C. A lone
    /// star there would hold F for the whole bar.
    /// </summary>
    private const string Changes = "* | * | * | * | * | * | * * | *";
    private const string Beat = "X..x..X...x.X...", Ticks = "x.o.x.o.x.o.x.oo", Once = "X | . | . | . | . | . | . | .";
    private const string Back = "....X.......X... | ....X.......X... | ....X.......X..o | ....X.....x.XoXX";
    private const string Roll = "................ | ................ | ................ | ..........xx.xxx";

    private static readonly Section Opening = new("D5 | D5 | D5 | D5")
    {
        { Great, "X.....x.X....... | X.....x.X...x.x." },
        { Anvil, "........x...o..." },
        { Scrap, "..o...o...o...o." },
        { Chug, "- | - | 1! . . . . . . . 1 . . . . . . . | 1! . . . 1 . . . 1! . 1 . 1 . 1 ." },
        { Bass, "- | - | 1 . . . | 1 . 1 ." },
    };

    private static readonly Section Riff = new("D5 | D5 | F5 | C5 | D5 | D5 | C5 | D5")
    {
        { Chug, Pedal },
        { Bass, "1 . 1 1 . 1 1 ." },
        { Dulcimer, "8 12 8 10 8 12 8 10" },
        { Kick, Beat },
        { Barrel, Back },
        { Great, "X..............." },
        { Scrap, Ticks },
        { Cymbal, Once },
    };

    private static readonly Section Tune = new("Dm | Dm | C | C | Dm | Dm | F C | Dm")
    {
        { Fiddle, """
            a d' a f a f d f   | a d' a f g f e d   | g c' g e g e c e   | g a b c' d' c' b g |
            a d' a f a f d f   | a b c' a d' c' a f | f a g f e g f e    | d e f e ~d . . .
            """ },
        { Guitar, "1 8 5 8 1 8 5 8" },
        { Bellows, Changes },
        { Chug, Drive },
        { Bass, "1 . 1 . 1 . 5, ." },
        { Kick, Beat },
        { Barrel, Back },
        { Tom, Roll },
        { Scrap, Ticks },
        { Cymbal, Once },
    };

    private static readonly Section Lift = new("Dm | C | F | C | Dm | Bb | C | Dm")
    {
        { Fiddle, """
            d' . a d' f' d' a d'   | c' . g c' e' c' g c'   | f' . e' d' c' a f a    | g a c' a g e c e |
            d' . a d' f' d' a d'   | d' f' d' bb d' bb f bb | c' e' c' g a b c' e'   | d' c' a f ~d . . .
            """ },
        { Horn, "a . . . | g . . . | a . . . | g . . . | a . . . | bb . . . | c' . . . | a . . ." },
        { Ensemble, "*" },
        { Chug, Pedal },
        { Bass, "1 . 1 1 . 1 1 ." },
        { Kick, "X...x.X.X...x.X." },
        { Barrel, Back },
        { Tom, Roll },
        { Cymbal, "X | . | . | . | x | . | . | ." },
        { Great, "X............... | ............x.x." },
        { Scrap, "x.x.x.x.x.x.x.x." },
    };

    /// <summary>
    /// The last bar changes from Asus to A halfway, so Ensemble strikes twice there and Horn moves
    /// with it from d' to c#': 48 + 14 = key 62, then 48 + 13 = key 61.
    /// </summary>
    private static readonly Section Moor = new("Dm | Bb | F | C | Dm | Bb | G | Asus A")
    {
        { Horn, """
            d . . . a . . .    | bb . . . f . . .   | a . . . c' . . .   | g . . . e . . . |
            d . . . f . . .    | d . . . bb . a .   | b . . . d' . . .   | d' . . . c#' . . .
            """ },
        { Dulcimer, "1 5 8 10 12 10 8 5" },
        { Ensemble, "* | * | * | * | * | * | * | * *" },
        { Bass, "1 . . ." },
        { Great, "X.....x.X...x... | X.....x.X.x.x.x." },
        { Anvil, "........x......." },
        { Stomp, "....x.......x..." },
    };

    /// <summary>
    /// Notes may ring over a bar line: the accent Chug plays in bar three is held by the dots until
    /// the dash halfway through bar four, one and a half bars in all.
    /// </summary>
    private static readonly Section Closing = new("D5 | C5 | D5 | D5")
    {
        { Chug, "1! . 1 . | 1! . 1 . | 1! . . . | . . - ." },
        { Bass, "1 . 1 . | 1 . 1 . | 1 . . . | . . - ." },
        { Bellows, "* | * | * | . . . -" },
        { Great, "X.....x.X....... | X.....x.X....... | X............... | ....o...o...o..." },
        { Anvil, "................ | ................ | ........o....... | ................" },
        { Cymbal, ". | . | X | ." },
    };

    /// <summary>
    /// Level -31 is 5 dB under the plain Whistle, a factor of about .56, so the second voice stays
    /// behind the fiddle.
    /// </summary>
    private static readonly (Instrument, string) Second =
        (Whistle with { Level = -31 }, """
            f . . . d . . . | f . . . . . g . | e . . . c . . . | d . . . g . . . |
            f . . . a . . . | f . . . a . . . | a . . . g . . . | f . . . d . . -
            """);

    /// <summary>
    /// Sections play in the order given. A bar lasts 4 * 60 / 132 = 1.82 seconds, and the 64 bars
    /// about 116.
    /// </summary>
    public static readonly Song Song = new(132, 4,
        Opening, Riff, Tune, Tune.With(Second), Lift,
        Moor, Tune.With(Second, (Ensemble, Changes)), Lift, Closing)
    { Lilt = .52 };
}
