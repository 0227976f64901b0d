/*
 * Makes the one-shot sounds of breaking props, each from a first blow and the pieces that follow
 * it. The methods listed in All shape the blow with drive, room and Cut, and use At to set the
 * loose pieces later in time. Wood and Collapse share Splinters and Planks and differ in the rates
 * and times they pass.
 */
using Brakmoor.Engine.Audio.Synthesis;

namespace Brakmoor.Client.Content.Sounds;

/// <summary>Props that break: splintering wood, tumbling drums, a barricade that comes down.</summary>
internal static class Breaking
{
    public static readonly Recipe[] All =
    [
        new("WoodBreak", .9, Wood) { Variants = 3 },
        new("MetalBreak", 1, Metal) { Variants = 2 },
        new("Collapse", 1.6, Collapse),
    ];

    private static Stereo Wood(Take take)
    {
        var snap = take.Crack(1800, .03) + take.Thump(take.Near(170, .1), 80, .09) * .7;
        // The planks join after Cut and stay dry. They start at .18 s and run for .5 s, so about
        // eight knocks end near .68 s, inside the recipe's .9.
        return (snap + Splinters(take, .2)).Drive(1.4).In(Rooms.Yard, .18).Cut(.9, .2) + Planks(take, 16, .5).At(.18);
    }

    private static Stereo Metal(Take take)
    {
        var blow = take.Thump(take.Near(150, .1), 75, .1) * .6 + take.Knock(2200, Mode.OfSheet(take, take.Near(150, .15), .45, 6));
        var bounces = take.Repeat(9, () =>
            take.Knock(1800, Mode.OfSheet(take, take.Between(170, 330), .2, 4)) * take.Between(.15, .45), 1.2, .5);
        // The fade counts from the blow, not from the first bounce, since At comes before it.
        return (blow.Drive(1.3) + bounces.At(.2) * [(0, 1), (.7, .3)]).In(Rooms.Yard, .18).Cut(1, .2);
    }

    private static Stereo Collapse(Take take)
    {
        var blow = take.Thump(120, 52, .25) + take.Blast(3200, 300, .25) * 1.4 + take.Crack(1500, .04);
        return (blow + Splinters(take, .35)).Drive(1.4).In(Rooms.Yard, .25).Cut(1.6, .3) + Planks(take, 22, 1).At(.3);
    }

    /// <summary>
    /// Wood's .2 s gives about 26 splinters, Collapse's .35 s about 45.
    /// </summary>
    private static Signal Splinters(Take take, double seconds) => take.Repeat(130, () =>
        take.White(.014).Band(take.Between(700, 3200), 2) * Envelope.Decay(.014) * take.Between(.5, 2), 2, seconds);

    private static Signal Planks(Take take, double rate, double seconds) =>
        take.Repeat(rate, () => take.Knock(1600, Mode.OfBar(take.Between(190, 520), .06)) * take.Between(.08, .3), 1.4, seconds);
}
