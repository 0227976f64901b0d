/*
 * Stores the rating as an item type, so grants and removals arrive through AddItem and RemoveItem
 * and end in ModifyRating, which limits the value, schedules the events and moves the division.
 * Only the rating and the highest division reached are kept in the state. CurrentLeague is derived
 * from the rating, so Load or MakeDefaultState must run before it can be relied on.
 */
namespace MorvelLib.SharedLogic.Modules;

/// <summary>Keeps the rating and the division that follows from it. "League" here means the id of a division.</summary>
public sealed class LeagueModule : SharedLogicModule<LeagueModuleState>, IItemTypeStorage, ILoadableModule
{
    /// <summary>
    /// Returned when no division row fits, which includes asking for the next one at the top.
    /// </summary>
    public const int NoLeague = -1;

    [Dependency] private readonly List<DivisionDef> _DivisionDefs = null!;

    private Dictionary<int, DivisionDef>? _divisionsById;

    public LeagueModule()
    {
        LeagueRatingChanged = new(ScheduledActionCaller);
        LeagueIdChanged = new(ScheduledActionCaller);
    }

    /// <summary>The old rating and the new one, which may be equal.</summary>
    public ScheduledAction<int, int> LeagueRatingChanged { get; }

    /// <summary>The old division and the new one.</summary>
    public ScheduledAction<int, int> LeagueIdChanged { get; }

    public override int MakeDefaultStatePriority => 50;
    public ItemType[] SupportedItemTypes { get; } = [ItemType.Rating];
    public int CurrentRating => State.Rating;
    public int CurrentLeague { get; private set; }
    public int MaxReachedLeague => State.MaxReachedLeague;

    public override void MakeDefaultState()
    {
        base.MakeDefaultState();
        // CurrentLeague lies outside the state, so it has to be reset here together with it.
        State.MaxReachedLeague = CurrentLeague = EstimateLeague(0);
    }

    /// <summary>
    /// Raises no event, yet may raise MaxReachedLeague if the division rows now place the same
    /// rating higher.
    /// </summary>
    public void Load() => EnterLeague(EstimateLeague(CurrentRating));

    /// <summary>
    /// Picks the highest threshold not above the rating: with thresholds 0, 100 and 300, a rating
    /// of 250 gives the row of 100. Row order does not matter.
    /// </summary>
    public int EstimateLeague(int rating) =>
        _DivisionDefs.Where(row => row.RequiredPoints <= rating).MaxBy(row => row.RequiredPoints)?.Id ?? NoLeague;

    /// <summary>
    /// Throws for NoLeague or any other id without a row, because GetLeagueInfo does.
    /// </summary>
    public int NextLeague(int from)
    {
        int points = GetLeagueInfo(from).RequiredPoints;
        return _DivisionDefs.Where(row => row.RequiredPoints > points).MinBy(row => row.RequiredPoints)?.Id ?? NoLeague;
    }

    /// <summary>
    /// The index is built on first use, and two rows with the same id make that throw.
    /// </summary>
    public DivisionDef GetLeagueInfo(int leagueId) =>
        (_divisionsById ??= _DivisionDefs.ToDictionary(row => row.Id)).GetValueOrDefault(leagueId)
        ?? throw new KeyNotFoundException($"The page Leagues has no division {leagueId}.");

    public long GetItemCount(ItemType type, string itemId) => CurrentRating;

    public bool ItemCanBeAdded(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData) => type == ItemType.Rating;

    public void AddItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData)
    {
        if (type == ItemType.Rating)
            ModifyRating(item.Count);
    }

    /// <summary>Succeeds whatever the rating is: it stops at 0.</summary>
    public bool RemoveItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData)
    {
        if (type != ItemType.Rating)
            return false;

        ModifyRating(-item.Count);
        return true;
    }

    /// <summary>For upgrades of stored profiles: no limit and no event, and the division follows when the module loads.</summary>
    internal void ModifyRating(Func<int, int> modifier) => State.Rating = modifier(CurrentRating);

    internal void ModifyRating(int ratingChange)
    {
        int oldRating = CurrentRating;
        // A rating of 30 changed by -50 becomes 0, and a large gain stops at the integer limit
        // instead of wrapping.
        State.Rating = Math.Max(0, oldRating.AddSaturating(ratingChange));
        LeagueRatingChanged.Schedule(oldRating, CurrentRating);

        int league = EstimateLeague(CurrentRating);
        if (league == CurrentLeague)
            return;

        // Must come before EnterLeague, which overwrites the old division that the event reports.
        LeagueIdChanged.Schedule(CurrentLeague, league);
        EnterLeague(league);
    }

    private void EnterLeague(int league)
    {
        CurrentLeague = league;
        // Compares ids, not thresholds, so ids have to grow with RequiredPoints. A fall in rating
        // leaves the maximum alone.
        State.MaxReachedLeague = Math.Max(MaxReachedLeague, league);
    }
}
