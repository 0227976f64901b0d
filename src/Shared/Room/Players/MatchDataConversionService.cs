using GameServerCommon.Services;
using GameServerProtocol.Sources.Data;

namespace TarvexPlugin.Services.Conversion;

/// <summary>Holds the room's id converter. It starts first, so that every other service may use it from its own start on.</summary>
public sealed class MatchDataConversionService : IService
{
    [Dependency] private readonly MatchData _MatchData = null!;

    public MatchDataIdConverter IdConverter { get; private set; } = null!;

    public void Initialize() => IdConverter = new MatchDataIdConverter(_MatchData);
}
