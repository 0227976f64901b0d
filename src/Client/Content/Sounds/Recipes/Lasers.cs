/*
 * Makes a laser's charge, shot, steady beam and impact. The three weapon sounds start from saw and
 * pulse tones, darkened by a low-pass, with noise added for air and sparks; Hit is burning noise
 * over a struck sheet. Pitch curves and wandering signals are kept in locals and handed to several
 * oscillators, which holds their tones together.
 */
using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>Lasers sound like old power-station gear that hums, charges and discharges. Never shrill.</summary>
internal static class Lasers
{
    public static readonly Recipe[] All =
    [
        new("LaserCannonCharge", .48, Charge),
        new("LaserCannonShot", .9, Shot) { Variants = 2 },
        new("Laser", 2, Beam) { Loops = true },
        new("LaserHitVehicle", .4, Hit) { Variants = 2 },
    ];

    private static Stereo Charge(Take take)
    {
        Envelope rise = [(0, 70), (.48, 420)];
        // The second saw runs .7 Hz above the first at the start and 6 Hz at the end, so their
        // beating quickens as the charge builds.
        var coil = take.Saw(rise) + take.Saw([(0, 70.7), (.48, 426)]) + take.Pulse([(0, 140), (.48, 840)], .3) * .4;
        var beat = 1 + take.Sine([(0, 9), (.48, 38)]) * .35;
        var air = take.White().Band([(0, 500), (.48, 2600)], 3) * [(0, 0), (.48, .5)];
        // Silent again at .48 s, the length of the recipe, so the charge ends without a click.
        return (coil.Lowpass([(0, 300), (.48, 2400)], 1.4) * beat * .5 + air) * [(0, 0), (.4, 1), (.45, 1), (.48, 0)];
    }

    private static Stereo Shot(Take take)
    {
        // The start is drawn once and shared, so saw and pulse fall as one tone.
        Envelope fall = [(0, take.Near(2100)), (.05, 700), (.16, 210), (.5, 90)];
        var bolt = (take.Saw(fall, .5) + take.Pulse(fall, .35, .5) * .6).Lowpass([(0, 7000), (.12, 1800), (.5, 300)], 1.2)
            * Envelope.Decay(.42);
        var discharge = take.Blast(12000, 1800, .14) * 2;
        var kick = take.Thump(150, 56, .28);
        Signal Arc() => take.White(.004).Band(take.Between(900, 3500), 1.5) * take.Between(.1, .35);
        // Arcs peak at 160 a second at .06 s and die out by .45; with straight lines between the
        // points, that is about 36.
        var arcs = take.Scatter([(0, 0), (.06, 160), (.45, 0)], Arc, .5);
        return ((bolt + kick).Drive(1.8) * .8 + discharge + arcs).In(Rooms.Moor, .24).Cut(1.2, .6);
    }

    private static Stereo Beam(Take take)
    {
        var drift = take.Wander(2, .012);
        // One drift for all four tones keeps their ratios fixed. The .8 Hz between the first two
        // gives a slow beat, a little under one a second.
        var hum = take.Saw(drift * 110) + take.Saw(drift * 110.8) + take.Saw(drift * 55) * .35 + take.Pulse(drift * 220, .25) * .3;
        var throat = hum.Lowpass(take.Wander(6, .5) * 900, 1.6);

        // The air burns in time with the hum.
        var sizzle = take.Pink().Band(2300, .6) * take.Saw(drift * 110).Lowpass(400) * 1.6;
        return (throat * .5 + sizzle * take.Wander(14, .8)).Drive(1.3);
    }

    private static Stereo Hit(Take take)
    {
        var burn = take.Pink(.3).Band([(0, 2600), (.3, 700)], .8) * take.Wander(70, 1, .3) * Envelope.Decay(.28) * 2.4;
        var plate = take.Knock(2400, Mode.OfSheet(take, take.Near(310, .1), .12, 4)) * .5;
        return (burn + plate + take.Thump(230, 95, .1)).Drive(1.5);
    }
}
