using Brakmoor.Engine.Graphics;

namespace Brakmoor.Client.Render;

/// <summary>The battle camera's post-processing, with the values of the scene's <see cref="PostProcessingSettings"/>.</summary>
public sealed class QVGamePostProcessController : QVPostProcessController
{
    private PostProcessingSettings? _settings;
    private bool _hasCompiledAberration;

    /// <summary>Takes over the scene's values, if it has not yet.</summary>
    public void InitSettings()
    {
        if (!_settings.IsAlive() && ContainerExtensions.GetDependencyIfReady(ref _settings))
            Configure(_settings);
    }

    protected override void OnPreRender() => InitSettings();

    protected override void OnRenderImage(RenderTarget source, RenderTarget? destination)
    {
        if (!_hasCompiledAberration)
            CompileAberration(source, destination);
        base.OnRenderImage(source, destination);
    }

    // Drivers finish a shader for each target format, the screen's included. Otherwise the first hit would stall a frame.
    private void CompileAberration(RenderTarget source, RenderTarget? destination)
    {
        float current = ColorCorrection.Aberration;
        ColorCorrection.Aberration = 1;
        ColorCorrection.ProcessImage(Camera, destination, source);
        ColorCorrection.Aberration = current;
        _hasCompiledAberration = true;
    }
}
