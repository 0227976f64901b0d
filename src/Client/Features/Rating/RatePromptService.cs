/*
 * Counts wins from game-end signals and, when the gate for the loaded menu collects its window
 * requests, registers the rating window if IsDue holds. The gate gets TakeTurn as a callback,
 * which gives way to other windows or records the time of asking. The answer reaches OnAnswered,
 * which stores a definite outcome through a shared-logic command.
 */
using Brakmoor.Engine.Platform;
using Brakmoor.Client.Tutorials;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.ClientConfig;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;

namespace Brakmoor.Client.Features;

/// <summary>Asks for a rating when the menu loads after a run of wins. Without a store page in the configuration it never asks.</summary>
public sealed class RatePromptService : ILoadableService, IUnloadableService
{
    private const string RateUsTimeKey = "RateUsTime";
    private const int MinBattles = 5, MinWinStreak = 2;

    private static readonly TimeSpan Pause = TimeSpan.FromHours(48);
    private static readonly WindowParameters Parameters = WindowParameters.DefaultUncached with { Priority = 5, Only = true };

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly AccountInfoModule _AccountInfoModule = null!;
    [Dependency] private readonly BattleStatisticsModule _BattleStatisticsModule = null!;
    [Dependency] private readonly TutorialService _TutorialService = null!;
    [Dependency] private readonly Config _Config = null!;
    [Dependency] private readonly World _World = null!;
    [Dependency] private readonly TimeProvider _Time = null!;

    /// <summary>
    /// Kept in memory only, so a new instance starts at 0; anything but a local win resets it.
    /// </summary>
    private int _SessionWinStreak;

    /// <summary>
    /// The stored rate state must still be open, so a refusal or a given rating ends the prompts. A
    /// missing or unreadable time counts as never asked. Otherwise 47 hours since the last prompt
    /// is too soon, and exactly 48 is enough.
    /// </summary>
    private bool IsDue =>
        Application.IsWebAddress(_Config.StorePageURL)
        && !_TutorialService.TutorialPendingOrRunning
        && _AccountInfoModule.RateState is AccountInfoModule.RateUsState.None or AccountInfoModule.RateUsState.Postponed
        && _BattleStatisticsModule.BattlesCount >= MinBattles
        && _SessionWinStreak >= MinWinStreak
        && !(long.TryParse(_World.Preferences.GetText(RateUsTimeKey), out long asked) && _Time.GetUtcNow().Ticks - asked < Pause.Ticks);

    public void Load()
    {
        _SignalBus.Subscribe<RegisterWindowGateRequestsSignal>(OnGate, this);
        _SignalBus.Subscribe<GameEndSignal>(end => _SessionWinStreak = end.LocalWin ? _SessionWinStreak + 1 : 0, this);
    }

    public void Unload() => _SignalBus.UnSubscribeFromAll(this);

    private static void OnAnswered(object? result)
    {
        var state = result switch
        {
            RateWindow.Outcome.Refuse => AccountInfoModule.RateUsState.Refused,
            RateWindow.Outcome.LowRating => AccountInfoModule.RateUsState.LoRate,
            RateWindow.Outcome.HighRating => AccountInfoModule.RateUsState.HiRate,
            _ => AccountInfoModule.RateUsState.None,
        };
        // Closing the window without a known outcome, or with a null result, leaves the stored
        // state alone, so the prompt can return after the pause.
        if (state != AccountInfoModule.RateUsState.None)
            SharedLogicCommand.AccountInfoModule.SetRateUsState((int)state);
    }

    private void OnGate(RegisterWindowGateRequestsSignal signal)
    {
        if (signal.Gate.GateId == UIWindowGate.Gates.MenuLoadedGate && IsDue)
            signal.Gate.RegisterWindowRequest(new UIWindowGateRequest(typeof(RateWindow), TakeTurn, Parameters, new(), OnAnswered));
    }

    /// <summary>The prompt is never shown after another window.</summary>
    private bool TakeTurn(UIWindowGate gate)
    {
        // Giving way writes no time, so the pause does not start and the next menu load may try
        // again.
        if (gate.ShownWindowsCount > 0)
            return false;

        // The pause counts from the prompt, not from the answer. UTC ticks keep it independent of
        // the time zone, and IsDue reads the same format back.
        _World.Preferences.Set(RateUsTimeKey, $"{_Time.GetUtcNow().Ticks}");
        _World.Preferences.Save();
        return true;
    }
}
