using Brakmoor.Client.Features;

namespace Brakmoor.Client.Render;

/// <summary>Switches its children on and off with the graphics level.</summary>
public sealed class GraphicsLevelSelector : Component
{
    private SettingsService? _SettingsService;

    private List<GraphicsLevelRoot> _GraphicLevelRoots = [];

    public void Setup() =>
        _GraphicLevelRoots = [.. SceneObject.Children.Select(child => child.Get<GraphicsLevelRoot>()).OfType<GraphicsLevelRoot>()];

    public void ApplySettings()
    {
        if (_SettingsService == null)
            return;

        foreach (var root in _GraphicLevelRoots)
            root.RefreshLevel(_SettingsService.Settings.GraphicsLevel.AppliedValue);
    }

    protected override void OnCreated()
    {
        Setup();
        if (!ContainerExtensions.GetDependencyIfReady(ref _SettingsService))
        {
            // The game started directly in this scene, and will reload it.
            EngineLog.Info("Failed to resolve game settings", this);
            return;
        }

        _SettingsService.Settings.GraphicsLevel.OnSettingApplied += ApplySettings;
        ApplySettings();
    }

    protected override void OnDestroyed() => _SettingsService?.Settings.GraphicsLevel.OnSettingApplied -= ApplySettings;
}
