/*
 * Keeps a loaded flag for each player of the match. Load fills in all players, then snapshots from
 * the room update the flags and PlayerLoadedSignal passes the good news on. Losing the room is
 * remembered as well, so it can be asked for after the signal has gone by.
 */
using Brakmoor.Client.Battle;
using GameServerProtocol.Sources.Data;

namespace Brakmoor.Client.Match;

/// <summary>Who has finished loading the map, as the room reports it.</summary>
public sealed class PlayersLoadingStatusService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly MatchData _MatchData = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;

    private readonly Dictionary<string, bool> _UserLoadedStatuses = [];

    /// <summary>Why the room was lost while the battle was loading, or null if it is still there.</summary>
    public RoomRejoinFailedSignal? RoomLoss { get; private set; }

    public void Load()
    {
        // Bots have nothing to load and the local player needs no report, so both begin as loaded.
        // Add throws if a user id occurs twice.
        foreach (var player in _MatchData.PlayersData)
            _UserLoadedStatuses.Add(player.UserId, player.IsBot || _GameQueryService.IsLocalPlayer(player.UserId));

        _SignalBus.Subscribe<PlayerLoadingStatusSnapshotSignal>(OnPlayerLoadingStatusSnapshot, this);
        _SignalBus.Subscribe<RoomRejoinFailedSignal>(signal => RoomLoss = signal, this);
    }

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    /// <summary>
    /// The local player counts as loaded whatever the room reports. An id that is not in the match
    /// throws.
    /// </summary>
    public bool GetPlayerConnectionStatus(string playerId) => _GameQueryService.IsLocalPlayer(playerId) || _UserLoadedStatuses[playerId];

    private void OnPlayerLoadingStatusSnapshot(PlayerLoadingStatusSnapshotSignal signal)
    {
        // Either field may be missing from a snapshot, and without both there is nothing to
        // record.
        if (signal.Snapshot is not { OwnerId: { } ownerId, Loaded: { } isLoaded })
            return;

        string playerId = _GameQueryService.IdConverter.GetStringPlayerId(ownerId);
        _UserLoadedStatuses[playerId] = isLoaded;
        // A report of false updates the flag silently; a repeated true fires the signal again, so
        // handlers must bear repeats.
        if (isLoaded)
            _SignalBus.FireSignal(new PlayerLoadedSignal(playerId));
    }
}
