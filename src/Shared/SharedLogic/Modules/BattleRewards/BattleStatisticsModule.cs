namespace MorvelLib.SharedLogic.Modules;

/// <summary>Counts finished battles and the streak of victories or defeats. A battle that was left does not count.</summary>
public sealed class BattleStatisticsModule : SharedLogicModule<BattleStatisticsModuleState>
{
    public BattleStatisticsModule() => BattleFinished = new(ScheduledActionCaller);

    /// <summary>The new count of battles.</summary>
    public ScheduledAction<int> BattleFinished { get; }

    public int BattlesCount => State.BattlesCount;
    public int WinStreak => State.WinStreak;
    public int LoseStreak => State.LoseStreak;
    public bool BattleFinishPending => State.ScheduledBattleResult.HasValue;

    internal void ScheduleBattleResult(bool victory) => State.ScheduledBattleResult = victory;

    [SharedCommand]
    private void FinishScheduledBattle()
    {
        if (State.ScheduledBattleResult is not { } victory)
            return;

        State.BattlesCount++;
        State.WinStreak = victory ? WinStreak + 1 : 0;
        State.LoseStreak = victory ? 0 : LoseStreak + 1;
        State.ScheduledBattleResult = null;
        BattleFinished.Schedule(BattlesCount);
    }
}
