namespace MorvelLib.SharedLogic.Modules;

/// <summary>The workshop: benches that turn currency and time into shards. Nothing ticks; times are compared on demand.</summary>
public sealed partial class WorkshopModule : SharedLogicModule<WorkshopModuleState>, IDependent, ILoadableModule, IItemTypeStorage,
    ITimedModule, IPerkAttackPoint<WorkshopSlotUnlockPerk>
{
    [Dependency] private readonly List<WorkshopSlotDef> _WorkshopSlotDefs = null!;
    [Dependency] private readonly Dictionary<string, WorkshopSlotDef> _WorkshopSlotDefsDict = null!;
    [Dependency] private readonly Dictionary<string, WorkshopRecipeDef> _WorkshopRecipeDefs = null!;
    [Dependency] private readonly Dictionary<string, ShardDef> _ShardDefs = null!;
    [Dependency] private readonly AccountExperienceModule _AccountExperienceModule = null!;
    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;
    [Dependency] private readonly PurchaseModule _PurchaseModule = null!;

    public WorkshopModule()
    {
        SlotStateChanged = new(ScheduledActionCaller);
        SlotOpenedOrClosed = new(ScheduledActionCaller);
    }

    /// <summary>The slot's run was started, finished by a boost, collected or cancelled.</summary>
    public ScheduledAction<string> SlotStateChanged { get; }

    public ScheduledAction<string> SlotOpenedOrClosed { get; }

    public ItemType[] SupportedItemTypes { get; } = [ItemType.WorkshopSlot];

    public IReadOnlyList<WorkshopSlotState> Slots => State.SlotStates;

    public void OnInjected() => _AccountExperienceModule.LevelUpdated += () => UpdateAutoOpened();

    public override void MakeDefaultState()
    {
        base.MakeDefaultState();
        UpdateAutoOpened();
    }

    /// <summary>The tables may have changed since the state was saved: a run whose recipe is gone is paid back.</summary>
    public void Load()
    {
        foreach (var slot in State.SlotStates.Where(slot => !slot.ItemCollected))
        {
            if (RecipeOf(slot) is { } recipe)
                slot.Cost ??= CostOf(recipe);
            else
                PayBack(slot);
        }
    }

    public bool HaveEmptySlot() => State.SlotStates.Exists(slot => slot.IsUnlocked && string.IsNullOrEmpty(slot.RecipeId));

    public bool IsSlotUnlocked(string slotId) => FindSlot(slotId)?.IsUnlocked ?? false;

    /// <summary>All slots as they are shown: runs by their end, then idle, locked and last those still to be bought.</summary>
    public List<string> GetOrderedSlotsList(long tick) =>
    [
        .. from def in _WorkshopSlotDefs
        let slot = FindSlot(def.Id)
        let locked = slot is not { IsUnlocked: true }
        let finish = GetConstructionData(slot).FinishTick
        orderby locked && !def.IsAutoOpen, finish < 1, slot?.ItemCollected ?? true, finish, locked, !def.IsAutoOpen, def.LevelRequired
        select def.Id,
    ];

    public long GetItemCount(ItemType type, string itemId) => IsSlot(type, itemId) && IsOpen(itemId) ? 1 : 0;

    public bool ItemCanBeAdded(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData) =>
        IsSlot(type, item.ItemId) && !IsOpen(item.ItemId);

    public void AddItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData)
    {
        if (type == ItemType.WorkshopSlot)
            SetUnlocked(item.ItemId, true);
    }

    /// <summary>A run on the locked slot goes on and can still be collected.</summary>
    public bool RemoveItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData) =>
        type == ItemType.WorkshopSlot && SetUnlocked(item.ItemId, false);

    public void AttachPerk(WorkshopSlotUnlockPerk perk) => SetUnlocked(perk.SlotId, true);

    public void DetachPerk(WorkshopSlotUnlockPerk perk) => SetUnlocked(perk.SlotId, false);

    public void EndImpossibleWaits()
    {
        State.AdBoostChargeGainTick = CommandTimestamp.EndOfWait(State.AdBoostChargeGainTick, TimeSpan.FromTicks(AdRechargeTicks));
        foreach (var slot in State.SlotStates)
        {
            var duration = TimeSpan.FromSeconds(RecipeOf(slot)?.DurationSeconds ?? 0);
            slot.ProductionFinishTick = CommandTimestamp.EndOfWait(slot.ProductionFinishTick, duration);
        }
    }

    /// <summary>Whether a locked slot was opened; one that had no record yet gets it open and does not count.</summary>
    [SharedCommand]
    private bool UpdateAutoOpened()
    {
        bool anyOpened = false;
        foreach (var def in _WorkshopSlotDefs.Where(OpensByLevel))
        {
            if (!GetOrInitialize(def).IsUnlocked)
                anyOpened |= SetUnlocked(def.Id, true);
        }

        return anyOpened;
    }

    private bool SetUnlocked(string slotId, bool unlocked)
    {
        if (GetOrInitialize(slotId) is not { } slot)
            return false;

        slot.IsUnlocked = unlocked;
        SlotOpenedOrClosed.Schedule(slotId);
        return true;
    }

    private bool IsSlot(ItemType type, string itemId) => type == ItemType.WorkshopSlot && _WorkshopSlotDefsDict.ContainsKey(itemId);

    /// <summary>Also works for a slot that has no record yet, without creating one.</summary>
    private bool IsOpen(string slotId) => FindSlot(slotId)?.IsUnlocked ?? OpensByLevel(_WorkshopSlotDefsDict[slotId]);

    private bool OpensByLevel(WorkshopSlotDef def) => def.IsAutoOpen && _AccountExperienceModule.CurrentLevel >= def.LevelRequired;

    private WorkshopSlotState? FindSlot(string slotId) => State.SlotStates.Find(slot => slot.Id == slotId);

    /// <summary>Returns null for an unknown slot. It modifies the state, so queries must not call it.</summary>
    private WorkshopSlotState? GetOrInitialize(string slotId) =>
        _WorkshopSlotDefsDict.TryGetValue(slotId, out var def) ? GetOrInitialize(def) : null;

    private WorkshopSlotState GetOrInitialize(WorkshopSlotDef def)
    {
        if (FindSlot(def.Id) is { } known)
            return known;

        var slot = new WorkshopSlotState { Id = def.Id, IsUnlocked = OpensByLevel(def) };
        State.SlotStates.Add(slot);
        return slot;
    }
}
