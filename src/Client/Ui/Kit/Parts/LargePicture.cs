using Brakmoor.Engine.Graphics;
using SkiaSharp;

namespace Brakmoor.Client.Ui.Kit;

/// <summary>The pixels of one large sprite.</summary>
internal sealed class LargePicture(Sprite sprite)
{
    /// <summary>In pixels. Above this, sharpness is not worth the memory and the time.</summary>
    private const float MaxLength = 3840;

    private volatile Texture? _texture;
    private float _scale;

    /// <summary>Null until it is first painted. While it is repainted for a larger screen, the old texture stays.</summary>
    public Texture? Texture => _texture;

    /// <summary>Starts painting, unless it is sharp enough for this screen already.</summary>
    public void Request(float screenScale, bool inBackground)
    {
        float scale = Math.Min(screenScale, MaxLength / Math.Max(sprite.Size.X, sprite.Size.Y));
        if (scale <= _scale * 1.25f)
            return;

        _scale = scale;

        // Not on the thread pool, where it could wait for seconds behind a map's bake.
        if (inBackground)
            new Thread(() => Paint(scale)) { IsBackground = true, Name = nameof(LargePicture) }.Start();
        else
            Paint(scale);
    }

    // The canvas multiplies a texture by its alpha as it draws.
    private static byte[] WithStraightAlpha(SKBitmap painted)
    {
        using var straight = new SKBitmap(painted.Info.WithAlphaType(SKAlphaType.Unpremul));
        using var pixels = painted.PeekPixels();
        pixels.ReadPixels(straight.Info, straight.GetPixels(), straight.RowBytes);
        return straight.Bytes;
    }

    private void Paint(float scale)
    {
        try
        {
            var size = Vector2.Max(Vector2.One, Vector2.Round(sprite.Size * scale));
            using var bitmap = new SKBitmap(new SKImageInfo((int)size.X, (int)size.Y, SKColorType.Rgba8888, SKAlphaType.Premul));
            using var canvas = new SKCanvas(bitmap);
            canvas.Clear();
            canvas.Scale(size.X / sprite.Size.X, size.Y / sprite.Size.Y);
            sprite.At(sprite.Size).Draw(canvas, SKRect.Create(sprite.Size.X, sprite.Size.Y));
            if (scale == _scale)
                _texture = new Texture(bitmap.Width, bitmap.Height, WithStraightAlpha(bitmap));
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, sprite.Name);
        }
    }
}
