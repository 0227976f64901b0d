/*
 * Compares the master named in the room's snapshots with the last one seen and announces a change.
 * SceneConfigService listens to the announcement to send the map's configuration when this client
 * takes over.
 */
using Brakmoor.Client.Battle;
using Common.Core.Features.Matchmaker;

namespace Brakmoor.Client.Match;

/// <summary>Follows which client is the room's master.</summary>
public sealed class MasterMigrationService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly ClientMatchData _ClientMatchData = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;

    /// <summary>
    /// Null before the first announcement and after a reconnect; it differs from any real id, so
    /// the next one passes the check.
    /// </summary>
    private byte? _masterId;

    public void Load()
    {
        _SignalBus.Subscribe<MasterInfoSnapshotUpdateSignal>(OnMasterInfo, this);

        // The role may have moved away and back meanwhile, so the next snapshot is announced whatever it says.
        _SignalBus.Subscribe<ReconnectCompleteSignal>(_ => _masterId = null, this);
    }

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    private void OnMasterInfo(MasterInfoSnapshotUpdateSignal signal)
    {
        // The master is repeated in snapshot after snapshot, so an unchanged id stops here.
        if (signal.Snapshot.MasterClientPlayerId is not { } masterId || masterId == _masterId)
            return;

        EngineLog.Info($"master migrated from {_masterId} to {masterId}");
        _masterId = masterId;
        // Set before the signal, so that handlers which read the match data see the new role. A
        // player that cannot be found gives false.
        _ClientMatchData.MasterClient = _GameQueryService.IdConverter.FindPlayer(masterId)?.UserId == _ClientMatchData.LocalPlayer;
        // Also fired when the role passes between two other clients, with false both times.
        _SignalBus.FireSignal(new CurrentClientMasterStateChangedSignal(_ClientMatchData.MasterClient));
    }
}
