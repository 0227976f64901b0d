namespace Brakmoor.Client.Render;

/// <summary>A component that writes its part of a scene's look to the <see cref="SceneLight"/> on its object.</summary>
public abstract class SceneSettings : Component
{
    private bool _SettingsApplied;

    protected virtual bool ApplySettingsOnAwake => true;

    protected SceneLight SceneLight => field ??= SceneObject.Require<SceneLight>();

    /// <summary>Returns the look with this component's values in it.</summary>
    public virtual Look WriteTo(Look look) => look;

    public void ApplySettings(bool force)
    {
        if (force || !_SettingsApplied)
            OnRefreshSettings();
    }

    public void OnRefreshSettings()
    {
        _SettingsApplied = true;
        OnApplySettings();
    }

    protected virtual void OnApplySettings() => SceneLight.Look = WriteTo(SceneLight.Look);

    protected virtual void OnGraphicsLevelChanged() { }

    protected override void OnCreated()
    {
        if (ApplySettingsOnAwake)
            ApplySettings(force: false);
        GraphicsService.Follow(this, OnGraphicsLevelChanged);
    }
}
