namespace MorvelLib.SharedLogic.Modules;

/// <summary>Gives the daily reward of the best division so far. Extra rewards have a type and a cooldown of their own.</summary>
public sealed class DailyRewardModule : SharedLogicModule<DailyRewardModuleState>, ITimedModule
{
    /// <summary>Less than a day, so that a player who comes at about the same hour never misses one.</summary>
    public static readonly TimeSpan RewardCooldown = TimeSpan.FromHours(22);

    [Dependency] private readonly List<DailyRewardDef> _DailyRewardDefs = null!;
    [Dependency] private readonly LeagueModule _LeagueModule = null!;
    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;

    private Dictionary<string, List<InventoryItemData>>? _DailyRewardItems;

    public DailyRewardModule() => DailyRewardClaimed = new(ScheduledActionCaller);

    /// <summary>The id of the reward.</summary>
    public ScheduledAction<string> DailyRewardClaimed { get; }

    public override int MakeDefaultStatePriority => 40;
    public string CurrentReward => State.CurrentReward;
    public DateTime LastRewardReceived => State.LastRewardReceived;
    public IReadOnlyList<InventoryItemData> CurrentRewardItemsCopy => GetDailyRewardsCopy(CurrentReward);

    public override void MakeDefaultState()
    {
        base.MakeDefaultState();
        State.CurrentReward = GetNextRewardId(null);
    }

    public string CurrentExtraReward(string? type) => GetExtraRewardState(type, initIfNull: false).CurrentReward;

    public DateTime LastExtraRewardReceived(string? type) => GetExtraRewardState(type, initIfNull: false).LastRewardReceived();

    /// <summary>A type that was never claimed gets a fresh state, which is saved only while a command runs.</summary>
    public IDailyRewardStateBase GetExtraRewardState(string? type, bool initIfNull) =>
        string.IsNullOrEmpty(type) ? State : GetOrCreateExtraReward(type, initIfNull && IsCommandRunning);

    /// <summary>The reward of the best division so far. If that has none any more, of the one below.</summary>
    public string GetNextRewardId(string? extraType) =>
        _DailyRewardDefs.Where(row => row.RequiredLeagueId <= _LeagueModule.MaxReachedLeague && CloseEnough(row.RewardType, extraType))
            .MaxBy(row => row.RequiredLeagueId)?.RewardId
        ?? throw new KeyNotFoundException(
            $"DailyRewards has no reward of type '{extraType}' for division {_LeagueModule.MaxReachedLeague}.");

    /// <summary>The reward that was claimed last while it cools down, and after that the one that can be claimed.</summary>
    public string GetActualReward(long tick, string? extraType)
    {
        var state = GetExtraRewardState(extraType, initIfNull: false);
        bool isKnown = _DailyRewardDefs.Exists(row => row.RewardId == state.CurrentReward);
        return isKnown && tick < CooldownEnd(state) ? state.CurrentReward : GetNextRewardId(extraType);
    }

    public IReadOnlyList<InventoryItemData> GetDailyRewardsCopy(string rewardId)
    {
        _DailyRewardItems ??= _DailyRewardDefs
            .GroupBy(row => row.RewardId, row => new InventoryItemData(row.RewardItemId, row.RewardItemCount))
            .ToDictionary(reward => reward.Key, reward => reward.ToList());
        return _DailyRewardItems[rewardId];
    }

    public void EndImpossibleWaits()
    {
        foreach (var state in (IEnumerable<IDailyRewardStateBase>)[State, .. State.Extras ?? []])
            state.LastRewardReceivedTicks = CommandTimestamp.EndOfWait(CooldownEnd(state), RewardCooldown) - RewardCooldown.Ticks;
    }

    [SharedCommand]
    private void ClaimReward() => ClaimExtraReward(null);

    /// <summary>An empty type means the main reward.</summary>
    [SharedCommand]
    private void ClaimExtraReward(string? extraType)
    {
        var state = GetExtraRewardState(extraType, initIfNull: true);
        if (CooldownEnd(state) >= CommandTimestamp.Ticks)
            return;

        state.CurrentReward = GetNextRewardId(extraType);
        _ItemRoutingModule.AddItems(GetDailyRewardsCopy(state.CurrentReward), null);
        state.LastRewardReceivedTicks = CommandTimestamp.Ticks;
        DailyRewardClaimed.Schedule(state.CurrentReward);
    }

    private ExtraDailyRewardState GetOrCreateExtraReward(string type, bool initIfNull)
    {
        if (State.Extras?.Find(extra => extra.RewardType == type) is { } known)
            return known;

        ExtraDailyRewardState fresh = new() { RewardType = type, CurrentReward = GetNextRewardId(type) };
        if (initIfNull)
            (State.Extras ??= []).Add(fresh);
        return fresh;
    }

    private static long CooldownEnd(IDailyRewardStateBase state) => state.LastRewardReceivedTicks + RewardCooldown.Ticks;

    private static bool CloseEnough(string? type, string? otherType) => (type ?? "") == (otherType ?? "");
}
