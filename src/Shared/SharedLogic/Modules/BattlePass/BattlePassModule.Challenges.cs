namespace MorvelLib.SharedLogic.Modules;

// Which daily and epic challenges run, and what they pay. Their progress is counted by the challenge module.
public sealed partial class BattlePassModule
{
    public const int DAILY_CHALLENGES_COUNT = 3;

    /// <summary>Less than a day, so that a player who comes at about the same hour finds new ones.</summary>
    public static readonly TimeSpan DailyChallengesRefreshRate = TimeSpan.FromHours(22);

    [Dependency] private readonly Dictionary<string, BattlePassSeasonDef> _BattlePassSeasonDefsDict = null!;
    [Dependency] private readonly Dictionary<string, BattlePassDailyChallenge> _BattlePassDailyChallenges = null!;
    [Dependency] private readonly Dictionary<string, BattlePassEpicChallenge> _BattlePassEpicChallengesDict = null!;
    [Dependency] private readonly List<BattlePassEpicChallenge> _BattlePassEpicChallenges = null!;
    [Dependency] private readonly ChallengeModule _ChallengeModule = null!;
    [Dependency] private readonly RandomModule _RandomModule = null!;

    public OrderedScheduledAction<List<BattlePassChallengeState>> NewEpicsStarted { get; }
    public OrderedScheduledAction<List<BattlePassChallengeState>> NewDailiesStarted { get; }

    public long NextDailyChallengesRefreshTicks => State.NextDailyChallengesRefreshTicks;
    public IReadOnlyList<BattlePassChallengeState> CurrentDailyChallenges => State.ActiveDailyChallenges;
    public IReadOnlyList<BattlePassChallengeState> CurrentEpicChallenges => State.ActiveEpicChallenges;

    public List<BattlePassEpicChallenge> AllEpicChallengesOfCurrentSeason =>
        OfCurrentSeason(_BattlePassEpicChallenges, row => row.SeasonId, row => row.SeasonPosition);

    /// <summary>The epic challenges that have not opened yet.</summary>
    public List<BattlePassEpicChallenge> AllUnavailableEpicChallengesOfCurrentSeason =>
        AllEpicChallengesOfCurrentSeason.FindAll(row => !State.ActiveEpicChallenges.Exists(active => active.Id == row.Id));

    public void Load() => UpdateState();

    [SharedCommand]
    private bool RefreshDailyChallenges()
    {
        if (CommandTimestamp.Ticks < CommandTimestamp.EndOfWait(NextDailyChallengesRefreshTicks, DailyChallengesRefreshRate))
            return false;

        CloseChallenges(State.ActiveDailyChallenges);
        List<BattlePassDailyChallenge> pool = [.. _BattlePassDailyChallenges.Values.Where(row => row.AvailableInPool)];
        while (State.ActiveDailyChallenges.Count < DAILY_CHALLENGES_COUNT && pool.Count > 0)
        {
            var drawn = pool[_RandomModule.RandomInt(0, pool.Count)];
            State.ActiveDailyChallenges.Add(StartChallenge(drawn));
            pool.RemoveAll(row => row.Group == drawn.Group);
        }
        State.NextDailyChallengesRefreshTicks = (CommandTimestamp + DailyChallengesRefreshRate).Ticks;
        NewDailiesStarted.Schedule(State.ActiveDailyChallenges);
        return true;
    }

    [SharedCommand]
    private bool RefreshEpicChallenges()
    {
        if (!_BattlePassSeasonDefsDict.ContainsKey(CurrentSeason ?? ""))
            throw new KeyNotFoundException($"Epic challenges need a season, and BattlePassSeasons has no row '{CurrentSeason}'.");

        long daysPassed = (CommandTimestamp.Ticks - CurrentSeasonStartTime) / TimeSpan.TicksPerDay;
        List<BattlePassChallengeState> opened =
            [.. AllUnavailableEpicChallengesOfCurrentSeason.Where(row => row.StartDay <= daysPassed).Select(StartChallenge)];
        if (opened.Count == 0)
            return false;

        State.ActiveEpicChallenges.AddRange(opened);
        NewEpicsStarted.Schedule(opened);
        return true;
    }

    [SharedCommand]
    private bool ClaimChallengeReward(string id)
    {
        var daily = State.ActiveDailyChallenges.Find(active => active.Id == id);
        var challenge = daily ?? State.ActiveEpicChallenges.Find(active => active.Id == id);
        if (challenge is not { RewardClaimed: false } || !_ChallengeModule.GetChallengeCompleted(id))
            return false;

        BattlePassChallenge row = daily != null ? _BattlePassDailyChallenges[id] : _BattlePassEpicChallengesDict[id];
        _ItemRoutingModule.AddItem(new InventoryItemData(row.RewardItemId, row.RewardCount), null);
        challenge.RewardClaimed = true;
        return true;
    }

    private BattlePassChallengeState StartChallenge(BattlePassChallenge row)
    {
        _ChallengeModule.StartChallenge(row.Id);
        return new BattlePassChallengeState { Id = row.Id };
    }

    /// <summary>Pays completed but unclaimed challenges, then cancels them all. Each keeps its progress in its state.</summary>
    private void CloseChallenges(List<BattlePassChallengeState> active)
    {
        foreach (var challenge in active)
        {
            ClaimChallengeReward(challenge.Id);
            challenge.Progress = _ChallengeModule.GetProgress(challenge.Id);
            _ChallengeModule.CancelChallenge(challenge.Id);
        }
        active.Clear();
    }

    /// <summary>Drops the challenges whose rows were removed.</summary>
    private void UpdateState()
    {
        DropUnknown(State.ActiveEpicChallenges, _BattlePassEpicChallengesDict.ContainsKey);
        DropUnknown(State.ActiveDailyChallenges, _BattlePassDailyChallenges.ContainsKey);
    }

    private void DropUnknown(List<BattlePassChallengeState> active, Predicate<string> isKnown)
    {
        foreach (var challenge in active.FindAll(challenge => !isKnown(challenge.Id)))
        {
            active.Remove(challenge);
            _ChallengeModule.CancelChallenge(challenge.Id);
        }
    }
}
