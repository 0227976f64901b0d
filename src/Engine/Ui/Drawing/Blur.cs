using Brakmoor.Engine.Graphics;
using Raylib_cs;

namespace Brakmoor.Engine.Ui;

/// <summary>Takes what is drawn between begin and end, at a quarter of the size, and blurs it.</summary>
internal sealed class Blur : IDisposable
{
    private const int Shrink = 4;

    /// <summary>From one sample to the next, as a part of the screen's height.</summary>
    private const float Step = Shrink / 1080f;

    private const string VertexShader = """
        #version 330
        out vec2 uv;
        void main()
        {
            uv = vec2(gl_VertexID & 1, gl_VertexID >> 1) * 2.0;
            gl_Position = vec4(uv * 2.0 - 1.0, 0.0, 1.0);
        }
        """;

    private const string FragmentShader = """
        #version 330
        uniform sampler2D picture;
        uniform vec2 stride;
        in vec2 uv;
        out vec4 pixel;
        void main()
        {
            float weights[7] = float[](0.160, 0.147, 0.115, 0.076, 0.043, 0.021, 0.018);
            vec3 sum = texture(picture, uv).rgb * weights[0];
            for (int i = 1; i < 7; i++)
                sum += (texture(picture, uv + stride * i).rgb + texture(picture, uv - stride * i).rgb) * weights[i];
            pixel = vec4(sum, 1.0);
        }
        """;

    private readonly ShaderProgram? _shader;
    private readonly uint _noVertices = Rlgl.LoadVertexArray();
    private RenderTarget _sharp = new(1, 1), _across = new(1, 1), _blurred = new(1, 1);

    public Blur()
    {
        _shader = ShaderProgram.Compile(VertexShader, FragmentShader, out string complaint);
        if (_shader == null)
            EngineLog.Error($"The shader that blurs the screen does not compile; windows stand on black: {complaint}");
    }

    public Texture Result => _blurred.Texture;

    /// <param name="ground">What lies below all canvases.</param>
    public void Begin(Vector2 screen, Texture? ground)
    {
        int width = Math.Max(1, (int)screen.X / Shrink), height = Math.Max(1, (int)screen.Y / Shrink);
        if (_sharp.Width != width || _sharp.Height != height)
        {
            FreeTargets();
            (_sharp, _across, _blurred) = (new(width, height), new(width, height), new(width, height));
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
        if (_shader == null)
            return;

        to.Use();
        _shader.Use();
        _shader.SetTexture("picture", 0, from);
        _shader.Set("stride", stride);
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
