using Brakmoor.Client.Backend;
using S;

namespace MorvelLib.ServerClientUtils;

/// <summary>The game's clock: the backend's time, extrapolated between responses. Before the first one, the machine's time.</summary>
public sealed class SharedTime : Component, ITimeProvider
{
    private const float SecondsUntilNextSync = 60;

    /// <summary>How long the clock may be extrapolated after a response while the game is online.</summary>
    private static readonly TimeSpan LongestTrustedGap = TimeSpan.FromMinutes(30);

    /// <summary>If the machine's clock moves further between two frames, the machine has slept, or its clock was set.</summary>
    private static readonly TimeSpan LongestFrame = TimeSpan.FromSeconds(5);

    [Dependency] private readonly NetworkState _networkState = null!;
    [Dependency] private readonly TimeProvider _TimeProvider = null!;

    private long _syncedAt;
    private DateTimeOffset _lastFrameAt;
    private bool _isSuspended;

    // Null in local-state mode.
    private RequestQueue? _requestQueue;
    private RequestQueueItem? _syncRequest;
    private int _scheduledSyncs;

    public event Action OnTimeDesync = delegate { };

    public event Action OnTimeSync = delegate { };

    /// <summary>True once the backend's time has been received.</summary>
    public bool Inited { get; private set; }

    public bool IsSynced { get; private set; }

    /// <summary>True from a pause, or a leap of the machine's clock, until the backend's time has been received again.</summary>
    public bool IsOutdated
    {
        get
        {
            NoticeLeap();
            return Inited && !IsSynced;
        }
    }

    public DateTime LastSyncDateTime { get; private set; } = new(0, DateTimeKind.Utc);

    public DateTime Now
    {
        get
        {
            if (!Inited)
                return _TimeProvider.GetUtcNow().UtcDateTime;

            var passed = TimeSinceLastSync;
            if (passed <= LongestTrustedGap || _isSuspended || _networkState.OfflineMode)
                return LastSyncDateTime + passed;

            if (IsSynced)
                Desynchronize();

            return LastSyncDateTime;
        }
    }

    private TimeSpan TimeSinceLastSync => Inited ? _TimeProvider.GetElapsedTime(_syncedAt) : TimeSpan.Zero;

    /// <summary>While suspended, the clock is extrapolated without a limit.</summary>
    public void SetSuspend(bool isSuspended) => _isSuspended = isSuspended;

    /// <summary>Asks the backend for its time, unless such a request is already under way.</summary>
    public void RequestSync()
    {
        if (_isSuspended || _syncRequest != null || _requestQueue == null)
            return;

        _syncRequest = _requestQueue.SendRequest(BackendMethods.SyncTime, new Request { SyncTime = new() }, (_, _) => _syncRequest = null);
    }

    /// <summary>Sets the clock from the timestamp of a backend response.</summary>
    public void Synchronize(long timestamp)
    {
        LastSyncDateTime = new DateTime(timestamp, DateTimeKind.Utc);
        _syncedAt = _TimeProvider.GetTimestamp();
        Inited = true;
        if (IsSynced)
            return;

        IsSynced = true;
        OnTimeSync();
    }

    public void DebugPrint()
    {
        EngineLog.Info($"Time since last sync {TimeSinceLastSync.Ticks}");
        EngineLog.Info($"LocalTime: {_TimeProvider.GetUtcNow():HH':'mm':'ss}:");
        EngineLog.Info($"ServerTime: {LastSyncDateTime + TimeSinceLastSync:HH':'mm':'ss}:");
    }

    protected override void OnCreated()
    {
        this.Inject();
        _requestQueue = ServicesConnection.Current == null ? null : ContainerHolder.Container.Require<RequestQueue>();
        _requestQueue?.OnComplete += OnResponse;
        World.Application.PauseChanged += OnPauseChanged;
        _lastFrameAt = _TimeProvider.GetUtcNow();
    }

    protected override void OnStart() => RequestSync();

    protected override void OnUpdate() => NoticeLeap();

    protected override void OnDestroyed()
    {
        _requestQueue?.OnComplete -= OnResponse;
        World.Application.PauseChanged -= OnPauseChanged;
    }

    private void OnResponse(Response response, DataCollection envelope)
    {
        if (response.Timestamp > 0)
            Synchronize(response.Timestamp);

        // If each sync scheduled the next, every other response would start a chain that never ends.
        if (_syncRequest is { Finished: true } && _scheduledSyncs > 0)
            return;

        _scheduledSyncs++;
        CallLater(SecondsUntilNextSync, () =>
        {
            _scheduledSyncs--;
            RequestSync();
        });
    }

    private void OnPauseChanged(bool isPaused)
    {
        if (isPaused)
            Desynchronize();
        else
            RequestSync();
    }

    private void NoticeLeap()
    {
        var now = _TimeProvider.GetUtcNow();
        if ((now - _lastFrameAt).Duration() > LongestFrame)
        {
            Desynchronize();
            RequestSync();
        }

        _lastFrameAt = now;
    }

    private void Desynchronize()
    {
        IsSynced = false;
        OnTimeDesync();
    }
}
