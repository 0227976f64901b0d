using Brakmoor.Client.Features;
using GameServerCommon.Timer;

namespace MorvelLib.SharedLogicClient.Common.Core.Features.Ads;

/// <summary>Shows rewarded videos. It keeps one loaded in advance and answers every request exactly once.</summary>
public sealed class AdsService : ILoadableService, IAdInitializationListener
{
    private const int FirstRetryDelaySec = 5, MaxRetryDelaySec = 60;
    private const bool TestMode = false;

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly ITimerProvider _TimerProvider = null!;
    [Dependency] private readonly IAdvertising _Advertising = null!;

    private Ad _Ad = null!;
    private RetryTimer _initRetry = null!, _loadRetry = null!;
    private bool _InitializeInProgress;
    private AdSource _LastAdSource;
    private ShowRequest? _PendingShow;

    /// <summary>The id under which the advertising provider knows the game.</summary>
    public string GameId { get; init; } = "brakmoor";

    public string RewardedVideoId => Ad.RewardedVideoId;

    public void Load()
    {
        _Ad = new Ad(_Advertising);
        _Ad.Started += () => Report(_LastAdSource, AdFunnelStep.Started);
        _Ad.Finished += step => Report(_LastAdSource, step);
        _Ad.Loaded += OnAdLoaded;
        _Ad.LoadFailed += OnAdLoadFailed;
        _initRetry = new RetryTimer(_TimerProvider, FirstRetryDelaySec, MaxRetryDelaySec, Initialize);
        _loadRetry = new RetryTimer(_TimerProvider, FirstRetryDelaySec, MaxRetryDelaySec, _Ad.Load);
        _EngineEventProvider.OnAppPause += OnAppPause;
        Initialize();
    }

    /// <param name="callback">Receives true if the ad was watched to the end.</param>
    /// <param name="waitForLoadSec">How long to wait if no ad is loaded. Only one request can wait at a time.</param>
    public void ShowRewardedAd(Action<bool>? callback, AdSource source, float waitForLoadSec = 0)
    {
        var request = new ShowRequest(callback, source);
        if (_Advertising.IsInitialized && _Ad.CanShow)
        {
            Show(request, AdFunnelStep.Available);
            return;
        }

        bool waits = waitForLoadSec > 0 && _PendingShow == null;
        if (waits)
        {
            request.Deadline = _TimerProvider.ScheduledAction(CancelPendingShow, (int)MathF.Ceiling(waitForLoadSec * 1000));
            _PendingShow = request;
        }

        if (_Advertising.IsInitialized)
            _Ad.Load();
        else
            Initialize();

        if (!waits)
            AnswerNotAvailable(request);
    }

    /// <summary>Makes sure that an ad is loading or loaded.</summary>
    public void Preload()
    {
        if (!_Advertising.IsInitialized)
        {
            _initRetry.ResetDelay();
            Initialize();
        }
        else if (_Ad.NeedsLoad)
        {
            _loadRetry.ResetDelay();
            _Ad.Load();
        }
    }

    /// <summary>Calls the pending request back with false, if there is one.</summary>
    public void CancelPendingShow()
    {
        if (TakePendingShow() is { } request)
            AnswerNotAvailable(request);
    }

    void IAdInitializationListener.OnInitializationCompleted()
    {
        _InitializeInProgress = false;
        _initRetry.ResetDelay();
        _Ad.Load();
    }

    void IAdInitializationListener.OnInitializationFailed(string error, string message)
    {
        _InitializeInProgress = false;
        EngineLog.Error($"ADS::ERROR::INIT {error} - {message}");
        _initRetry.Schedule();
        CancelPendingShow();
    }

    private void Initialize()
    {
        if (_InitializeInProgress || _Advertising.IsInitialized)
            return;

        _InitializeInProgress = true;
        _Advertising.Initialize(GameId, TestMode, this);
    }

    private void OnAppPause(bool isPaused)
    {
        if (!isPaused)
            Preload();
    }

    private void OnAdLoaded()
    {
        _loadRetry.ResetDelay();
        if (TakePendingShow() is { } request)
            Show(request, AdFunnelStep.Waited);
    }

    private void OnAdLoadFailed()
    {
        _loadRetry.Schedule();
        CancelPendingShow();
    }

    private ShowRequest? TakePendingShow()
    {
        var request = _PendingShow;
        _PendingShow = null;
        if (request != null)
            _TimerProvider.StopTimer(ref request.Deadline);

        return request;
    }

    private void Show(ShowRequest request, AdFunnelStep availability)
    {
        Report(request.Source, availability);
        _LastAdSource = request.Source;
        _Ad.Show(isWatched =>
        {
            request.Callback?.Invoke(isWatched);
            if (isWatched)
                _SignalBus.FireSignal(new AdWatchedSignal(request.Source));
            EngineLog.Info($"watchedFull {isWatched}");
        });
    }

    private void AnswerNotAvailable(ShowRequest request)
    {
        Report(request.Source, AdFunnelStep.NotAvailable);
        request.Callback?.Invoke(false);
    }

    private void Report(AdSource source, AdFunnelStep step) => _SignalBus.FireSignal(new AdFunnelSignal(source, step));

    private sealed record ShowRequest(Action<bool>? Callback, AdSource Source)
    {
        /// <summary>The timer that ends the wait for an ad. Null if the request does not wait.</summary>
        public object? Deadline;
    }
}
