/*
 * Turns short written tunes into one-shot recipes. Each entry in All pairs a name and a loudness
 * with a Song, whose Section holds the chords and one line of text for each instrument, with
 * strokes between the bars. Tune wraps the song into a recipe, and Band.Play renders it when the
 * recipe is run. Apart from Bell, the instruments come in through the static usings, so a change
 * to one of them in Drums, Strings or Winds is heard here too.
 */
using Brakmoor.Engine.Audio.Synthesis;
using static Brakmoor.Client.Content.Sounds.Drums;
using static Brakmoor.Client.Content.Sounds.Strings;
using static Brakmoor.Client.Content.Sounds.Winds;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>
/// Jingles: a few notes by the same band that plays the music, in the same key. The short ones sound over the music, which is
/// in minor, so they have no major third. The music makes room for the long ones.
/// </summary>
internal static class Fanfares
{
    /// <summary>
    /// A copy of the dulcimer set to the middle; the original keeps its own place. It must stay
    /// above All: static fields are initialized in the order of the text, and the songs below would
    /// otherwise pick up a null.
    /// </summary>
    private static readonly Instrument Bell = Dulcimer with { Pan = 0 };

    public static readonly Recipe[] All =
    [
        Tune("Toast", -23, new(150, 2, new Section("D5")
        {
            { Bell, "a d' . ." },
        })),
        Tune("StepCompleted", -20, new(170, 3, new Section("D5")
        {
            { Bell, "a d' a'" },
            { Hand, "x.x" },
        })),
        Tune("RewardReveal", -19, new(160, 4, new Section("D5")
        {
            { Bell, "d a d' g' a' . . ." },
            { Ensemble, "- * . ." },
            { Great, "..x." },
            { Anvil, "..x." },
        })),
        Tune("LevelUp", -19, new(190, 4, new Section("G A | D")
        {
            { Bell, "g b d' g' a c#' e' a' | d' f#' a' d'' . . . ." },
            { Horn, "d . e . | f# . . ." },
            { Great, "x...x... | x......." },
            { Barrel, "..x...xx | ........" },
        })),
        Tune("KillScored", -20, new(170, 2, new Section("D5")
        {
            { Bell, "d' a'" },
            { Horn, "d ." },
            { Great, "X..." },
            { Anvil, "x..." },
        })),
        Tune("PointTaken", -20, new(140, 2, new Section("D5")
        {
            { Horn, "a d'" },
            { Bell, "- a'" },
            { Hand, "x.X." },
        })),
        Tune("PointLost", -20, new(140, 2, new Section("Dm")
        {
            { Horn, "f d" },
            { Hand, "x.X." },
        })),
        Tune("BattleStart", -18, new(140, 4, new Section("D5 | D5")
        {
            { Horn, "d . . a | d'! . . ." },
            { Chug, "- | 1! . . ." },
            { Great, "X..xX.xx | X......." },
            { Tom, "..x..x.x | ........" },
            { Cymbal, ". | X" },
        })),
        Tune("Victory", -18, new(126, 4, new Section("D | G A | D")
        {
            { Horn, "d . f# a | b . c#' e' | d'! . . ." },
            { Fiddle, "f#' . . d' . f#' a' . | g' . b' . a' . e' . | f#' . . . . . . ." },
            { Bell, "1 5 8 10 12 10 8 5" },
            { Ensemble, "* | * * | *" },
            { Bass, "1 . 1 . | 1 . 1 . | 1 . . ." },
            { Great, "X..x..x. | X...X.xx | X......." },
            { Barrel, "....x... | ..x...xx | x......." },
            { Cymbal, ". | . | X" },
        })),
        Tune("Defeat", -19, new(84, 4, new Section("Dm Bb | Gm D5")
        {
            { Horn, "a . f . | d c a, ." },
            { Fiddle, "d' . bb . | g . a ." },
            { Ensemble, "* *" },
            { Bass, "1 . 1 ." },
            { Great, "x...x... | x...o..." },
        })),
    ];

    /// <summary>
    /// The length comes from the song, so a change of tempo or bars needs no second number. The
    /// song is built once, with the list, and each run plays that same object with its own Take.
    /// </summary>
    private static Recipe Tune(string name, double loudness, Song song) =>
        new(name, song.Seconds, take => Band.Play(song, take)) { Loudness = loudness };
}
