using Brakmoor.Engine.Graphics;
using SkiaSharp;

namespace QV.UI;

/// <summary>The common format of item previews: a transparent square with the item centred and softly outlined in white.</summary>
public static class ItemPicture
{
    /// <summary>Pixels along each side.</summary>
    public const int Size = 512;

    /// <summary>In pixels. The item is scaled to fit this area, which is wider than high, like a card.</summary>
    private const float RoomWidth = 496, RoomHeight = 416;

    /// <summary>More transparent pixels are the outline, which may stick out of the area.</summary>
    private const byte MinItemAlpha = 96;

    /// <summary>In pixels of the render. Thinner features, such as aerials, may stick out of the area.</summary>
    private const int Thinnest = 15;

    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    public static Texture Empty() => new(Size, Size, new byte[Size * Size * 4]) { StartsAtBottom = true };

    /// <param name="photograph">The outlined item on a transparent background, at any position and size.</param>
    public static Texture From(Texture photograph)
    {
        var format = new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var picture = new SKBitmap(format);
        using var surface = SKSurface.Create(format.WithAlphaType(SKAlphaType.Premul));
        if (FindSubject(photograph) is { } subject)
        {
            using var image = SKImage.FromPixelCopy(format.WithSize(photograph.Width, photograph.Height), photograph.Pixels);
            DrawFitted(surface.Canvas, image, subject);
        }

        surface.ReadPixels(format, picture.GetPixels(), format.RowBytes, 0, 0);
        return new Texture(Size, Size, picture.Bytes) { StartsAtBottom = photograph.StartsAtBottom, HasMipmaps = true };
    }

    private static void DrawFitted(SKCanvas canvas, SKImage image, SKRect subject)
    {
        float scale = Math.Min(RoomWidth / subject.Width, RoomHeight / subject.Height);
        var corner = new SKPoint(Size / 2f - subject.MidX * scale, Size / 2f - subject.MidY * scale);
        canvas.DrawImage(image, SKRect.Create(corner, new SKSize(image.Width * scale, image.Height * scale)), Smooth);
    }

    private static SKRect? FindSubject(Texture photograph)
    {
        int[] inRow = new int[photograph.Height], inColumn = new int[photograph.Width];
        for (int row = 0; row < photograph.Height; row++)
        {
            for (int column = 0; column < photograph.Width; column++)
            {
                if (photograph[column, row].Alpha < MinItemAlpha)
                    continue;

                inRow[row]++;
                inColumn[column]++;
            }
        }

        int left = Array.FindIndex(inColumn, count => count > 0), right = Array.FindLastIndex(inColumn, count => count > 0);
        int top = Array.FindIndex(inRow, count => count >= Thinnest), bottom = Array.FindLastIndex(inRow, count => count >= Thinnest);
        return top < 0 ? null : new SKRect(left, top, right + 1, bottom + 1);
    }
}
