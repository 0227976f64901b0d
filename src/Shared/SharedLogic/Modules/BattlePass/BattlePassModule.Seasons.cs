namespace MorvelLib.SharedLogic.Modules;

// The change of season. The clock may be wrong, so a season that is left is kept: if the clock comes back into its month, the player
// goes on where it was left.
public sealed partial class BattlePassModule
{
    /// <summary>Each takes about 1 KB of the profile. When there are more, the earliest is dropped.</summary>
    private const int MaxLeftSeasons = 6;

    [Dependency] private readonly List<BattlePassSeasonDef> _BattlePassSeasonDefs = null!;

    /// <summary>The last tick of the season.</summary>
    public long SeasonEndTimeSpan => State.CurrentSeasonEndTimestamp;

    /// <summary>The first tick of the season; 0 before the first one.</summary>
    public long CurrentSeasonStartTime => SeasonEndTimeSpan == 0 ? 0 : StartOfMonth(new DateTime(SeasonEndTimeSpan)).AddMonths(-1).Ticks;

    private bool HasSeason => !string.IsNullOrEmpty(CurrentSeason);

    /// <summary>Whether the clock has left the season, in either direction, or a switch was begun and not completed.</summary>
    public bool NeedsSeasonSwitch(DateTime time) => State.SeasonSwitchInProgress || !IsInSeason(time);

    /// <summary>Whether a switch at this time leads back into a season that the player has played.</summary>
    public bool IsSeasonKnown(DateTime time)
    {
        long end = EndOfMonth(time);
        return SeasonEndTimeSpan == end || State.LeftSeasons?.Exists(left => left.CurrentSeasonEndTimestamp == end) == true;
    }

    /// <summary>Closes a season that the clock has left. Its rewards can still be taken until <see cref="SwitchSeason"/>.</summary>
    [SharedCommand]
    private bool TryToStartSeasonSwitch()
    {
        if (State.SeasonSwitchInProgress || IsInSeason(CommandTimestamp))
            return false;

        State.SeasonSwitchInProgress = true;
        State.PausedChallenges = [.. State.ActiveDailyChallenges, .. State.ActiveEpicChallenges];
        CloseChallenges(State.ActiveDailyChallenges);
        CloseChallenges(State.ActiveEpicChallenges);
        TakeBackPerks();
        return true;
    }

    /// <summary>Starts the season of this month, or goes on with it.</summary>
    [SharedCommand]
    private bool SwitchSeason()
    {
        if (!State.SeasonSwitchInProgress)
            return false;

        var season = _BattlePassSeasonDefs.Find(row => row.MonthNumber == CommandTimestamp.Month)
            ?? throw new InvalidOperationException($"No season with monthNumber {CommandTimestamp.Month}. Check defs");

        // Once more: a perk may have been among the rewards that were taken since the switch began.
        TakeBackPerks();
        long end = EndOfMonth(CommandTimestamp);
        var leftSeasons = LeaveSeason();
        var known = leftSeasons.Find(left => left.CurrentSeasonEndTimestamp == end);
        if (known == null)
        {
            MakeDefaultState();
        }
        else
        {
            leftSeasons.Remove(known);
            State = known;
            ContinueSeason();
        }

        State.CurrentSeason = season.Id;
        State.CurrentSeasonEndTimestamp = end;
        State.LeftSeasons = leftSeasons;
        RefreshDailyChallenges();
        RefreshEpicChallenges();
        return true;
    }

    /// <summary>For developers: the season ends at once. As it does not end with a month, the player can never come back to it.</summary>
    [SharedCommand]
    private void RescheduleSeasonEnd() => State.CurrentSeasonEndTimestamp = CommandTimestamp.Ticks - 1;

    private bool IsInSeason(DateTime time) =>
        HasSeason && time.Ticks <= SeasonEndTimeSpan && (time.Ticks >= CurrentSeasonStartTime || !time.IsPossible());

    /// <summary>Returns the seasons to keep, the current one among them if anything was reached in it.</summary>
    private List<BattlePassModuleState> LeaveSeason()
    {
        var seasons = State.LeftSeasons ?? [];
        State.LeftSeasons = null;
        bool hasBegunChallenges = State.PausedChallenges?.Exists(challenge => challenge.Progress > 0) == true;
        if (HasSeason && (HasPremium || AccumulatedExperience > 0 || hasBegunChallenges))
            seasons.Add(State);

        return [.. seasons.OrderByDescending(left => left.CurrentSeasonEndTimestamp).Take(MaxLeftSeasons)];
    }

    private void ContinueSeason()
    {
        State.SeasonSwitchInProgress = false;
        foreach (var challenge in State.PausedChallenges ?? [])
        {
            if (_BattlePassDailyChallenges.ContainsKey(challenge.Id))
                State.ActiveDailyChallenges.Add(challenge);
            else if (_BattlePassEpicChallengesDict.ContainsKey(challenge.Id))
                State.ActiveEpicChallenges.Add(challenge);
            else
                continue;

            // Whatever was completed has been paid.
            _ChallengeModule.StartChallenge(challenge.Id, challenge.Progress, isCompleted: challenge.RewardClaimed);
        }

        State.PausedChallenges = null;
        foreach (var perk in CollectedPerks())
            _ItemRoutingModule.AddItemNoDispatch(perk);
    }

    private void TakeBackPerks()
    {
        foreach (var perk in CollectedPerks())
            _ItemRoutingModule.RemoveItem(perk);
    }

    private IEnumerable<InventoryItemData> CollectedPerks()
    {
        foreach (string rewardId in State.CollectedRewards)
        {
            if (!_BattlePassRewardDefsDict.TryGetValue(rewardId, out var reward))
                Log($"The collected reward {rewardId} has no row in BattlePassRewards any more.");
            else if (_ItemRoutingModule.GetItemType(reward.ItemId) == ItemType.Perk)
                yield return new InventoryItemData(reward.ItemId, 1);
        }
    }

    private static DateTime StartOfMonth(DateTime time) => new(time.Year, time.Month, 1);

    private static long EndOfMonth(DateTime time) => StartOfMonth(time).AddMonths(1).Ticks;
}
