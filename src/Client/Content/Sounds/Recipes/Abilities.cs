/*
 * Synthesises the sounds of the vehicle's abilities, each from a Take that supplies tones, noise
 * and random variation. All ties a name to the method that renders it. The three shield sounds
 * share Glass, and the hiding sounds glide between notes of the same chord. Within a recipe,
 * envelope times and At offsets are matched so that blows land on the peaks; move them together.
 */
using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>Abilities. The shield is glass in D, hiding is a breath drawn in, speed is a turbine.</summary>
internal static class Abilities
{
    private static readonly double[] Chord = [146.83, 220, 293.66, 440, 587.33];   // D A D A D

    /// <summary>
    /// For all but ShieldHit, the number is also the time at which the recipe's main envelope
    /// reaches zero, so change the two together.
    /// </summary>
    public static readonly Recipe[] All =
    [
        new("ShieldUp", 1.1, ShieldUp),
        new("ShieldHit", .6, ShieldHit) { Variants = 3 },
        new("ShieldDown", 1, ShieldDown),
        new("InvisibilityOn", 1.2, Vanish),
        new("InvisibilityOff", .9, Appear),
        new("SpeedBoost", 1.7, Boost),
    ];

    private static Stereo ShieldUp(Take take)
    {
        var glass = Glass(take, 1.1, 1) * [(0, 0), (.28, 1), (.4, .8), (1.1, 0)];
        var field = take.Pink().Band([(0, 300), (.3, 2400), (1.1, 900)], 1.6) * [(0, 0), (.26, 1), (1, 0)];
        // The thump at .27 lands between the peaks of the noise at .26 and the glass at .28.
        return glass.Lowpass([(0, 500), (.3, 4200), (1.1, 900)]) * .55 + field * .9 + take.Thump(160, 84, .24).At(.27) * .5;
    }

    private static Stereo ShieldHit(Take take)
    {
        var dent = take.Sine([(0, take.Near(320, .1)), (.06, 120), (.4, 165)], .5) * Envelope.Decay(.42) * 1.2;
        // The glass rings at the chord's own pitch, three semitones higher or a fifth higher, so
        // repeated hits differ.
        var glass = Glass(take, .5, take.One(1, 1.189, 1.5)) * Envelope.Decay(.4) * .4;
        return (dent + glass + take.Blast(4200, 900, .09) * 1.1).Drive(1.3).Echo(.043, .4, 1900);
    }

    private static Stereo ShieldDown(Take take)
    {
        var falling = Glass(take, 1, 1, .5) * [(0, 0), (.004, 1), (1, 0)];
        // A function rather than one signal, so that each call draws a new pitch and loudness.
        Signal Shard() => take.Sine(take.Between(900, 2300), .07) * Envelope.Decay(.06) * take.Between(.04, .16);
        var shards = take.Scatter([(0, 120), (.2, 60), (.6, 0)], Shard, .7);
        return falling.Lowpass([(0, 4500), (.8, 300)]) * .6 + shards + take.Blast(6000, 400, .25) * 1.3 + take.Thump(150, 58, .3) * .5;
    }

    private static Stereo Vanish(Take take)
    {
        // All that can be heard of the vehicle is sucked into one point.
        var air = take.Pink() * [(0, 0), (.12, 1), (.8, .5), (1.2, 0)];
        // Repeats 1/330 of a second apart make the air ring near 330 Hz. The .0 matters: integer
        // division would give a delay of zero.
        var breath = air.Band([(0, 2600), (1.1, 260)], 2.2) * 2.4 + air.Echo(1 / 330.0, .7, 3000).Cut(1.2) * .25;
        // The tones start 8 Hz apart, so they beat, then part to settle on A and D.
        var glide = (take.Sine([(0, 880), (1.1, 220)]) + take.Sine([(0, 888), (1.1, 293.66)]) * .7) * [(0, 0), (.15, .3), (1.1, 0)];
        return breath + glide * take.Wander(12, .8) + take.Thump(90, 50, .25).At(.95) * .25;
    }

    private static Stereo Appear(Take take)
    {
        var air = take.Pink().Band([(0, 260), (.42, 2400), (.9, 1200)], 1.8) * [(0, .05), (.4, 1), (.9, 0)];
        var glide = (take.Sine([(0, 220), (.4, 587.33)]) + take.Sine([(0, 293.66), (.4, 880)]) * .5) * [(0, 0), (.38, .3), (.9, 0)];
        // The blow waits until .4, when the air peaks and both glides arrive.
        return air * 2.2 + glide + (take.Thump(150, 62, .22) + take.Blast(5000, 700, .1) * .8).At(.4) * .8;
    }

    private static Stereo Boost(Take take)
    {
        var ignition = take.Thump(140, 60, .3) * 1.2 + take.Blast(9000, 1000, .25) * 2;
        var jet = take.Pink() * take.Wander(34, .8) * [(0, 0), (.12, 1), (.9, .8), (1.7, 0)];
        // Both bands come from one jet, so the hiss and the rumble flutter together.
        var roar = jet.Band([(0, 300), (.5, 1300), (1.7, 500)], .7) * 2 + jet.Lowpass(200) * 1.2;
        var blades = take.Saw([(0, 160), (.7, 540), (1.7, 470)]) + take.Saw([(0, 161.3), (.7, 543), (1.7, 472)]);
        var turbine = blades.Lowpass([(0, 500), (.6, 1900), (1.7, 700)]) * [(0, 0), (.5, .16), (1.2, .13), (1.7, 0)];
        // Ignition is added after Drive, so only the roar and turbine are distorted.
        return ignition + (roar + turbine).Drive(1.4) * .8;
    }

    /// <summary>A chord of pure tones, each beating slowly against a detuned twin. It may slide to a fraction of its pitch.</summary>
    private static Signal Glass(Take take, double length, double pitch, double slide = 1)
    {
        var glass = Signal.Silence(length);
        foreach (double hz in Chord)
            foreach (double twin in new[] { .997, 1.004 })
                glass += take.Triangle([(0, hz * twin * pitch), (length, hz * twin * pitch * slide)], length) * (60 / (hz + 120));
        return glass;
    }
}
