/*
 * Starts the matchmaking client and completes once the service can write. If that takes longer
 * than the timeout, GiveUp cancels the search, announces the end and supplies the exception for
 * the failed task.
 */
using Common.Core.Features.Matchmaker;

namespace MorvelLib.SharedLogicClient.Common.Core.GameInitialization.Matchmaking;

/// <summary>Opens the connection to the matchmaker.</summary>
public sealed class InitializeMatchmakingTask : WaitingTask
{
    private const float MatchmakingTimeout = 45;

    [Dependency] private readonly MatchmakingService _MatchmakingService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;

    public override void Run()
    {
        // The wait is set up only if Attempt reports success.
        if (Attempt(Connect))
            CompleteWhen(() => _MatchmakingService.CanWrite, MatchmakingTimeout, GiveUp);
    }

    private void Connect()
    {
        // Announced before the client is initialized, so listeners hear of the start first.
        _SignalBus.FireSignal(new MatchmakingStartedSignal(_MatchmakingService.BotsOnlyReason));
        _MatchmakingService.InitializeMatchmakingClient();
    }

    private TaskFailedException GiveUp()
    {
        // Cancelled before the signal, so listeners react to a search that has already been called
        // off.
        _MatchmakingService.CancelSearch();
        _SignalBus.FireSignal(new MatchmakingFinishedSignal(MatchmakingFinishedSignal.Timeout));
        EngineLog.Info("matchmaking canwrite timeout");
        return new TaskFailedException(FailureText.PortClosed($"TCP {_MatchmakingService.Port}"), "matchmaking timeout");
    }
}
