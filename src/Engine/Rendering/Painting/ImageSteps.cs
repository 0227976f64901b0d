using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>The picture of light that a camera draws into, and its way to the screen: glow, grading, edge smoothing.</summary>
internal sealed class ImageSteps(Shaders shaders, int width, int height) : IDisposable
{
    // None of them takes memory before it is drawn into.
    private readonly RenderTarget _graded = new(width, height);
    private readonly GlowPicture _nearGlow = new(width / 4, height / 4), _wideGlow = new(width / 16, height / 16);
    private Look _look = Look.Daylight;
    private ShaderFeatures _features;
    private float _desaturation, _aberration;
    private bool _hasRehearsedShake;

    public RenderTarget Picture { get; } = new(width, height, TargetFormat.LightAndDepth);

    /// <summary>Finishes what has been drawn, into a target or else onto the screen.</summary>
    public void Finish(in CameraView view, RenderTarget? target)
    {
        _look = view.Look;
        _desaturation = view.Camera.Desaturation;
        _aberration = view.Camera.Aberration;
        _features = view.IsPortrait ? ShaderFeatures.Portrait : Lighting.When(view.Quality.HasGlow && _look.Glow > 0, ShaderFeatures.Glow);
        if (_features == ShaderFeatures.Glow)
            SpreadGlow();

        if (view.IsPortrait || !view.Quality.HasSmoothEdges)
        {
            if (target == null && !view.IsIndoors)
                RehearseShake();
            Grade(_features, target);
            return;
        }

        Grade(_features | ShaderFeatures.ForSmoothing, _graded);
        if (Begin(shaders.Smooth, ShaderFeatures.None, _graded, target) != null)
            shaders.CoverTarget();
    }

    /// <summary>Grades the last picture once more, into a texture.</summary>
    public Texture FinishAgain()
    {
        Grade(_features, _graded);
        return _graded.Texture;
    }

    public void Dispose()
    {
        foreach (var target in (RenderTarget[])[Picture, _graded, _nearGlow.Result, _nearGlow.Spare, _wideGlow.Result, _wideGlow.Spare])
            target.Dispose();
    }

    // Drivers finish a program anew for the screen, which no warm-up draws to: the first hit would hold up a frame.
    private void RehearseShake()
    {
        if (!_hasRehearsedShake)
            Grade(_features | ShaderFeatures.Aberration, target: null);
        _hasRehearsedShake = true;
    }

    private void SpreadGlow()
    {
        TakeBright(Picture, _nearGlow, _look.GlowFrom);
        Blur(_nearGlow);
        TakeBright(_nearGlow.Result, _wideGlow, 0);
        Blur(_wideGlow);
        Blur(_wideGlow);
    }

    private void TakeBright(RenderTarget from, GlowPicture to, float threshold)
    {
        if (Begin(shaders.Bright, ShaderFeatures.None, from, to.Result) is not { } program)
            return;

        program.Set("threshold", threshold);
        shaders.CoverTarget();
    }

    private void Blur(GlowPicture glow)
    {
        BlurAlong(Vector2.UnitX, glow.Result, glow.Spare);
        BlurAlong(Vector2.UnitY, glow.Spare, glow.Result);
    }

    private void BlurAlong(Vector2 direction, RenderTarget from, RenderTarget to)
    {
        if (Begin(shaders.Blur, ShaderFeatures.None, from, to) is not { } program)
            return;

        program.Set("direction", direction * from.Texel);
        shaders.CoverTarget();
    }

    private void Grade(ShaderFeatures features, RenderTarget? target)
    {
        features |= Lighting.When(_aberration > 0, ShaderFeatures.Aberration);
        if (Begin(shaders.Grade, features, Picture, target, LookConstants.Of(_look)) is not { } program)
            return;

        program.SetTexture("nearGlow", 1, _nearGlow.Result.Texture);
        program.SetTexture("wideGlow", 2, _wideGlow.Result.Texture);
        program.Set("glow", _look.Glow);
        program.Set("saturation", _look.Saturation);
        program.Set("desaturation", _desaturation);
        program.Set("aberration", _aberration);
        shaders.CoverTarget();
    }

    private static ShaderProgram? Begin(Shader shader, ShaderFeatures features, RenderTarget from, RenderTarget? to, string constants = "")
    {
        if (to == null)
            Gpu.DrawToScreen();
        else
            to.Use();

        var program = shader.Use(features, constants);
        program?.SetTexture("picture", 0, from.Texture);
        program?.Set("texel", from.Texel);
        return program;
    }

    private sealed class GlowPicture(int width, int height)
    {
        public RenderTarget Result { get; } = new(width, height, TargetFormat.Light);
        public RenderTarget Spare { get; } = new(width, height, TargetFormat.Light);
    }
}
