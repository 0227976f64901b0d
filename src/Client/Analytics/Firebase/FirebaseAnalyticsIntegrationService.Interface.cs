/*
 * Turns menu signals into events; LoadUI and LoadAds subscribe the handlers, and these translate
 * window types, enums and settings into the text that LogEvent sends. A pop-up is kept from
 * opening to closing, so that both of its events carry the same id and reason. Settings are
 * compared with a remembered snapshot, and only the differences are sent. Rewarded ads share one
 * stored counter, which rises with each logged availability result and is repeated by the start
 * and watch events that follow.
 */
using System.Globalization;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using QV.UI.Menu;
using Tools.GameSettings;
using UI.Common;
using static Brakmoor.Client.Analytics.AnalyticsText;

namespace Brakmoor.Client.Analytics;

// What the player does in the menus: pop-ups, tabs, settings, the rating prompt, reminders and rewarded ads.
public sealed partial class FirebaseAnalyticsIntegrationService
{
    private const string AdNumKey = "analytics_ad_num";
    private const double NotAvailableSpamSeconds = 60;

    /// <summary>These have events of their own.</summary>
    private static readonly Type[] NotPopUps = [typeof(OfferWindow), typeof(RateWindow)];

    private readonly OrderedDictionary<string, OpenPopUp> _OpenPopUps = [];
    private readonly Dictionary<AdSource, double> _LastNotAvailableTimes = [];
    /// <summary>
    /// Stays null until settings could be read; OnSettingsSaved then has nothing to compare with.
    /// </summary>
    private List<(string Name, string Value)>? _SavedSettings;
    private string? _LastTab;
    private int _AdNum;
    private bool _AdShowing, _PermissionDialogOpen;

    /// <summary>
    /// Read when a window opens and stored with it, because the scene may have changed by the time
    /// it closes.
    /// </summary>
    private string PopUpReason => Scenes?.CurrentSceneType switch
    {
        null or SceneType.Loading => "session_start",
        SceneType.Menu => Find<UIWindowGatesService>() is { MenuGateShowing: true } ? "menu_gate" : "tap",
        _ => "battle",
    };

    /// <summary>
    /// Dialogs share one window class, so they are told apart by the last part of their title key:
    /// "Menu/Quit" is cut to "Quit". Without a slash, LastIndexOf gives -1 and the whole key is
    /// used. A dialog with no title key falls through to its class name.
    /// </summary>
    private static string PopUpId(WindowBase window, SetupDataContainer setup) => window switch
    {
        UpdateWindow => "update_forced",
        UpdateInfoWindow => "update",
        NotificationDialogWindow when setup.Get<DialogWindowSetupData>().TitleLocalizationKey is { Length: > 0 } key =>
            Truncate("dialog_" + ToSnakeCase(key[(key.LastIndexOf('/') + 1)..])),
        _ => Truncate(ToSnakeCase(TrimSuffix(window.GetType().Name, "Window"))),
    };

    private static string PopUpResult(object? result)
    {
        // The order of the enum cases matters: closing words are tested first, then refusals, and
        // any other enum value counts as accepted. A null or unknown result counts as closed.
        return result switch
        {
            bool isAccepted => isAccepted ? "accept" : "reject",
            ItemSelectionResult { SelectionCanceled: false, SelectedItem: not null } => "accept",
            Enum when $"{result}" == "None" || BeginsWith("Close", "Cancel") => "close",
            Enum => BeginsWith("Decline", "Refuse", "Reject") ? "reject" : "accept",
            _ => "close",
        };

        bool BeginsWith(params string[] words) => words.Any(word => $"{result}".StartsWith(word, StringComparison.Ordinal));
    }

    /// <summary>
    /// The invariant culture keeps a number such as 0.5 the same text on every device language, so
    /// values can be grouped.
    /// </summary>
    private static string SettingValue(object? value) =>
        value is bool isOn ? (isOn ? "on" : "off") : Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    private static string AdPlacement(AdSource source) =>
        source == AdSource.BoostWorkshopProduction ? "boost_workshop" : ToSnakeCase(source);

    private void LoadUI()
    {
        Listen<PanelTransitionCompleteSignal>(OnPanelTransitionComplete);
        Listen<WindowOpenedSignal>(OnWindowOpened);
        Listen<WindowClosedSignal>(OnWindowClosed);
        Listen<SettingsSavedSignal>(_ => OnSettingsSaved());
        Listen<RateUpWindowCloseSignal>(OnRateWindowClosed);
        Listen<PushNotificationStatusUpdateSignal>(OnPushNotificationStatusUpdate);
        Listen<PushPermissionDialogSignal>(OnPushPermissionDialog);
    }

    private void LoadAds()
    {
        _AdNum = Preferences.GetInt(AdNumKey);
        Listen<AdFunnelSignal>(signal => OnAdFunnel(signal.Source, signal.Step));
    }

    private void OnWindowOpened(WindowOpenedSignal signal)
    {
        // Compares exact types, so a class derived from one of these would still be logged as a
        // pop-up.
        if (NotPopUps.Contains(signal.Window.GetType()))
            return;

        var popUp = new OpenPopUp(PopUpId(signal.Window, signal.WindowDescriptor.SetupDataContainer), PopUpReason);
        // Keyed by the descriptor's id, which has to equal the Id of the closing signal for the
        // pair to match.
        _OpenPopUps[signal.WindowDescriptor.Id] = popUp;
        LogPopUp(popUp, "show");
    }

    private void OnWindowClosed(WindowClosedSignal signal)
    {
        // Windows that were not stored on opening, such as the excluded types, send nothing here.
        if (_OpenPopUps.Remove(signal.Id, out var popUp))
            LogPopUp(popUp, PopUpResult(signal.Result));
    }

    private void OnPushPermissionDialog(PushPermissionDialogSignal signal)
    {
        // Null means the dialog has just been shown and waits for an answer; true then becomes
        // "accept" and false "reject".
        _PermissionDialogOpen = signal.Granted == null;
        LogPopUp(new OpenPopUp("push_permission", "menu_gate"), _PermissionDialogOpen ? "show" : PopUpResult(signal.Granted));
    }

    private void LogPopUp(OpenPopUp popUp, string result) =>
        LogEvent("pop_up", [new("pop_up_id", popUp.PopUpId), new("reason", popUp.Reason), new("result", result)]);

    private void OnPanelTransitionComplete(PanelTransitionCompleteSignal signal)
    {
        string tab = ToSnakeCase(TrimSuffix(signal.Name, "Panel"));
        // The last tab is kept through other scenes, so coming back from a battle to the same tab
        // sends no new event.
        if (Scenes?.CurrentSceneType != SceneType.Menu || tab == _LastTab)
            return;

        _LastTab = tab;
        LogEvent("open_tab", [new("tab_id", tab)]);
    }

    /// <summary>
    /// Reads the public fields by reflection, so a new GameSetting field is reported without a
    /// change here, and renaming a field renames the setting in the events. Null means that no
    /// settings are available.
    /// </summary>
    private List<(string Name, string Value)>? CurrentSettings() => _SettingsService?.Settings is not { } settings ? null :
    [
        .. from member in typeof(GameSettingsState).GetFields()
        let setting = member.GetValue(settings) as GameSetting
        where setting != null
        select (ToSnakeCase(member.Name), SettingValue(setting.GetAppliedValueRaw())),
    ];

    private void RememberSettings() => _SavedSettings = CurrentSettings();

    private void OnSettingsSaved()
    {
        if (CurrentSettings() is not { } current)
            return;

        // Compares pairs of name and value: saved ("sound", "on") against current ("sound", "off")
        // sends one event. With no snapshot the list is compared with itself, which sends none and
        // only sets the starting point.
        foreach (var (name, value) in current.Except(_SavedSettings ?? current))
            LogEvent("settings", [new("setting", name), new("setting_value", value)]);

        _SavedSettings = current;
    }

    private void OnRateWindowClosed(RateUpWindowCloseSignal signal)
    {
        string action = signal.Outcome switch
        {
            RateWindow.Outcome.Refuse => "declined",
            RateWindow.Outcome.LowRating => "rated",
            RateWindow.Outcome.HighRating => "to_store",
            _ => "closed",
        };
        LogEvent("rate_us", [new("action", action), new("rate_result", signal.StarsGiven)]);
    }

    private void OnPushNotificationStatusUpdate(PushNotificationStatusUpdateSignal signal)
    {
        if (!signal.Opened)
            return;

        // The fire date is added to the id, so that the same reminder on two days gives two ids
        // under one name.
        string name = ToSnakeCase(signal.Id);
        LogEvent("push_open", [new("push_id", $"{name}_{signal.FireTime:yyyyMMdd}"), new("push_name", name), new("push_type", "local")]);
    }

    private void OnAdFunnel(AdSource source, AdFunnelStep step)
    {
        switch (step)
        {
            case AdFunnelStep.NotAvailable:
                LogAdNotAvailable(source);
                break;
            case AdFunnelStep.Available or AdFunnelStep.Waited:
                _AdShowing = true;
                LogAdAvailable(source, step == AdFunnelStep.Waited ? "waited" : "success");
                break;
            case AdFunnelStep.Started:
                LogAdEvent("video_ads_started", source, "start");
                break;
            // Every remaining step ends the ad, whether it was watched or not.
            default:
                _AdShowing = false;
                LogAdEvent("video_ads_watch", source, ToSnakeCase(step));
                // Only these two outcomes name the ad as the reason for what follows in the frame.
                if (step is AdFunnelStep.Watched or AdFunnelStep.Clicked)
                    SetFrameReason("ad_reward", AdPlacement(source));
                break;
        }
    }

    private void LogAdNotAvailable(AdSource source)
    {
        double now = _World.Clock.RealNow;
        // Limits repeats separately for each source. Dropped calls do not move the stored time:
        // after an event at 100 s, a call at 130 s is dropped and one at 160 s is sent.
        if (_LastNotAvailableTimes.TryGetValue(source, out double last) && now - last < NotAvailableSpamSeconds)
            return;

        _LastNotAvailableTimes[source] = now;
        LogAdAvailable(source, "not_available");
    }

    private void LogAdAvailable(AdSource source, string result)
    {
        // Raised before the event is built, so this event and the later ones of the same ad share
        // the new number. Storing it at once lets the count go on in the next run.
        _AdNum++;
        Preferences.Set(AdNumKey, _AdNum);
        LogAdEvent("video_ads_available", source, result);
    }

    private void LogAdEvent(string name, AdSource source, string result) => LogEvent(name,
    [
        new("ad_type", "rewarded"),
        new("placement", AdPlacement(source)),
        new("ad_num", _AdNum),
        new("result", result),
        new("connection", Connection),
    ]);

    private readonly record struct OpenPopUp(string PopUpId, string Reason);
}
