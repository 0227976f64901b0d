using System.Runtime.InteropServices;
using Raylib_cs;
using SkiaSharp;

namespace Brakmoor.Engine.Graphics;

/// <summary>An RGBA texture, one byte per channel. Needs no window until it is first drawn.</summary>
public sealed unsafe class Texture
{
    private const int BytesPerPixel = 4;

    private readonly byte[] _pixels;
    private readonly RenderTarget? _target;
    private GpuHandle? _sent;
    private bool _isStale;

    public Texture(int width, int height, byte[] pixels)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(width);
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(height);
        ArgumentOutOfRangeException.ThrowIfNotEqual(pixels.Length, (long)width * height * BytesPerPixel);
        Width = width;
        Height = height;
        _pixels = pixels;
    }

    internal Texture(RenderTarget target)
    {
        Width = target.Width;
        Height = target.Height;
        StartsAtBottom = true;
        _pixels = [];
        _target = target;
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>Whether the first row is the bottom one, as in everything that a camera renders.</summary>
    public bool StartsAtBottom { get; init; }

    public bool Repeats { get; init; }

    /// <summary>Whether mipmaps are generated.</summary>
    public bool HasMipmaps { get; init; }

    /// <summary>Row by row; empty for a render target's texture. After writing to them, call <see cref="Changed"/>.</summary>
    public Span<byte> Pixels => _pixels;

    /// <summary>The GPU id. The texture is uploaded on first access.</summary>
    internal uint Id
    {
        get
        {
            if (_target != null)
                return _target.ColourId;
            return _sent is { IsValid: true } && !_isStale ? _sent.Id : Send();
        }
    }

    /// <summary>Creates a square texture on all cores from a function of (u, v). Coordinates and channels are 0 to 1.</summary>
    public static Texture Paint(int size, Func<float, float, Vector4> colour, bool repeats = false)
    {
        byte[] pixels = new byte[size * size * BytesPerPixel];
        Cores.For(size, y =>
        {
            var row = MemoryMarshal.Cast<byte, Colour>(pixels.AsSpan()).Slice(y * size, size);
            for (int x = 0; x < size; x++)
                row[x] = Colour.FromFloats(colour((x + 0.5f) / size, (y + 0.5f) / size));
        });
        return new Texture(size, size, pixels) { Repeats = repeats, HasMipmaps = true };
    }

    /// <summary>The pixel at (x, y), clamped to the edges.</summary>
    public Colour this[int x, int y] =>
        MemoryMarshal.Cast<byte, Colour>(Pixels)[Math.Clamp(y, 0, Height - 1) * Width + Math.Clamp(x, 0, Width - 1)];

    public void Changed() => _isStale = true;

    /// <summary>Decodes an image file. Returns null if the bytes are not an image.</summary>
    public static Texture? FromEncoded(byte[] file)
    {
        using var codec = SKCodec.Create(new MemoryStream(file));
        if (codec == null)
            return null;

        var format = new SKImageInfo(codec.Info.Width, codec.Info.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        return codec.GetPixels(format, out byte[] pixels) == SKCodecResult.Success
            ? new Texture(format.Width, format.Height, pixels)
            : null;
    }

    /// <summary>Encodes the texture as a PNG file, the right way up.</summary>
    public byte[] ToPng()
    {
        if (_target != null)
            return _target.ReadPixels().ToPng();

        int stride = Width * BytesPerPixel;
        byte[] upright = new byte[_pixels.Length];
        for (int y = 0; y < Height; y++)
            _pixels.AsSpan((StartsAtBottom ? Height - 1 - y : y) * stride, stride).CopyTo(upright.AsSpan(y * stride));
        using var image = SKImage.FromPixelCopy(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), upright);
        using var file = image.Encode(SKEncodedImageFormat.Png, 100);
        return file.ToArray();
    }

    internal static void SetSampling(uint id, bool repeats, bool hasMipmaps)
    {
        int wrap = repeats ? Rlgl.TEXTURE_WRAP_REPEAT : Rlgl.TEXTURE_WRAP_CLAMP;
        int shrink = hasMipmaps ? Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST : Rlgl.TEXTURE_FILTER_LINEAR;
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, shrink);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, wrap);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, wrap);
    }

    private uint Send()
    {
        fixed (byte* pixels = _pixels)
        {
            if (_sent is { IsValid: true })
                Rlgl.UpdateTexture(_sent.Id, 0, 0, Width, Height, PixelFormat.UncompressedR8G8B8A8, pixels);
            else
                _sent = new GpuHandle(Rlgl.LoadTexture(pixels, Width, Height, PixelFormat.UncompressedR8G8B8A8, 1), Rlgl.UnloadTexture);
        }

        int levels = 1;
        if (HasMipmaps)
            Rlgl.GenTextureMipmaps(_sent.Id, Width, Height, PixelFormat.UncompressedR8G8B8A8, &levels);
        SetSampling(_sent.Id, Repeats, HasMipmaps);
        _isStale = false;
        return _sent.Id;
    }
}
