using Brakmoor.Engine.Graphics;

namespace Brakmoor.Engine.Rendering;

/// <summary>The HDR image that a camera draws into, and its way to the output: the camera's image effect, then edge smoothing.</summary>
internal sealed class CameraBuffers(Camera camera) : IDisposable
{
    private readonly RenderBuffer _light = new(requireDepth: true, TargetFormat.Light) { Name = "Light" };
    private readonly RenderBuffer _depth = new(requireDepth: true, TargetFormat.Depth) { Name = "Depth" };
    private readonly RenderBuffer _finished = new() { Name = "Finished" };
    private readonly RenderBuffer _still = new() { Name = "Still" };
    private readonly ColorCorrectionModule _toneCurve = new();
    private readonly EdgeSmoothingModule _smoothing = new();
    private bool _isFinishedCurrent, _isStillCurrent;

    private RenderTarget Light => _light.RenderTexture ?? throw new InvalidOperationException($"{camera} has drawn nothing.");

    /// <summary>The size of the HDR image; (0, 0) before the first one.</summary>
    public (int Width, int Height) Size => _light.RenderTexture is { } light ? (light.Width, light.Height) : default;

    /// <summary>Binds the HDR image as the target.</summary>
    public void Begin((int Width, int Height) size)
    {
        _light.SizedFor(size.Width, size.Height).Use();
        _isFinishedCurrent = false;
        _isStillCurrent = false;
    }

    /// <summary>Returns a copy of the depth so far, because shaders cannot read the one that they are tested against.</summary>
    public RenderTarget CopyDepth()
    {
        var copy = _depth.SizedFor(Light);
        copy.CopyDepth();
        return copy;
    }

    /// <param name="target">Null for the screen.</param>
    public void Finish(RenderTarget? target, in CameraView view)
    {
        _smoothing.OnlyMiddle = !view.Quality.HasSmoothEdges;
        if (view.SmoothsEdges)
            _smoothing.ProcessImage(target, Finished());
        else
            RunEffect(target);
    }

    /// <summary>Shows the last image on the screen once more. From the second time on, that is only a copy.</summary>
    public void ShowStill(in CameraView view, (int Width, int Height) screenSize)
    {
        var still = _still.SizedFor(screenSize.Width, screenSize.Height);
        if (_isStillCurrent)
        {
            ImageMaterial.Show(still);
            return;
        }

        Finish(target: null, view);
        still.CopyColour();
        _isStillCurrent = true;
    }

    /// <summary>Returns the last image after the camera's effect. Costs a pass, unless its edges were smoothed.</summary>
    public RenderTarget Finished()
    {
        var finished = _finished.SizedFor(Light);
        if (!_isFinishedCurrent)
            RunEffect(finished);
        _isFinishedCurrent = true;
        return finished;
    }

    public void Dispose()
    {
        _light.ReleaseRT();
        _depth.ReleaseRT();
        _finished.ReleaseRT();
        _still.ReleaseRT();
    }

    private void RunEffect(RenderTarget? target)
    {
        if (camera.Effect is { } effect)
            effect.OnRenderImage(Light, target);
        else
            _toneCurve.ProcessImage(camera, target, Light);
    }
}
