namespace Brakmoor.Client.Render;

/// <summary>Has its camera draw the sky, in scenes that have <see cref="SkyboxSettings"/>.</summary>
public sealed class SkyRenderer : CameraComponent
{
    private SkyboxSettings? _settings;

    protected override void OnPreRender() => Camera.HasSky = ContainerExtensions.GetDependencyIfReady(ref _settings);

    protected override void OnDisabled() => Camera.HasSky = false;
}
