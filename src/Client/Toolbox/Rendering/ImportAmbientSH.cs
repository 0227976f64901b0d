namespace Brakmoor.Client.Toolbox;

/// <summary>Replaces the scene's ambient light with that of a container.</summary>
public sealed class ImportAmbientSH(LigthprobeContainer container) : Component
{
    public void OnImport()
    {
        if (World.Stage.Light is { } light)
            light.Look = light.Look with { AmbientProbe = container.LightProbe.Get() };
    }
}
