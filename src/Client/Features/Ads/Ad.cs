/*
 * Takes one rewarded placement through loading, ready and showing. Load and Show set the flags and
 * pass this object to the advertising service as the listener, whose calls then update the flags
 * and raise the events. Finish closes a show, whether completed or failed: it reports the step,
 * gives the caller the result and asks for the next ad.
 */
using Brakmoor.Client.Features;

namespace MorvelLib.SharedLogicClient.Common.Core.Features.Ads;

/// <summary>The rewarded video placement. It loads the next ad after every show.</summary>
internal sealed class Ad(IAdvertising advertising) : IAdLoadListener, IAdShowListener
{
    public const string RewardedVideoId = "rewardedVideo";

    private bool _LoadInProgress, _ShowInProgress, _IsReady, _Clicked;
    private Action<bool>? _CurrentCallback;

    public event Action? Started;
    public event Action<AdFunnelStep>? Finished;
    public event Action? Loaded;
    public event Action? LoadFailed;

    public bool CanShow => _IsReady && !_ShowInProgress;

    public bool NeedsLoad => !_IsReady && !_LoadInProgress && !_ShowInProgress;

    public void Load()
    {
        if (!NeedsLoad)
            return;

        _LoadInProgress = true;
        advertising.Load(RewardedVideoId, this);
    }

    /// <summary>
    /// Returns without calling back when no ad can be shown, so a caller that waits for the result
    /// must check CanShow first.
    /// </summary>
    public void Show(Action<bool> callback)
    {
        if (!CanShow)
            return;

        _CurrentCallback = callback;
        // The flags change before the service is called, so a listener call that comes at once
        // finds them set.
        _ShowInProgress = true;
        _IsReady = false;
        _Clicked = false;
        advertising.Show(RewardedVideoId, this);
    }

    void IAdLoadListener.OnLoaded(string placementId)
    {
        _LoadInProgress = false;
        _IsReady = true;
        Loaded?.Invoke();
    }

    void IAdLoadListener.OnLoadFailed(string placementId, string error, string message)
    {
        // No retry starts here, but NeedsLoad is true again, so a later call to Load can try once
        // more.
        _LoadInProgress = false;
        _IsReady = false;
        EngineLog.Error($"ADS::ERROR::LOAD id:{placementId} {error} - {message}");
        LoadFailed?.Invoke();
    }

    void IAdShowListener.OnShowStarted(string placementId) => Started?.Invoke();

    void IAdShowListener.OnShowClicked(string placementId) => _Clicked = true;

    void IAdShowListener.OnShowCompleted(string placementId, bool isWatchedToTheEnd)
    {
        _ShowInProgress = false;
        if (placementId != RewardedVideoId)
            return;

        var ending = isWatchedToTheEnd ? AdFunnelStep.Watched : AdFunnelStep.Canceled;
        // A click outranks the ending in the reported step but not in the result: clicked and
        // watched to the end gives Clicked and true.
        Finish(_Clicked ? AdFunnelStep.Clicked : ending, isWatchedToTheEnd);
    }

    void IAdShowListener.OnShowFailed(string placementId, string error, string message)
    {
        _ShowInProgress = false;
        EngineLog.Error($"ADS::ERROR::SHOW id: {placementId} {error} - {message}");
        Finish(AdFunnelStep.Failed, isWatched: false);
    }

    private void Finish(AdFunnelStep step, bool isWatched)
    {
        Finished?.Invoke(step);
        var callback = _CurrentCallback;
        // Cleared before the call, so that a show begun inside the callback keeps its own.
        _CurrentCallback = null;
        callback?.Invoke(isWatched);
        // Comes last, when the show's flags are down; if a handler has already begun a load, this
        // does nothing.
        Load();
    }
}
