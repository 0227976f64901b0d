using Common.Core.Features.Login;
using EngineDI.Providers;
using MorvelLib.ClientConfig;
using MorvelLib.ServerClientUtils;
using MorvelLib.SharedLogic;
using MorvelLib.SharedLogicBase;
using MorvelLib.SharedLogicClient;

namespace Brakmoor.Client.App;

/// <summary>Registers the command processor, the game's clock and the network state.</summary>
public sealed class BackendInitializationTask : AutoCompletedTask
{
    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly Config _Config = null!;
    [Dependency] private readonly World _World = null!;

    protected override void AutoCompletedRun()
    {
        if (_World.Preferences.GetText("BackendOverride") is { Length: > 0 } server)
            _Config.DynamicURL = server + "/api";

        _Container
            .RegisterEngineSingletonLazyOrNot<CommandProcessor>(persistent: true, lazyInit: true)
            .RegisterEngineSingletonLazyOrNot<SharedTime>(persistent: true, lazyInit: true)
            .RegisterEngineSingletonLazyOrNot<NetworkState>(persistent: true, lazyInit: false);
    }
}

/// <summary>Logs in and loads the player's state.</summary>
public sealed class LoginTask : Task
{
    [Dependency] private readonly LoginService _LoginService = null!;

    public override void Run() => _LoginService.Login(Complete, Fail);
}

/// <summary>Starts the rules on the player's state, and registers each of their modules as a service.</summary>
public sealed class SharedLogicInitializationTask : AutoCompletedTask
{
    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly LoginService _LoginService = null!;
    [Dependency] private readonly IDataProvider<Definitions> _Definitions = null!;
    [Dependency] private readonly TimeProvider _Time = null!;

    protected override void AutoCompletedRun()
    {
        var rules = _LoginService.StartSharedLogic(profile => new SharedLogicCore(profile, _Definitions.Data, _Time));
        _Container.RegisterInstance<ISharedLogic>(rules);
        foreach (var type in rules.SerializableModules)
            _Container.RegisterTypeProvider(type, new InstanceProviderNonGeneric(rules.Container.Resolve(type)));
    }
}

/// <summary>Links the account to the platform's, where there is one.</summary>
public sealed class SocialLoginTask : Task
{
    [Dependency] private readonly LoginService _LoginService = null!;

    public override void Run() => _LoginService.SocialLogin(Complete);
}
