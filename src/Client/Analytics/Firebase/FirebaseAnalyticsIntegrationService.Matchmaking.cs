/*
 * Measures how long a search for a match and a reconnect take, and reports how they end. The
 * starting signal stores a clock time, and the finishing one takes it, clears it and sends the
 * event, so an end without a start is ignored and a repeated end is sent once. The search also
 * feeds the first-battles funnel with the number of the battle being looked for.
 */
namespace Brakmoor.Client.Analytics;

// The search for a match, and reconnecting to it.
public sealed partial class FirebaseAnalyticsIntegrationService
{
    private const int PartySize = 1;

    // Null unless a search, or a reconnect, is under way.
    private double? _MatchmakingStartTime, _ReconnectStartTime;

    // The number of the battle that is being searched or loaded; 0 if there is none.
    private int _PendingBattleLevel;

    /// <summary>
    /// Read anew for each event; a missing reward service counts as casual.
    /// </summary>
    private string CurrentGameMode => _BattleRewardService is { IsRating: true } ? "ranked" : "casual";

    private void LoadMatchmaking()
    {
        Listen<MatchmakingStartedSignal>(OnMatchmakingStarted);
        Listen<MatchmakingFinishedSignal>(OnMatchmakingFinished);
        Listen<ReconnectStartedSignal>(_ => _ReconnectStartTime = _World.Clock.RealNow);
        Listen<ReconnectCompleteSignal>(_ => LogReconnect("success"));
        Listen<RoomRejoinFailedSignal>(_ => LogReconnect("fail"));
    }

    private void OnMatchmakingStarted(MatchmakingStartedSignal signal)
    {
        ResetBattleScores();
        _MatchmakingStartTime = _World.Clock.RealNow;
        // Finished battles plus the one being searched: after 1 battle this is 2, which puts the
        // funnel steps at 400 and up.
        _PendingBattleLevel = BattlesCount + 1;
        LogFtueBattleStep(_PendingBattleLevel, BattleStep.MatchmakingStart);
        LogEvent("matchmaking_start",
        [
            new("game_mode", CurrentGameMode),
            new("party_size", PartySize),
            new("league", CurrentLeague),
            new("mmr", CurrentRating),
            new("bots_only_reason", signal.BotsOnlyReason),
        ]);
    }

    private void OnMatchmakingFinished(MatchmakingFinishedSignal signal)
    {
        LogMatchmaking(signal.Result, signal.BotsAlly, signal.BotsEnemy);
        // Other results send no funnel step, so the funnel stays at the search until a match is
        // found.
        if (signal.Result == MatchmakingFinishedSignal.Found)
            LogFtueBattleStep(_PendingBattleLevel, BattleStep.MatchFound);
    }

    private void LogMatchmaking(string result, int botsAlly, int botsEnemy)
    {
        if (_MatchmakingStartTime is not { } start)
            return;

        // Cleared before sending; this is what makes a second finish of the same search do
        // nothing.
        _MatchmakingStartTime = null;
        LogEvent("matchmaking",
        [
            new("game_mode", CurrentGameMode),
            new("result", result),
            new("wait_sec", SecondsSince(start)),
            new("party_size", PartySize),
            new("league", CurrentLeague),
            new("bots_ally", botsAlly),
            new("bots_enemy", botsEnemy),
        ]);
    }

    private void LogReconnect(string result)
    {
        // Both outcomes of a reconnect end here, and the first one to arrive closes it.
        if (_ReconnectStartTime is not { } start)
            return;

        _ReconnectStartTime = null;
        LogEvent("reconnect",
        [
            new("level_count", OpenLevelCount),
            new("match_id", _OpenLevel?.MatchId),
            new("result", result),
            new("offline_sec", SecondsSince(start)),
        ]);
    }
}
