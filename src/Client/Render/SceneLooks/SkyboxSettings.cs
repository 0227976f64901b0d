namespace Brakmoor.Client.Render;

/// <summary>A scene's sky, which surfaces reflect and a <see cref="SkyRenderer"/> draws.</summary>
public sealed class SkyboxSettings : RegisteredSceneSettings<SkyboxSettings>
{
    public Sky SkyboxMaterial { get; init; } = new();

    public override Look WriteTo(Look look) => look with { Sky = SkyboxMaterial };
}
