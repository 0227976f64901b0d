/*
 * Reports how the game starts, as a chain of "technical" events, and how well it runs, as
 * "performance" windows, with login, bundle and error events beside them. LoadLoadingFunnel fixes
 * the time base and then logs the first step. Later steps arrive by signal and go through
 * LogLoadingStep, which remembers the last step and its time for the next one. The step logged by
 * OnApplicationStart is what lets OnSceneLoadEnd close the funnel. StartPerformanceTracking
 * decides whether this install measures, and TrackPerformance then feeds each frame into
 * _PerfWindow until FlushPerfWindow reports it.
 */
using System.Globalization;
using Brakmoor.Client.Match;
using Brakmoor.Engine.Platform;
using Common.Core.Features.FirebaseIntegration;
using static Brakmoor.Client.Analytics.AnalyticsText;

namespace Brakmoor.Client.Analytics;

// How the game starts and how well it runs.
public sealed partial class FirebaseAnalyticsIntegrationService
{
    private const string FirstStartDoneKey = "analytics_first_start_done", BundleLoadedKeyPrefix = "analytics_bundle_loaded_";
    private const string TechDataSentKey = "analytics_tech_data_sent", PerfRollKey = "analytics_perf_roll";
    private const string PerfSamplePctKey = "perf_sample_pct";
    private const string LoginProvider = "sign_in_code";
    private const string BattleContext = "battle", MenuContext = "menu";
    private const float MenuWindowSec = 300, MinWindowSec = 10;
    private const int BytesPerMb = 1 << 20;

    /// <summary>A longer frame means that the game was paused, and is not measured.</summary>
    private const float PauseSec = 5;

    /// <summary>
    /// LoadSession sets _FirstStart before the funnel loads. It keeps its value for the whole run,
    /// even after FirstStartDoneKey is stored.
    /// </summary>
    private bool _FirstStart, _LoadingComplete, _PerfSampled;
    private string _LastLoadingStep = "";
    private double _LastLoadingStepTime, _secondsBeforeLoad;
    private long _loadTimestamp;
    private PerfWindow _PerfWindow;

    // The world's clock stands still within a frame, and several loading steps can fall into one.
    private double SecondsSinceStartUp => _secondsBeforeLoad + _Time.GetElapsedTime(_loadTimestamp).TotalSeconds;

    /// <summary>
    /// Until the first scene has loaded, the last loading step says more about an error than the
    /// scene does.
    /// </summary>
    private string ErrorPlace => _LoadingComplete ? SceneName : _LastLoadingStep;

    /// <summary>
    /// An open battle wins over the scene. Null means that nothing is measured, for example while
    /// the menu is already loading another scene.
    /// </summary>
    private string? PerfContext =>
        _OpenLevel != null ? BattleContext
        : Scenes is { CurrentSceneType: SceneType.Menu, NextSceneLoading: false } ? MenuContext
        : null;

    private void LoadLoadingFunnel()
    {
        // The clock is read once and the timestamp carries on from there: 2.5 s on the clock at
        // load and 1.2 s elapsed since give 3.7 s since start-up.
        _secondsBeforeLoad = _World.Clock.RealNow;
        _loadTimestamp = _Time.GetTimestamp();
        Listen<LoadingStepSignal>(OnLoadingStep);
        Listen<ApplicationStartSignal>(_ => OnApplicationStart());
        Listen<SceneLoadEndSignal>(OnSceneLoadEnd);
        Listen<SocialLoginFinishedSignal>(OnSocialLoginFinished);
        Listen<AssetBundleLoadedSignal>(OnAssetBundleLoaded);
        Listen<ErrorShownSignal>(OnErrorShown);
        // This needs the time base above, or the first step would report a wrong time.
        LogLoadingStep(LoadingStepSignal.AppStart);
    }

    private void LogLoadingStep(string stepName)
    {
        // One reading serves both times. The previous step time starts at 0, so the first step
        // reports the same value for step_time_ms and total_time_ms.
        double now = SecondsSinceStartUp;
        LogEvent("technical",
        [
            new("step_name", stepName),
            new("first_start", _FirstStart),
            new("step_time_ms", Round((now - _LastLoadingStepTime) * 1000)),
            new("total_time_ms", Round(now * 1000)),
        ]);
        _LastLoadingStep = stepName;
        _LastLoadingStepTime = now;
        // Only names that begin with a two-character number also count as FTUE steps; the third
        // character is skipped. "05_login" would give step LoadingStepBase + 5 with the name
        // "load_login".
        if (stepName is [_, _, _, .. var name] && int.TryParse(stepName.AsSpan(0, 2), CultureInfo.InvariantCulture, out int number))
            LogFtueStep(LoadingStepBase + number, "load_" + name);
    }

    private void OnLoadingStep(LoadingStepSignal signal)
    {
        LogLoadingStep(signal.StepName);
        // The steps below need the player's profile, so they wait for this one loading step.
        if (signal.StepName != LoadingStepSignal.SharedLogic)
            return;

        CheckFtueOnProfileLoaded();
        RememberTickets();
    }

    private void OnApplicationStart()
    {
        // OnSceneLoadEnd looks for this step as the last one, so it must be logged before the
        // first scene finishes loading.
        LogLoadingStep(LoadingStepSignal.ServicesLoaded);
        CloseLevelLeftOpen();
        CheckFtueOnStart();
        UpdateUserProperties();
        LogDailyRewardAvailable();
        RememberSettings();
        StartPerformanceTracking();
    }

    private void OnSceneLoadEnd(SceneLoadEndSignal signal)
    {
        if (signal.Scene == SceneType.Menu)
        {
            CloseBattleOnMenu();
            LogFtueMenuLoaded();
        }

        // Logging FirstScene below replaces the last step, so later scene loads stop here, and so
        // does a scene that ends before the services are loaded.
        if (_LastLoadingStep != LoadingStepSignal.ServicesLoaded)
            return;

        LogLoadingStep(LoadingStepSignal.FirstScene);
        _LoadingComplete = true;
        // Stored only now, so a start that is broken off earlier counts as a first start again
        // next time.
        Store(FirstStartDoneKey, 1);
    }

    private void OnSocialLoginFinished(SocialLoginFinishedSignal signal) => LogEvent("login",
    [
        new("login_provider", LoginProvider),
        new("result", signal.Result),
        new("duration_ms", signal.DurationMs),
        new("first_start", _FirstStart),
        new("connection", Connection),
    ]);

    private void OnAssetBundleLoaded(AssetBundleLoadedSignal signal)
    {
        string key = BundleLoadedKeyPrefix + signal.BundleName;
        // Here first_start means the first load of this bundle, not of the game, so the key must
        // be read before it is set below.
        LogEvent("bundle_load",
        [
            new("bundle_name", ToSnakeCase(signal.BundleName)),
            new("duration_ms", (long)signal.DownloadTime.TotalMilliseconds),
            new("size_mb", NotCounted),
            new("first_start", Preferences.GetInt(key) == 0),
        ]);
        Preferences.Set(key, 1);
        if (_OpenLevel == null)
            LogFtueBattleStep(_PendingBattleLevel, BattleStep.MapDownloaded);
    }

    private void OnErrorShown(ErrorShownSignal signal) => LogEvent("errors",
    [
        new("error_type", signal.ErrorType),
        new("error_place", ErrorPlace),
        new("error_name", ToSnakeCase(signal.ErrorName)),
        new("connection", Connection),
    ]);

    // Each install keeps its roll, so the remote value is the share of installs that measure.
    private void StartPerformanceTracking()
    {
        LogTechData();
        // The default of -1 tells a missing roll from a real one, which lies between 0 and 99.
        if (Preferences.GetInt(PerfRollKey, -1) < 0)
            Store(PerfRollKey, System.Security.Cryptography.RandomNumberGenerator.GetInt32(100));

        // With a remote value of 10, rolls 0 to 9 measure. Without the remote config service the
        // comparison is with null, which is false, so nothing is measured.
        _PerfSampled = Preferences.GetInt(PerfRollKey) < Find<FirebaseRemoteConfigService>()?.GetLong(PerfSamplePctKey);
    }

    private void LogTechData()
    {
        if (Preferences.GetInt(TechDataSentKey) != 0)
            return;

        // The mark is stored before the event is built, so the hardware is reported at most once
        // for each set of preferences.
        Store(TechDataSentKey, 1);
        var application = _World.Application;
        LogEvent("tech_data",
        [
            new("ram_mb", GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / BytesPerMb),
            new("gpu_name", Slug(application.GraphicsDevice)),
            new("cpu_name", Slug(Desktop.ProcessorName())),
            new("cpu_cores", Environment.ProcessorCount),
            new("resolution", $"{application.ScreenSize.Width}x{application.ScreenSize.Height}@{application.RefreshRate}"),
            new("device_tier", DeviceTier),
        ]);
    }

    private void TrackPerformance()
    {
        if (!_PerfSampled)
            return;

        string? context = PerfContext;
        // A change of context closes the old window before the current frame is added, so no
        // window mixes menu and battle frames.
        if (_PerfWindow.Context != context)
            FlushPerfWindow();

        float seconds = _World.Clock.RealDelta;
        // A skipped long frame leaves the window open, and measuring goes on with the next frame.
        if (context == null || seconds > PauseSec)
            return;

        // The window opens with its first measured frame and keeps the level count of that moment.
        if (_PerfWindow.Context == null)
            _PerfWindow = new PerfWindow(context, OpenLevelCount);

        if (_PerfWindow.AddFrame(seconds))
        {
            _PerfWindow.MemoryMb.Add(GC.GetTotalMemory(forceFullCollection: false) / BytesPerMb);
            // Ping is sampled only in a battle with a joined connection. A menu window has no
            // samples and reports -1.
            if (context == BattleContext && Find<RealtimeClient>() is { State: RealtimeState.Joined } realtime)
                _PerfWindow.PingMs.Add(realtime.Statistics.PingMs);
        }

        // A long stay in the menu is reported in pieces of about 300 s, while a battle stays one
        // window until its context ends.
        if (context == MenuContext && _PerfWindow.Time >= MenuWindowSec)
            FlushPerfWindow();
    }

    private void FlushPerfWindow()
    {
        // PerfWindow is a struct, so this is a copy that the reset on the next line does not
        // touch.
        var window = _PerfWindow;
        _PerfWindow = default;
        // Besides dropping short windows, this keeps AverageFps from dividing by zero. Since no
        // measured frame exceeds 5 s, a window of 10 s has also closed at least one bucket, so
        // MinFps is a real value.
        if (window.Time < MinWindowSec)
            return;

        LogEvent("performance",
        [
            new("perf_context", window.Context),
            new("level_count", window.LevelCount),
            new("window_sec", Round(window.Time)),
            new("avg_fps", Round(window.AverageFps)),
            new("min_fps", Round(window.MinFps)),
            new("spikes", window.Spikes),
            new("avg_ping_ms", window.PingMs.Average),
            new("max_ping_ms", window.PingMs.Max),
            new("avg_mem_mb", window.MemoryMb.Average),
            new("max_mem_mb", window.MemoryMb.Max),
            new("graphics_preset", GraphicsLevel ?? NotCounted),
            new("fps_limit", _World.Application.TargetFrameRate),
        ]);
    }
}
