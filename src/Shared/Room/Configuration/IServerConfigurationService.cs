namespace GameServerCommon.Services.Configuration;

/// <summary>Gives a room the configuration that belongs to its host and not to its match.</summary>
public interface IServerConfigurationService
{
    void LoadAndRegisterConfigs(Container container);
}
