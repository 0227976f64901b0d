using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>Drums and scrapyard percussion.</summary>
public static class Drums
{
    /// <summary>A frame drum as wide as a cartwheel.</summary>
    public static readonly Instrument Great = Drum("Great", -20, 0, .22, (take, force) =>
        take.Thump(take.Near(110, .03), 56, .6) * .8 + Skin(take, force, 81, .6) * .6 + Slap(take, force, 4200) * 1.6);

    public static readonly Instrument Kick = Drum("Kick", -24, 0, .03, (take, force) =>
        take.Thump(165, 52, .24) + Slap(take, force, 5200) * 1.5 + take.Knock(2600, Mode.OfSkin(185, .05)) * .3);

    /// <summary>Hand drum: dry and quick.</summary>
    public static readonly Instrument Hand = Drum("Hand", -31, -.25, .12, (take, force) =>
        take.Thump(take.Near(190, .04), 128, .17) * .6 + Skin(take, force, 205, .17) * .6 + Slap(take, force, 5000) * 1.2);

    public static readonly Instrument Tom = Drum("Tom", -23, .3, .16, (take, force) =>
        take.Thump(take.Near(140, .03), 82, .36) * .7 + Skin(take, force, 116, .4) * .6 + Slap(take, force, 4000) * 1.3);

    /// <summary>An oil barrel with chains on its lid: the backbeat.</summary>
    public static readonly Instrument Barrel = Drum("Barrel", -24, .06, .16, (take, force) =>
        take.Thump(210, 128, .14) * .9 + take.Knock(2500 + 2500 * force, Mode.OfSheet(take, 148, .26, 5)) * .5
        + take.White(.19).Band(2300, .5) * Envelope.Decay(.17) * (1.5 * force));

    /// <summary>A hammer on an anvil, in the next room.</summary>
    public static readonly Instrument Anvil = Drum("Anvil", -29, -.45, .5, (take, force) =>
        take.Knock(2200 + 2000 * force, Mode.OfBar(587.3, .7)) + take.Knock(3000, Mode.OfBar(880.9, .3)) * .4);

    /// <summary>A shovel of scrap, shaken.</summary>
    public static readonly Instrument Scrap = Drum("Scrap", -33, .5, .1, (take, force) =>
        take.White(.09).Highpass(3800).Lowpass(9000) * [(0, 0), (.012, 1), (.09, 0)]
        + take.Scatter(250, () => take.Knock(5000, Mode.OfBar(take.Between(1500, 2600), .03)) * .16, .05) * force);

    /// <summary>A sheet of steel, left to ring: it opens a new part.</summary>
    public static readonly Instrument Cymbal = Drum("Cymbal", -23, .25, .3, (take, force) =>
        take.White(1.8).Band([(0, 5200), (1.2, 3000)], .5) * Envelope.Decay(1.7, .002)
            + take.Knock(4500, Mode.OfSheet(take, 260, 1.1, 7)) * .35);

    /// <summary>Boots on planks.</summary>
    public static readonly Instrument Stomp = Drum("Stomp", -24, 0, .25, (take, force) =>
        take.Repeat(280, () => take.Thump(take.Between(85, 140), 62, .13) * .5 + take.Blast(1400, 300, .05) * .5, 1, .014) * force);

    /// <summary>The attack of the hand or stick.</summary>
    private static Signal Slap(Take take, double force, double bright) =>
        take.White(.012).Lowpass(bright * (.6 + .6 * force)) * Envelope.Decay(.012, .0003);

    /// <summary>The resonance that follows the attack.</summary>
    private static Signal Skin(Take take, double force, double hz, double seconds) =>
        Slap(take, force, 3000).Strike(Mode.OfSkin(take.Near(hz, .02), seconds)).Full();

    /// <summary>Compresses a drum, more the harder it is struck: more body, a softer transient.</summary>
    private static Instrument Drum(string name, double level, double pan, double wet, Func<Take, double, Signal> hit) =>
        new(name, 0, level, pan, wet, (take, note) => hit(take, note.Force).Full().Drive(1.5 + 1.2 * note.Force));
}
