/*
 * Makes three gunshots on one plan. A body of blast and thump is driven, a brighter crack is added
 * clean on top, and knocks on small bars follow as the moving parts. The sum then goes through the
 * moor's echo and Cut. Near varies the numbers a little, so the variants of a recipe differ.
 */
using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>Guns: the crack of the powder, the low thump, the moving parts, and the echo from the moor.</summary>
internal static class Guns
{
    public static readonly Recipe[] All =
    [
        new("MachineGunShot", .3, MachineGun) { Variants = 3 },
        new("CannonShot", .8, Cannon) { Variants = 2 },
        new("ShotgunShot", .6, Shotgun) { Variants = 2 },
    ];

    private static Stereo MachineGun(Take take)
    {
        var shot = take.Blast(take.Near(5500, .15), 900, .17) * 2 + take.Thump(take.Near(230, .08), take.Near(98, .08), .12) * 1.2;
        var crack = take.Blast(take.Near(12000, .15), 3000, .07) * .9;
        var bolt = take.Knock(2600, Mode.OfBar(take.Near(640, .08), .05)) * .14;
        // The bolt's delay varies too, so the click does not sit at the same spot in each variant.
        return (shot.Drive(1.4) * .7 + crack + bolt.At(take.Near(.034, .2))).In(Rooms.Moor, .16).Cut(.42, .3);
    }

    private static Stereo Cannon(Take take)
    {
        var shot = take.Blast(take.Near(6500, .1), 380, .3) * 2.6
            + take.Thump(take.Near(180, .06), take.Near(60, .06), .28) * 1.2;
        var crack = take.Blast(12000, 2200, .12) * 1.8;
        var breech = take.Knock(1800, Mode.OfBar(take.Near(310, .06), .16)) * .2;
        return (shot.Drive(1.7) * .8 + crack + breech.At(.16)).In(Rooms.Moor, .28).Cut(1.3, .7);
    }

    private static Stereo Shotgun(Take take)
    {
        // The load leaves the barrel as a cloud: several blasts in quick succession.
        var cloud = take.Repeat(250, () => take.Blast(take.Between(4000, 9000), 900, .08), 1, .02);
        // The cloud is about five blasts, 250 a second for .02 s; each lasts .08, so they blur
        // into one.
        var shot = cloud + take.Blast(5200, 600, .2) * 2 + take.Thump(take.Near(200), take.Near(72), .17) * 1.1;
        var crack = take.Blast(13000, 2500, .08) * 1.4;
        // Two knocks .085 s apart; the shift below puts them at .23 and .315 s.
        var pump = take.Knock(3000, Mode.OfBar(take.Near(820), .05)) * .13
            + (take.Knock(2400, Mode.OfBar(take.Near(590), .07)) * .16).At(.085);
        return (shot.Drive(1.6) * .9 + crack + pump.At(.23)).In(Rooms.Moor, .22).Cut(.85, .45);
    }
}
