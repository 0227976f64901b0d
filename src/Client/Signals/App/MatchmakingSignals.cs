using Tarvex.Matchmaking;

namespace Brakmoor.Client.Signals;

/// <summary>The player asks for a battle.</summary>
public readonly record struct TryStartBattleSignal;

/// <summary>The player is admitted, and the search for a match is about to begin.</summary>
public readonly record struct LoadBattleSignal;

/// <summary>Matchmaking has started. The reason is empty when searching for human players.</summary>
public readonly record struct MatchmakingStartedSignal(string BotsOnlyReason);

/// <summary>Progress of the match that is being formed.</summary>
public readonly record struct MatchStatsUpdatedSignal(MatchmakerMatchStats Stats);

/// <summary>Matchmaking has ended. The bot counts are set only if a match was found, whose record is registered next.</summary>
public readonly record struct MatchmakingFinishedSignal(string Result, int BotsAlly = 0, int BotsEnemy = 0)
{
    public const string Found = "found";
    public const string Timeout = "timeout";
    public const string Error = "error";
}
