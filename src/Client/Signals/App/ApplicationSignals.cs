using Brakmoor.Client.App;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Backend;

namespace Brakmoor.Client.Signals;

/// <summary>A step of start-up is done. The two digits in front of its name are its number.</summary>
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

/// <summary>All services of the game are loaded; once in a run.</summary>
public readonly record struct ApplicationStartSignal;

/// <summary>Start-up is over and the first scene is about to load.</summary>
public readonly record struct FirstSceneLoadStartSignal;

/// <summary>A scene is loaded and current; the loading screen still covers it.</summary>
public readonly record struct SceneLoadEndSignal(SceneType Scene);

/// <summary>The menu is loading for the first time in this run.</summary>
public readonly record struct MenuFirstTimeLoadedSignal;

/// <summary>A bundle of content has come from the network, not from the cache.</summary>
public readonly record struct AssetBundleLoadedSignal(string BundleName, TimeSpan DownloadTime);

/// <summary>A session has begun, with a length of zero, or has ended with a pause.</summary>
public readonly record struct SessionInfoUpdateSignal(bool SessionStarted, TimeSpan SessionLength, int SessionsCount);

/// <summary>The player has been told of an error: its category, and which one it is.</summary>
public readonly record struct ErrorShownSignal(string ErrorType, string ErrorName);

/// <summary>The player's settings have been written.</summary>
public readonly record struct SettingsSavedSignal;

/// <summary>The factor on the volume of a group of sounds has changed.</summary>
public readonly record struct VolumeChangedSignal(AudioGroup Group, float Volume);

/// <summary>The player's id has been copied.</summary>
public readonly record struct CopyToClipboardCompletedSignal;

/// <summary>A developer's switch has been set or cleared.</summary>
public readonly record struct DebugCodeUpdateSignal(DeveloperFlags Flag);
