using Brakmoor.Engine.Graphics;
using SkiaSharp;

namespace QV.UI;

/// <summary>The form that all pictures of items share: a clear square, and in its middle the item with a soft white outline.</summary>
public static class ItemPicture
{
    /// <summary>Pixels along each side.</summary>
    public const int Size = 256;

    /// <summary>Pixels. An item is as large as fits in here, which is wider than high, as cards are.</summary>
    private const float RoomWidth = 248, RoomHeight = 208;

    private const float OutlineOpacity = 0.65f, OutlineBlur = 1.2f;

    /// <param name="photograph">The item on a clear ground, anywhere and in any size.</param>
    public static Texture From(Texture photograph)
    {
        var format = new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        using var picture = new SKBitmap(format);
        using var surface = SKSurface.Create(format.WithAlphaType(SKAlphaType.Premul));
        if (FindSubject(photograph) is { } subject)
        {
            using var image = SKImage.FromPixelCopy(format.WithSize(photograph.Width, photograph.Height), photograph.Pixels);
            DrawOutlined(surface.Canvas, image, subject);
        }

        surface.ReadPixels(format, picture.GetPixels(), format.RowBytes, 0, 0);
        return new Texture(Size, Size, picture.Bytes) { StartsAtBottom = photograph.StartsAtBottom };
    }

    private static void DrawOutlined(SKCanvas canvas, SKImage image, SKRect subject)
    {
        var room = SKRect.Create((Size - RoomWidth) / 2, (Size - RoomHeight) / 2, RoomWidth, RoomHeight);
        var white = SKColors.White.WithAlpha((byte)(byte.MaxValue * OutlineOpacity));
        using var outline = SKImageFilter.CreateDropShadow(0, 0, OutlineBlur, OutlineBlur, white);
        using var paint = new SKPaint { ImageFilter = outline };
        canvas.DrawImage(image, subject, room.AspectFit(subject.Size), new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    private static SKRect? FindSubject(Texture photograph)
    {
        int left = int.MaxValue, top = int.MaxValue, right = 0, bottom = 0;
        for (int row = 0; row < photograph.Height; row++)
        {
            for (int column = 0; column < photograph.Width; column++)
            {
                if (photograph[column, row].Alpha == 0)
                    continue;

                (left, top) = (Math.Min(left, column), Math.Min(top, row));
                (right, bottom) = (Math.Max(right, column + 1), row + 1);
            }
        }

        return right == 0 ? null : new SKRect(left, top, right, bottom);
    }
}
