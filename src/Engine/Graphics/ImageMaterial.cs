using Raylib_cs;

namespace Brakmoor.Engine.Graphics;

/// <summary>A full-screen shader with its keywords. Each pass reads its input as _MainTex and is compiled with PASS defined.</summary>
/// <param name="shaderName">Its last segment names the fragment shader's file.</param>
internal sealed class ImageMaterial(string shaderName)
{
    private static readonly string[] Passes = [.. Enumerable.Range(0, 4).Select(pass => $"#define PASS {pass}\n")];
    private static readonly ImageMaterial Plain = new("Hidden/PostProcess/Copy");

    // Shared by all materials, because compiled programs last as long as the window.
    private static readonly Dictionary<string, Shader> Shaders = [];
    private static GpuHandle? _noVertices;

    public ShaderFeatures Keywords { get; set; }

    /// <summary>Copies an image, stretching it to the destination's size.</summary>
    public static void Copy(RenderTarget source, RenderTarget? destination) => Plain.Blit(source, destination);

    /// <summary>Copies an image to the screen, which must have the same size.</summary>
    public static void Show(RenderTarget source)
    {
        if (Plain.Begin(source, destination: null, pass: 1) != null)
            Draw();
    }

    /// <summary>Runs the bound program, which must use screen.vert, over the whole target.</summary>
    public static void Draw()
    {
        FollowWindow();
        Rlgl.EnableVertexArray(_noVertices!.Id);
        Rlgl.DrawVertexArray(0, 3);
    }

    public void SetKeyword(ShaderFeatures keyword, bool isOn) => Keywords = isOn ? Keywords | keyword : Keywords & ~keyword;

    /// <summary>Binds a pass, so that its parameters can be set before <see cref="Draw"/>. Returns null if it is broken.</summary>
    /// <param name="destination">Null for the screen.</param>
    public ShaderProgram? Begin(RenderTarget source, RenderTarget? destination, int pass = 0)
    {
        if (destination == null)
            Gpu.DrawToScreen();
        else
            destination.Use();

        var program = FindShader().Use(Keywords, Passes[pass]);
        program?.SetTexture("_MainTex", 0, source.Texture);
        program?.Set("_TexelSize", source.Texel);
        return program;
    }

    /// <summary>Draws a pass that has no parameters.</summary>
    public void Blit(RenderTarget source, RenderTarget? destination)
    {
        if (Begin(source, destination) != null)
            Draw();
    }

    private static void FollowWindow()
    {
        if (_noVertices is { IsValid: true })
            return;

        _noVertices = new GpuHandle(Rlgl.LoadVertexArray(), Rlgl.UnloadVertexArray);
        Shaders.Clear();
    }

    private Shader FindShader()
    {
        FollowWindow();
        if (!Shaders.TryGetValue(shaderName, out var shader))
            Shaders[shaderName] = shader = new Shader("screen.vert", $"{Path.GetFileName(shaderName)}.frag");
        return shader;
    }
}
