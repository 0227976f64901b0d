using QV.UI.ItemWidget;
using static Brakmoor.Client.Core.TaskKinds;

namespace Brakmoor.Client.App;

// Services that live as long as a battle map. The battle's own services are listed in LoadGameMode and UnloadGameMode.
public static partial class InitializationParameters
{
    public static List<Task> GameInitializationTasks =>
    [
        Load<ItemWidgetConstructionService>(),
        new LoadGameMode(),
        new FireSignalTask<ForceFullSnapshotSignal>(),
    ];

    public static List<Task> GameUnloadTasks =>
    [
        new UnloadGameMode(),
        Unload<ItemWidgetConstructionService>(),
    ];
}
