/*
 * Publishes the start timestamp and runs the timer that fires GameTimeoutSignal. The spawning
 * state announces a start that lies ahead; StartGameTime, called by a derived class, then sets the
 * timestamp to the present and starts the timer. The rewarding state or the room's closing stops
 * it. An override of Initialize has to call the base, or these subscriptions are lost.
 */
using GameServerCommon.Services;
using GameServerCommon.Services.Synchronization;
using GameServerCommon.Signals;
using GameServerCommon.Signals.Gameplay;
using GameServerCommon.Timer;
using GameServerProtocol.Sources.Data.Configs;
using GameServerProtocol.Sources.Snapshots;

namespace TarvexPlugin.Services;

/// <summary>Tells the clients when the game starts, and the room when its time has run out.</summary>
public abstract class TimeServiceBase : IService, ISnapshotDataProvider<TimeSnapshot>
{
    [Dependency] protected readonly TimeConfig _TimeConfig = null!;
    [Dependency] protected readonly SpawnConfig _SpawnConfig = null!;
    [Dependency] protected readonly SignalBus _SignalBus = null!;
    [Dependency] protected readonly ITimerProvider _TimerProvider = null!;
    [Dependency] protected readonly TimeProvider _TimeProvider = null!;

    private object? _GameTimeoutTimer;
    /// <summary>
    /// Null until the first announcement; stopping the timer leaves it unchanged.
    /// </summary>
    private int? _GameStartTimestamp;

    public TimeSnapshot SnapshotData => new() { GameStartTimestamp = _GameStartTimestamp };

    public virtual void Initialize()
    {
        _SignalBus.Subscribe<StateChangedSignal<SpawningState>>(_ => AnnounceStart(_SpawnConfig.SpawnTimeoutMs), this);
        _SignalBus.Subscribe<StateChangedSignal<RewardingState>>(_ => StopGameTime(), this);
        _SignalBus.Subscribe<ForceRoomCloseSignal>(_ => StopGameTime(), this);
    }

    /// <summary>Starts the game's time from its beginning, also when it was running.</summary>
    protected void StartGameTime()
    {
        // Without this, an earlier timer could still fire and time out the restarted game too
        // soon.
        StopGameTime();
        _GameTimeoutTimer = _TimerProvider.ScheduledAction(OnTimeout, _TimeConfig.GameDurationInSeconds * 1000);
        AnnounceStart(inMs: 0);
    }

    /// <summary>
    /// The sum may wrap: 2147483000 + 5000 gives -2147479296, and an unchecked subtraction still
    /// finds the 5000 between them.
    /// </summary>
    private void AnnounceStart(int inMs) => _GameStartTimestamp = unchecked(_TimeProvider.GetTickCount() + inMs);

    private void StopGameTime() => _TimerProvider.StopTimer(ref _GameTimeoutTimer);

    private void OnTimeout() => _SignalBus.FireSignal(new GameTimeoutSignal());
}
