using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Rendering;
using Raylib_cs;

namespace Brakmoor.Engine.Ui;

/// <summary>Captures what is drawn between <see cref="Begin"/> and <see cref="End"/> at a small size, and blurs it.</summary>
internal sealed class BackdropBlur : IDisposable
{
    /// <summary>In pixels. Fixed, so that the blur looks the same at every window size.</summary>
    private const float Height = 270;

    /// <summary>The module's intensity for a fully blurred backdrop.</summary>
    private const float FullIntensity = 0.42f;

    private readonly RenderBuffer _buffer = new() { Name = "Backdrop" };
    private readonly BlurModule _blur = new();

    public Texture? Result => _buffer.RenderTexture?.Texture;

    /// <param name="scene">The image behind all canvases, if there is one.</param>
    public void Begin(Vector2 screen, RenderTarget? scene)
    {
        _buffer.Downsample = MathF.Min(1, Height / screen.Y);
        var target = _buffer.SizedFor((int)screen.X, (int)screen.Y);
        target.Use();
        Rlgl.ClearColor(0, 0, 0, byte.MaxValue);
        Rlgl.ClearScreenBuffers();
        if (scene != null)
            ImageMaterial.Copy(scene, target);
    }

    /// <param name="strength">0 to 1.</param>
    public void End(float strength)
    {
        // Never so low that the module only copies: source and destination are the same target.
        _blur.Intensity = float.Lerp(1.01f / BlurModule.MaxRadius, FullIntensity, strength);
        if (_buffer.RenderTexture is { } target)
            _blur.ProcessImage(target, target);
    }

    public void Dispose()
    {
        _buffer.ReleaseRT();
        _blur.Dispose();
    }
}
