/*
 * Tracks the actor number of the master client and answers who may act for a player. The number
 * comes from the constructor, then from master changes, or from the first match player to join
 * while there is no master. PlayersConnectionService translates it to a user id, and the id
 * converter turns that into the compact id for the snapshot.
 */
using GameServerCommon.Common.Services.Connection;
using GameServerCommon.Services;
using GameServerCommon.Services.Synchronization;
using GameServerCommon.Signals;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Snapshots;
using TarvexPlugin.Services.Conversion;

namespace TarvexPlugin.Services.MasterClientManagement;

/// <summary>Knows the master client: the one that drives the bots, reports for them and describes the scene.</summary>
public sealed class MasterClientService(int masterClientNr) : IService, ISnapshotDataProvider<MasterInfoSnapshot>
{
    private const int NoMaster = 0;

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly IPlayersConnectionService _PlayersConnectionService = null!;
    [Dependency] private readonly MatchDataConversionService _MatchDataConversionService = null!;

    public int MasterClientNr { get; private set; } = masterClientNr;

    /// <summary>
    /// The id is null while there is no master or while the number belongs to nobody in the match.
    /// </summary>
    public MasterInfoSnapshot SnapshotData => new() { MasterClientPlayerId = GetPlayerByteId(MasterClientNr) };

    private MatchDataIdConverter Ids => _MatchDataConversionService.IdConverter;

    public void Initialize()
    {
        _SignalBus.Subscribe<MasterClientChangedSignal>(signal => SetMaster(signal.NewId), this);
        _SignalBus.Subscribe<PlayerJoinedSignal>(OnPlayerJoined, this);
    }

    /// <summary>
    /// Without a master the lookup gives null, which equals no real user id, so nobody passes.
    /// </summary>
    public bool IsMaster(string userId) => userId == _PlayersConnectionService.PlayerId(MasterClientNr);

    /// <summary>Returns whether a user controls a player: their own or, as the master, a bot.</summary>
    public bool PlayerControlledBy(string playerId, string controllerId) =>
        Ids.FindPlayer(playerId) is { } player && (player.IsBot ? IsMaster(controllerId) : controllerId == playerId);

    public byte? GetPlayerByteId(int actorNr) =>
        _PlayersConnectionService.PlayerId(actorNr) is { } userId ? Ids.GetBytePlayerId(userId) : null;

    private void OnPlayerJoined(PlayerJoinedSignal signal)
    {
        // Only someone listed in the match can fill the vacancy; any other joiner leaves it open
        // for the next player.
        if (MasterClientNr == NoMaster && Ids.FindPlayer(signal.UserId) is not null)
            SetMaster(signal.ActorNr);
    }

    private void SetMaster(int actorNr)
    {
        MasterClientNr = actorNr;
        // A new master is announced with an immediate snapshot. Losing the master only changes the
        // number, and the next regular snapshot carries it.
        if (actorNr != NoMaster)
            _SignalBus.FireSignal(new ForceSnapshotIterationSignal());
    }
}
