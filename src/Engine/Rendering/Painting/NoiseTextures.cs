using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>The small repeating textures that give every surface its grain.</summary>
internal sealed class NoiseTextures
{
    private const int Size = 512;

    public NoiseTextures()
    {
        var baked = BakeCache.Shared.Get("Engine/Noise", static () => new Baked()
            .Add(nameof(Wear), Texture.Paint(Size, WearAt, repeats: true))
            .Add(nameof(Gravel), PaintGravel())
            .Add(nameof(Clouds), Texture.Paint(Size, CloudAt, repeats: true)));
        Wear = baked.Texture(nameof(Wear));
        Gravel = baked.Texture(nameof(Gravel));
        Clouds = baked.Texture(nameof(Clouds));
    }

    /// <summary>Red: stains. Green: grain. Blue: where edges chip.</summary>
    public Texture Wear { get; }

    /// <summary>Red and green: slope. Blue: height. Alpha: tone.</summary>
    public Texture Gravel { get; }

    public Texture Clouds { get; }

    private static Vector4 WearAt(float u, float v) => new(
        Spread(Tiled(u, v, 5, octaves: 5, seed: 1)),
        Tiled(u, v, 64, octaves: 2, seed: 5),
        Spread(Tiled(u, v, 18, octaves: 3, seed: 9)),
        1);

    private static Vector4 CloudAt(float u, float v)
    {
        const float swirl = 0.35f / 4;
        float x = u + Tiled(u, v, 8, octaves: 3, seed: 21) * swirl, y = v + Tiled(u, v, 8, octaves: 3, seed: 22) * swirl;
        return new Vector4(new Vector3(Spread(Tiled(x, y, 4, octaves: 6, seed: 20))), 1);
    }

    private static Texture PaintGravel()
    {
        float[][] heights = BakeCache.InParallel(Size, Row);
        return Texture.Paint(Size, (u, v) =>
        {
            int x = (int)(u * Size), y = (int)(v * Size);
            var slope = new Vector2(Height(x - 1, y) - Height(x + 1, y), Height(x, y - 1) - Height(x, y + 1));
            return new Vector4(new Vector2(0.5f) + slope * 3.2f, Height(x, y), 0.15f + Height(x, y) * 0.75f);
        }, repeats: true);

        static float[] Row(int y) => [.. Enumerable.Range(0, Size).Select(x => GravelHeight(x / (float)Size, y / (float)Size))];

        float Height(int x, int y) => heights[(y + Size) % Size][(x + Size) % Size];
    }

    private static float GravelHeight(float u, float v)
    {
        float pebbles = MathF.Max(0, 1 - Noise.Cells(u * 26, v * 26, period: 26, seed: 4).Near * 1.7f);
        float stones = MathF.Max(0, 1 - Noise.Cells(u * 9, v * 9, period: 9, seed: 8).Near * 3.4f);
        return Tiled(u, v, 10, octaves: 5, seed: 2) * 0.75f + pebbles * 0.2f + stones * 0.35f;
    }

    private static float Tiled(float u, float v, int cells, int octaves, int seed) =>
        Noise.Cloud(u * cells, v * cells, octaves, cells, seed);

    // Summed octaves cluster around 0.5.
    private static float Spread(float noise) => MathX.Clamp01((noise - 0.5f) * 1.7f + 0.5f);
}
