using Raylib_cs;

namespace Brakmoor.Engine.Graphics;

/// <summary>What a render target holds.</summary>
public enum TargetFormat
{
    /// <summary>A finished picture, a byte for each part.</summary>
    Colour,

    /// <summary>Light before grading, which may be far brighter than white.</summary>
    Light,

    /// <summary>Light, and a depth to test against.</summary>
    LightAndDepth,

    /// <summary>Only a depth, which shaders can read.</summary>
    Depth,
}

/// <summary>A picture that can be drawn into. Needs no window until then.</summary>
public sealed unsafe class RenderTarget : IDisposable
{
    private uint _frame, _colour, _depth;

    /// <summary>An edge below one pixel becomes one.</summary>
    public RenderTarget(int width, int height, TargetFormat format = TargetFormat.Colour)
    {
        (Width, Height, Format) = (Math.Max(1, width), Math.Max(1, height), format);
        Texture = new Texture(this);
    }

    ~RenderTarget() => Dispose();

    public int Width { get; }
    public int Height { get; }
    public TargetFormat Format { get; }

    /// <summary>Always shows what was last drawn into the target.</summary>
    public Texture Texture { get; }

    internal Vector2 Texel => new(1f / Width, 1f / Height);

    internal uint ColourId
    {
        get
        {
            Create();
            return _colour;
        }
    }

    internal uint DepthId
    {
        get
        {
            Create();
            return _depth;
        }
    }

    /// <summary>A copy of the picture, lowest row first; all clear if nothing was ever drawn into it.</summary>
    public Texture ReadPixels()
    {
        if (Format != TargetFormat.Colour)
            throw new InvalidOperationException($"A target that holds {Format} cannot be read as a picture.");

        var pixels = new byte[Width * Height * 4];
        if (_colour != 0)
        {
            void* read = Rlgl.ReadTexturePixels(_colour, Width, Height, PixelFormat.UncompressedR8G8B8A8);
            new Span<byte>(read, pixels.Length).CopyTo(pixels);
            Raylib.MemFree(read);
        }
        return new Texture(Width, Height, pixels) { StartsAtBottom = true };
    }

    /// <summary>Gives its memory on the graphics card back; drawn into again, it starts empty.</summary>
    public void Dispose()
    {
        // The depth goes with the frame buffer.
        Gpu.ReleaseLater(Rlgl.UnloadFramebuffer, _frame);
        Gpu.ReleaseLater(Rlgl.UnloadTexture, _colour);
        _frame = _colour = _depth = 0;
    }

    /// <summary>What is drawn from now on goes here.</summary>
    internal void Use()
    {
        Create();
        Rlgl.EnableFramebuffer(_frame);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    private void Create()
    {
        if (_frame != 0)
            return;

        uint current = Rlgl.GetActiveFramebuffer();
        _frame = Rlgl.LoadFramebuffer();
        if (Format != TargetFormat.Depth)
        {
            var pixels = Format == TargetFormat.Colour ? PixelFormat.UncompressedR8G8B8A8 : PixelFormat.UncompressedR16G16B16A16;
            _colour = Rlgl.LoadTexture(null, Width, Height, pixels, 1);
            Texture.SetSampling(_colour, repeats: false, hasMipmaps: false);
            Rlgl.FramebufferAttach(_frame, _colour, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        }
        if (Format is TargetFormat.Depth or TargetFormat.LightAndDepth)
        {
            bool isOnlyTested = Format == TargetFormat.LightAndDepth;
            _depth = Rlgl.LoadTextureDepth(Width, Height, isOnlyTested);
            var kind = isOnlyTested ? FramebufferAttachTextureType.Renderbuffer : FramebufferAttachTextureType.Texture2D;
            Rlgl.FramebufferAttach(_frame, _depth, FramebufferAttachType.Depth, kind, 0);
        }
        if (!Rlgl.FramebufferComplete(_frame))
            EngineLog.Error($"The graphics card cannot draw into a target of {Width} x {Height} ({Format}).");
        Rlgl.EnableFramebuffer(current);
    }
}
