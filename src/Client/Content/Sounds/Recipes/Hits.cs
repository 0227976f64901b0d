using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>
/// Impacts: a short ring on armour, a dull thud on earth, a tone on the shield. A player also hears their own hits as ticks.
/// </summary>
internal static class Hits
{
    public static readonly Recipe[] All =
    [
        new("BulletHitVehicle", .3, Metal) { Variants = 4 },
        new("BulletHitGround", .3, Ground) { Variants = 3 },
        new("BulletHitShield", .4, Shield) { Variants = 3 },
        new("HitConfirmed", .08, take => take.Knock(1500, Mode.OfBar(587.33, .04)) * .7 + take.Thump(320, 200, .03)) { Loudness = -25 },
        new("CriticalHitConfirmed", .3, CriticalTick) { Loudness = -21 },
    ];

    private static Stereo Metal(Take take)
    {
        // Thick plate with a vehicle behind it: dense modes that last a tenth of a second, not a bell.
        var plate = take.Knock(take.Near(3300, .2), Mode.OfSheet(take, take.Near(340, .25), .2, 6));
        return (plate + take.Thump(take.Near(260, .15), 120, .05) * .5 + take.Crack(2200, .012) * .5).Drive(1.3).In(Rooms.Yard, .12)
            .Cut(.3, .1);
    }

    private static Stereo CriticalTick(Take take)
    {
        var ring = take.Knock(1700, Mode.OfBar(587.33, .2)) * .7 + take.Knock(1700, Mode.OfBar(880, .16)) * .5;
        return (ring + take.Thump(260, 110, .07)).Drive(1.2);
    }

    private static Stereo Ground(Take take)
    {
        var thud = take.Thump(take.Near(190, .15), 84, .07) * .7 + take.Blast(take.Near(2600, .3), 350, .1) * 2;
        var dirt = take.Repeat(150, () =>
            take.White(.012).Band(take.Between(900, 3400), 1.2) * Envelope.Decay(.012) * take.Between(.2, .9), 2, .22);
        return thud.Drive(1.3) + dirt.At(.012) * [(0, 1), (.24, 0)];
    }

    private static Stereo Shield(Take take)
    {
        double hz = take.One(587.3, 698.5, 880);   // D, F, A: in tune with the music
        var glass = take.Sine([(0, hz * 1.03), (.05, hz)], .35) * Envelope.Decay(.32)
            + take.Sine(hz * 2.01, .25) * Envelope.Decay(.17) * .4;
        var wobble = take.Sine([(0, 250), (.3, 130)], .35) * Envelope.Decay(.2) * .8;
        return (glass + wobble + take.White(.03).Band(3000, .8) * Envelope.Decay(.03) * .8).Drive(1.2).Echo(.031, .35, 2200);
    }
}
