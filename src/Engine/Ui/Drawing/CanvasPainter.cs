using Brakmoor.Engine.Graphics;
using Brakmoor.Engine.Rendering;
using Raylib_cs;

namespace Brakmoor.Engine.Ui;

/// <summary>Renders the canvases: uploads what changed, and usually needs one draw call per canvas.</summary>
internal sealed unsafe class CanvasPainter : IPainter
{
    private readonly Screen _screen;
    private readonly Stage _stage;
    private readonly AtlasPicture _atlasPicture;
    private readonly Shader _shader = new("canvas.vert", "canvas.frag");
    private readonly uint _indices = QuadBuffer.LoadIndices();
    private readonly Dictionary<Canvas, QuadBuffer> _buffers = [];
    private readonly List<(QuadBuffer Buffer, Run Run)> _runs = [];
    private readonly BackdropBlur _blur = new();
    private (uint Id, int Size) _atlas;

    public CanvasPainter(World world)
    {
        _screen = world.Screen;
        _stage = world.Stage;
        _atlasPicture = new AtlasPicture(_screen.Atlas);
    }

    public void Paint(int width, int height)
    {
        Gpu.TakeOver();
        FreeBuffers();
        int first = UploadCanvases();
        if (_runs.Count == 0 || _shader.Use() is not { } program)
            return;

        try
        {
            UploadAtlas();
            Begin(program);
            for (int i = 0; i < _runs.Count; i++)
            {
                if (_runs[i].Run.Source.IsBlurredScreen)
                    BlurUpTo(program, i);
                if (i >= first)
                    Draw(program, _runs[i].Buffer, _runs[i].Run);
            }
        }
        finally
        {
            Gpu.HandBack();
        }
    }

    public void Dispose()
    {
        foreach (var buffer in _buffers.Values)
            buffer.Free();
        _blur.Dispose();
        _atlasPicture.Dispose();
        Rlgl.UnloadVertexBuffer(_indices);
        Rlgl.UnloadTexture(_atlas.Id);
    }

    // Lists the runs to draw. Returns the first visible one, since a window's backdrop hides everything behind it.
    private int UploadCanvases()
    {
        int first = 0;
        _runs.Clear();
        foreach (var canvas in _screen.Canvases)
        {
            if (!_buffers.TryGetValue(canvas, out var buffer))
                _buffers[canvas] = buffer = new QuadBuffer(_indices);
            buffer.Update(canvas.Batch);
            foreach (var run in canvas.Batch.Runs)
            {
                if (run.Source.IsBlurredScreen && canvas.Batch.Hides(run, _screen.Size))
                    first = _runs.Count;
                _runs.Add((buffer, run));
            }
        }
        return first;
    }

    // Canvases come and go with windows and lists.
    private void FreeBuffers()
    {
        foreach (var (canvas, buffer) in _buffers)
        {
            if (canvas.IsRunning)
                continue;

            buffer.Free();
            _buffers.Remove(canvas);
        }
    }

    private void Begin(ShaderProgram shader)
    {
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);   // unbinds the shader, so it comes first
        Rlgl.DisableBackfaceCulling();
        shader.Use();
        shader.Set("screen", _screen.Size);
    }

    private void Draw(ShaderProgram shader, QuadBuffer buffer, Run run)
    {
        var texture = run.Source.IsBlurredScreen ? _blur.Result : run.Source.Texture;
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableTexture(texture?.Id ?? _atlas.Id);
        shader.Set("texels", new Vector2(texture == null ? _atlas.Size : 1));
        shader.Set("isStraight", texture == null ? 0f : 1f);
        buffer.Draw(run.First, run.Count);
    }

    // Draws everything behind a run at reduced size and blurs it.
    private void BlurUpTo(ShaderProgram shader, int end)
    {
        _blur.Begin(_screen.Size, _stage.Painter?.Frame());
        Begin(shader);
        for (int i = 0; i < end; i++)
            Draw(shader, _runs[i].Buffer, _runs[i].Run);
        _blur.End(_runs[end].Run.Source.Blur);
        Begin(shader);
    }

    private void UploadAtlas()
    {
        int size = _screen.Atlas.Size;
        if (_atlas.Size != size)
        {
            Rlgl.UnloadTexture(_atlas.Id);
            _atlas = (Rlgl.LoadTexture(null, size, size, PixelFormat.UncompressedR8G8B8A8, 1), size);
            Texture.SetSampling(_atlas.Id, repeats: false, hasMipmaps: false);
        }

        var (from, to) = _atlasPicture.Paint();
        if (from >= to)
            return;

        fixed (byte* pixels = _atlasPicture.Lines(from, to))
            Rlgl.UpdateTexture(_atlas.Id, 0, from, size, to - from, PixelFormat.UncompressedR8G8B8A8, pixels);
    }
}
