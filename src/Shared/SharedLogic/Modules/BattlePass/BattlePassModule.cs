/*
 * Turns pass experience into a level and a level into rewards, reading and writing the player's
 * State. Experience and the premium pass come in as items through AddItem, and a bought level
 * takes the same way through ItemRoutingModule. The level is not stored but worked out from the
 * experience at each call. AddExperience and AddPremium both end in ClaimAutomatically, which uses
 * TakeReward, so automatic and manual claims obey the same checks. SwitchSeason exchanges the
 * whole State object, so read it afresh and do not keep a reference to it.
 */
using CommonProtocol.Constants;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Runs the monthly pass: seasons, experience, and the rewards of the free and the premium track.</summary>
public sealed partial class BattlePassModule : SharedLogicModule<BattlePassModuleState>, IItemTypeStorage, ILoadableModule
{
    public const string DefaultSeasonId = "default";
    public const string ExperienceItemId = "battle_pass_experience";
    public const string ExperiencePriceConfigKey = "BP_XP_HardPrice";

    [Dependency] private readonly List<BattlePassLevelDef> _BattlePassLevelDefs = null!;
    [Dependency] private readonly List<BattlePassRewardDef> _BattlePassRewardDefs = null!;
    [Dependency] private readonly Dictionary<string, BattlePassRewardDef> _BattlePassRewardDefsDict = null!;
    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;
    [Dependency] private readonly PurchaseModule _PurchaseModule = null!;
    [Dependency] private readonly RemoteConfigModule _RemoteConfigModule = null!;

    /// <summary>
    /// Filled on demand by AllCurrentSeasonRewards. The key is the season's id, so a change of
    /// season needs no clearing.
    /// </summary>
    private readonly Dictionary<string, List<BattlePassRewardDef>> _rewardsBySeason = [];

    public BattlePassModule()
    {
        BattlePassExperienceChanged = new(ScheduledActionCaller);
        BattlePassLevelChanged = new(ScheduledActionCaller);
        BattlePassPremiumReceived = new(ScheduledActionCaller);
        NewEpicsStarted = new(OrderedScheduledActionCaller);
        NewDailiesStarted = new(OrderedScheduledActionCaller);
        BattlePassRewardClaimed = new(OrderedScheduledActionCaller);
    }

    /// <summary>The new total and the change.</summary>
    public ScheduledAction<int, int> BattlePassExperienceChanged { get; }

    /// <summary>The old level and the new one, once for each step.</summary>
    public ScheduledAction<int, int> BattlePassLevelChanged { get; }

    public ScheduledAction BattlePassPremiumReceived { get; }

    /// <summary>The reward's id, and whether it was claimed automatically.</summary>
    public OrderedScheduledAction<string, bool> BattlePassRewardClaimed { get; }

    /// <summary>
    /// AddItem silently ignores other types, so a type added here needs a branch there too.
    /// </summary>
    public ItemType[] SupportedItemTypes { get; } = [ItemType.BattlePassExperience, ItemType.BattlePass];
    public string? CurrentSeason => State.CurrentSeason;
    public bool HasPremium => State.HasPremium;
    public int AccumulatedExperience => State.AccumulatedBPExperience;
    /// <summary>
    /// Takes the last row, so the rows must ascend by RequiredXP and there must be at least one.
    /// </summary>
    public int MaxBattlePassExperience => _BattlePassLevelDefs[^1].RequiredXP;

    /// <summary>The rewards of both tracks in this season; null before the first season.</summary>
    public List<BattlePassRewardDef>? AllCurrentSeasonRewards
    {
        // Hands out the cached list itself: a caller that changed it would change the season's
        // rewards for later calls as well.
        get
        {
            if (CurrentSeason is not { Length: > 0 } season)
                return null;

            if (!_rewardsBySeason.TryGetValue(season, out var rewards))
            {
                rewards = OfCurrentSeason(_BattlePassRewardDefs, row => row.SeasonId, row => (row.Level, row.IsPremium));
                _rewardsBySeason[season] = rewards;
            }

            return rewards;
        }
    }

    /// <summary>
    /// Hard currency for a single point of experience, not for a level.
    /// </summary>
    private decimal ExperiencePrice => _RemoteConfigModule.GetValue<decimal>(ExperiencePriceConfigKey);

    /// <summary>
    /// Stops at the first row that is out of reach, so the rows must ascend by RequiredXP. With
    /// rows at 0, 100 and 250, an experience of 120 gives the level of the second row. The result
    /// is 0 if not even the first row is reached.
    /// </summary>
    public int GetCurrentLvl() =>
        _BattlePassLevelDefs.TakeWhile(row => row.RequiredXP <= AccumulatedExperience).LastOrDefault()?.Level ?? 0;

    /// <summary>0 at the last level.</summary>
    public int GetXpToNextLevel() =>
        _BattlePassLevelDefs.Select(row => row.RequiredXP - AccumulatedExperience).Where(missing => missing > 0).DefaultIfEmpty().Min();

    /// <summary>
    /// Rounds the total up, not the price of each point: 3 missing points at 0.5 cost 2. The list
    /// is empty at the last level.
    /// </summary>
    public List<InventoryItemData> GetNextLevelPrice()
    {
        int missing = GetXpToNextLevel();
        return missing == 0 ? [] : [new InventoryItemData(ItemsConstants.CurrencyHard, MorvelMathf.CeilToInt(missing * ExperiencePrice))];
    }

    public bool RewardCollected(string rewardId) => State.CollectedRewards.Contains(rewardId);

    public long GetItemCount(ItemType type, string itemId) => AccumulatedExperience;

    /// <summary>
    /// The &amp;&amp; binds first: experience is accepted even without a season, the premium pass
    /// only within one and only once.
    /// </summary>
    public bool ItemCanBeAdded(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData) =>
        type == ItemType.BattlePassExperience || type == ItemType.BattlePass && HasSeason && !HasPremium;

    public void AddItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData)
    {
        if (type == ItemType.BattlePassExperience)
            AddExperience(item.Count);
        else if (type == ItemType.BattlePass)
            AddPremium();
    }

    /// <summary>
    /// Returns false and changes nothing if there is too little experience. The level may fall with
    /// the experience, but collected rewards stay collected and no level change is scheduled.
    /// </summary>
    public bool RemoveItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData)
    {
        if (type != ItemType.BattlePassExperience)
            throw new NotSupportedException($"The premium pass {item.ItemId} cannot be taken away.");
        if (AccumulatedExperience < item.Count)
            return false;

        State.AccumulatedBPExperience -= item.Count;
        BattlePassExperienceChanged.Schedule(AccumulatedExperience, -item.Count);
        return true;
    }

    /// <summary>
    /// Grants one reward of the current season if its level is reached, its track is open and it
    /// was not collected before.
    /// </summary>
    [SharedCommand]
    private bool TakeReward(string rewardId, bool showItemReceivedWindow, bool autoClaimed)
    {
        if (AllCurrentSeasonRewards is not { } seasonRewards)
            return false;

        // An id without a row throws here; the refusals below return false.
        var reward = _BattlePassRewardDefsDict[rewardId];
        bool earned = GetCurrentLvl() >= reward.Level && (HasPremium || !reward.IsPremium);
        // The last check refuses rows of other seasons, and default rows that the season has
        // replaced with its own.
        if (!earned || RewardCollected(rewardId) || !seasonRewards.Contains(reward))
            return false;

        InventoryItemData item = new(reward.ItemId, reward.Count);
        // The item goes first: if it cannot be added, the reward stays uncollected and can be
        // claimed again.
        if (!_ItemRoutingModule.AddItem(item, ReceivedItems.Mark([item], showItemReceivedWindow)).Success)
            return false;

        State.CollectedRewards.Add(rewardId);
        BattlePassRewardClaimed.Schedule(rewardId, autoClaimed);
        return true;
    }

    [SharedCommand]
    private bool PurchaseNextLevel()
    {
        // A price that is not configured reads as 0, which must not make levels free.
        int missing = GetXpToNextLevel();
        if (missing == 0 || !HasSeason || ExperiencePrice <= 0)
            return false;

        // The experience is granted in the callback, with the amount taken before the payment.
        // With 120 points and the next row at 250, it adds 130, which just reaches that level.
        return _PurchaseModule.PurchaseService($"battle_pass_level_purchase_{GetCurrentLvl() + 1}", GetNextLevelPrice(),
            () => _ItemRoutingModule.AddItem(new InventoryItemData(ExperienceItemId, missing), null).Success, 1);
    }

    private void AddExperience(int amount)
    {
        int oldLevel = GetCurrentLvl();
        // Saturates, as a total that wrapped to a negative number would throw the player back to
        // level 0.
        State.AccumulatedBPExperience = AccumulatedExperience.AddSaturating(amount);
        int newLevel = GetCurrentLvl();
        BattlePassExperienceChanged.Schedule(AccumulatedExperience, amount);
        // Goes through each level passed, so that none loses its event or its automatic rewards:
        // from 2 to 5 it schedules (2, 3), (3, 4) and (4, 5).
        for (int level = oldLevel + 1; level <= newLevel; level++)
        {
            BattlePassLevelChanged.Schedule(level - 1, level);
            ClaimAutomatically(reward => reward.Level == level);
        }
    }

    private void AddPremium()
    {
        State.HasPremium = true;
        BattlePassPremiumReceived.Schedule();
        // Premium rewards of levels reached earlier were refused until now, so all levels up to
        // the current one are gone through again. TakeReward turns down what was already
        // collected.
        if (!State.SeasonSwitchInProgress)
            ClaimAutomatically(reward => reward.Level <= GetCurrentLvl());
    }

    /// <summary>
    /// Does nothing before the first season. A reward that TakeReward refuses is skipped without
    /// stopping the rest.
    /// </summary>
    private void ClaimAutomatically(Func<BattlePassRewardDef, bool> isDue)
    {
        foreach (var reward in AllCurrentSeasonRewards ?? [])
            if (reward.AutoClaim && isDue(reward))
                TakeReward(reward.Id, showItemReceivedWindow: false, autoClaimed: true);
    }

    /// <summary>The default rows, each replaced by the current season's own row for the same position if there is one.</summary>
    private List<TRow> OfCurrentSeason<TRow, TPlace>(List<TRow> rows, Func<TRow, string> seasonOf, Func<TRow, TPlace> placeOf)
    {
        // A lookup gives an empty sequence for a missing place, so FirstOrDefault below falls back
        // to the default row.
        var replacements = rows.Where(row => seasonOf(row) == CurrentSeason).ToLookup(placeOf);
        // The default rows decide which places exist: a season's row for a place without a default
        // row is left out.
        return [.. rows.Where(row => seasonOf(row) == DefaultSeasonId).Select(row => replacements[placeOf(row)].FirstOrDefault(row))];
    }
}
