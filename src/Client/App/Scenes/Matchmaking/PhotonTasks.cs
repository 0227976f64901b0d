namespace Brakmoor.Client.App;

/// <summary>The three slots through which the scene lists connect to a room, enter it and leave it, wherever it runs.</summary>
public static class PhotonTasks
{
    public static Task ExecuteLoad => new ExecuteScriptTask<Load>();

    public static Task ExecuteRoom => new ExecuteScriptTask<EnterRoom>();

    public static Task ExecuteUnload => new ExecuteScriptTask<Unload>(mayBeEmpty: true);

    /// <summary>From now on rooms run inside the game. Each load plans its matching unload.</summary>
    public static Task SetOfflineModeTask => new ExecuteTaskQueueTask(
        new SetScriptTask<Load>(new Load(LoadOffline), isRepetable: true),
        new SetScriptTask<EnterRoom>(new EnterRoom(() => [new CreateOfflineRoomTask()]), isRepetable: true));

    private static List<Task> LoadOffline() =>
    [
        new SetScriptTask<Unload>(new Unload(() => [new UnloadOfflineGameServerTask()]), isRepetable: false),
        new OfflineGameServerInitializationTask(),
    ];

    /// <summary>Runs a fresh list each time, so that an abandoned run cannot call back into a later one.</summary>
    public abstract class ExecuteActionTaks(Func<List<Task>> tasks) : Task
    {
        private Task? _latestRun;

        public override void Run()
        {
            var run = new ExecuteTaskQueueTask(tasks());
            _latestRun = run;
            run.RunTask(() => Report(Complete), (_, exception) => Report(() => Fail(exception)));

            void Report(Action outcome)
            {
                if (_latestRun == run)
                    outcome();
            }
        }
    }

    public sealed class Load(Func<List<Task>> tasks) : ExecuteActionTaks(tasks);

    public sealed class EnterRoom(Func<List<Task>> tasks) : ExecuteActionTaks(tasks);

    public sealed class Unload(Func<List<Task>> tasks) : ExecuteActionTaks(tasks);
}
