/*
 * Draws a shop's ground floor, with its condition chosen by hashes of the seed, so one seed gives
 * one front. Build works outwards from the wall: paint at 0.04, openings at 0.06, glass at 0.07
 * and bars from 0.08, so that flat panels do not share a plane. One value, fate, decides both
 * light and boards. Awning comes last, and a front that has one keeps its name board straight.
 */
using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>The painted timber front of a shop, on a wall at z = 0: pilasters, name board, window, door and awning.</summary>
internal static class Shopfront
{
    private const float Head = 2.75f, Board = 0.8f;

    public static void Build(MeshBuilder builder, float width, string name, uint paint, int seed)
    {
        // The window takes what the door and margins leave, so width must be over 2.3. At width 6
        // it runs from -1.15 to 2.55, and the door from -2.5 to -1.5.
        float window = width - 2.3f, middle = 0.7f, fate = Noise.Hash(seed, 11);
        bool hasAwning = Noise.Hash(seed, 12) < 0.45f, hasSlipped = !hasAwning && Noise.Hash(seed, 17) < 0.5f;
        var timber = Surfaces.Timber.Tint(paint);
        builder.Surface = timber.Tint(Rgb.Scale(paint, 0.8f));
        builder.Panel(0, Head / 2, 0.04f, width, Head);
        builder.Surface = timber;
        builder.Both(_ => builder.Ledge(width / 2 - 0.17f, Head / 2, 0.34f, Head, 0.2f));
        builder.Ledge(middle, 0.72f, window + 0.1f, 0.14f, 0.2f);
        builder.Surface = Facades.Dressing;
        builder.Ledge(0, Head + Board + 0.07f, width + 0.2f, 0.14f, 0.42f);
        // The origin is the board's left end, so a slipped board turns about that end. The x
        // positions inside count from there and not from the middle.
        using (builder.At(-width / 2, Head + Board / 2, 0, roll: hasSlipped ? -7 : 0))
        {
            builder.Surface = timber;
            builder.Ledge(width / 2, 0, width, Board, 0.24f);
            builder.Streaks(width * 0.2f, Board / 2, 0.25f, 1.8f, Board, 0x28221e, seed);
            builder.Streaks(width * 0.85f, Board / 2, 0.25f, 1.2f, Board, 0x28221e, seed + 1);
            builder.Stencil(name, width / 2, 0, 0.27f, 0.52f, Facades.Lettering);
        }

        bool isLit = fate < 0.1f;
        builder.Surface = Facades.Hole;
        builder.Panel(-width / 2 + 1, 1.25f, 0.06f, 1, 2.5f);
        builder.Surface = isLit ? Facades.LitRoom with { Glow = 0.1f } : Facades.Hole;
        builder.Panel(middle, 1.68f, 0.06f, window, 1.8f);
        builder.Surface = Facades.Pane;
        // A lit window gets no glass. Its fate is under 0.1, so it is also boarded further down.
        for (int pane = 0; pane < (isLit ? 0 : 4); pane++)
        {
            float left = middle + (pane / 4f - 0.5f) * window, right = left + window / 4, shard = Noise.Hash(seed, pane, 18);
            // A shard of 0 leaves the lower edge at 1.4 on the left and 2.2 on the right. Near 1
            // it slants the other way, from 2.4 to 0.8.
            builder.Face(Vector3.UnitZ,
                new(left, 2.58f, 0.07f), new(right, 2.58f, 0.07f), new(right, 2.2f - shard * 1.4f, 0.07f), new(left, 1.4f + shard, 0.07f));
        }
        builder.Surface = timber;
        builder.Panel(middle, 2.2f, 0.08f, window, 0.08f);
        for (int bar = 1; bar < 4; bar++)
            builder.Panel(middle + (bar / 4f - 0.5f) * window, 1.68f, 0.09f, 0.09f, 1.8f);
        if (fate is < 0.3f or > 0.7f)
            builder.Boards(middle, 1.55f, window, 1.4f, fate);
        if (hasAwning)
            Awning(builder, width, paint, seed);
    }

    // Striped and torn. It is cloth, so vehicles may brush through it.
    private static void Awning(MeshBuilder builder, float width, uint paint, int seed)
    {
        const int stripes = 10;
        for (int i = 0; i < stripes; i++)
        {
            // Without the cast, whole-number division would put all the strips at the left end.
            float left = (i / (float)stripes - 0.5f) * width, right = left + width / stripes, torn = Noise.Hash(seed, i, 13);
            // A whole strip reaches 1.3 and drops to 2.28. A torn one stops at 0.5 and trails a
            // rag down to 1.67.
            float reach = torn < 0.38f ? 0.5f : 1.3f, low = Head - reach * 0.36f, hem = low - (torn < 0.38f ? 0.9f : 0.2f + torn * 0.12f);
            builder.Surface = Surfaces.Canvas.Tint(i % 2 == 0 ? 0x9c9480 : Rgb.Scale(paint, 1.1f));
            builder.Face(new(0, 0.94f, 0.34f),
                new(left, Head, 0.2f), new(right, Head, 0.2f), new(right, low, reach), new(left, low, reach));
            builder.Face(Vector3.UnitZ, new(left, low, reach), new(right, low, reach), new((left + right) / 2, hem, reach));
        }
    }
}
