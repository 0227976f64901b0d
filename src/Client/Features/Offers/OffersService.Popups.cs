/*
 * Opens offer windows unasked, along two paths. When the menu gate collects its requests, the
 * allowed offer with the highest priority is requested, subject to a minimum interval; a triggered
 * offer that has just been added opens after a short delay instead. A triggered offer that may not
 * interrupt the player is held in a list, from which one is picked when silent mode ends. Both
 * paths consult OfferPopupAllowed, which depends on what OnOfferWindowResult records. LoadPopups
 * must run first, since it creates the stored counts.
 */
using Brakmoor.Client.Tutorials;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Offers;
using GameServerCommon.Timer;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;

namespace Brakmoor.Client.Features;

// When an offer opens its window by itself.
public sealed partial class OffersService
{
    /// <summary>The min seconds between two pop-ups on entering the menu.</summary>
    private const int _PopupShowRate = 300;

    private const int TriggeredPopupDelayMs = 3000;

    /// <summary>No offer pops up after this many other windows have greeted the player.</summary>
    private const int MaxGateWindows = 4;

    private static readonly WindowParameters PopupParameters =
        WindowParameters.DefaultUncached with { Priority = WindowParameters.NormalPriority + 1, Only = true };

    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly InappService _InappService = null!;
    [Dependency] private readonly TutorialService _TutorialService = null!;
    [Dependency] private readonly ISceneStatus _SceneStatus = null!;
    [Dependency] private readonly ITimerProvider _TimerProvider = null!;

    /// <summary>
    /// Filled when an offer window reports its result, not when the window is requested.
    /// </summary>
    private readonly HashSet<string> _CurrentSessionShownPopups = [];
    private readonly List<string> _TriggeredScheduledOffersPopups = [];
    private OfferShowCounts _LocalState = null!;
    private DateTime _LastPopupShowUTCTime;
    private object? _triggeredPopupTimer;
    private bool _SilentMode;

    private bool MayInterrupt => !_SilentMode && !_TutorialService.TutorialPendingOrRunning;

    private void LoadPopups()
    {
        _SignalBus.Subscribe<RegisterWindowGateRequestsSignal>(OnRegisterWindowGateRequests, this);
        _SignalBus.Subscribe<OfferWindowResultSignal>(OnOfferWindowResult, this);
        _SignalBus.Subscribe<SetActiveSilenceModeSignal>(OnSilenceModeChanged, this);
        _LocalState = new OfferShowCounts(_World.Application.DataFolder);
    }

    /// <summary>
    /// The switch binds tighter than the &amp;&amp; before it, so the session check covers every
    /// behaviour: Always allows one pop-up per session, and OneTime needs a stored count of 0 as
    /// well.
    /// </summary>
    private bool OfferPopupAllowed(OfferDef def) => !_CurrentSessionShownPopups.Contains(def.Id) && def.PopupBehaviour switch
    {
        PopupBehaviour.Always => true,
        PopupBehaviour.OneTime => _LocalState.CountOf(def.Id) == 0,
        _ => false,
    };

    private void OnRegisterWindowGateRequests(RegisterWindowGateRequestsSignal signal)
    {
        if (signal.Gate.GateId != UIWindowGate.Gates.MenuLoadedGate)
            return;

        // Stands before the guards, so the slots are refreshed even on a visit that leads to no
        // pop-up.
        RefreshOffers();
        if (!_InappService.Initialized || _TutorialService.TutorialPendingOrRunning)
            return;
        // The field starts at the earliest possible date, so the first visit passes. After a
        // pop-up at 12:00:00 the next is possible only after 12:05:00, as exactly 300 seconds
        // still returns.
        if (_LastPopupShowUTCTime.AddSeconds(_PopupShowRate) >= DeviceTime)
            return;
        if (CurrentActiveOffers.Select(offer => GetOfferDef(offer.Id)).Where(OfferPopupAllowed).MaxBy(def => def.Priority) is not { } best)
            return;

        // The interval counts from the request, whether or not the gate later grants it.
        _LastPopupShowUTCTime = DeviceTime;
        // The condition is handed over as a lambda, so it judges the window count and the silent
        // mode at the time the gate evaluates it, not now.
        signal.Gate.RegisterWindowRequest(new UIWindowGateRequest(
            typeof(OfferWindow), gate => gate.ShownWindowsCount < MaxGateWindows && MayInterrupt, PopupParameters,
            new SetupDataContainer().Set(best.Id)));
    }

    private void TryShowNewTriggeredOffer(string offerId)
    {
        var def = GetOfferDef(offerId);
        if (!def.Triggered || !OfferPopupAllowed(def))
            return;

        if (!MayInterrupt || !_InappService.Initialized)
        {
            _TriggeredScheduledOffersPopups.Add(offerId);
            return;
        }

        // One delayed pop-up waits at a time: a second triggered offer within the delay replaces
        // the first and starts the 3000 ms again.
        _TimerProvider.StopTimer(ref _triggeredPopupTimer);
        _triggeredPopupTimer = _TimerProvider.ScheduledAction(() => OpenOrHoldBack(offerId), TriggeredPopupDelayMs);
    }

    // During the delay the player may have left for a battle, or got the vehicle that the offer is about.
    private void OpenOrHoldBack(string offerId)
    {
        if (!GetOfferActive(offerId))
            return;

        if (MayInterrupt && _SceneStatus is { CurrentScene: SceneType.Menu, IsLoading: false })
            _UIWindowsService.ScheduleWindowOpening<OfferWindow, bool>(PopupParameters, new SetupDataContainer().Set(offerId));
        else
            _TriggeredScheduledOffersPopups.Add(offerId);
    }

    private void OnSilenceModeChanged(SetActiveSilenceModeSignal signal)
    {
        _SilentMode = signal.Active;
        if (_SilentMode)
            return;

        // Offers that ended while they were held are filtered out, and only the one with the
        // highest priority goes on, so several held offers do not open a row of windows.
        string? best = _TriggeredScheduledOffersPopups.Where(GetOfferActive).MaxBy(offerId => GetOfferDef(offerId).Priority);
        if (best != null)
            OpenOrHoldBack(best);
        _TriggeredScheduledOffersPopups.Clear();
    }

    private void OnOfferWindowResult(OfferWindowResultSignal signal)
    {
        _CurrentSessionShownPopups.Add(signal.OfferId);
        _LocalState.Increment(signal.OfferId);
    }
}
