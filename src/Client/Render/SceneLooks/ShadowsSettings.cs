namespace Brakmoor.Client.Render;

/// <summary>How far a scene's shadows reach.</summary>
public sealed class ShadowsSettings : RegisteredSceneSettings<ShadowsSettings>
{
    /// <summary>If false, moving objects cast no shadows.</summary>
    public bool SupportProjectedShadows { get; init; } = true;

    /// <inheritdoc cref="SceneLight.StillShadowReach"/>
    public float StillShadowReach { get; init; } = 100;

    /// <inheritdoc cref="SceneLight.MovingShadowReach"/>
    public float MovingShadowReach { get; init; } = 24;

    protected override void OnApplySettings()
    {
        SceneLight.HasMovingShadows = SupportProjectedShadows;
        SceneLight.StillShadowReach = StillShadowReach;
        SceneLight.MovingShadowReach = MovingShadowReach;
        base.OnApplySettings();
    }
}
