namespace Brakmoor.Engine.Mathematics;

/// <summary>Smooth noise on a plane, 0 to 1, the same on every machine. With a period it repeats after that many cells.</summary>
public static class Noise
{
    public static float Hash(int x, int y, int seed = 0)
    {
        uint mixed = (uint)x * 374761393u + (uint)y * 668265263u + (uint)seed * 2246822519u;
        mixed = (mixed ^ mixed >> 13) * 1274126177u;
        return ((mixed ^ mixed >> 16) & 0xffffff) / 16777216f;
    }

    /// <summary>Value noise: a random value at each integer point, smoothly interpolated.</summary>
    public static float Value(float x, float y, int period = 0, int seed = 0)
    {
        int left = (int)MathF.Floor(x), bottom = (int)MathF.Floor(y);
        float across = Soften(x - left);
        return float.Lerp(Row(bottom), Row(bottom + 1), Soften(y - bottom));

        float Row(int row) => float.Lerp(At(left, row, period, seed), At(left + 1, row, period, seed), across);
    }

    /// <summary>Gradient noise: 0.5 at each integer point, varying evenly around that.</summary>
    public static float Perlin(float x, float y)
    {
        int left = (int)MathF.Floor(x), bottom = (int)MathF.Floor(y);
        float across = Soften(x - left);
        return 0.5f + 0.5f * float.Lerp(Row(bottom), Row(bottom + 1), Soften(y - bottom));

        float Row(int row) => float.Lerp(Slope(left, row), Slope(left + 1, row), across);

        float Slope(int column, int row) =>
            (Hash(column, row) < 0.5f ? x - column : column - x) + (Hash(column, row, 1) < 0.5f ? y - row : row - y);
    }

    /// <summary>Several octaves of <see cref="Value"/>.</summary>
    public static float Cloud(float x, float y, int octaves = 4, int period = 0, int seed = 0)
    {
        float sum = 0, total = 0;
        for (int octave = 0; octave < octaves; octave++)
        {
            int zoom = 1 << octave;
            sum += Value(x * zoom, y * zoom, period * zoom, seed + octave * 31) / zoom;
            total += 1f / zoom;
        }
        return sum / total;
    }

    /// <summary>Cellular noise: the distances to the nearest and second-nearest of one random point per cell.</summary>
    public static (float Near, float Next) Cells(float x, float y, int period = 0, int seed = 0)
    {
        int left = (int)MathF.Floor(x), bottom = (int)MathF.Floor(y);
        float near = float.MaxValue, next = float.MaxValue;
        for (int row = bottom - 1; row <= bottom + 1; row++)
            for (int column = left - 1; column <= left + 1; column++)
            {
                var point = new Vector2(column + At(column, row, period, seed), row + At(column, row, period, seed + 77));
                float distance = Vector2.Distance(point, new Vector2(x, y));
                (near, next) = distance < near ? (distance, near) : (near, MathF.Min(next, distance));
            }
        return (near, next);
    }

    private static float At(int x, int y, int period, int seed) =>
        period > 0 ? Hash((x % period + period) % period, (y % period + period) % period, seed) : Hash(x, y, seed);

    private static float Soften(float part) => part * part * part * (part * (part * 6 - 15) + 10);
}
