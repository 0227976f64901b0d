using Brakmoor.Client.Backend;
using Brakmoor.Client.Render.Audio;

namespace Brakmoor.Client.Signals;

/// <summary>A start-up step is done. The name begins with the step's two-digit number.</summary>
public readonly record struct LoadingStepSignal(string StepName)
{
    public const string AppStart = "01_app_start";
    public const string BaseServices = "02_base_services";
    public const string BackendConfig = "03_backend_config";
    public const string BackendInit = "04_backend_init";
    public const string Login = "05_login";
    public const string SharedLogic = "06_shared_logic";
    public const string SocialLogin = "07_social_login";
    public const string RemoteConfig = "08_remote_config";
    public const string ServicesLoaded = "09_services_loaded";
    public const string FirstScene = "10_first_scene";
}

/// <summary>All services are loaded. Fired once per run.</summary>
public readonly record struct ApplicationStartSignal;

/// <summary>Start-up is over and the first scene is about to load.</summary>
public readonly record struct FirstSceneLoadStartSignal;

/// <summary>A scene is loaded and current; the loading screen still covers it.</summary>
public readonly record struct SceneLoadEndSignal(SceneType Scene);

/// <summary>The menu is loading for the first time in this run.</summary>
public readonly record struct MenuFirstTimeLoadedSignal;

/// <summary>An asset bundle was downloaded rather than read from the cache.</summary>
public readonly record struct AssetBundleLoadedSignal(string BundleName, TimeSpan DownloadTime);

/// <summary>A session has started (its length is zero) or has been ended by a pause.</summary>
public readonly record struct SessionInfoUpdateSignal(bool SessionStarted, TimeSpan SessionLength, int SessionsCount);

/// <summary>The backend's time has arrived for the first time, or after a pause or a leap of the machine's clock.</summary>
public readonly record struct TimeSynchronizedSignal;

/// <summary>An error was shown to the player.</summary>
public readonly record struct ErrorShownSignal(string ErrorType, string ErrorName);

/// <summary>The player's settings have been written.</summary>
public readonly record struct SettingsSavedSignal;

/// <summary>The volume multiplier of an audio group has changed.</summary>
public readonly record struct VolumeChangedSignal(AudioGroup Group, float Volume);

/// <summary>The player's id has been copied.</summary>
public readonly record struct CopyToClipboardCompletedSignal;

/// <summary>A developer flag has been set or cleared.</summary>
public readonly record struct DebugCodeUpdateSignal(DeveloperFlags Flag);
