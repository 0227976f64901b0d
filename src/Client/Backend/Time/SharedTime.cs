namespace MorvelLib.ServerClientUtils;

/// <summary>The game's clock: the backend's time, extrapolated between responses. Before the first one, the machine's time.</summary>
public sealed class SharedTime : Component
{
    /// <summary>How long the clock may be extrapolated after a response while the game is online.</summary>
    private static readonly TimeSpan LongestTrustedGap = TimeSpan.FromMinutes(30);

    [Dependency] private readonly NetworkState _networkState = null!;
    [Dependency] private readonly TimeProvider _time = null!;

    private long _syncedAt;
    private bool _isSuspended;

    public event Action OnTimeDesync = delegate { };

    public event Action OnTimeSync = delegate { };

    /// <summary>True once the backend's time has been received.</summary>
    public bool Inited { get; private set; }

    public bool IsSynced { get; private set; }

    public DateTime LastSyncDateTime { get; private set; } = new(0, DateTimeKind.Utc);

    public DateTime Now
    {
        get
        {
            if (!Inited)
                return _time.GetUtcNow().UtcDateTime;

            var passed = TimeSinceLastSync;
            if (passed <= LongestTrustedGap || _isSuspended || _networkState.OfflineMode)
                return LastSyncDateTime + passed;

            if (IsSynced)
                Desynchronize();

            return LastSyncDateTime;
        }
    }

    private TimeSpan TimeSinceLastSync => Inited ? _time.GetElapsedTime(_syncedAt) : TimeSpan.Zero;

    /// <summary>While suspended, the clock is extrapolated without a limit.</summary>
    public void SetSuspend(bool isSuspended) => _isSuspended = isSuspended;

    /// <summary>Sets the clock from the timestamp of a backend response.</summary>
    public void Synchronize(long timestamp)
    {
        LastSyncDateTime = new DateTime(timestamp, DateTimeKind.Utc);
        _syncedAt = _time.GetTimestamp();
        Inited = true;
        if (IsSynced)
            return;

        IsSynced = true;
        OnTimeSync();
    }

    public void DebugPrint()
    {
        EngineLog.Info($"Time since last sync {TimeSinceLastSync.Ticks}");
        EngineLog.Info($"LocalTime: {_time.GetUtcNow():HH':'mm':'ss}:");
        EngineLog.Info($"ServerTime: {LastSyncDateTime + TimeSinceLastSync:HH':'mm':'ss}:");
    }

    protected override void OnCreated()
    {
        this.Inject();
        World.Application.PauseChanged += OnPauseChanged;
    }

    protected override void OnDestroyed() => World.Application.PauseChanged -= OnPauseChanged;

    private void OnPauseChanged(bool isPaused)
    {
        if (isPaused)
            Desynchronize();
    }

    private void Desynchronize()
    {
        IsSynced = false;
        OnTimeDesync();
    }
}
