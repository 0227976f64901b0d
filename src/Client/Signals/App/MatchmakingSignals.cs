using Brakmoor.Shared.Matchmaking;

namespace Brakmoor.Client.Signals;

/// <summary>The player asks for a battle.</summary>
public readonly record struct TryStartBattleSignal;

/// <summary>The player is admitted, and the search for a match is about to begin.</summary>
public readonly record struct LoadBattleSignal;

/// <summary>The search has begun. The reason is empty when people are sought.</summary>
public readonly record struct MatchmakingStartedSignal(string BotsOnlyReason);

/// <summary>How far the match that is being formed has come.</summary>
public readonly record struct MatchStatsUpdatedSignal(MatchmakerMatchStats Stats);

/// <summary>The search is over; bots are counted only in a match that was found.</summary>
public readonly record struct MatchmakingFinishedSignal(string Result, int BotsAlly = 0, int BotsEnemy = 0)
{
    public const string Found = "found";
    public const string Timeout = "timeout";
    public const string Error = "error";
}
