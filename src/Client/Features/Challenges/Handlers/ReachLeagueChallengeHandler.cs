/*
 * Sends the id of the player's division as the amount, with its league as the parameter, so the
 * amount is a position reached and not a step to add up.
 */
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Features;

/// <summary>Reports the player's division whenever the rating changes or the menu loads.</summary>
[ChallengeHandler(ChallengeType.ReachLeague)]
public sealed class ReachLeagueChallengeHandler(IChallengeProgressEventSender sender, ChallengeDef def) : ChallengeHandler(sender, def)
{
    [Dependency] private readonly LeagueService _LeagueService = null!;

    public override void Setup()
    {
        // Works from the rating in the signal, not from the league stored in the service.
        SignalBus.Subscribe<LeagueRatingChangedSignal>(signal => Report(_LeagueService.GetLeagueDefFromRating(signal.NewRating)), this);
        SignalBus.Subscribe<SceneLoadEndSignal>(OnSceneLoaded, this);
    }

    private void OnSceneLoaded(SceneLoadEndSignal signal)
    {
        if (signal.Scene == SceneType.Menu)
            Report(_LeagueService.GetLeagueDef(_LeagueService.CurrentLeagueId));
    }

    private void Report(DivisionDef? division)
    {
        // Without a division there is nothing to report.
        if (division != null)
            Send(division.Id, new ChallengeParameter(ChallengeParameterType.LeagueId, division.LeagueId));
    }
}
