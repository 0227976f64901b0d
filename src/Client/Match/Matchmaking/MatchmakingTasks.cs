/*
 * Creates match records on the client for battles against bots, and removes such records again.
 * The two battle tasks choose map, mode and points limit, and pass them to RegisterMatch, which
 * they inherit from BotMatchTask. MatchDataUnloadTask unregisters by type, so it also clears the
 * records that the matchmaker's task and the scripted first battle register.
 */
using Brakmoor.Client.App;
using Brakmoor.Client.Backend;
using Brakmoor.Client.Match;
using Brakmoor.Client.Tutorials;
using Common.Core.Features.Matchmaker;
using GameServerProtocol.Sources.Data;

namespace MorvelLib.SharedLogicClient.Common.Core.GameInitialization.Matchmaking;

/// <summary>Creates a control point match against bots without a matchmaker, with the league's points limit.</summary>
public sealed class ProcessLocalMatchmakingTask : BotMatchTask
{
    private const string BotsOnlyReason = "config";

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly GameLevelsSettings _GameLevelsSettings = null!;
    [Dependency] private readonly SceneResourceLoadingService _SceneResourceLoadingService = null!;
    [Dependency] private readonly TutorialService _TutorialService = null!;

    protected override void AutoCompletedRun()
    {
        _SignalBus.FireSignal(new MatchmakingStartedSignal(BotsOnlyReason));
        // Looked up before the Found signal, so a missing league fails the task without a match
        // having been announced.
        var league = _LeagueService.GetLeagueDef(_LeagueService.CurrentLeagueId)
            ?? throw new InvalidOperationException($"There is no league {_LeagueService.CurrentLeagueId}.");
        // The player fills one place in their own team. With a team size of 6, that makes 5 allied
        // and 6 enemy bots.
        _SignalBus.FireSignal(new MatchmakingFinishedSignal(MatchmakingFinishedSignal.Found, BotsAlly: TeamSize - 1, BotsEnemy: TeamSize));
        RegisterMatch(PickMap(), GameModes.CheckPoints, league.CapturePoints, useTutorialNames: false);
    }

    private SceneType PickMap()
    {
        var ready = _SceneResourceLoadingService.GetReadyToPlayScenes.Select(entry => entry.Scene);
        // Intersect also removes duplicates, so a map that is listed twice gets no double chance,
        // and a single map is recognised as the only one.
        SceneType[] maps = [.. _GameLevelsSettings.AvailableLevels.Intersect(ready).Where(_TutorialService.AllowsMap)];
        return MapChoice.Pick(_World.Random, maps, _SceneResourceLoadingService.LastGameMap);
    }
}

/// <summary>Creates the tutorial battle with the player's own vehicles.</summary>
public sealed class ProcessTutorialMatchmakingTask : BotMatchTask
{
    /// <summary>
    /// The scripted first battle uses this limit too, so a change affects both tutorials.
    /// </summary>
    public const int PointsLimit = 1000;

    protected override void AutoCompletedRun() =>
        RegisterMatch(SceneType.LumberMill, GameModes.Tutorial, PointsLimit, useTutorialNames: true);
}

/// <summary>Unregisters the match records.</summary>
public sealed class MatchDataUnloadTask : AutoCompletedTask
{
    [Dependency] private readonly Container _Container = null!;

    protected override void AutoCompletedRun()
    {
        _Container.Unregister<MatchData>();
        _Container.Unregister<ClientMatchData>();
    }
}
