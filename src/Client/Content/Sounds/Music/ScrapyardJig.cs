/*
 * Writes out a piece whose bars mostly have twelve marks, three to each of the four beats. Heavy
 * is derived from Tune by dropping one part and adding others, so an edit to Tune changes both.
 * The song keeps the default Lilt of .5, which leaves every mark where it divides the bar; another
 * value would make the three marks of a beat uneven.
 */
using static Brakmoor.Client.Content.Sounds.Drums;
using static Brakmoor.Client.Content.Sounds.Strings;
using static Brakmoor.Client.Content.Sounds.Winds;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>"Scrapyard Jig": four heavy beats of three, in A. Boots, barrels and a squeeze-box that will not give up.</summary>
public static class ScrapyardJig
{
    private static readonly Instrument Answer = Fiddle with { Level = -30 };

    /// <summary>
    /// Twelve steps each. The dash after an accent in Gallop ends that blow after one step, about
    /// .18 seconds at this tempo.
    /// </summary>
    private const string Rattle = "x.ox.ox.ox.o", Gallop = "1! - 1 1 - 1 1! - 1 1 - 1";
    /// <summary>
    /// Back runs twice in an eight-bar section, so its fill falls in bars four and eight.
    /// </summary>
    private const string Back = "...X.....X.. | ...X.....X.. | ...X.....X.. | ...X..o..XxX", Once = "X | . | . | . | . | . | . | .";

    private static readonly Section Opening = new("A5 | A5 | A5 | A5")
    {
        { Stomp, "X..x..X..x.." },
        { Anvil, "......x....." },
        { Hand, "............ | ............ | x.ox.ox.ox.o | x.ox.ox.ox.o" },
        { Squeezebox, "- | - | 1 . . 5 . . 1 . . 5 . . | 1 . . 5 . . 8 . . . . ." },
    };

    /// <summary>
    /// The dash in the last bar silences the squeeze-box for the fourth beat, leaving a gap before
    /// the next section.
    /// </summary>
    private static readonly Section Tune = new("Am | G | Am | Em | Am | F | G | Am")
    {
        { Squeezebox, """
            a . b c' . a e' . c' a . e     | g . a b . g d' . b g . d       | a . b c' d' e' f' . e' d' c' b | b . g e . g ~b . . . . . |
            a . b c' . a e' . c' a . e     | a . f c' . a f' . e' d' . c'   | b . g d' . b g' . e' d' . b    | ~a . . e . . a . . - . .
            """ },
        { Guitar, "1 . 8 5 . 8 1 . 8 5 . 8" },
        { Bass, "1 . . 5, . . 1 . . 5, . ." },
        { Kick, "X.....X....x" },
        { Barrel, Back },
        { Hand, Rattle },
    };

    /// <summary>
    /// Hand gives its rattle to Scrap here. Without compares instruments by value, so it must be
    /// given the same Level as the part has: after Louder, plain Hand would no longer match.
    /// </summary>
    private static readonly Section Heavy = Tune.Without(Hand).With(
        (Chug, Gallop), (Scrap, Rattle), (Great, "X..........."), (Cymbal, Once), (Bellows, "*"),
        (Answer, """
            c' . . . . . a . . . . .  | b . . . . . g . . . . .   | c' . . . . . d' . . . . . | g . . . . . . . . . . . |
            c' . . . . . a . . . . .  | a . . . . . c' . . . . .  | d' . . . . . b . . . . .  | a . . . . . . . . - . .
            """));

    private static readonly Section High = new("F | G | Am | Am | F | G | Em | Am")
    {
        { Fiddle, """
            c' . a f . a c' . d' c' . a    | d' . b g . b d' . e' d' . b    | e' . c' a . c' e' . g' e' . d' | ~c' . . . . b ~a . . . . . |
            f' . c' a . c' f' . e' d' . c' | g' . d' b . d' g' . f' e' . d' | e' . b g . b e' . d' c' . b    | ~a . . e . . a . . - . .
            """ },
        { Horn, "a . . . | b . . . | c' . . . | a . . . | a . . . | b . . . | g . . . | a . . ." },
        { Ensemble, "*" },
        { Chug, Gallop },
        { Bass, "1 . 1 1 . 1 1 . 1 1 . 1" },
        { Kick, "X..x..X..x.x" },
        { Barrel, Back },
        { Scrap, Rattle },
        { Great, "X........... | X........x.x" },
        { Cymbal, "X | . | . | . | x | . | . | ." },
    };

    /// <summary>
    /// The whistle ends on g#, key 72 + 8 = 80, the major third of the closing E chord, which leads
    /// back to A minor's root in the tune.
    /// </summary>
    private static readonly Section Rest = new("F | F | C | G | Dm | F | E | E")
    {
        { Dulcimer, "1 5 8 10 8 5 1 5 8 10 8 5" },
        { Whistle, """
            a . . . . . c' . . . . . | a . . . . . f . . . . .  | g . . . . . e . . . . .  | d . . . . . g . . . . . |
            f . . . . . a . . . . .  | c' . . . . . a . . . . . | b . . . . . . . . . . .  | g# . . . . . b . . - . .
            """ },
        { Ensemble, "*" },
        { Bass, "1 . . ." },
        { Great, "X.....x..... | X.....x..x.x" },
        { Stomp, "...x.....x.." },
        { Anvil, "......o....." },
    };

    /// <summary>
    /// Each bar is divided by its own number of marks, so twelve can be followed by four. The
    /// squeeze-box's last note spans one and a half bars, 3.21 seconds including its grace note.
    /// </summary>
    private static readonly Section Closing = new("Am | G | Am | A5")
    {
        { Squeezebox, "a . b c' . a e' . c' a . e | g . a b . g d' . b g . d | ~a . . . | . . - ." },
        { Bellows, "* | * | * | . . . -" },
        { Bass, "1 . . . | 1 . . . | 1 . . . | . . - ." },
        { Stomp, "X..x..X..x.. | X..x..X..x.. | X........... | o..o..o..o.." },
        { Anvil, "............ | ............ | ......o..... | ............" },
    };

    /// <summary>
    /// The 56 bars of 240 / 112 seconds last exactly two minutes.
    /// </summary>
    public static readonly Song Song = new(112, 4,
        Opening, Tune, Heavy, High, Rest, Heavy, High, Closing);
}
