using GameServerProtocol.Sources.Data;

namespace Brakmoor.Client.App;

/// <summary>Finds a match, enters its room, and goes straight on to its map.</summary>
public sealed class MatchmakingSceneLoadingParameters : SceneLoadingParameters
{
    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly SceneManagerService _SceneManager = null!;

    public override List<Task> LoadingTasks =>
        [new EngineSceneLoadTask(SceneType.Matchmaking), .. InitializationParameters.MatchmakingInitializationTasks];

    public override List<Task> UnloadingTasks => InitializationParameters.MatchmakingUnloadTasks;

    public override List<Task> AbandoningTasks => [.. InitializationParameters.MatchmakingCancelTasks, new BaseUnloadUIManagerTask()];

    public override bool ShowLoadingScreen => false;

    public override void AfterLoad()
    {
        var map = (SceneType)_Container.Require<MatchData>().GameMapIndex;
        if (!map.IsBattleMap())
            throw new InvalidDataException($"The match names {map}, which is not a battle map.");

        _SceneManager.LoadScene(map);
    }
}
