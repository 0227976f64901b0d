/*
 * Answers each advert request through the listener it was given, in a later frame and not within
 * the call. Fault chooses between success and failure at each step. A show without a fault opens
 * the card, and the card's result becomes the completion report.
 */
using Brakmoor.Client.Ui.Framework;
using MorvelLib.SharedLogicClient.Common.Core.Features.Ads;

namespace Brakmoor.Client.App;

/// <summary>Stands in for a provider of rewarded videos: its only advert is the <see cref="DemoAdvertCard"/>.</summary>
public sealed class DemoAdvertising : IAdvertising
{
    private const string Error = "Unavailable", Message = "The failure was switched on.";

    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;

    /// <summary>The steps that tests can make fail.</summary>
    [Flags]
    public enum Faults { None = 0, Initialization = 1, Load = 2, Show = 4 }

    public Faults Fault { get; set; }

    public bool IsInitialized { get; private set; }

    /// <summary>
    /// The fault is read when the next frame runs, not at the call. Load does the same, while Show
    /// reads it at once.
    /// </summary>
    public void Initialize(string gameId, bool testMode, IAdInitializationListener listener) => _EngineEventProvider.InNextFrame(() =>
    {
        IsInitialized = !Fault.HasFlag(Faults.Initialization);
        if (IsInitialized)
            listener.OnInitializationCompleted();
        else
            listener.OnInitializationFailed(Error, Message);
    });

    public void Load(string placementId, IAdLoadListener listener) => _EngineEventProvider.InNextFrame(() =>
    {
        if (Fault.HasFlag(Faults.Load))
            listener.OnLoadFailed(placementId, Error, Message);
        else
            listener.OnLoaded(placementId);
    });

    public void Show(string placementId, IAdShowListener listener)
    {
        if (Fault.HasFlag(Faults.Show))
        {
            _EngineEventProvider.InNextFrame(() => listener.OnShowFailed(placementId, Error, Message));
            return;
        }

        // Queued before the window opens, because OpenStandIn calls back at once with false if no
        // window could be scheduled; the completion is then queued behind the start.
        _EngineEventProvider.InNextFrame(() => listener.OnShowStarted(placementId));
        _UIWindowsService.OpenStandIn<DemoAdvertCard>(SetupDataContainer.Empty, isWatched =>
            _EngineEventProvider.InNextFrame(() => listener.OnShowCompleted(placementId, isWatched)));
    }
}
