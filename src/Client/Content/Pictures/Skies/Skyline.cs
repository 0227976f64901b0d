using System.Collections.Concurrent;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Content;

/// <summary>Hills and pines under a tinted sky, in the shape of a plate: the background of a season, a holiday or a league.</summary>
/// <param name="Sky">The colour at the top.</param>
/// <param name="Glow">The colour at the horizon.</param>
/// <param name="Ground">The colour of the nearest hill.</param>
/// <param name="Horizon">As a fraction of the height, from the top.</param>
public sealed record Skyline(Colour Sky, Colour Glow, Colour Ground, float Horizon = .62f)
{
    private const int Ridges = 3;

    private static readonly ConcurrentDictionary<(Skyline Skyline, float Width, float Height), Sprite> Sprites = [];

    /// <summary>The cut of the lower right corner; null leaves all corners square.</summary>
    public float? Cut { get; init; } = 0;

    public bool HasVillage { get; init; }

    /// <summary>Equal skylines of one size share one sprite.</summary>
    public Sprite Sized(float width, float height) =>
        Sprites.GetOrAdd((this, width, height), _ => Sketch.Picture("skyline", width, height, s => Paint(s, width, height)));

    private void Paint(Sketch s, float width, float height)
    {
        float level = height * Horizon;
        float unit = Math.Min(width, height) / 400;
        using var _ = s.Inside(Cut is { } cut
            ? $"M8 0H{width - 8}Q{width} 0 {width} 8V{height - cut}L{width - cut} {height}H8Q0 {height} 0 {height - 8}V8Q0 0 8 0Z"
            : $"M0 0H{width}V{height}H0Z");
        s.Box(0, level - 1, width, 20 * unit, Glow);
        s.Shade($"M0 0H{width}V{level}H0Z", Sky, Colour.Mix(Sky, Glow, .3f), Glow);
        s.Stars(0, 0, width, level * .8f, count: (int)(width * level / 5000));

        float spacing = (height - level) * .2f;
        for (int index = 0; index < Ridges; index++)
        {
            var colour = Colour.Mix(Glow, Ground, .42f + index * .29f);
            var ridge = new Ridge(0, width, level + spacing * index, 12 * unit, 84 * unit, Seed: index * 2 + 1);
            if (index > 0)
                ridge.PlantWoods(s, colour, 24 * unit * index);
            if (HasVillage && index == 1)
                BuildVillage(s, ridge, unit, colour.Darker(.25f));

            if (index == Ridges - 1)
                s.Fill(ridge.Outline(height), colour);
            else
                s.Shade(ridge.Outline(ridge.Level + spacing + 20 * unit), colour, Colour.Mix(colour, Glow, .2f));
        }
    }

    private static void BuildVillage(Sketch s, Ridge ridge, float unit, Colour colour)
    {
        var random = new Random(4);
        for (float x = 0; x < ridge.Right; x += unit * (24 + random.Next(60)))
        {
            using var _ = s.At(x, ridge.At(x) + 2 * unit, unit * .5f);
            s.Fill("M-18 8V-14H-21L-12 -27H6V-33H11V-27H12L21 -14H18V8Z", colour);
            s.Glow(0, -7, 30, Hue.Ember.Fade(.4f));
            s.Box(-11, -11, 7, 7, Hue.Gorse.Lighter(.3f));
            s.Box(4, -11, 7, 7, Hue.Gorse.Lighter(.3f));
        }
    }
}
