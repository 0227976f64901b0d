/*
 * Writes out a slow piece that thickens by stages: Joined is Verse plus five parts, and the song
 * later adds two more to Joined. Each step copies the section before it, so a change to Verse
 * reaches all its later forms. Louder is applied only where the song is put together, so the boost
 * given to Verse does not carry into Joined.
 */
using static Brakmoor.Client.Content.Sounds.Drums;
using static Brakmoor.Client.Content.Sounds.Strings;
using static Brakmoor.Client.Content.Sounds.Winds;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>"Gorse and Rust": evening in the hangar. A whistle tune in D dorian that the others join one by one.</summary>
public static class MenuMusic
{
    /// <summary>
    /// The same fiddle 8.5 dB down, about .38 of its gain, for a second voice under the whistle.
    /// </summary>
    private static readonly Instrument Answer = Fiddle with { Level = -30 };

    /// <summary>
    /// Rolling and Held are one bar long and fit any section. Once has eight bars, so it would
    /// throw a FormatException in the four-bar Opening or Closing.
    /// </summary>
    private const string Rolling = "1 5 8 10 12 10 8 5", Held = "*", Once = "o | . | . | . | . | . | . | .";

    private static readonly Section Opening = new("Dm | Dm | C | Dm")
    {
        { Dulcimer, Rolling },
        { Bellows, "- | - | * | *" },
        { Great, "o..............." },
    };

    /// <summary>
    /// Whistle is written from key 72, so the low a, in bar two is 72 + 9 - 12 = 69, or 440 Hz.
    /// </summary>
    private static readonly Section Verse = new("Dm | Dm | F | C | Dm | Am | G | Dm")
    {
        { Whistle, """
            d . . e f . e d  | a, . . . . . c d | f . . g a . g f  | e . . c . . . - |
            d . . e f . g a  | c' . b a . . g e | g . a b . a g f  | e d . . . . . -
            """ },
        { Dulcimer, Rolling },
        { Bass, "1 . . . . . 1 . | 1 . . . 5, . . ." },
        { Great, "x.......o....... | x.......o.....o." },
    };

    private static readonly Section Joined = Verse.With(
        (Answer, """
            a . . . . . g .  | f . . . . . . .  | a . . . c' . . . | g . . . . . . - |
            a . . . . . f .  | e . . . . . . .  | d . . . g . . .  | f . . . d . . -
            """),
        (Bellows, Held),
        (Guitar, "1 . 8 . 5 . 8 ."),
        (Hand, "..x...x.o.x...xo"),
        (Scrap, "..o...x...o...x."));

    /// <summary>
    /// The whistle's opening dash silences a whole bar, and dots after a dash stay silent. The
    /// fiddle's last ~a plays key 71 for .06 seconds before settling on 69.
    /// </summary>
    private static readonly Section Chorus = new("F | C | G | Dm | F | C | Am | Dm")
    {
        { Fiddle, """
            c' . . a f . a c'  | d' . c' . g . . -  | b . . a g . b d'   | a . . . f . g a |
            c' . . d' c' . a f | g . . a g . e c    | e . a . c' . b a   | ~a . . d . . . -
            """ },
        { Whistle, """
            -                | - . . . . . e f  | d . . . . . . .  | f . . . d . . - |
            a . . . . . . .  | g . . . e . . .  | c' . . . a . . . | ~a . . f . . . -
            """ },
        { Dulcimer, "1 8 10 8 12 8 10 8" },
        { Guitar, "1 . 5 8 . 5 8 ." },
        { Ensemble, Held },
        { Bass, "1 . . 1 . . 5 . | 1 . . 1 . 5, . ." },
        { Great, "X.....x.o....... | X.....x.o...x.o." },
        { Barrel, "........o......." },
        { Hand, "..x.x.x...x.x.xo" },
        { Scrap, "o.x.o.x.o.x.o.x." },
        { Anvil, "................ | ............o..." },
        { Cymbal, Once },
    };

    /// <summary>
    /// The dashes in the last bar stop the parts at different points: Bellows at once, Bass
    /// halfway, and Fiddle at three quarters.
    /// </summary>
    private static readonly Section Closing = new("Dm | G | C | Dm")
    {
        { Dulcimer, "1 5 8 10 12 10 8 5 | 1 5 8 10 12 10 8 5 | 1 5 8 10 8 5 1 . | 1 . 5 . 8 . . ." },
        { Bellows, "* | * | * | -" },
        { Fiddle, "a . . . f . . . | g . . . d . . . | e . . . . . . . | d . . . . . - ." },
        { Bass, "1 . . . . . . . | 1 . . . . . . . | 1 . . . . . . . | 1 . . . - . . ." },
        { Great, "x............... | x............... | x............... | o..............." },
    };

    // The first few instruments would nearly vanish after the full band.
    public static readonly Song Song = new(84, 4,
        Opening.Louder(7), Verse.Louder(2), Joined, Chorus, Joined.With((Ensemble, Held), (Barrel, "........o.......")), Closing);
}
