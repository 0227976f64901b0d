using Brakmoor.Client.Render;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Ui.Framework;
using GameServerProtocol.Sources.Logger;
using MorvelLib.SharedLogicClient.Common.Core.GameInitialization.Tasks.Base;
using static Brakmoor.Client.App.TaskKinds;

namespace Brakmoor.Client.App;

/// <summary>
/// The game's task lists; every read gives new tasks. An entry may depend on those before it, never on a later one.
/// Here stand the two of the start, whose services live for the whole run; those of a scene stand in its folder.
/// </summary>
public static partial class InitializationParameters
{
    /// <summary>What needs no player.</summary>
    public static List<Task> BaseTasks =>
    [
        OneComponent<MiscellaneousRoot>(persistent: false, lazyInit: true),
        new ContainerInitializationTask(),
        OnDemand<ILogger, EngineLogger>(),
        Load<TaskPlanningService>(),
        OnDemand<IResourceLoaderService, ResourceLoaderService>(),
        OneComponent<EngineEventProvider>(persistent: true, lazyInit: false),
        OnDemand<SignalBus, SignalBus>(),
        LoadConfig<SceneResourcesConfigProvider>(SceneResourcesConfigProvider.Path),
        Load<SceneResourceLoadingService>(),
        new DefinitionsInitializationTask(),
        new GraphicsInitializationTask(),
        new LocalizationInitializationTask(),
        Load<SceneManagerService>(),
        new MapRegisteredServiceTo<SceneManagerService, ISceneStatus>(),
        OneComponent<UpdateProvider>(persistent: true, lazyInit: true),
        Load<VehicleCreatorService>(),
        Load<WeaponCreatorService>(),
        Load<ResourceCaches>(),
        Load<UILockerService>(),
        Load<UIWindowsService>(),
        Load<UINavigationService>(),
        Load<UIWindowGatesService>(),
        Load<SettingsService>(),
        Load<GraphicsService>(),
        new AudioListenerInitializationTask(),
        Load<AudioService>(),
        Load<SceneAudioManager>(),
        Load<ResourcePoolProviderService>(),
        Step(LoadingStepSignal.BaseServices),
    ];

    /// <summary>The player's state, the rules that change it, and the features that show it.</summary>
    public static List<Task> BackendWithServices =>
    [
        Step(LoadingStepSignal.BackendConfig),
        Step(LoadingStepSignal.BackendInit),
        Step(LoadingStepSignal.Login),
        Step(LoadingStepSignal.SharedLogic),
        Step(LoadingStepSignal.SocialLogin),
        Step(LoadingStepSignal.RemoteConfig),
        new StatsServiceInitializationTask(),
        new FireSignalTask<ApplicationStartSignal>(),
    ];
}
