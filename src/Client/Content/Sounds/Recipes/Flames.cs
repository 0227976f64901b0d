/*
 * Makes the three stages of a flamethrower: a start, a looping roar and an end. Roar and End are
 * both built on Fire and Sparks, so the end keeps the character of the loop it follows; Start
 * shapes its own burst.
 */
using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>The flamethrower: gas, ignition, a roar that flickers, and the last drops.</summary>
internal static class Flames
{
    public static readonly Recipe[] All =
    [
        new("VolcanoStart", .6, Start),
        new("VolcanoShot", 3, Roar) { Loops = true },
        new("VolcanoEnd", .8, End),
    ];

    private static Stereo Start(Take take)
    {
        var valve = take.Knock(2800, Mode.OfBar(720, .04)) * .25;
        var gas = take.White(.16).Band([(0, 2200), (.16, 4200)], .9) * Envelope.Swell(.05, .06, .05) * .22;
        var whoomph = take.Brown(.5) * Envelope.Swell(.05, .04, .4);
        var catching = whoomph.Lowpass([(0, 300), (.06, 2200), (.5, 500)]) * 1.6 + take.Thump(95, 58, .35).At(.02) * .7;
        // The fire catches at .09 s, while the gas still flows; its thump, already shifted by .02,
        // lands at .11.
        return (valve + gas + catching.At(.09)).Drive(1.8);
    }

    private static Stereo Roar(Take take) => (Fire(take) * 1.5).Drive(1.4) + Sparks(take, 30);

    private static Stereo End(Take take)
    {
        // Begins at full strength to carry on from the roar, and reaches zero at .8 s, the length
        // of the recipe.
        var fire = Fire(take) * [(0, 1), (.12, .5), (.8, 0)];
        var valve = take.Knock(2200, Mode.OfBar(540, .06)) * .2;
        return fire.Lowpass([(0, 5000), (.6, 350)]) * 1.6 + valve.At(.03) + Sparks(take, 16) * [(0, 0), (.1, 1), (.8, 0)];
    }

    /// <summary>Three bands of one gas stream, each with a flicker of its own: low slow billows, a quick tearing above.</summary>
    private static Signal Fire(Take take)
    {
        var low = take.Brown().Band(115, .7) * take.Wander(7, 1);
        var middle = take.Pink().Band(take.Wander(9, .5) * 480, .8) * take.Wander(16, 1);
        var high = take.Pink().Highpass(1800).Lowpass(6500) * take.Wander(24, .9);
        return low * .8 + middle * 1.7 + high * .9;
    }

    /// <summary>
    /// At 30 a second, grains of .006 s fill less than a fifth of the time, so they are heard as
    /// single sparks.
    /// </summary>
    private static Signal Sparks(Take take, double perSecond) =>
        take.Scatter(perSecond, () => take.White(.006).Band(take.Between(1500, 4000), 2) * Envelope.Decay(.006) * take.Between(.1, .5));
}
