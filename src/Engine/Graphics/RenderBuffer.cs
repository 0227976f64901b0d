namespace Brakmoor.Engine.Graphics;

/// <summary>Describes a render target, and reallocates it only when the wanted size changes.</summary>
/// <param name="downsample">The factor applied to the requested width and height.</param>
public sealed class RenderBuffer(bool requireDepth = false, TargetFormat format = TargetFormat.Colour, float downsample = 1)
{
    public string Name { get; init; } = "";
    public bool RequireDepth => requireDepth;
    public TargetFormat Format => format;
    public float Downsample { get; set; } = downsample;

    /// <summary>Null before the first refresh and after a release.</summary>
    public RenderTarget? RenderTexture { get; private set; }

    /// <summary>Returns true if a new target was allocated.</summary>
    public bool RefreshRT(int width, int height)
    {
        width = Math.Max(1, (int)(Downsample * width));
        height = Math.Max(1, (int)(Downsample * height));
        if (RenderTexture?.Width == width && RenderTexture.Height == height)
            return false;

        ReleaseRT();
        RenderTexture = new RenderTarget(width, height, Format, RequireDepth) { Name = Name };
        return true;
    }

    /// <summary>Refreshes the buffer and returns its target.</summary>
    public RenderTarget SizedFor(int width, int height)
    {
        RefreshRT(width, height);
        return RenderTexture!;
    }

    public RenderTarget SizedFor(RenderTarget source) => SizedFor(source.Width, source.Height);

    public void ReleaseRT()
    {
        RenderTexture?.Dispose();
        RenderTexture = null;
    }
}
