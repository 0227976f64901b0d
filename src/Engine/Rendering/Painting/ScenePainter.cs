using System.Threading.Tasks;
using Brakmoor.Engine.Graphics;
using Raylib_cs;

namespace Brakmoor.Engine.Rendering;

/// <summary>Renders a stage's cameras: shadows, opaque meshes, sky, transparent objects, then post-processing.</summary>
public sealed class ScenePainter : IPainter
{
    // A portrait is supersampled, because its outline has no background to be smoothed against.
    private const int PortraitOversize = 2;

    // A camera that glides to a stop rests for single frames before it has arrived.
    private const int FramesUntilSharp = 10;

    private readonly Stage _stage;
    private readonly Shaders _shaders = new();
    private readonly MeshSender _sender = new();
    private readonly DrawList _meshes = new();
    private readonly SpriteBatch _sprites = new();
    private readonly StillScene _still = new();
    private readonly Lighting _lighting;

    // Generated while the game starts; the first camera that draws waits for them.
    private readonly Task<NoiseTextures> _noise = Task.Run(static () => new NoiseTextures());
    private CameraBuffers? _shown;

    internal ScenePainter(Stage stage)
    {
        _stage = stage;
        stage.Painter = this;
        _lighting = new Lighting(_shaders, _sender);
    }

    /// <summary>The counts of the last frame.</summary>
    public DrawCount Count => _sender.Count;

    private NoiseTextures Noise => _noise.Result;
    private MeshPass MeshPass => field ??= new MeshPass(_shaders, _lighting, Noise, _sender);

    public void Paint(int width, int height)
    {
        _sender.Count = default;
        _shown = null;
        foreach (var camera in _stage.Cameras)
        {
            if (camera.Target != null)
                Draw(camera, camera.Target);
        }
        if (_stage.IsHidden || _stage.MainCamera is not { } main)
            return;

        Draw(main, null, (width, height));
        _shown = main.Buffers;
    }

    /// <summary>Returns the main camera's finished image of this frame, or null. May leave the screen as the target.</summary>
    public RenderTarget? Frame() => _shown?.Finished();

    public void Dispose()
    {
        _lighting.Dispose();
        _stage.Painter = null;
    }

    internal void Draw(Camera camera, RenderTarget target) => Draw(camera, target, (target.Width, target.Height));

    /// <param name="target">Null for the screen.</param>
    private void Draw(Camera camera, RenderTarget? target, (int Width, int Height) targetSize)
    {
        camera.PreRender();
        var view = new CameraView(camera, _stage);
        Gpu.TakeOver();
        try
        {
            Rlgl.DisableColorBlend();
            Rlgl.EnableDepthTest();
            _lighting.Prepare(_stage, view);
            _meshes.Gather(_stage, view);
            int sprites = _sprites.Gather(_stage, view);

            int framesAtRest = 0;
            float scale = view.IsPortrait ? PortraitOversize : 1;
            if (target == null)
            {
                framesAtRest = _still.CountFrames(_stage, view, targetSize, _lighting, _meshes.All, sprites);
                scale = _stage.Quality.ScaleFor(targetSize.Height, view.IsIndoors, isAtRest: framesAtRest >= FramesUntilSharp);
            }

            var size = ((int)(targetSize.Width * scale), (int)(targetSize.Height * scale));
            if (framesAtRest == 0 || camera.Buffers.Size != size)
                DrawLight(view, size, sprites);

            Rlgl.DisableDepthTest();
            if (framesAtRest == 0)
                camera.Buffers.Finish(target, view);
            else
                camera.Buffers.ShowStill(view, targetSize);
        }
        finally
        {
            Gpu.HandBack();
        }
    }

    private void DrawLight(in CameraView view, (int Width, int Height) size, int sprites)
    {
        view.Camera.Buffers.Begin(size);
        Clear(view);
        DrawSolids(view);
        DrawSky(view);
        DrawSeeThrough(view, sprites);

        Rlgl.DisableDepthTest();
        DrawHalo(view);
    }

    private static void Clear(in CameraView view)
    {
        // Under a sky every pixel is drawn anyway.
        bool withColour = !view.HasSky || view.HasMirrorFloor;
        var background = view.IsCloseUp ? Colour.Clear : Colour.FromFloats(new Vector4(view.Look.HazeColour, 1));
        Rlgl.ColorMask(withColour, withColour, withColour, withColour);
        Rlgl.ClearColor(background.Red, background.Green, background.Blue, background.Alpha);
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
    }

    private void DrawSolids(in CameraView view)
    {
        if (!view.HasMirrorFloor)
        {
            MeshPass.Draw(_meshes.Groups(DrawGroup.NearModels, DrawGroup.Ground), view);
            return;
        }

        // Draws the world, then its mirror image, then the translucent floor over that.
        var standing = _meshes.Groups(DrawGroup.NearModels, DrawGroup.Grass);
        MeshPass.Draw(standing, view);
        MeshPass.Draw(standing, view.Mirrored());
        Rlgl.EnableColorBlend();
        MeshPass.Draw(_meshes.Groups(DrawGroup.Ground, DrawGroup.Ground), view);
        Rlgl.DisableColorBlend();
    }

    private void DrawSky(in CameraView view)
    {
        Rlgl.DisableBackfaceCulling();
        if (!view.HasSky || _shaders.Sky.Use(view.Look) is not { } program)
            return;

        var (camera, half) = (view.Camera.Transform, view.Camera.HalfView);
        _lighting.GiveTo(program, view);
        program.Set("lookForward", camera.Forward);
        program.Set("lookRight", camera.Right * half.X);
        program.Set("lookUp", camera.Up * half.Y);
        program.SetTexture("clouds", 0, Noise.Clouds);
        ImageMaterial.Draw();
    }

    private void DrawHalo(in CameraView view)
    {
        if (view.Camera.Halo is not var (mesh, material, rotation) || _shaders.Halo.Use() is not { } program)
            return;

        float strength = material.GetFloat(MaterialProperty.Brightness) * material.GetFloat(MaterialProperty.ExposureIntensity);
        program.Set("tint", material.GetVector(MaterialProperty.Colour).AsVector3() * strength);
        program.Set("viewProjection", view.ViewProjection);
        Rlgl.EnableColorBlend();
        _sender.Draw(program, mesh, Matrix4x4.CreateFromQuaternion(rotation) * Matrix4x4.CreateTranslation(view.Eye), level: 0);
    }

    // With premultiplied alpha, one blend mode covers both occluding and additive effects.
    private void DrawSeeThrough(in CameraView view, int sprites)
    {
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableColorBlend();
        MeshPass.Draw(_meshes.Groups(DrawGroup.SeeThrough, DrawGroup.SeeThrough), view);

        Rlgl.DisableBackfaceCulling();
        if (sprites > 0 && _shaders.Sprite.Use(view.Look) is { } program)
        {
            var depth = view.Camera.Buffers.CopyDepth();
            _lighting.GiveTo(program, view);
            program.SetTexture("clouds", 0, Noise.Clouds);
            program.SetDepth("sceneDepth", 1, depth);
            program.Set("planes", new Vector2(view.Camera.NearPlane, view.Camera.FarPlane));
            Rlgl.DisableDepthMask();
            _sprites.Piece.Bind();
            _sprites.Piece.SendVertices(sprites * 4);
            _sender.Draw(sprites * 6);
        }
        Rlgl.DisableColorBlend();
    }
}
