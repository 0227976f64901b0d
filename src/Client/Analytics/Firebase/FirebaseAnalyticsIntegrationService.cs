/*
 * Carries events and user properties to the Firebase outlet, and numbers the player's sessions.
 * Load restores the session from the preferences, lets each group of events subscribe, and then
 * hooks the engine's update and pause events. LogEvent and SetUserProperty pass their data to the
 * outlet through FirebaseService.WhenReady, so callers need not wait for the platform. Pausing
 * logs the state the player left behind, and resuming after a long enough pause starts a new
 * session.
 */
using System.Globalization;
using Brakmoor.Client.App;
using Brakmoor.Client.Features;
using Brakmoor.Client.Match;
using Brakmoor.Client.Tutorials;
using Common.Core.Features.FirebaseIntegration;
using MorvelLib.ServerClientUtils;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicBase;
using MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;
using static Brakmoor.Client.Analytics.AnalyticsText;

namespace Brakmoor.Client.Analytics;

/// <summary>
/// Reports the game as named events with typed parameters, and keeps the user properties current. This file has the pipe
/// and the sessions; each of the others has one group of events.
/// </summary>
public sealed partial class FirebaseAnalyticsIntegrationService : AnalyticsIntegrationService
{
    public const string Outlet = "firebase";
    public const string AnalyticsLogTag = "[Analytics]";

    /// <summary>
    /// Marks a number that does not apply, so that it differs from a real 0, such as battle_sec
    /// outside a battle.
    /// </summary>
    private const int NotCounted = -1;
    private const string OtherReason = "other";
    private const string InstallTimeKey = "analytics_install_time_ms", SessionNumKey = "analytics_session_num";
    private const string DeviceTierKey = "analytics_device_tier";
    private const string PriceGroupProperty = "price_ab_group";
    private const string ExperimentEventPrefix = "ab_";

    private static readonly TimeSpan SessionTimeout = TimeSpan.FromMinutes(30);

    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly TimeProvider _Time = null!;
    [Dependency] private readonly FirebaseService _FirebaseService = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    /// <summary>
    /// The optional services may be missing and stay null. The properties that read them then fall
    /// back to a neutral value instead of failing.
    /// </summary>
    [Dependency(IsOptional = true)] private readonly RequestQueue? _RequestQueue = null;
    [Dependency(IsOptional = true)] private readonly TutorialService? _TutorialService = null;
    [Dependency(IsOptional = true)] private readonly BattleRewardService? _BattleRewardService = null;
    [Dependency(IsOptional = true)] private readonly LeagueService? _LeagueService = null;
    [Dependency(IsOptional = true)] private readonly BattlePassService? _BattlePassService = null;
    [Dependency(IsOptional = true)] private readonly InappService? _InappService = null;
    [Dependency(IsOptional = true)] private readonly DailyRewardsService? _DailyRewardsService = null;
    [Dependency(IsOptional = true)] private readonly AccountExperienceModule? _AccountExperienceModule = null;

    /// <summary>
    /// The last value of each property, held in memory only, so every start of the game reports the
    /// properties afresh.
    /// </summary>
    private readonly Dictionary<string, string> _UserProperties = [];
    private SceneManagerService? _SceneManager;
    private int _SessionNum;
    private DateTimeOffset _SessionStart;
    /// <summary>
    /// Null while the game is not paused.
    /// </summary>
    private DateTimeOffset? _PausedAt;
    private long _InstallTimeMs;

    /// <summary>Unlike <see cref="AnalyticsIntegrationService.AnalyticsEnabled"/>, true before the second injection.</summary>
    private bool CanLog => DeveloperService is not { LockAnalytics: true };

    private Preferences Preferences => _World.Preferences;

    /// <summary>
    /// The service is looked up until it is found, and then kept.
    /// </summary>
    private SceneManagerService? Scenes => _SceneManager ??= Find<SceneManagerService>();

    private string SceneName => ToSnakeCase(Scenes?.CurrentSceneType);

    private int BattlesCount => _BattleRewardService?.BattlesCount ?? 0;

    private int CurrentRating => _LeagueService?.CurrentRating ?? 0;

    private string CurrentLeague => _LeagueService == null ? "" : LeagueName(_LeagueService.CurrentLeagueId);

    /// <summary>
    /// Whole seconds: 90,500 ms give 90. A device clock set back to before the install gives 0
    /// instead of a negative number.
    /// </summary>
    private long SecSinceInstall => Math.Max(0, (_Time.GetUtcNow().ToUnixTimeMilliseconds() - _InstallTimeMs) / 1000);

    private int SecInSession => Math.Max(0, (int)(_Time.GetUtcNow() - _SessionStart).TotalSeconds);

    /// <summary>
    /// Before the game's own network state exists, the operating system's answer is used.
    /// </summary>
    private bool Connection => Find<NetworkState>() is { } network
        ? network.NetworkReachability != NetworkReachability.NotReachable
        : System.Net.NetworkInformation.NetworkInterface.GetIsNetworkAvailable();

    /// <summary>
    /// The first match wins, so an ad that is showing hides a purchase or a permission dialog.
    /// </summary>
    private string BackgroundReason =>
        _AdShowing ? "ad"
        : _InappService is { PurchaseInProgress: true } ? "purchase"
        : _PermissionDialogOpen ? "permission"
        : OtherReason;

    /// <summary>Follows from the graphics level at the first use, and never changes afterwards.</summary>
    private string DeviceTier
    {
        get
        {
            // Level 0 is "low", 1 is "mid" and anything above is "high". While the graphics level
            // is unknown nothing is stored, so a later read tries again.
            if (Preferences.GetText(DeviceTierKey) == "" && GraphicsLevel is { } level)
                Preferences.Set(DeviceTierKey, level switch { < 1 => "low", 1 => "mid", _ => "high" });

            return Preferences.GetText(DeviceTierKey);
        }
    }

    public override void Load()
    {
        Listen<ExperimentExposedSignal>(signal => LogEvent(ExperimentEventPrefix + signal.ExperimentId, [new("variant", signal.Variant)]));
        Listen<PromocodeActivatedSignal>(_ => OnPromocodeActivated());
        // This has to come first: LoadLoadingFunnel logs an event straight away, and that event
        // carries the session number and the first-start flag set here.
        LoadSession();
        LoadFtue();
        LoadLoadingFunnel();
        LoadBattle();
        LoadAds();
        LoadEconomy();
        LoadCurrency();
        LoadMeta();
        LoadUI();
        LoadItems();
        // Hooked after all the groups are loaded, so that no frame or pause reaches a group that
        // is not set up.
        _EngineEventProvider.OnAppPause += OnAppPause;
        _EngineEventProvider.OnUpdate += OnUpdate;
    }

    public override void Unload()
    {
        base.Unload();
        // These handlers were added by hand and are removed by hand; otherwise they would go on
        // calling an unloaded service.
        _EngineEventProvider.OnAppPause -= OnAppPause;
        _EngineEventProvider.OnUpdate -= OnUpdate;
        _AccountExperienceModule?.LevelUpDing.Unsubscribe(ClaimLevelRewards);
    }

    public override void SetABGroup(bool inTestGroup) => SetUserProperty(PriceGroupProperty, GetExperimentGroupName(inTestGroup));

    public override void SharedLogicDependenciesInjected()
    {
        _AccountExperienceModule?.LevelUpDing.Subscribe(ClaimLevelRewards);
        // AnalyticsEnabled cannot be true before this injection, so the switch is set here and not
        // in Load.
        UpdateCollection();
        // The player's id is read when the callback runs, not when it is registered.
        _FirebaseService.WhenReady(() => _AnalyticsOutlet.Send(Outlet, AnalyticsKind.UserId, $"{_RequestQueue?.PlayerId}"));
    }

    /// <summary>Appends the session number, and sends the event as soon as the platform is ready.</summary>
    public void LogEvent(string name, IEnumerable<Param> parameters)
    {
        // The parameters are copied at once. An event that waits for Firebase keeps the values and
        // the session number of the moment it happened, even if a new session starts meanwhile.
        Param[] all = [.. parameters, new("session_num", _SessionNum)];
        DebugLog(name, all);
        // The check comes after the debug log, so a developer still sees events that are held
        // back. A locked event is dropped, not queued.
        if (!CanLog)
            return;

        _FirebaseService.WhenReady(
            () => _AnalyticsOutlet.Send(Outlet, AnalyticsKind.Event, name, [.. all.Select(each => each.ToFirebase())]));
    }

    /// <summary>An unchanged value is not sent again.</summary>
    public void SetUserProperty(string name, string value)
    {
        // A name not seen before yields null, so the first value always gets through.
        if (_UserProperties.GetValueOrDefault(name) == value)
            return;

        _UserProperties[name] = value;
        DebugLog("user_property", [new(name, value)]);
        if (CanLog)
            _FirebaseService.WhenReady(() => _AnalyticsOutlet.Send(Outlet, AnalyticsKind.Property, name, ("value", value)));
    }

    public void SetUserProperty(string name, long value) => SetUserProperty(name, $"{value}");

    private void DebugLog(string name, Param[] parameters)
    {
        if (!LaunchOptions.Current.IsDeveloper)
            return;

        // The lock is tested first because it stops an event before Firebase is involved at all.
        string status =
            !CanLog ? " (not sent: analytics locked)"
            : _FirebaseService.IsFailed ? " (not sent: Firebase unavailable)"
            : _FirebaseService.IsAvailable ? ""
            : " (queued until Firebase is ready)";
        EngineLog.Info($"{AnalyticsLogTag} {name} {string.Join(", ", parameters)}{status}");
    }

    private void UpdateUserProperties()
    {
        // Without the shared logic the account modules are missing, and the fallbacks below would
        // overwrite real values with zeros.
        if (Find<ISharedLogic>() == null)
            return;

        // A missing purchase module makes the comparison false, which counts as not paying.
        SetUserProperty("payer", Find<InappsPurchaseModule>()?.IAPCount > 0 ? 1 : 0);
        SetUserProperty("player_level", Find<AccountExperienceModule>()?.CurrentLevel ?? 0);
        SetUserProperty("match_count", BattlesCount);
        SetUserProperty("playtime_min", (long)(Find<AccountInfoModule>()?.InGameTime.TotalMinutes ?? 0));
        SetUserProperty("device_tier", DeviceTier);
        // Either the finished state or enough battles counts as done, so an experienced player
        // passes even without that state.
        SetUserProperty("ftue_done", _FtueState == FtueDone || BattlesCount >= FtueBattles ? 1 : 0);
        SetUserProperty("pvp_league", CurrentLeague);
        SetUserProperty("pvp_mmr", CurrentRating);
        SetUserProperty("bp_tier", _BattlePassService is { HasSeason: true } ? PassTier : "none");
        SetUserProperty("bp_level", PassLevel);
    }

    /// <summary>
    /// AnalyticsEnabled is read when Firebase is ready, so a change made while waiting is
    /// respected.
    /// </summary>
    private void UpdateCollection() => _FirebaseService.WhenReady(() => _AnalyticsOutlet.IsCollecting = AnalyticsEnabled);

    // A developer code may have muted analytics.
    private void OnPromocodeActivated()
    {
        SetFrameReason("promo", null);
        UpdateCollection();
    }

    /// <summary>
    /// A league "GOLD" at stage index 2 becomes "gold_2".
    /// </summary>
    private string LeagueName(int leagueId) => _LeagueService?.GetLeagueDef(leagueId) is { } division
        ? $"{division.LeagueId.ToLowerInvariant()}_{_LeagueService.GetStageIndex(division)}"
        : "";

    /// <summary>
    /// The argument must come from the same RealNow clock, not from UTC time.
    /// </summary>
    private int SecondsSince(double realTime) => Round(_World.Clock.RealNow - realTime);

    /// <summary>
    /// Unlike a bare Preferences.Set, this also asks for a save, for values that should outlive a
    /// sudden end of the game.
    /// </summary>
    private void Store(string key, string value)
    {
        Preferences.Set(key, value);
        Preferences.SaveInBackground();
    }

    private void Store(string key, long value) => Store(key, $"{value}");

    // A desktop does not know when the game was installed, so the first start stands for it.
    private void LoadSession()
    {
        // The time is kept as text because milliseconds since 1970 do not fit into 32 bits. A
        // missing or unreadable text is replaced by the current time.
        if (!long.TryParse(Preferences.GetText(InstallTimeKey), CultureInfo.InvariantCulture, out _InstallTimeMs))
            _InstallTimeMs = _Time.GetUtcNow().ToUnixTimeMilliseconds();

        // Only set here; the Store call in StartSession then asks for the save.
        Preferences.Set(InstallTimeKey, $"{_InstallTimeMs}");
        _FirstStart = Preferences.GetInt(FirstStartDoneKey) == 0;
        StartSession();
    }

    private void StartSession()
    {
        // Sessions count from 1 and go on across starts of the game.
        _SessionNum = Preferences.GetInt(SessionNumKey) + 1;
        _SessionStart = _Time.GetUtcNow();
        Store(SessionNumKey, _SessionNum);
    }

    private void OnUpdate()
    {
        // The static lambdas get the service as an argument, so they capture nothing and need no
        // new closure each frame.
        Guard(static self => self.FlushFrame(), this);
        Guard(static self => self.TrackPerformance(), this);
    }

    private void OnAppPause(bool paused) => Guard(paused ? OnPaused : OnResumed);

    private void OnPaused()
    {
        // There may be no further frame.
        FlushFrame();
        _PausedAt = _Time.GetUtcNow();
        // Numbers that do not apply are sent as -1, and a missing text as an empty one, since
        // Param replaces null. The session time includes earlier pauses that were too short to end
        // the session.
        LogEvent("game_background",
        [
            new("reason", BackgroundReason),
            new("session_sec", SecInSession),
            new("scene", SceneName),
            new("ftue_step", FtueRunning && _FtueSteps.Count > 0 ? _FtueSteps.Max : NotCounted),
            new("level_count", OpenLevelCount),
            new("battle_sec", _OpenLevel == null ? NotCounted : SecondsSince(_LevelStartTime)),
            new("last_battle_step", _OpenLevel?.LastBattleStep),
            new("pop_up_id", _OpenPopUps.Values.LastOrDefault().PopUpId),
        ]);
    }

    private void OnResumed()
    {
        // OnPaused has already read these flags for its reason. Left set, they would also explain
        // the next pause.
        _AdShowing = false;
        _PermissionDialogOpen = false;
        // A pause of 29 minutes continues the session and one of 30 starts a new one. Without a
        // recorded pause the comparison is with null, which is false.
        if (_Time.GetUtcNow() - _PausedAt >= SessionTimeout)
            StartSession();

        _PausedAt = null;
    }
}
