/*
 * Builds six looping beds of 24 seconds out of filtered noise, plain tones and struck bars. Each
 * entry in All goes through Place, which wraps a scene method into a recipe with the shared length
 * and level. When a recipe is run, its method gets a Take, draws random values and raw sound from
 * it, pans the parts and returns their sum. Four scenes lie on Wind, the carrier on Sea and the
 * hangar on low noise of its own. Creak, Birds and Gull add the details, and the methods share no
 * state except the Take they pass on.
 */
using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>Ambiences: a stereo bed of wind, with occasional sounds of the place.</summary>
internal static class Ambience
{
    /// <summary>
    /// In seconds. Place uses it for the recipes and Birds for the silence it gathers its phrases
    /// on, so both follow a change here; Sea also counts on it for whole waves.
    /// </summary>
    private const double Length = 24;

    public static readonly Recipe[] All =
    [
        Place("LumberMillAmbience", LumberMill), Place("GhostTownAmbience", GhostTown), Place("CarrierAmbience", Carrier),
        Place("SnowstormAmbience", Snowstorm), Place("ForestAmbience", Forest), Place("HangarAmbience", Hangar),
    ];

    private static Recipe Place(string name, Func<Take, Stereo> make) => new(name, Length, make) { Loops = true, Loudness = -24 };

    private static Stereo LumberMill(Take take)
    {
        // The saw runs behind the shed; now and then it bites into a log and its pitch drops.
        var bite = take.Wander(.4, 1);
        // One wandering value moves both pitch and noise, so they change together. At 1 the saw
        // stands at 226 Hz with the noise at its .5; at .5 it stands at 203 Hz, and the square
        // leaves a quarter of that noise.
        var blade = take.Saw(180 + bite * 46).Lowpass(1500) * .16 + take.Pink().Band(1300, 1) * (bite * bite) * .5;
        var planks = take.Scatter(.5, () => take.Knock(1300, Mode.OfBar(take.Between(180, 330), .12)) * take.Between(.3, 1));
        return Wind(take, 520, .5) * .16 + Birds(take, 1.2) + (blade.Pan(-.5) * .14 + planks.Pan(.45) * .45).In(Rooms.Moor, .8);
    }

    private static Stereo GhostTown(Take take)
    {
        // Noise through a band this narrow is heard as a tone, drifting around 520 Hz. The product
        // of two separate wanders is high only while both are, so the whistle comes and goes
        // irregularly.
        var whistle = take.Pink().Band(take.Wander(.8, .6) * 520, 14) * (take.Wander(.5, 1) * take.Wander(.7, .8)) * 1.3;
        var sign = take.Scatter(.35, () => Creak(take, take.Between(260, 430), take.Between(.5, 1)));
        var tin = take.Scatter(.6, () => take.Knock(2400, Mode.OfSheet(take, take.Between(140, 220), .35, 5)) * take.Between(.1, .6));
        return Wind(take, 380, .9) * .35 + (whistle.Pan(.4) + sign.Pan(-.55) * .22 + tin.Pan(.6)).In(Rooms.Moor, .5);
    }

    private static Stereo Carrier(Take take)
    {
        // The upper tones lie just off 90 and 120 Hz. At exact ratios to 60 the wave would repeat
        // thirty times a second; this way the phases slide and the hum stays alive.
        var engines = take.Brown().Lowpass(90) * .16
            + (take.Sine(60) + take.Sine(90.4) * .6 + take.Sine(120.3) * .5) * take.Wander(.6, .4) * .06;
        var groans = take.Scatter(.12, () => Creak(take, take.Between(90, 150), take.Between(1.2, 2.4)).Lowpass(900) * .2);
        var ropes = take.Scatter(1.1, () => take.Knock(2600, Mode.OfBar(take.Near(905, .03), .25)) * take.Between(.04, .2));
        var gulls = take.Scatter(.3, () => Gull(take) * take.Between(.1, .35));
        return Sea(take) * .5 + (engines + groans.Pan(-.4) + ropes.Pan(.55) + gulls.Pan(-.2)).In(Rooms.Moor, .4);
    }

    private static Stereo Snowstorm(Take take)
    {
        // A function and not a value, since the sum below calls it once for each channel: two
        // separate draws of grains sound wide, one shared signal would sit in the middle.
        Signal Ice() => take.Scatter(220, () => take.White(.003).Band(4200, 1) * take.Between(.02, .14)) * take.Wander(.8, 1);
        Signal Howl() => take.Pink().Band(take.Wander(.9, .6) * 640, 9) * (take.Wander(.6, 1) * take.Wander(1.1, .7)) * 2.6;
        return Wind(take, 640, 1) * 1.3 + new Stereo(Ice(), Ice()) + Howl().Pan(-.6) + Howl().Pan(.6);
    }

    private static Stereo Forest(Take take)
    {
        // The pitch normally glides up, but the two ranges overlap between 700 and 800 Hz, so a
        // drop can also fall a little, say from 790 to 710.
        Signal Drop() => take.Sine([(0, take.Between(380, 800)), (.05, take.Between(700, 1300))], .05) * Envelope.Decay(.045, .006);
        var stream = take.Pink().Band(1300, .5) * .4 + take.Scatter(45, () => Drop() * take.Between(.05, .3));
        Signal Peck() => take.Knock(1500, Mode.OfBar(510, .04));
        // A roll is about twelve pecks, 17 a second for .7 s, swelling at .2 s and then tiring. At
        // .1 a second, two or three rolls fall into the loop on average.
        var pecker = take.Scatter(.1, () => take.Repeat(17, Peck, .1, .7) * [(0, .5), (.2, 1), (.7, .3)]);
        return Wind(take, 700, .6) * .16 + Birds(take, 2.4) + stream.Pan(.5) * .18 + pecker.Pan(-.6).In(Rooms.Moor, 1) * .25;
    }

    private static Stereo Hangar(Take take)
    {
        // Whole multiples of 100 Hz, so the four tones merge into one steady hum.
        var lamps = (take.Sine(100) + take.Sine(200) * .5 + take.Sine(300) * .4 + take.Sine(500) * .1) * .014;
        var fan = take.Pink().Band(420, .5) * take.Wander(3, .25) * .11;
        var tools = take.Scatter(.4, () =>
            take.Knock(2600, Mode.OfBar(take.Between(300, 900), take.Between(.1, .5))) * take.Between(.1, .5));
        Signal Link() => take.Knock(2800, Mode.OfBar(take.Between(700, 1300), .05)) * take.Between(.05, .25);
        var chain = take.Scatter(.14, () => take.Repeat(22, Link, 1, .8));
        var roof = take.Scatter(.2, () => Creak(take, take.Between(140, 220), .6) * .12);
        var air = new Stereo(take.Brown().Lowpass(240), take.Brown().Lowpass(240));
        return air * .05 + lamps + (fan.Pan(-.3) + tools.Pan(.4) + chain.Pan(-.5) + roof.Pan(.2)).In(Rooms.Hangar, 1.1);
    }

    /// <summary>Stereo wind: each channel has its own gusts over a common swell.</summary>
    private static Stereo Wind(Take take, double hz, double gusts)
    {
        // Taken once, outside the local functions, so both sides multiply by the same swell; drawn
        // inside Side, left and right would rise apart. The gusts argument scales the depth of
        // each wander here: 1, .7 and .4 in Snowstorm, half of that in LumberMill.
        var swell = take.Wander(.25, gusts);
        Signal Air() => take.Pink().Band(take.Wander(.6, .4 * gusts) * hz, .6) + take.Brown().Band(140, .6) * .2;
        Signal Side() => Air() * (swell * take.Wander(.9, .7 * gusts));
        return new(Side(), Side());
    }

    /// <summary>
    /// Three waves of eight seconds fit into the 24 of the loop, so the swell ends at the phase it
    /// began with. Keep that count whole when changing the rate or Length.
    /// </summary>
    private static Stereo Sea(Take take)
    {
        // Waves come about every eight seconds, and the wash along the hull follows.
        var wave = 1 + take.Sine(.125) * .6;
        // The wave moves between .4 and 1.6. The wash takes its square, .16 to 2.56, and so almost
        // vanishes in the troughs.
        Signal Swell() => take.Pink().Band(take.Wander(.5, .6) * 520, .5) * (wave * take.Wander(.7, .5));
        Signal Wash() => take.Pink().Band(2400, .6) * (wave * wave * take.Wander(1.3, .8));
        return new(Swell() + Wash() * .5, Swell() + Wash() * .5);
    }

    /// <summary>Iron or wood that sticks and slips, some thirty times a second, and rings a little at every slip.</summary>
    private static Signal Creak(Take take, double hz, double length)
    {
        // Slips per second: they quicken up to .6 of the length and slow down again. At 260 Hz
        // that is about 19, 51 and 30, before the wander.
        var pace = take.Wander(4, .3, length) * [(0, 9 + hz * .04), (length * .6, 20 + hz * .12), (length, 12 + hz * .07)];
        Mode[] body = [new(hz, .05, 1), new(hz * 2.3, .04, .8), new(hz * 3.7, .03, .6), new(hz * 5.9, .02, .3)];
        // The high-pass leaves little of the saw but its jumps, so each period lands on the body
        // as one blow.
        return take.Saw(pace, length).Highpass(900).Strike(body).Full() * Envelope.Swell(length * .35, length * .2, length * .4);
    }

    private static Stereo Birds(Take take, double perSecond)
    {
        // Two or three birds, each with a phrase of its own.
        Stereo birds = Signal.Silence(Length, true);
        foreach (double place in new[] { -.7, .2, .75 })
        {
            // Drawn once for each bird, outside the scattered function, so a bird keeps its voice;
            // only the loudness and the bends of the notes differ between phrases.
            double hz = take.Between(1900, 2900), pace = take.Between(.07, .13);
            int notes = (int)take.Between(3, 7);
            // Each of the three birds gets a sixth of the rate, so together they sing half of
            // perSecond: 2.4 in Forest means 1.2 phrases a second.
            birds += take.Scatter(perSecond / 6, () => Phrase(take, hz, pace, notes) * take.Between(.04, .2)).Pan(place);
        }
        return birds.In(Rooms.Moor, .5);
    }

    private static Signal Phrase(Take take, double hz, double pace, int notes)
    {
        // Leaves room for the last note: three notes at a pace of .1 end at .28 s, within .4 s.
        var phrase = Signal.Silence(notes * pace + .1);
        for (int i = 0; i < notes; i++)
        {
            double from = hz * take.Near(1, .2), to = from * take.Near(1, .25);
            phrase += (take.Sine([(0, from), (pace * .7, to)], pace * .8) * Envelope.Swell(pace * .15, pace * .2, pace * .4)).At(i * pace);
        }
        return phrase;
    }

    private static Signal Gull(Take take)
    {
        double hz = take.Between(900, 1150), length = take.Between(.35, .6);
        // The pitch jumps up in the first quarter and then sinks, for 1000 Hz from 800 to 1250 to
        // 750, while the band below stays put like a throat.
        var throat = take.Saw([(0, hz * .8), (length * .25, hz * 1.25), (length, hz * .75)], length);
        return throat.Band(1700, 1.3) * Envelope.Swell(.05, length * .4, length * .4);
    }
}
