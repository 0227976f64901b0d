namespace Brakmoor.Client.Content;

/// <summary>A line of hills across a picture; y points down.</summary>
/// <param name="Swing">How far the hills rise above and sink below the level.</param>
/// <param name="Wavelength">The width of the largest hills, per radian.</param>
internal sealed record Ridge(float Left, float Right, float Level, float Swing, float Wavelength, int Seed)
{
    private const float Step = 8;

    /// <summary>One large hill on top of the others.</summary>
    public (float X, float Height, float Reach) Hill { get; init; } = (0, 0, 1);

    public float At(float x)
    {
        float waves = MathF.Sin(x / Wavelength + Seed) + .4f * MathF.Sin(x / Wavelength * 2.3f + Seed * 2);
        return Level + waves * Swing - Hill.Height * MathF.Exp(-MathF.Pow(MathF.Abs(x - Hill.X) / Hill.Reach, 2.6f));
    }

    /// <summary>The polygon between the crest and a horizontal line below it.</summary>
    public Vector2[] Outline(float bottom)
    {
        var crest = Enumerable.Range(0, (int)((Right - Left) / Step) + 2).Select(step => Math.Min(Right, Left + step * Step));
        return [.. crest.Select(x => new Vector2(x, At(x))), new(Right, bottom), new(Left, bottom)];
    }

    /// <summary>Draws pines along the crest, with clearings between the woods.</summary>
    public void PlantWoods(Sketch s, Colour colour, float treeHeight)
    {
        var random = new Random(Seed);
        for (float x = Left; x < Right; x += treeHeight * .28f * (.5f + random.NextSingle()))
        {
            float growth = MathF.Sin(x / Wavelength * 1.7f + Seed * 1.7f);
            float height = treeHeight * (.55f + .25f * growth + .35f * random.NextSingle());
            if (growth > -.2f)
                Silhouettes.Pine(s, x, At(x) + height / 6, height, colour);
        }
    }
}
