using System.Collections;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs;
using GameServerProtocol.Sources.Extensions;

namespace GameServerCommon.Services.Configuration;

/// <summary>Turns the room's properties, written by the match's creator, back into their records.</summary>
public sealed class ClientConfigurationService
{
    private readonly Dictionary<object, Type> _ConfigsTypesMap = ConfigsTypesMapBuilder.BuildConfigsKeysTypesMap();

    public void LoadAndRegisterConfigs(Container container, IDictionary properties)
    {
        foreach (var (key, type) in _ConfigsTypesMap)
        {
            if (properties[key] is byte[] bytes && RecordSerializer.DeserializeCompressed(type, bytes, MatchData.MaxBytes) is { } config)
                container.RegisterInstanceAs(type, config);
        }
    }
}
