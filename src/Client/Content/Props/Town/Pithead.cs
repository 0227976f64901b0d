/*
 * Draws a headframe whose legs rise from the piers that Pier returns. Frame builds one half inside
 * Both, which repeats it on the other side of x, then adds what spans or hangs between the halves:
 * braces, deck, lamps and cage. SideFrame and BakedLamp therefore describe one side, while
 * BraceAcross mirrors x by itself. Wheels, rails and bracing take their heights from Deck and move
 * with it.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The winding frame of the pit: two wheels, a cage that hangs in the air, and ropes to the engine house at +z.</summary>
public sealed record Pithead : PierFrame
{
    private const float Deck = 18, HalfDeck = 2.1f, Wheel = 3.1f, LegTop = -5, StayTop = -0.8f;

    private static readonly Surface Paint = Surfaces.Enamel with { Colour = 0x84402e, Gloss = 0.3f };

    protected override void Frame(MeshBuilder builder, int seed)
    {
        builder.Both(side =>
        {
            // The hub is a radius and 0.5 above Deck, at 21.6, so the rim clears the deck plate,
            // which rises 0.35 above that line.
            Vector3 hub = new(1.1f, Deck + Wheel + 0.5f, side > 0 ? -4.6f : -1.4f);
            builder.Surface = Paint;
            SideFrame(builder);
            builder.Bar(0.18f, 4, [new(1.5f, Deck, hub.Z - 1.8f), hub with { X = 1.5f }, new(1.5f, Deck, hub.Z + 1.8f)]);
            builder.Surface = Facades.Iron;
            builder.Sheave(hub, Wheel, spokes: 14);
            // The offset has a length of almost 1, so times Wheel it lands on the rim. From there
            // the rope leaves nearly at a tangent on both wheels, though their hubs differ in z.
            builder.Bar(0.065f, 3, [hub + new Vector3(0, 0.78f, 0.62f) * Wheel, new(1.1f, 8, 19)]);
            BakedLamp(builder);
        });

        builder.Surface = Paint;
        BraceAcross(builder, Pier(2), new(HalfDeck, Deck, LegTop));
        BraceAcross(builder, Pier(0), new(HalfDeck, Deck, StayTop));
        builder.Box(0, Deck, -3, HalfDeck * 2 + 1, 0.7f, 9.4f, bevel: 0);
        foreach (int side in (int[])[-1, 1])
        {
            using (builder.At(side * (HalfDeck + 0.5f), Deck, -3, yaw: side * 90))
                builder.WallLamp(0, -1);
        }
        Cage(builder);
    }

    // The lowest storey stays open for vehicles and the camera.
    private static void BraceAcross(MeshBuilder builder, Vector3 foot, Vector3 top)
    {
        // Storey 1 runs from a quarter to a half of the way up, storey 3 from three quarters to
        // the top.
        for (int storey = 1; storey < 4; storey++)
        {
            Vector3 low = Vector3.Lerp(foot, top, storey / 4f), high = Vector3.Lerp(foot, top, (storey + 1) / 4f);
            builder.CrossBrace((low, high), (low with { X = -low.X }, high with { X = -high.X }));
        }
    }

    private static void SideFrame(MeshBuilder builder)
    {
        Vector3 leg = new(HalfDeck, Deck, LegTop), stay = new(HalfDeck, Deck, StayTop);
        builder.Girder(Pier(2), leg, Vector3.UnitZ * 1.15f);
        builder.Girder(Pier(0), stay, Vector3.UnitZ * 1.35f);
        builder.Girder(Vector3.Lerp(Pier(2), leg, 0.4f), Vector3.Lerp(Pier(0), stay, 0.4f), Vector3.UnitY, chord: 0.14f);
        builder.CrossBrace(Between(Pier(2), leg, 0.42f, 0.72f), Between(Pier(0), stay, 0.42f, 0.72f));
        builder.CrossBrace(Between(Pier(2), leg, 0.72f, 1), Between(Pier(0), stay, 0.72f, 1));

        const float rail = HalfDeck + 0.45f, hand = Deck + 1.4f;
        // The rail starts and ends at x = 0, where it meets its mirrored half.
        builder.Bar(0.065f, 3, [new(0, hand, -7.6f), new(rail, hand, -7.6f), new(rail, hand, 1.6f), new(0, hand, 1.6f)]);
        // Posts fall at -7.6, -5.76 and so on to 1.6. The limit of 1.7 leaves room for rounding,
        // which could otherwise drop the last one.
        for (float z = -7.6f; z < 1.7f; z += 1.84f)
            builder.Bar(0.05f, 3, [new(rail, Deck, z), new(rail, hand, z)]);

        static (Vector3, Vector3) Between(Vector3 foot, Vector3 top, float low, float high) =>
            (Vector3.Lerp(foot, top, low), Vector3.Lerp(foot, top, high));
    }

    private static void BakedLamp(MeshBuilder builder)
    {
        builder.Surface = Facades.Iron;
        builder.Bar(0.11f, 4, [Pier(1), Pier(1) + new Vector3(0, 3.6f, 0), Pier(1) + new Vector3(-1.2f, 4.2f, 0)]);
        using (builder.At(Pier(1) + new Vector3(-1.2f, 3.5f, 0), scale: 1.25f))
            builder.Lantern();
    }

    private static void Cage(MeshBuilder builder)
    {
        using var _ = builder.At(0, 8.2f, -4.4f, yaw: 14);
        builder.Surface = Surfaces.Enamel.Tint(0x94783a);
        builder.Box(0, 0.4f, 0, 2, 0.9f, 2.6f, bevel: 0);
        builder.Taper(0, 3, 0, 2.1f, 0.5f, 2.7f, 0.8f, 1, bevel: 0);
        for (int post = 0; post < 6; post++)
        {
            // The remainder picks the side and the whole-number division the row: post 3 gives x =
            // 0.9 and z = 0.
            var foot = new Vector3(post % 2 * 1.8f - 0.9f, 0.8f, post / 2 * 1.2f - 1.2f);
            builder.Bar(0.07f, 3, [foot, foot with { Y = 2.8f }]);
        }
        builder.Surface = Facades.Iron;
        // Heights count from the cage's origin at 8.2, so that is taken off for the rope to end at
        // Deck.
        builder.Bar(0.065f, 3, [new(0, 3, 0), new(0, Deck - 8.2f, 0)]);
    }
}
