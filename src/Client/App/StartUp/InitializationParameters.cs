using Brakmoor.Client.Analytics;
using Brakmoor.Client.Backend;
using Brakmoor.Client.Battle.Vehicles;
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Match;
using Brakmoor.Client.Render;
using Brakmoor.Client.Render.Audio;
using Brakmoor.Client.Tutorials;
using Brakmoor.Client.Ui.Battle;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.BackendLogging;
using Common.Core.Features.ContentDelivery;
using Common.Core.Features.DelayedAction;
using Common.Core.Features.FirebaseIntegration;
using Common.Core.Features.Login;
using Common.Core.Features.Mailing;
using Common.Core.Features.Perks;
using Common.Core.Features.Purchasing;
using Common.Core.Features.Shards;
using Common.Core.Features.Stats;
using GameServerCommon.Timer;
using GameServerProtocol.Sources.Logger;
using Gameplay.PassiveAbilities;
using Menu.UserInfoManagement;
using MorvelLib.ClientConfig;
using MorvelLib.SharedLogicClient.Common.Core.Features.Ads;
using MorvelLib.SharedLogicClient.Common.Core.Features.Developer;
using MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;
using MorvelLib.SharedLogicClient.Common.Core.GameInitialization.Tasks.Base;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;
using MorvelLib.UI;
using QV.UI;
using UI.Menu.StatsNew;
using static Brakmoor.Client.Core.TaskKinds;

namespace Brakmoor.Client.App;

/// <summary>
/// The game's task lists; every access returns new tasks. An entry may depend on those before it, never on a later one.
/// This file has the two start-up lists, whose services live for the whole run. A scene's lists are in its folder.
/// </summary>
public static partial class InitializationParameters
{
    /// <summary>Services that do not depend on the player.</summary>
    public static List<Task> BaseTasks =>
    [
        OneComponent<MiscellaneousRoot>(persistent: false, lazyInit: true),
        new ContainerInitializationTask(),
        OnDemand<ILogger, EngineLogger>(),
        Load<UnsafeDataStorageService>(),
        Load<SheduledEventService>(),
        Load<TaskPlanningService>(),
        OnDemand<IResourceLoaderService, ResourceLoaderService>(),
        OneComponent<EngineEventProvider>(persistent: true, lazyInit: false),
        Load<DelayedActionsService>(),
        OnDemand<SignalBus, SignalBus>(),
        Load<AssetBundleService>(),
        LoadConfig<SceneResourcesConfigProvider>(Path.SceneResourcesConfigPath),
        Load<SceneResourceLoadingService>(),
        new DefinitionsInitializationTask(),
        new GraphicsInitializationTask(),
        new LocalizationInitializationTask(),
        Load<FirebaseService>(),
        Load<FirebaseRemoteConfigService>(),
        Load<CloudMessagingService>(),
        new RegisterAndLoadServiceTask<IAnalyticsOutlet, AnalyticsFile>(),
        Load<GameAnalyticsIntegrationService>(),
        Load<FlurryIntegrationService>(),
        Load<FirebaseAnalyticsIntegrationService>(),
        Load<SceneManagerService>(),
        new MapRegisteredServiceTo<SceneManagerService, ISceneStatus>(),
        new MessagePackInitializationTask(),
        OnDemand<ITimerProvider, RoutineTimerProvider>(),
        OneComponent<UpdateProvider>(persistent: true, lazyInit: true),
        Load<VehicleCreatorService>(),
        Load<BuffsService>(),
        Load<WeaponCreatorService>(),
        Load<ResourceCaches>(),
        Load<MarkerService>(),
        Load<UILockerService>(),
        OneComponent<Gui>(persistent: true, lazyInit: true),
        Load<UIWindowsService>(),
        Load<LeaveGameQuestion>(),
        Load<UINavigationService>(),
        Load<UIWindowGatesService>(),
        LoadConfig<RarityColorConfig>(),
        LoadConfig<WeaponTypeInfoConfig>(),
        LoadConfig<PassiveEffectTypeConfig>(),
        LoadConfig<PassiveAbilityColorConfig>(),
        LoadConfig<InappsProductsConfigProvider>(Path.InappsConfigPath),
        LoadConfig<OfferColorThemesProvider>(Path.OffersConfigPath),
        LoadConfig<BattlePassChallengeIconConfig>(Path.BattlePassChallengeIconConfigPath),
        Load<ItemPreviewService>(),
        Load<SettingsService>(),
        Load<GraphicsService>(),
        Load<ShadersWarmUpService>(),   // which shaders are needed follows from the graphics level
        new WarmUpShaders(force: false),
        new AudioListenerInitializationTask(),
        Load<AudioService>(),
        Load<SceneAudioManager>(),
        Load<ItemPreviewPreCookedService>(),
        Load<ResourcePoolProviderService>(),
        OneComponent<RealtimeClient>(persistent: true, lazyInit: false),
        new MapRegisteredServiceTo<RealtimeClient, IRealtimeService>(),
        PhotonTasks.SetDefaultModeTask,
        Step(LoadingStepSignal.BaseServices),
    ];

    /// <summary>The player's state, the rules that change it, and the features that show it.</summary>
    public static List<Task> BackendWithServices =>
    [
        LoadConfig<Config>(Config.AssetPath),
        new LoadBackendConfigTask(),
        Step(LoadingStepSignal.BackendConfig),
        new BackendInitializationTask(),
        new RegisterAndLoadServiceTask<ISaveStatus, FailedSaveNoticeService>(),
        Step(LoadingStepSignal.BackendInit),
        new SocialLoginProviderInitializationTask(),
        Load<LoginService>(),
        new LoginTask(),
        new LostSaveNoticeTask(),
        Step(LoadingStepSignal.Login),
        Load<CrashlyticsService>(),
        new SharedLogicInitializationTask(),
        Step(LoadingStepSignal.SharedLogic),
        new SocialLoginTask(),
        Step(LoadingStepSignal.SocialLogin),
        new WaitForFirebaseRemoteConfigTask(),
        Step(LoadingStepSignal.RemoteConfig),
        Load<BackendLoggerService>(),
        Load<SharedTimeService>(),
        Load<ABTestService>(),
        new RegisterAndLoadServiceTask<IStoreController, DemoStore>(),
        Load<InappService>(),
        OnDemand<IAdvertising, DemoAdvertising>(),
        Load<AdsService>(),
        new StatsServiceInitializationTask(),
        Load<StatsDisplayService>(),
        Load<ItemsService>(),
        Load<ItemSellService>(),
        Load<AccountInfoService>(),
        Load<MailingService>(),
        Load<ItemsAvailabilityService>(),
        Load<PurchaseService>(),
        Load<SuspensionManagementService>(),
        Load<WeaponManagementService>(),
        Load<AbilityManagementService>(),
        Load<VehicleManagementService>(),
        Load<UpgradesManagementService>(),
        Load<UserGroupService>(),
        Load<RemoteConfigService>(),
        Load<TutorialService>(),
        Load<PlayerLevelManagementService>(),
        Load<ChestsService>(),
        Load<NotificationService>(),
        Load<TicketsService>(),
        Load<HolidayService>(),
        Load<BattleRewardService>(),
        Load<RatePromptService>(),
        Load<DeveloperService>(),
        Load<PlayerExperienceService>(),
        Load<LeagueService>(),
        new OffersInitializationTask(),
        Load<ShardsService>(),
        Load<DailyRewardsService>(),
        Load<ChallengesService>(),
        Load<BattlePassChallengesPanelProgressService>(),
        Load<BattlePassNotificationProgressService>(),
        Load<BattlePassService>(),
        Load<BattlePassNotificationService>(),
        Load<PassiveAbilityManagementService>(),
        Load<UpdateInfoService>(),
        Load<EnergyService>(),
        Load<WorkshopService>(),
        Load<DisassemblingService>(),
        Load<MergingService>(),
        Load<PerksService>(),
        Load<VehicleAssemblyStatsService>(),
        Load<AnalyticsService>(),
        new OnlineBattlesInitializationTask(),
        Load<BattleInitiationService>(),
        Load<ContentSourceTrackingService>(),
        OneComponent<DesktopNotifications>(persistent: true, lazyInit: false),
        new MapRegisteredServiceTo<DesktopNotifications, ILocalNotifications>(),
        new RegisterAndLoadServiceTask<PushNotificationService, AndroidPushNotificationService>(),
        new FireSignalTask<ApplicationStartSignal>(),
        new WarmUpShaders(force: true),
    ];
}
