using Common.Core.Features.BotGeneration;
using Common.Core.Features.Matchmaker;
using MorvelLib.SharedLogicClient.Common.Core.GameInitialization.Matchmaking;
using static Brakmoor.Client.Core.TaskKinds;

namespace Brakmoor.Client.App;

// From the battle request to the room. The room and the match records outlive the scene: the map takes them over.
public static partial class InitializationParameters
{
    public static List<Task> MatchmakingInitializationTasks =>
    [
        new BotGenerationLoadTask(),
        PhotonTasks.ExecuteLoad,
        Load<MatchmakingService>(),
        PhotonTasks.FindMatch,
        PhotonTasks.ExecuteRoom,
        new WaitForTimeSynchronizationTask(),
    ];

    public static List<Task> MatchmakingUnloadTasks => [Unload<MatchmakingService>(), new BotGenerationUnloadTask()];

    public static List<Task> MatchmakingCancelTasks =>
        [Unload<MatchmakingService>(), PhotonTasks.ExecuteUnload, new BotGenerationUnloadTask(), new MatchDataUnloadTask()];
}
