/*
 * Keeps a connection state for each player of the match and updates it from join and leave signals
 * and from load reports. The wait for loading ends in one of two ways: every human has loaded, or
 * the timer runs out. Both fire the same signal, with null in the first case and a list of the
 * missing players in the second. The id list and the snapshot are cached, so code that changes a
 * state must also clear the cache built from it.
 */
using GameServerCommon.Common.Services.Connection;
using GameServerCommon.Services;
using GameServerCommon.Services.Synchronization;
using GameServerCommon.Signals;
using GameServerCommon.Timer;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Data.Configs;
using GameServerProtocol.Sources.Snapshots;

namespace TarvexPlugin.Services;

/// <summary>Follows the match's players through joining, loading and leaving, and ends the wait for them.</summary>
public sealed class PlayersConnectionService : IService, IPlayersConnectionService, ISnapshotDataProvider<List<PlayerLoadingStatusSnapshot>>
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly MatchData _MatchData = null!;
    [Dependency] private readonly ITimerProvider _TimerProvider = null!;
    [Dependency] private readonly LoadingConfig _LoadingConfig = null!;

    // In match order, so a player's index is its compact id.
    private readonly OrderedDictionary<string, PlayerConnectionState> _PlayerConnectionStates = [];
    private object? _LoadTimeoutChecker;
    private List<string>? _connected;
    private List<PlayerLoadingStatusSnapshot>? _snapshot;

    /// <summary>
    /// A change drops the cached list and does not edit it, so a caller that still holds an earlier
    /// list sees it unchanged.
    /// </summary>
    public IReadOnlyList<string> ConnectedPlayersIds => _connected ??= PlayersWho(state => state.Connected);

    public List<PlayerLoadingStatusSnapshot> SnapshotData => _snapshot ??=
    [
        .. _PlayerConnectionStates.Values.Select((state, place) =>
            new PlayerLoadingStatusSnapshot { OwnerId = (byte)place, Loaded = state.Loaded }),
    ];

    public void Initialize()
    {
        foreach (var player in _MatchData.PlayersData)
            _PlayerConnectionStates.Add(player.UserId, new PlayerConnectionState(player.IsBot));

        _SignalBus.Subscribe<PlayerJoinedSignal>(OnPlayerJoined, this);
        _SignalBus.Subscribe<PlayerLeftSignal>(OnPlayerLeft, this);
        _LoadTimeoutChecker = _TimerProvider.ScheduledAction(OnLoadingTimeout, _LoadingConfig.LoadingTimeoutMs);
    }

    /// <summary>
    /// Throws for an id outside the match, and gives 0 for a player who has not joined yet.
    /// </summary>
    public int PlayerActorNr(string playerId) => _PlayerConnectionStates[playerId].ActorNr;

    public string? PlayerId(int actorNr)
    {
        foreach (var (userId, state) in _PlayerConnectionStates)
        {
            // Bots and players who never came still have the default number 0; without the Joined
            // test a search for 0 would find one of them. Players who have left are still found.
            if (state.Joined && state.ActorNr == actorNr)
                return userId;
        }

        return null;
    }

    public void PlayerLoaded(string userId)
    {
        if (!_PlayerConnectionStates.TryGetValue(userId, out var loaded))
            return;

        loaded.Loaded = true;
        _snapshot = null;
        // Humans who have not joined count as not loaded. With three humans and two bots, the
        // third human's report ends the wait; if one stays away, only the timeout does.
        if (_PlayerConnectionStates.Values.Any(state => !state.IsBot && !state.Loaded))
            return;

        // The timer is stopped before the signal, so the timeout cannot follow and report missing
        // players.
        _TimerProvider.StopTimer(ref _LoadTimeoutChecker);
        _SignalBus.FireSignal(new PlayersLoadingEndSignal(null));
    }

    private void OnPlayerJoined(PlayerJoinedSignal signal)
    {
        if (!_PlayerConnectionStates.TryGetValue(signal.UserId, out var state))
            return;

        state.Connected = true;
        // Cleared before any signal is fired, so that listeners who ask for the connected players
        // already find this one.
        _connected = null;
        // The first join stores the actor number. A later one keeps the stored number and is
        // announced as a reconnection.
        if (state.Joined)
        {
            _SignalBus.FireSignal(new PlayerReconnectedSignal(signal.UserId, signal.ActorNr));
        }
        else
        {
            state.Joined = true;
            state.ActorNr = signal.ActorNr;
        }

        _SignalBus.FireSignal(new ForceSnapshotIterationSignal());
    }

    private void OnPlayerLeft(PlayerLeftSignal signal)
    {
        if (_PlayerConnectionStates.TryGetValue(signal.UserId, out var state))
            state.Connected = false;
        _connected = null;
    }

    /// <summary>
    /// Lists the humans who never joined as well as those who joined but did not finish loading.
    /// </summary>
    private void OnLoadingTimeout() =>
        _SignalBus.FireSignal(new PlayersLoadingEndSignal(PlayersWho(state => !state.IsBot && !(state.Joined && state.Loaded))));

    private List<string> PlayersWho(Func<PlayerConnectionState, bool> condition) =>
        [.. _PlayerConnectionStates.Where(player => condition(player.Value)).Select(player => player.Key)];
}
