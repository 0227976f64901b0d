namespace Brakmoor.Client.Content;

/// <summary>What lies behind the picture on a card. Both are colourless, to be tinted in the colour of the rarity.</summary>
public static class ItemGrounds
{
    private static readonly (string Outline, float Shine)[] Splinters =
    [
        ("M104 4L134 56L102 92L66 48Z", .34f), ("M140 60L176 104L108 96Z", .3f), ("M60 54L96 96L26 104Z", .22f),
        ("M26 111L96 103L92 190Z", .36f), ("M103 103L176 111L134 152Z", .48f), ("M102 112L129 157L99 196Z", .2f),
        ("M178 62L196 70L188 94L172 80Z", .4f), ("M8 70L26 62L22 88L4 96Z", .3f), ("M156 146L180 132L164 166Z", .32f),
        ("M20 128L44 148L36 162Z", .4f),
    ];

    /// <summary>A whole item stands before a whole disc.</summary>
    public static Sprite Whole { get; } = Sketch.Picture("whole-ground", 200, 200, s =>
    {
        s.Disc(100, 100, 98, Colour.White.Fade(.07f));
        s.Disc(100, 100, 76, Colour.White.Fade(.12f));
    });

    /// <summary>A shard stands before a broken crystal.</summary>
    public static Sprite Broken { get; } = Sketch.Picture("broken-ground", 200, 200, s =>
    {
        foreach (var (outline, shine) in Splinters)
            s.Fill(outline, Colour.Mix(Colour.Black, Colour.White, .22f + shine * .85f));
    });
}
