/*
 * Makes the sounds of a vehicle's contact with the ground and with obstacles, and lists them
 * together with the engine loops that Motor supplies. Tracks and Skid are loops of steady noise
 * with many small events on top; Step, Landing and Crash are single blows followed by looser
 * parts. Each method draws its random values from the Take it is given, which is what makes the
 * variants of one recipe differ.
 */
using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>Sounds of running gear, skids and collisions.</summary>
internal static class Driving
{
    /// <summary>
    /// Each of the three motors brings one loop for each of its four layers, so twelve engine loops
    /// come before the five sounds made here.
    /// </summary>
    public static readonly Recipe[] All =
    [
        .. Motor.Light.Recipes, .. Motor.Medium.Recipes, .. Motor.Heavy.Recipes,
        new("Tracks", 2.4, Tracks) { Loops = true },
        new("WalkerStep", .6, Step) { Variants = 4 },
        new("Skid", 2, Skid) { Loops = true },
        new("Landing", .6, Landing) { Variants = 2 },
        new("Crash", .7, Crash) { Variants = 3 },
    ];

    private static Stereo Tracks(Take take)
    {
        // Thirteen links a second fall onto the ground; every fourth rides over a wheel.
        int link = 0;
        var links = take.Repeat(13, () =>
        {
            // The counter lives outside the function and goes on from call to call: links 0, 4 and
            // 8 ring near 410 Hz, the ones between near 520.
            var fall = take.Knock(take.Near(2200, .2), Mode.OfBar(take.Near(link++ % 4 == 0 ? 410 : 520, .06), .07)) * take.Near(.45, .3);
            return fall + take.Thump(take.Near(150, .1), 80, .06) * .4;
        }, .25);
        var squeal = take.Saw(take.Wander(5, .12) * 610).Band(1250, 3) * (take.Wander(6, 1) * take.Wander(3.2, 1)) * .1;
        // Both noises waver at 13, the rate of the links, so the ground seems stirred by the same
        // tread.
        var ground = take.Brown().Band(190, .7) * take.Wander(13, .6) * .4 + take.Pink().Band(1300, .6) * take.Wander(13, .9) * .7;
        return (links + squeal + ground).Drive(1.3);
    }

    private static Stereo Step(Take take)
    {
        // The foot comes down, the leg takes the weight with a sigh, the joint winds up for the next step.
        var foot = take.Thump(take.Near(140, .08), 66, .15) * .55 + take.Blast(2800, 350, .1) * 1.5
            + take.Knock(2600, Mode.OfSheet(take, take.Near(235, .08), .16, 5)) * .6;
        var sigh = take.White(.16).Band([(0, 2600), (.16, 1300)], .9) * Envelope.Swell(.02, .02, .11) * .3;
        var servo = take.Pulse([(0, 130), (.09, take.Near(235)), (.2, 205)], .35, .22).Lowpass(1300, 1.3)
            * Envelope.Swell(.06, .05, .1) * .13;
        // Only the foot is driven. The sigh lasts from .06 to .22 s and the servo from .2 to .42,
        // so they just overlap and both end within the .6 s of the recipe.
        return foot.Drive(1.5) + sigh.At(.06) + servo.At(.2);
    }

    private static Stereo Skid(Take take)
    {
        // Rubber that sticks and slips, and the gravel it throws.
        var rubber = take.Saw(take.Wander(11, .2) * 470).Band(take.Wander(4, .3) * 1050, 1.6) * take.Wander(13, .9);
        var scrape = take.Pink().Band(800, .6) * take.Wander(22, .8) * 1.5;
        var gravel = take.Scatter(170, () =>
            take.White(.01).Band(take.Between(900, 3400), 1.8) * Envelope.Decay(.01) * take.Between(.1, .6));
        return rubber * .42 + scrape + gravel;
    }

    private static Stereo Landing(Take take)
    {
        var blow = take.Thump(take.Near(130, .06), 58, .2) * .6 + take.Blast(3000, 300, .17) * 1.8;
        var springs = take.Saw([(0, 120), (.08, 84), (.22, 128)], .3).Band(640, 1.6) * Envelope.Swell(.03, .06, .2) * .5;
        var loose = take.Repeat(24, () =>
            take.Knock(2400, Mode.OfSheet(take, take.Between(240, 620), .1, 4)) * take.Between(.1, .5), 1.2, .36);
        // The fade runs on the time of the whole sound, not of the shifted rattle, and reaches .3
        // at .4 s.
        return blow.Drive(1.5) + springs + loose.At(.02) * [(0, 1), (.4, .3)];
    }

    private static Stereo Crash(Take take)
    {
        var blow = take.Thump(take.Near(140, .1), 62, .17) + take.Blast(7500, 800, .12) * 1.8;
        var hull = take.Knock(3000, Mode.OfSheet(take, take.Near(140, .12), .6, 6));
        var folding = take.Repeat(60, () =>
            take.Knock(3000, Mode.OfSheet(take, take.Between(260, 900), .12, 4)) * take.Between(.1, .55), 1.5, .25);
        var falling = take.Repeat(9, () => take.Knock(2400, Mode.OfBar(take.Between(350, 1100), .1)) * take.Between(.03, .14), 1.5, .5);
        // The falling pieces are added last, so neither the drive nor the yard touches these quiet
        // knocks.
        return (blow + hull + folding).Drive(1.5).In(Rooms.Yard, .25) + falling.At(.3);
    }
}
