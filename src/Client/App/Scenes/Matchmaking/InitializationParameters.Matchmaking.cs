using Common.Core.Features.BotGeneration;
using MorvelLib.SharedLogicClient.Common.Core.GameInitialization.Matchmaking;

namespace Brakmoor.Client.App;

// From the battle request to the room. The room and the match records outlive the scene: the map takes them over.
public static partial class InitializationParameters
{
    public static List<Task> MatchmakingInitializationTasks =>
    [
        new BotGenerationLoadTask(),
        PhotonTasks.ExecuteLoad,
        new ProcessLocalMatchmakingTask(),
        PhotonTasks.ExecuteRoom,
        new WaitForTimeSynchronizationTask(),
    ];

    public static List<Task> MatchmakingUnloadTasks => [new BotGenerationUnloadTask()];

    public static List<Task> MatchmakingCancelTasks =>
        [PhotonTasks.ExecuteUnload, new BotGenerationUnloadTask(), new MatchDataUnloadTask()];
}
