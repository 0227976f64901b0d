using static Brakmoor.Client.App.TaskKinds;

namespace Brakmoor.Client.App;

// The services that live as long as the menu.
public static partial class InitializationParameters
{
    public static List<Task> MenuInitializationTasks =>
    [
        new MenuFirstTimeInitializationTask(),
    ];

    public static List<Task> MenuUnloadTasks =>
    [
    ];
}
