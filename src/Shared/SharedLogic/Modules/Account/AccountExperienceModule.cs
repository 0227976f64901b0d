using System.Globalization;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Turns experience into account levels, and pays the rewards of each completed level.</summary>
public sealed class AccountExperienceModule : SharedLogicModule<AccountExperienceModuleState>, IItemTypeStorage
{
    [Dependency] private readonly Dictionary<string, PlayerLevelDef> _PlayerLevelDefs = null!;
    [Dependency] private readonly List<LevelRewardDef> _LevelRewardDefs = null!;
    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;

    private bool _LevelUppedFlag;

    public AccountExperienceModule()
    {
        LevelUpDing = new(ScheduledActionCaller);
        UpdateLevelProgress = new(ScheduledActionCaller);
    }

    /// <summary>Raised inside the command, at each new level.</summary>
    public event Action? LevelUpdated;

    /// <summary>The new level.</summary>
    public ScheduledAction<int> LevelUpDing { get; }

    /// <summary>The experience within the level.</summary>
    public ScheduledAction<int> UpdateLevelProgress { get; }

    public ItemType[] SupportedItemTypes { get; } = [ItemType.Experience];
    public int CurrentLevel => State.CurrentLevel;

    /// <summary>The last level that the player has been told about. In profiles that have not saved it, that is the current one.</summary>
    public int AnnouncedLevel => State.AnnouncedLevel == 0 ? CurrentLevel : State.AnnouncedLevel;

    public int AccumulatedExperience => State.AccumulatedExperience;
    public bool IsMaxLevel => !_PlayerLevelDefs.ContainsKey(LevelId(CurrentLevel));
    public int NextLevelExperience => _PlayerLevelDefs.GetValueOrDefault(LevelId(CurrentLevel))?.RequiredXP ?? int.MaxValue;

    public IEnumerable<InventoryItemData> GetLevelRewards(int level)
    {
        string levelId = LevelId(level);
        return _LevelRewardDefs.Where(row => row.LevelId == levelId).Select(row => new InventoryItemData(row.ItemId, row.Count));
    }

    public long GetItemCount(ItemType type, string itemId) => AccumulatedExperience;

    public bool ItemCanBeAdded(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData) => true;

    public bool RemoveItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData) => false;

    public void AddItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData)
    {
        if (!IsMaxLevel)
            State.AccumulatedExperience = AccumulatedExperience.AddSaturating(item.Count);

        // Experience that is itself the reward of a level is picked up by the loop that pays it.
        if (_LevelUppedFlag)
            return;

        _LevelUppedFlag = true;
        while (!IsMaxLevel && AccumulatedExperience >= NextLevelExperience)
            CompleteLevel();
        if (IsMaxLevel)
            State.AccumulatedExperience = 0;
        UpdateLevelProgress.Schedule(AccumulatedExperience);
        _LevelUppedFlag = false;
    }

    [SharedCommand]
    private void LevelAnnounced(int level)
    {
        if (level > AnnouncedLevel && level <= CurrentLevel)
            State.AnnouncedLevel = level;
    }

    private void CompleteLevel()
    {
        State.AnnouncedLevel = AnnouncedLevel;
        foreach (var reward in GetLevelRewards(CurrentLevel))
            _ItemRoutingModule.AddItem(reward, null);
        State.AccumulatedExperience -= NextLevelExperience;
        State.CurrentLevel++;
        LevelUpdated?.Invoke();
        LevelUpDing.Schedule(CurrentLevel);
    }

    private static string LevelId(int level) => level.ToString(CultureInfo.InvariantCulture);
}
