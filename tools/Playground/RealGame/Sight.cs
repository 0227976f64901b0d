using SkiaSharp;

namespace Brakmoor.Playground.RealGame;

/// <summary>Finds things in a picture of the screen by their colour.</summary>
internal static class Sight
{
    /// <summary>Small enough for the smallest button to cover many cells around its icon, and for letters to cover none.</summary>
    private const int CellSize = 8;

    private const int MinCells = 12, MinPixels = 12;

    private const int HealthBarWidth = 88;

    /// <summary>Returns the middle of the largest even area in this colour, such as a screen's main button.</summary>
    public static (int X, int Y)? FindArea(this SKBitmap picture, Colour colour)
    {
        var cells = new HashSet<(int X, int Y)>();
        for (int y = 0; y < picture.Height / CellSize; y++)
        {
            for (int x = 0; x < picture.Width / CellSize; x++)
            {
                if (IsEven(picture, x * CellSize, y * CellSize, colour))
                    cells.Add((x, y));
            }
        }

        List<(int X, int Y)> largest = [];
        while (cells.Count > 0)
        {
            var area = TakeArea(cells);
            if (area.Count > largest.Count)
                largest = area;
        }

        return largest.Count < MinCells ? null : (Middle(largest.Select(cell => cell.X)), Middle(largest.Select(cell => cell.Y)));
    }

    /// <summary>Returns the column of the leftmost enemy, or null. Only the filled part of its health bar has the enemies' colour.</summary>
    public static int? FindEnemy(this SKBitmap picture) => ColumnsAhead(picture, seen => seen.Is(Hue.Enemy)) is [var left, ..]
        ? left + HealthBarWidth / 2
        : null;

    /// <summary>Returns the middle column of what has such a colour, or null if there is nothing.</summary>
    public static int? FindAhead(this SKBitmap picture, Func<SKColor, bool> isIt) =>
        ColumnsAhead(picture, isIt) is { Count: > 0 } columns ? columns[columns.Count / 2] : null;

    public static bool Is(this SKColor seen, Colour colour)
    {
        const float maxDistance = 0.06f;
        return Vector4.Distance(new Colour((uint)seen).ToVector4(), colour.ToVector4()) < maxDistance;
    }

    /// <summary>Looks above the own vehicle and below the hints. Returns the columns from left to right, or an empty list for a few stray pixels.</summary>
    private static List<int> ColumnsAhead(SKBitmap picture, Func<SKColor, bool> isIt)
    {
        int top = picture.Height * 22 / 100, bottom = picture.Height * 56 / 100;
        List<int> columns = [];
        for (int x = 0; x < picture.Width; x++)
        {
            for (int y = top; y < bottom; y++)
            {
                if (isIt(picture.GetPixel(x, y)))
                    columns.Add(x);
            }
        }

        return columns.Count < MinPixels ? [] : columns;
    }

    private static bool IsEven(SKBitmap picture, int left, int top, Colour colour) =>
        picture.GetPixel(left, top).Is(colour)
        && picture.GetPixel(left + CellSize - 1, top + CellSize - 1).Is(colour)
        && picture.GetPixel(left + CellSize / 2, top + CellSize / 2).Is(colour);

    private static List<(int X, int Y)> TakeArea(HashSet<(int X, int Y)> cells)
    {
        var first = cells.First();
        cells.Remove(first);
        List<(int X, int Y)> area = [first];
        for (int i = 0; i < area.Count; i++)
        {
            var (x, y) = area[i];
            area.AddRange(new[] { (x - 1, y), (x + 1, y), (x, y - 1), (x, y + 1) }.Where(cells.Remove));
        }

        return area;
    }

    private static int Middle(IEnumerable<int> cells) => (cells.Min() + cells.Max() + 1) * CellSize / 2;
}
