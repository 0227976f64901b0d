/*
 * Moves the battle through its phases as snapshots arrive. A start time from TimeService schedules
 * StartGame, and game state snapshots report loading and the end. EndGame is the common way to
 * finish, whether the room or CheckpointsModeService decides, and the first call wins. The flags
 * are set before their signals are fired, because handlers such as GameModeService read them.
 */
using Brakmoor.Client.Battle;
using Common.Core.Features.BackendLogging;
using Common.Network;
using GameServerCommon.Timer;
using GameServerProtocol.Sources.Data.Configs;
using GameServerProtocol.Sources.Snapshots;

namespace Brakmoor.Client.Match;

/// <summary>Tracks the battle's phase on this client: loaded, started, ended. Each transition happens once.</summary>
public sealed class StateService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly SpawnConfig _SpawnConfig = null!;
    [Dependency] private readonly GameQueryService _GameQueryService = null!;
    [Dependency] private readonly IGameServer _GameServer = null!;
    [Dependency] private readonly BattleRewardService _BattleRewardService = null!;
    [Dependency] private readonly ITimerProvider _TimerProvider = null!;

    /// <summary>
    /// The pending start; while it is set, further time updates do not schedule a second one.
    /// </summary>
    private object? _startTimer;

    /// <summary>The room knows the map's control points and spawn points.</summary>
    public bool SceneConfigsReceived { get; private set; }

    public bool PlayersLoaded { get; private set; }

    public bool GameStarted { get; private set; }

    public bool GameEnded { get; private set; }

    /// <summary>Null in a draw, and when the battle continues without the local player.</summary>
    public byte? WinnerTeamIndex { get; private set; }

    public GameEndReason GameEndReason { get; private set; }

    /// <summary>
    /// Looked up at each use and may be null, in which case the disconnect window is left alone.
    /// </summary>
    private static BackendEventProcessor? Backend => ContainerHolder.Container.ResolveOptional<BackendEventProcessor>();

    public void Load()
    {
        _SignalBus.Subscribe<GameStartTimeUpdatedSignal>(OnStartTimeUpdated, this);
        _SignalBus.Subscribe<GameStateSnapshotUpdatedSignal>(OnGameStateUpdated, this);
    }

    public void Unload()
    {
        _SignalBus.UnSubscribeFromAll(this);
        // StartGame forbids the window, so it must be allowed again even if the battle is left
        // midway.
        Backend?.AllowDisconnectWindow = true;
        _TimerProvider.StopTimer(ref _startTimer);
        // A battle that is left still needs an end for its listeners. GameEnded stays false, which
        // tells GameModeService not to open the panel.
        if (!GameEnded)
            _SignalBus.FireSignal(new GameEndSignal(LocalWin: false, GameEndReason.Timeout));
    }

    public void EndGame(bool localWin, GameEndReason gameEndReason)
    {
        // The room may report an end after the last vehicle is lost; without this check the end
        // signal and FinishBattle would run twice.
        if (GameEnded)
            return;

        GameEnded = true;
        GameEndReason = gameEndReason;
        // The battle can end before it starts, and the timer must not start it afterwards.
        _TimerProvider.StopTimer(ref _startTimer);
        _GameServer.Disconnect();
        Backend?.AllowDisconnectWindow = true;
        _SignalBus.FireSignal(new GameEndSignal(localWin, gameEndReason));
        // Comes after the signal, in whose handling GameModeService prepares the reward.
        _BattleRewardService.FinishBattle();
    }

    private void OnStartTimeUpdated(GameStartTimeUpdatedSignal signal)
    {
        // The time snapshot can arrive repeatedly; the first start time is the one that counts.
        if (!GameStarted && !GameEnded && _startTimer == null)
            ScheduleStart(signal.Timestamp);
    }

    private void ScheduleStart(int startTimestamp)
    {
        EngineLog.Info("start game start timer");

        // At least 1 ms: a start in the past happens in the next frame, after all services have handled this snapshot.
        int delay = Math.Max(1, startTimestamp.MillisecondsSince(TimeSynchronizationService.ServerTimestamp));
        _startTimer = _TimerProvider.ScheduledAction(() => StartGame(startTimestamp), delay);
    }

    private void StartGame(int startTimestamp)
    {
        Backend?.AllowDisconnectWindow = false;
        GameStarted = true;
        _SignalBus.FireSignal(new GameStartedSignal(startTimestamp));
        EngineLog.Info("game started");
    }

    private void OnGameStateUpdated(GameStateSnapshotUpdatedSignal signal)
    {
        var state = signal.Snapshot;
        // A missing value counts as not received.
        SceneConfigsReceived = state.SceneConfigsReceived == true;
        // Both conditions are needed, as players cannot spawn in a room without the map's spawn
        // points. PlayersLoaded then keeps the signal from being repeated.
        if (SceneConfigsReceived && state.PlayersLoaded == true && !PlayersLoaded)
        {
            PlayersLoaded = true;
            // Spawning precedes the start by the configured timeout: a start at 60000 with a
            // timeout of 5000 gives 55000. Without a known start the result is null, and 0 is
            // sent. Timestamps may wrap around, hence unchecked.
            int? spawningBegan = unchecked(signal.TimeSnapshot?.GameStartTimestamp - _SpawnConfig.SpawnTimeoutMs);
            _SignalBus.FireSignal(new PlayersLoadedSignal(spawningBegan ?? 0));
        }

        if (GameEnded || state.GameEndReason is not { } reason)
            return;

        // Stored before EndGame, whose signal makes GameModeService read it to recognise a draw.
        WinnerTeamIndex = state.WinnerTeamIndex;
        EndGame(WinnerTeamIndex == _GameQueryService.AlliedTeamId, reason);
    }
}
