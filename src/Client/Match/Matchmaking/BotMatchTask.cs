/*
 * Builds a complete match on the client, for derived tasks that choose the map, mode and points
 * limit. RegisterMatch seats the player first, adds placeholder bots, lets the generation service
 * fill them in, and finally registers the match in the container. No matchmaker reply is involved.
 */
using Brakmoor.Client.App;
using Brakmoor.Client.Features;
using Brakmoor.Client.Match;
using Common.Core.Features.BotGeneration;
using Common.Core.Features.Stats;
using GameServerProtocol.Sources.Data;
using Menu.UserInfoManagement;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace MorvelLib.SharedLogicClient.Common.Core.GameInitialization.Matchmaking;

/// <summary>Creates a match without the matchmaker: the player and five bots against six bots.</summary>
public abstract class BotMatchTask : AutoCompletedTask
{
    protected const int TeamSize = 6;

    [Dependency] protected readonly Container _Container = null!;
    [Dependency] protected readonly AccountInfoService _AccountInfoService = null!;
    [Dependency] protected readonly IStatsService _StatsService = null!;
    [Dependency] protected readonly VehicleManagementService _VehicleManagementService = null!;
    [Dependency] protected readonly PlayerExperienceService _PlayerExperienceService = null!;
    [Dependency] protected readonly BotGenerationService _BotGenerationService = null!;
    [Dependency] protected readonly LeagueService _LeagueService = null!;
    [Dependency] protected readonly SceneManagerService _SceneManager = null!;

    protected void RegisterMatch(SceneType map, byte gameMode, int pointsLimit, bool useTutorialNames)
    {
        string playerId = _AccountInfoService.PlayerId;
        // The player takes seat 0 and has no TeamIndex set here, so it keeps its default.
        var player = new PlayerData
        {
            UserId = playerId,
            Nickname = _AccountInfoService.Nickname,
            Vehicles = MatchVehicles.GetPlayerVehiclesData(_StatsService, _VehicleManagementService, playerId),
        };
        // With a team size of 6, the range yields seats 1 to 11, which makes twelve players with
        // the one in front.
        var match = new MatchData
        {
            GameMapIndex = _SceneManager.GetSceneLevelId(map),
            GameModeIndex = gameMode,
            GameModeParameter = pointsLimit,
            PlayersData = [player, .. Enumerable.Range(1, 2 * TeamSize - 1).Select(Bot)],
        };

        // The two coefficients let the bots on the player's side differ in strength from the
        // opponents.
        _PlayerExperienceService.GetDifficultyCoeffs(out var allied, out var enemy);
        // Has to run before the registration, since until now a bot has only an id and a team.
        _BotGenerationService.FillBotsData(playerId, match, _LeagueService.CurrentLeagueId, allied, enemy, useTutorialNames);
        _Container.RegisterLocalMatch(playerId, _VehicleManagementService, match);
    }

    /// <summary>
    /// Integer division picks the team: seats 1 to 5 give 0 and seats 6 to 11 give 1. The new GUID
    /// keeps bot ids distinct from one another.
    /// </summary>
    private static PlayerData Bot(int seat) =>
        new() { IsBot = true, UserId = Guid.NewGuid().ToString(), TeamIndex = (byte)(seat / TeamSize) };
}
