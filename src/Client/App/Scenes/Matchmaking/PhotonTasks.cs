using Brakmoor.Client.Match;
using MorvelLib.SharedLogicClient.Common.Core.GameInitialization.Matchmaking;

namespace Brakmoor.Client.App;

/// <summary>The three slots through which the scene lists connect to a room, enter it and leave it, wherever it runs.</summary>
public static class PhotonTasks
{
    public static Task ExecuteLoad => new ExecuteScriptTask<Load>();

    public static Task ExecuteRoom => new ExecuteScriptTask<EnterRoom>();

    public static Task ExecuteUnload => new ExecuteScriptTask<Unload>(mayBeEmpty: true);

    /// <summary>Searches at the matchmaker or, in local-state mode, creates a match against bots.</summary>
    public static Task FindMatch => new Search(() =>
        HasServices ? [new InitializeMatchmakingTask(), new ProcessMatchmakingResponseTask()] : [new ProcessLocalMatchmakingTask()]);

    /// <summary>From now on rooms are online, unless the game runs in local-state mode.</summary>
    public static Task SetDefaultModeTask => Plan(
        () => HasServices ? LoadOnline() : LoadOffline(),
        () => [HasServices ? new PhotonJoinRoomTask() : new CreateOfflineRoomTask()]);

    /// <summary>From now on rooms run inside the game. Each load plans its matching unload.</summary>
    public static Task SetOfflineModeTask => Plan(LoadOffline, () => [new CreateOfflineRoomTask()]);

    // Not known yet when the default mode is first planned, so it is checked each time a slot runs.
    private static bool HasServices => ContainerHolder.Container.IsRegistred<ITicketSource>();

    private static ExecuteTaskQueueTask Plan(Func<List<Task>> load, Func<List<Task>> enterRoom) => new(
        new SetScriptTask<Load>(new Load(load), isRepetable: true),
        new SetScriptTask<EnterRoom>(new EnterRoom(enterRoom), isRepetable: true));

    private static List<Task> LoadOnline() =>
    [
        new SetScriptTask<Unload>(new Unload(() => [new PhotonUnloadTask()]), isRepetable: false),
        new PhotonInitializationTask(),
    ];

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

    private sealed class Search(Func<List<Task>> tasks) : ExecuteActionTaks(tasks);
}
