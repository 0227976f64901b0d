using Brakmoor.Engine.Graphics;
using Raylib_cs;

namespace Brakmoor.Engine.Ui;

/// <summary>Takes what is drawn between begin and end, at a quarter of the size, and blurs it.</summary>
internal sealed class Blur : IDisposable
{
    private const int Shrink = 4;

    /// <summary>The distance between samples, as a fraction of the screen's height.</summary>
    private const float Step = Shrink / 1080f;

    private readonly Shader _shader = new("screen.vert", "backdrop.frag");
    private readonly uint _noVertices = Rlgl.LoadVertexArray();
    private RenderTarget _sharp = new(1, 1), _across = new(1, 1), _blurred = new(1, 1);

    public Texture Result => _blurred.Texture;

    /// <param name="ground">The scene behind all canvases.</param>
    public void Begin(Vector2 screen, Texture? ground)
    {
        int width = Math.Max(1, (int)screen.X / Shrink), height = Math.Max(1, (int)screen.Y / Shrink);
        if (_sharp.Width != width || _sharp.Height != height)
        {
            FreeTargets();
            _sharp = new(width, height);
            _across = new(width, height);
            _blurred = new(width, height);
        }

        _sharp.Use();
        Rlgl.ClearColor(0, 0, 0, byte.MaxValue);
        Rlgl.ClearScreenBuffers();
        if (ground != null)
            Pass(ground, _sharp, Vector2.Zero);
    }

    public void End()
    {
        Pass(_sharp.Texture, _across, new Vector2(Step * _sharp.Height / _sharp.Width, 0));
        Pass(_across.Texture, _blurred, new Vector2(0, Step));
        Gpu.DrawToScreen();
    }

    public void Dispose()
    {
        FreeTargets();
        Rlgl.UnloadVertexArray(_noVertices);
    }

    private void Pass(Texture from, RenderTarget to, Vector2 stride)
    {
        if (_shader.Use() is not { } program)
            return;

        to.Use();
        program.SetTexture("picture", 0, from);
        program.Set("stride", stride);
        Rlgl.EnableVertexArray(_noVertices);
        Rlgl.DrawVertexArray(0, 3);
    }

    private void FreeTargets()
    {
        _sharp.Dispose();
        _across.Dispose();
        _blurred.Dispose();
    }
}
