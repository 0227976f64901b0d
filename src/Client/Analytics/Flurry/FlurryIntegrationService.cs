/*
 * Subscribes to the game's signals in Load and turns them into events, which reach the outlet
 * through SendFlurryEvent. Load also calls LoadSessions, LoadBattles and LoadEconomy, which add
 * their own subscriptions. Durations need a start and an end signal: the first stores a time in a
 * field, the second measures from it. Panels and windows are timed separately, since a window can
 * open while a panel stays current, and both end in SendScreenView. Unload also stops the rookie
 * routine that the session handling may have started.
 */
using System.Globalization;
using Brakmoor.Client.Backend;
using Brakmoor.Client.Features;
using Brakmoor.Client.Match;
using Brakmoor.Client.Ui.Menu;
using Menu.UserInfoManagement;
using MorvelLib.SharedLogic.Modules;
using static Brakmoor.Client.Analytics.AnalyticsText;

namespace Brakmoor.Client.Analytics;

/// <summary>Reports screens, currencies, battles and play sessions as events whose parameters are all texts.</summary>
public sealed partial class FlurryIntegrationService : AnalyticsIntegrationService
{
    public const string Outlet = "flurry";

    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly TimeProvider _Time = null!;

    /// <summary>
    /// Start times by window id, so that several windows open at once are each timed on their own.
    /// </summary>
    private readonly Dictionary<string, DateTime> _OpenedWindowsWatchStart = [];
    private string? CurrentPanel;
    private DateTime PanelWatchStart, _RateWindowWatchStart;
    /// <summary>
    /// Tick counts in milliseconds, unlike the DateTime fields above; the type of the argument
    /// picks the matching SecondsSince.
    /// </summary>
    private int _LoadStartTime, _LastTutorialStepStartTime;
    private bool _FirstSceneLoaded;

    private enum OfferAction
    {
        Clicked = 0,
        Dismissed = 1,
    }

    private string ExperimentalGroupString => Find<ABTestService>() is { } test ? GetExperimentGroupName(test.IsInExperimentGroup) : "";

    /// <summary>
    /// Passed as the last parameter of many events; without the test service its value is an empty
    /// text, not null.
    /// </summary>
    private (string, object?) Group => ("Experiment_group", ExperimentalGroupString);

    /// <summary>
    /// Null when the module is not found, as with the lookups below. Events are then sent with a
    /// null value instead of being held back.
    /// </summary>
    private int? CurrentLevel => Find<AccountExperienceModule>()?.CurrentLevel;

    private int? CurrentLeague => Find<LeagueService>()?.CurrentLeagueId;

    private int? CurrentRating => Find<LeagueService>()?.CurrentRating;

    private int? CurrentSession => Find<AccountInfoService>()?.CurrentSessionNumber;

    private int? BattlesCount => Find<BattleRewardService>()?.BattlesCount;

    private DateTime Now => _Time.GetUtcNow().UtcDateTime;

    public override void Load()
    {
        LoadSessions();
        LoadBattles();
        LoadEconomy();
        Listen<ApplicationStartSignal>(_ => OnApplicationStart());
        Listen<FirstSceneLoadStartSignal>(_ => _LoadStartTime = _Time.GetTickCount());
        Listen<SceneLoadEndSignal>(_ => OnSceneLoadEnd());
        Listen<TutorialStartedSignal>(_ => _LastTutorialStepStartTime = _Time.GetTickCount());
        Listen<TutorialStepCompletedSignal>(signal => SendTutorialStep(signal.TutorialId, signal.StepNumber));
        Listen<SoftTutorialStepCompleteSignal>(signal => SendTutorialStep("tutorial_game_soft", signal.Step));
        Listen<UIManagerChangedSignal>(signal => WatchPanel(signal.DefaultPanel));
        Listen<PanelTransitionCompleteSignal>(signal => WatchPanel(signal.Name));
        Listen<WindowOpenedSignal>(OnWindowOpened);
        Listen<WindowClosedSignal>(OnWindowClosed);
        Listen<OfferWindowResultSignal>(OnOfferWindowResult);
        Listen<RateUpWindowCloseSignal>(OnRateWindowClosed);
        Listen<AdWatchedSignal>(signal =>
            SendFlurryEvent("Video_Watch", ("Source", signal.Source), ("PlayerLevel", CurrentLevel), ("League_id", CurrentLeague), Group));
        // The cast cuts off the fraction, so a download of 1.9 seconds is reported as 1.
        Listen<AssetBundleLoadedSignal>(signal =>
            SendFlurryEvent("Bundle_Loaded", ("Bundle", signal.BundleName), ("LoadTime", (int)signal.DownloadTime.TotalSeconds), Group));
        Listen<PushNotificationStatusUpdateSignal>(OnPushNotification);
    }

    public override void Unload()
    {
        base.Unload();
        // The engine event provider runs the routine, so it has to be stopped here explicitly.
        _EngineEventProvider.StopRoutineSafe(ref _RookieStatusUpdateRoutine);
    }

    /// <summary>Each value is sent as its text in the invariant culture; null stays null.</summary>
    public void SendFlurryEvent(string eventName, params (string Name, object? Value)[] parameters)
    {
        // The texts go into a new array, which keeps the outlet's rule that the array must not
        // change after the call.
        if (AnalyticsEnabled)
            _AnalyticsOutlet.Send(Outlet, AnalyticsKind.Event, eventName, [.. parameters.Select(each => (each.Name, TextOf(each.Value)))]);
    }

    /// <summary>
    /// Convert.ToString would turn null into an empty text, hence the check. The invariant culture
    /// gives "1.5" on a system that writes 1,5.
    /// </summary>
    private static object? TextOf(object? value) => value == null ? null : Convert.ToString(value, CultureInfo.InvariantCulture);

    /// <summary>
    /// Dividing by a float keeps the fraction for Round: 2600 milliseconds become 2.6, where
    /// integer division would already give 2.
    /// </summary>
    private int SecondsSince(int tickCount) => Round(tickCount.TimeStampsAbsIncrement(_Time.GetTickCount()) / 1000f);

    private int SecondsSince(DateTime time) => Round((Now - time).TotalSeconds);

    private void OnApplicationStart()
    {
        // An unknown session number is null, which does not equal 1, so nothing is sent then.
        if (CurrentSession == 1)
            SendFlurryEvent("Tech_first_login", ("Graphics_setting", GraphicsLevel), Group);
    }

    private void OnSceneLoadEnd()
    {
        if (!_FirstSceneLoaded)
            SendFlurryEvent("TimeToLoadFirstScene", ("SpentTime", SecondsSince(_LoadStartTime)));

        // Set after the first scene, so that later scene loads send no event.
        _FirstSceneLoaded = true;
    }

    /// <summary>
    /// Steps arrive counted from 0 and are reported from 1: step 0 of "intro" becomes
    /// "intro_step_1". The clock restarts after each step, so SpentTime covers one step and not the
    /// whole tutorial.
    /// </summary>
    private void SendTutorialStep(string tutorialId, int step)
    {
        SendFlurryEvent(
            "Tutorial_step_N",
            ("Step_id", $"{tutorialId}_step_{step + 1}"),
            ("SpentTime", SecondsSince(_LastTutorialStepStartTime)),
            ("Session_number", CurrentSession),
            Group);
        _LastTutorialStepStartTime = _Time.GetTickCount();
    }

    /// <summary>
    /// A panel is reported when the next one replaces it, because only then is its time known. The
    /// first call has no panel to report and just starts the clock.
    /// </summary>
    private void WatchPanel(string panel)
    {
        if (!string.IsNullOrEmpty(CurrentPanel))
            SendScreenView(CurrentPanel, PanelWatchStart);

        CurrentPanel = panel;
        PanelWatchStart = Now;
    }

    private void OnWindowOpened(WindowOpenedSignal signal)
    {
        _OpenedWindowsWatchStart[signal.WindowDescriptor.Id] = Now;
        if (signal.Window is RateWindow)
            _RateWindowWatchStart = Now;
    }

    private void OnWindowClosed(WindowClosedSignal signal)
    {
        // Removing the entry yields the start time and makes a second close of the same id send
        // nothing, as does a close without a recorded opening.
        if (_OpenedWindowsWatchStart.Remove(signal.Id, out var opened))
            SendScreenView(signal.Name, opened);
    }

    private void SendScreenView(string screen, DateTime shownAt) => SendFlurryEvent(
        "Screen_view",
        ("Screen_id", screen),
        ("SpentTime", SecondsSince(shownAt)),
        ("Player_lvl", CurrentLevel),
        ("Session_number", CurrentSession),
        Group);

    private void OnOfferWindowResult(OfferWindowResultSignal signal) => SendFlurryEvent(
        "Offer_shown",
        ("Offer_id", signal.OfferId),
        ("Offer_action", signal.Bought ? OfferAction.Clicked : OfferAction.Dismissed),
        ("Player_lvl", CurrentLevel),
        Group);

    private void OnRateWindowClosed(RateUpWindowCloseSignal signal) => SendFlurryEvent(
        "RATE_APP",
        ("Action", signal.Outcome),
        ("SpentTime", SecondsSince(_RateWindowWatchStart)),
        ("Stars_given", signal.StarsGiven),
        ("PlayerLevel", CurrentLevel),
        Group);

    private void OnPushNotification(PushNotificationStatusUpdateSignal signal) => SendFlurryEvent(
        "Push_notification",
        ("Id", signal.Id),
        ("PushTime", signal.FireTime),
        ("ClickTime", signal.ClickTime),
        ("Opened", signal.Opened),
        Group);
}
