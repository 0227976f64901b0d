/*
 * Builds the tasks that set up the menu's services and, as a second list, those that take them
 * down. The menu's loading parameters pass both to the scene manager, which runs the first as a
 * queue and the second synchronously. A service added to one list needs its counterpart in the
 * other, or it outlives the menu.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Render.Cameras;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Purchasing;
using Menu.VehiclesManagement;
using QV.UI;
using QV.UI.ItemWidget;
using QV.UI.Menu;
using static Brakmoor.Client.Core.TaskKinds;

namespace Brakmoor.Client.App;

// The services that live as long as the menu.
public static partial class InitializationParameters
{
    /// <summary>
    /// A service is loaded before the task that maps it to a second type. The first-time task finds
    /// a load count of zero because the count rises only after this whole queue has succeeded.
    /// </summary>
    public static List<Task> MenuInitializationTasks =>
    [
        Load<ItemWidgetConstructionService>(),
        Load<BadgeNotificationsService>(),
        new MapRegisteredServiceTo<BadgeNotificationsService, BadgeNotifications>(),
        Load<ItemPreviewPreparationService>(),
        Load<HangarVehicleService>(),
        new MapRegisteredServiceTo<HangarVehicleService, IObservedSlot>(),
        new BaseLoadUIManagerTask(Path.MenuUI),
        Load<MenuUIService>(),
        Load<LevelAnnouncementService>(),
        Load<MapBakingService>(),
        Load<PurchaseResultNotificationService>(),
        Load<ShopPanelInfoService>(),
        new MenuCameraInitializationTask(),
        new InjectMenuTutorialTask(),
        new InjectBattlePassTutorialTask(),
        new MenuFirstTimeInitializationTask(),
    ];

    /// <summary>
    /// Also runs after a failed load, when some of these services may not be registered yet.
    /// </summary>
    public static List<Task> MenuUnloadTasks =>
    [
        new BaseUnloadUIManagerTask(),
        Unload<ItemWidgetConstructionService>(),
        Unload<ItemPreviewPreparationService>(),
        new BaseUnregisterTask<IObservedSlot>(),
        Unload<HangarVehicleService>(),
        Unload<MenuUIService>(),
        Unload<LevelAnnouncementService>(),
        Unload<MapBakingService>(),
        Unload<PurchaseResultNotificationService>(),
        Unload<ShopPanelInfoService>(),
        Unload<BadgeNotificationsService>(),
        new BaseUnregisterTask<BadgeNotifications>(),
    ];
}
