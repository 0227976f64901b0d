namespace MorvelLib.SharedLogicClient.Common.Core.Features.Ads;

/// <summary>A provider of rewarded videos. Every call is answered through its listener, in a later frame.</summary>
public interface IAdvertising
{
    bool IsInitialized { get; }

    void Initialize(string gameId, bool testMode, IAdInitializationListener listener);

    void Load(string placementId, IAdLoadListener listener);

    /// <summary>Ends with exactly one call of either <see cref="IAdShowListener.OnShowCompleted"/> or its failure.</summary>
    void Show(string placementId, IAdShowListener listener);
}

public interface IAdInitializationListener
{
    void OnInitializationCompleted();

    void OnInitializationFailed(string error, string message);
}

public interface IAdLoadListener
{
    void OnLoaded(string placementId);

    void OnLoadFailed(string placementId, string error, string message);
}

public interface IAdShowListener
{
    void OnShowStarted(string placementId);

    void OnShowClicked(string placementId);

    void OnShowCompleted(string placementId, bool isWatchedToTheEnd);

    void OnShowFailed(string placementId, string error, string message);
}
