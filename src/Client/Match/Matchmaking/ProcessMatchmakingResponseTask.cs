/*
 * Waits for the outcome of a matchmaker search and registers the match records. Run sends the
 * request through MatchmakingService, whose callbacks only fill _response or _kick, and
 * TryAcceptAnswer then checks these until one is set or the time runs out. A match, a kick and a
 * timeout each fire a MatchmakingFinishedSignal, and the latter two end in a TaskFailedException.
 * The service must be able to write before Run, as otherwise no callback comes.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Match;
using Common.Core.Features.BotGeneration;
using Common.Core.Features.Matchmaker;
using GameServerProtocol.Sources.Data;
using Menu.UserInfoManagement;
using MorvelLib.MatchmakerShared;
using MorvelLib.SharedLogicClient.Gameplay.PlayerScore;

namespace MorvelLib.SharedLogicClient.Common.Core.GameInitialization.Matchmaking;

/// <summary>Searches for a match and registers its records. A host also generates the bots and sets the points limit.</summary>
public sealed class ProcessMatchmakingResponseTask : WaitingTask
{
    /// <summary>
    /// Also ends a search whose connection was lost, for which the service calls neither callback.
    /// </summary>
    private const float ResponseTimeout = 45;

    [Dependency] private readonly Container _Container = null!;
    [Dependency] private readonly AccountInfoService _AccountInfoService = null!;
    [Dependency] private readonly MatchmakingService _MatchmakingService = null!;
    [Dependency] private readonly PlayerExperienceService _PlayerExperienceService = null!;
    [Dependency] private readonly BotGenerationService _BotGenerationService = null!;
    [Dependency] private readonly VehicleManagementService _VehicleManagementService = null!;
    [Dependency] private readonly LeagueService _LeagueService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    private MatchmakingResponse? _response;
    private KickReason? _kick;

    private string PlayerId => _AccountInfoService.PlayerId;

    public override void Run()
    {
        if (Attempt(Search))
            CompleteWhen(TryAcceptAnswer, ResponseTimeout, GiveUp);
    }

    private void Search() =>
        _MatchmakingService.RequestMatchmaking(PlayerId, _AccountInfoService.Nickname, found => _response = found, kick => _kick = kick);

    private bool TryAcceptAnswer()
    {
        if (_kick is { } reason)
        {
            _SignalBus.FireSignal(new MatchmakingFinishedSignal(MatchmakingFinishedSignal.Error));
            EngineLog.Info("matchmaking error response");
            FailureText text = new("Error/MatchmakingError/Title", $"{reason}", "Error/MatchmakingError/Hint");
            throw new TaskFailedException(text, "matchmaking error");
        }

        if (_response is not var (match, isMaster, roomName))
            return false;

        // Done before the announcement and the registration, so that a missing league throws
        // before either, and the host's record is complete once it is in the container. A joining
        // client registers the match as it was received.
        if (isMaster)
            CompleteRecord(match);

        AnnounceMatch(match);
        // Uses the same id scheme as the vehicles sent with the search, so the keys match the
        // VehicleIds in the player's own record.
        var deck = MatchVehicles.GetLocalPlayerVehiclesDescriptors(_VehicleManagementService, PlayerId);
        _Container.RegisterInstance(match);
        _Container.RegisterInstance(new ClientMatchData(PlayerId, roomName, isMaster, offlineMode: false, deck));
        EngineLog.Info($"match data received, master {isMaster}");
        return true;
    }

    private void CompleteRecord(MatchData match)
    {
        // Read once, so that the bots and the points limit belong to the same league.
        int leagueId = _LeagueService.CurrentLeagueId;
        _PlayerExperienceService.GetDifficultyCoeffs(out var allied, out var enemy);
        _BotGenerationService.FillBotsData(PlayerId, match, leagueId, allied, enemy, useTutorialNames: false);
        match.GameModeParameter = _LeagueService.GetLeagueDef(leagueId)?.CapturePoints
            ?? throw new InvalidOperationException($"There is no league {leagueId}.");
    }

    private void AnnounceMatch(MatchData match)
    {
        // With the player in team 1 and bots in teams 1, 1 and 0, this reports two allies and one
        // enemy. If the player is not in the list, team is null, equals no bot's team, and all
        // bots count as enemies.
        byte? team = match.PlayersData.FirstOrDefault(player => player.UserId == PlayerId)?.TeamIndex;
        var bots = match.PlayersData.Where(player => player.IsBot).ToLookup(bot => bot.TeamIndex == team);
        _SignalBus.FireSignal(new MatchmakingFinishedSignal(MatchmakingFinishedSignal.Found, bots[true].Count(), bots[false].Count()));
    }

    /// <summary>
    /// The exception is returned to the waiting logic, not thrown here.
    /// </summary>
    private TaskFailedException GiveUp()
    {
        _SignalBus.FireSignal(new MatchmakingFinishedSignal(MatchmakingFinishedSignal.Timeout));
        EngineLog.Info("matchmaking response timeout");
        return new TaskFailedException(FailureText.Under("Error/MatchmakingTimeout"), "matchmaking timeout");
    }
}
