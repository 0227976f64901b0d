using System.Collections;
using Brakmoor.Client.Backend;
using Brakmoor.Client.Ui.Framework;
using Common.Core.Features.BackendLogging;
using Common.Core.Features.FirebaseIntegration;
using Common.Core.Features.Login;
using EngineDI.Providers;
using MorvelLib.ClientConfig;
using MorvelLib.SaveSystem;
using MorvelLib.ServerClientUtils;
using MorvelLib.ServerLogClient;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogicBase;
using MorvelLib.SharedLogicClient;

namespace Brakmoor.Client.App;

/// <summary>Registers the request queue, the command processor, the game's clock, the network state and the error windows.</summary>
public sealed class BackendInitializationTask : AutoCompletedTask
{
    [Dependency] private readonly Container _Container = null!;

    protected override void AutoCompletedRun()
    {
        // Opened here, so that a failure stops the start: the queue reads the player id from it in a later frame.
        if (ServicesConnection.Current != null)
            StorageInitializer.TryInitStorage();

        _Container.RegisterAndLoadNewService<RequestQueue>();
        _Container
            .RegisterEngineSingletonLazyOrNot<CommandProcessor>(persistent: true, lazyInit: true)
            .RegisterEngineSingletonLazyOrNot<SharedTime>(persistent: true, lazyInit: true)
            .RegisterEngineSingletonLazyOrNot<NetworkState>(persistent: true, lazyInit: false)
            .RegisterEngineSingletonLazyOrNot<BackendEventProcessor>(persistent: true, lazyInit: false);
    }
}

/// <summary>Registers the desktop's social login. A game on its own services has none: no other computer could use its code.</summary>
public sealed class SocialLoginProviderInitializationTask : AutoCompletedTask
{
    [Dependency] private readonly Container _Container = null!;

    protected override void AutoCompletedRun()
    {
        if (ServicesConnection.Current is { IsOwn: false })
            _Container.RegisterAndLoadNewService<SocialLoginProvider, SignInCodeLoginProvider>();
    }
}

/// <summary>Logs in and loads the player's state. From then on the remote log knows whose lines it sends.</summary>
public sealed class LoginTask : Task
{
    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly Config _Config = null!;
    [Dependency] private readonly LoginService _LoginService = null!;
    [Dependency] private readonly RequestQueue _RequestQueue = null!;
    [Dependency] private readonly SharedTime _SharedTime = null!;

    public override void Run() => _LoginService.Login(OnLoggedIn, Fail);

    private void OnLoggedIn()
    {
        if (Attempt(StartRemoteLog))
            Complete();
    }

    private void StartRemoteLog()
    {
        _Container.RegisterInstance<IPlayerIdProvider>(_RequestQueue);
        _Container.RegisterInstance<ITimeProvider>(_SharedTime);
        if (_Config is { UseLocalState: false, LogServerEnabled: true })
        {
            _Container.RegisterEngineSingletonLazyOrNot<ServerLog>(persistent: true, lazyInit: false);
            if (_Config.LogCollectEngineErrors)
                _Container.RegisterEngineSingletonLazyOrNot<ServerLogEngineErrorsHandler>(persistent: true, lazyInit: false);
        }
    }
}

/// <summary>Tells the player that their save was damaged and no copy could restore it, and waits until they have read it.</summary>
public sealed class LostSaveNoticeTask : WaitingTask
{
    [Dependency] private readonly IStorage _Storage = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly ILocalization _Localization = null!;

    private string LostSave => _Storage.GetString(PlayerPrefKeys.LostSaveKey, "");

    public override void Run()
    {
        if (LostSave == "" || Attempt(ShowNotice))
            CompleteWhen(() => LostSave == "", float.PositiveInfinity, "the player");
    }

    private void ShowNotice()
    {
        var notice = new DialogWindowSetupData
        {
            TitleLocalizationKey = "Error/SaveLost/Title",
            NoLocalizeMessageText = _Localization.Format("Error/SaveLost/Message", LostSave),
            HideCloseButton = true,
            ButtonLayoutType = DialogWindowButtonLayoutType.AcceptLayout,
        };
        _UIWindowsService.OpenDialog(
            WindowParameters.CriticalWindow, notice, _ => _Storage.SetString(PlayerPrefKeys.LostSaveKey, ""));
    }
}

/// <summary>Starts the rules on the player's state, and registers each of their modules as a service.</summary>
public sealed class SharedLogicInitializationTask : AutoCompletedTask
{
    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly LoginService _LoginService = null!;
    [Dependency] private readonly IDataProvider<Definitions> _Definitions = null!;

    protected override void AutoCompletedRun()
    {
        var rules = _LoginService.StartSharedLogic(profile => new SharedLogicCore(profile, _Definitions.Data, _LoginService.EngineClock));
        _Container.RegisterInstance<ISharedLogic>(rules);
        foreach (var type in rules.SerializableModules)
            _Container.RegisterTypeProvider(type, new InstanceProviderNonGeneric(rules.Container.Resolve(type)));
    }
}

/// <summary>Links the social account, if the player has signed in before.</summary>
public sealed class SocialLoginTask : Task
{
    [Dependency] private readonly LoginService _LoginService = null!;

    public override void Run() => _LoginService.SocialLogin(Complete, Fail);
}

/// <summary>Gives the remote values a few seconds to arrive, and then fixes them for the run.</summary>
public sealed class WaitForFirebaseRemoteConfigTask : Task
{
    [Dependency] private readonly FirebaseRemoteConfigService _RemoteConfig = null!;
    [Dependency] private readonly EngineEventProvider _EventProvider = null!;

    public override void Run()
    {
        if (_RemoteConfig.CanFinishWaiting)
            Finish();
        else
            _EventProvider.StartRoutine(FinishLater());
    }

    private IEnumerator FinishLater()
    {
        yield return Wait.Until(() => _RemoteConfig.CanFinishWaiting);
        Finish();
    }

    private void Finish()
    {
        if (Attempt(_RemoteConfig.FinishWaiting))
            Complete();
    }
}
