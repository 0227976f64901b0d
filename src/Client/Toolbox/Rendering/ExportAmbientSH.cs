namespace Brakmoor.Client.Toolbox;

/// <summary>Logs the scene's ambient light and stores it in a container.</summary>
public sealed class ExportAmbientSH(LigthprobeContainer container) : Component
{
    public void OnExport()
    {
        container.LightProbe.Set((World.Stage.Light?.Look ?? Look.Daylight).Ambient);
        EngineLog.Info($"Ambient probe: {string.Join(' ', container.LightProbe.LightCoeffs)}");
    }
}
