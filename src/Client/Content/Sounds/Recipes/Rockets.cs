using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>Rockets and explosions.</summary>
internal static class Rockets
{
    public static readonly Recipe[] All =
    [
        new("RocketShot", 1.1, Launch) { Variants = 2 },
        new("RocketFlight", 1.6, Flight) { Loops = true },
        new("RocketHitVehicle", 1.2, HitVehicle) { Variants = 2 },
        new("ExplosionSmall", 1.1, Small) { Variants = 2 },
        new("ExplosionLarge", 2.4, Large) { Variants = 2 },
        new("VehicleDestroyed", 3.2, Destroyed) { Variants = 2 },
    ];

    private static Stereo Launch(Take take)
    {
        var ignition = take.Thump(150, 66, .2) * 1.2 + take.Blast(10000, 1500, .16) * 2.2;

        // The jet is loudest once it has left the tube, then its pitch drops as it flies away.
        var jet = take.Pink() * take.Wander(45, .9) * [(0, 0), (.07, 1), (.25, .7), (1.1, 0)];
        var whoosh = jet.Band([(0, 380), (.12, 1500), (1.1, 420)], .8) * 2.2 + jet.Lowpass(220) * 1.2 + jet.Highpass(3500) * .5;
        var tube = (take.White(.05) * Envelope.Decay(.05)).Echo(1 / take.Near(190), -.82, 2500).Lowpass(1400) * .5;
        return (ignition + (whoosh + tube).Drive(1.5) * .7).In(Rooms.Moor, .2).Cut(1.5, .6);
    }

    private static Stereo Flight(Take take)
    {
        var jet = take.Pink() * take.Wander(30, .9);
        var nozzle = jet.Band(take.Wander(5, .3) * 950, 2.2) * 1.1;
        return (jet.Band(420, .8) * 1.6 + jet.Lowpass(170) * 1.1 + nozzle + take.White().Highpass(4500) * .02).Drive(1.5);
    }

    private static Stereo Small(Take take) => Explosion(take, 1);

    private static Stereo Large(Take take) => Explosion(take, 2.1);

    private static Stereo HitVehicle(Take take)
    {
        var plate = take.Knock(3200, Mode.OfSheet(take, take.Near(150), .6, 6)) * .8;
        return Explosion(take, .8) + plate;
    }

    private static Stereo Destroyed(Take take)
    {
        // The tank goes first, then the ammunition; the hull tears, and what is left comes down in pieces.
        var second = Explosion(take, 1.2) * .8;
        Signal Tear() => take.Knock(2500, Mode.OfSheet(take, take.Between(170, 420), .35, 4)) * take.Between(.1, .4);
        var tearing = take.Scatter([(0, 45), (.6, 30), (1, 4)], Tear, 1);
        var pieces = take.Repeat(7, () => Piece(take), 1.5, 1.8);
        return Explosion(take, 1.8) + second.At(take.Near(.3, .2)) + tearing.At(.05) + pieces.At(.8) * [(0, 1), (1, 1), (2.6, .3)];
    }

    private static Signal Piece(Take take) =>
        take.Knock(take.Between(1200, 3000), Mode.OfBar(take.Between(240, 900), take.Between(.1, .35))) * take.Between(.08, .3)
        + take.Thump(160, 80, .08) * take.Between(.1, .3);

    /// <summary>
    /// A crack across the whole spectrum, a fireball that darkens, a wave of air below 100 Hz that rolls on, and earth that
    /// rains down.
    /// </summary>
    private static Signal Explosion(Take take, double size)
    {
        double burn = 1.2 * size, roll = 1.9 * size;
        var crack = take.Blast(16000, 3000, .16) * 2.8 + take.Blast(5000, 600, .4 * Math.Sqrt(size)) * 3;
        var fire = take.Pink(burn) * take.Wander(30, .9, burn) * Envelope.Decay(burn, .004);
        var body = fire.Lowpass([(0, 7000), (.07 * size, 1700), (burn * .6, 200)]) * 2.2;
        var wave = take.Thump(take.Near(120) / Math.Sqrt(size), take.Near(46) / Math.Sqrt(size), burn * .8) * .9;
        var rolling = take.Brown(roll).Lowpass(140) * take.Wander(9, .9, roll) * [(0, 0), (.05, 1), (roll, 0)] * .45;
        var earth = take.Scatter([(0, 1), (.15, 60), (.3, 160), (burn * 1.3, 8)],
            () => take.White(.012).Band(take.Between(700, 3200), 1.5) * Envelope.Decay(.012) * take.Between(.04, .25), burn * 1.3);
        return ((body + wave + rolling).Drive(1.2) * .8 + crack + earth * [(0, 1), (burn * .4, 1), (burn * 1.3, 0)])
            .In(Rooms.Moor, .3).Cut(roll * 1.1, roll * .5);
    }
}
