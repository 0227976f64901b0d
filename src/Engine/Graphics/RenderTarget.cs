using Raylib_cs;

namespace Brakmoor.Engine.Graphics;

/// <summary>What a render target holds.</summary>
public enum TargetFormat
{
    /// <summary>A finished image, one byte per channel.</summary>
    Colour,

    /// <summary>HDR colour before grading, which may be far brighter than white.</summary>
    Light,

    /// <summary>Depth only, readable by shaders.</summary>
    Depth,
}

/// <summary>A texture that can be drawn into. Needs no window until it is first used.</summary>
public sealed unsafe class RenderTarget : IDisposable
{
    private Buffers? _buffers;

    /// <summary>Width and height are at least one pixel.</summary>
    public RenderTarget(int width, int height, TargetFormat format = TargetFormat.Colour, bool hasDepth = false)
    {
        HasDepth = hasDepth || format == TargetFormat.Depth;
        Width = Math.Max(1, width);
        Height = Math.Max(1, height);
        Format = format;
        Texture = new Texture(this);
    }

    public int Width { get; }
    public int Height { get; }
    public TargetFormat Format { get; }
    public bool HasDepth { get; }

    /// <summary>For error messages.</summary>
    public string Name { get; init; } = "";

    /// <summary>Always shows what was last drawn into the target.</summary>
    public Texture Texture { get; }

    internal Vector2 Texel => new(1f / Width, 1f / Height);

    internal uint ColourId => Created.Colour?.Id ?? 0;
    internal uint DepthId => Created.Depth;

    private Buffers Created => _buffers is { Frame.IsValid: true } ? _buffers : _buffers = Create();

    /// <summary>Returns a copy of the pixels, bottom row first; transparent if nothing was ever drawn.</summary>
    public Texture ReadPixels()
    {
        if (Format != TargetFormat.Colour)
            throw new InvalidOperationException($"A target that holds {Format} cannot be read as a picture.");

        byte[] pixels = new byte[Width * Height * 4];
        if (_buffers is { Frame.IsValid: true })
        {
            void* read = Rlgl.ReadTexturePixels(ColourId, Width, Height, PixelFormat.UncompressedR8G8B8A8);
            new Span<byte>(read, pixels.Length).CopyTo(pixels);
            Raylib.MemFree(read);
        }
        return new Texture(Width, Height, pixels) { StartsAtBottom = true };
    }

    /// <summary>Frees its GPU memory. If drawn into again, it starts empty.</summary>
    public void Dispose()
    {
        _buffers?.Frame.Dispose();
        _buffers?.Colour?.Dispose();
    }

    /// <summary>Binds it as the current target.</summary>
    internal void Use()
    {
        Rlgl.EnableFramebuffer(Created.Frame.Id);
        Rlgl.Viewport(0, 0, Width, Height);
    }

    /// <summary>Copies the colours of the current target, which must have the same size.</summary>
    internal void CopyColour()
    {
        Rlgl.EnableTexture(ColourId);
        OpenGl.CopyTargetIntoTexture(Width, Height);
    }

    /// <summary>Copies the depth of the current target, which must have the same size.</summary>
    internal void CopyDepth()
    {
        Rlgl.EnableTexture(Created.Depth);
        OpenGl.CopyTargetIntoTexture(Width, Height);
    }

    private Buffers Create()
    {
        uint current = Rlgl.GetActiveFramebuffer(), frame = Rlgl.LoadFramebuffer();
        var colour = Format == TargetFormat.Depth ? null : new GpuHandle(AttachColour(frame), Rlgl.UnloadTexture);
        uint depth = HasDepth ? AttachDepth(frame) : 0;
        if (colour == null)
        {
            Rlgl.EnableFramebuffer(frame);
            OpenGl.ExpectNoColour();
        }
        if (!Rlgl.FramebufferComplete(frame))
            EngineLog.Error($"The graphics card cannot draw into the target \"{Name}\" of {Width} x {Height} ({Format}).");
        Rlgl.EnableFramebuffer(current);
        return new Buffers(new GpuHandle(frame, Rlgl.UnloadFramebuffer), colour, depth);
    }

    private uint AttachColour(uint frame)
    {
        var pixels = Format == TargetFormat.Colour ? PixelFormat.UncompressedR8G8B8A8 : PixelFormat.UncompressedR16G16B16A16;
        uint colour = Rlgl.LoadTexture(null, Width, Height, pixels, 1);
        Texture.SetSampling(colour, repeats: false, hasMipmaps: false);
        Rlgl.FramebufferAttach(frame, colour, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
        return colour;
    }

    private uint AttachDepth(uint frame)
    {
        uint depth = Rlgl.LoadTextureDepth(Width, Height, false);
        Rlgl.FramebufferAttach(frame, depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        return depth;
    }

    /// <param name="Depth">It is freed with the frame.</param>
    private sealed record Buffers(GpuHandle Frame, GpuHandle? Colour, uint Depth);
}
