using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>The reverbs that the game's sounds are rendered with.</summary>
internal static class Rooms
{
    /// <summary>Open land with a tree line: a few late echoes, little tail, no highs.</summary>
    public static readonly Room Moor =
        new(1.3, lows: 1, middles: .9, highs: .3, start: .03, (.047, .5), (.118, .45), (.171, .35), (.26, .22));

    public static readonly Room Yard =
        new(.5, lows: .4, middles: .45, highs: .25, start: .004, (.009, .6), (.017, .5), (.029, .4), (.043, .3));

    public static readonly Room Hangar =
        new(2.4, lows: 2.6, middles: 2, highs: .8, start: .012, (.019, .5), (.031, .45), (.047, .4), (.074, .3));

    public static readonly Room Hall =
        new(1.9, lows: 1.7, middles: 1.9, highs: 1, start: .018, (.013, .3), (.029, .25), (.041, .2));
}
