/*
 * Holds perks twice: the saved ids in State, and the live objects in _AttachedPerks that carry the
 * boosts and are built from those ids. Load attaches what the state lists, AddItem and RemoveItem
 * change both sides, and OnStateReplaced detaches the live objects, so Load has to run before a
 * replaced state's perks take effect. An id can be in State without a live object, but ownership
 * is judged by State alone.
 */
using System.Reflection;
using log4net;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Stores the player's perks and keeps each attached to the module that it boosts.</summary>
public sealed class PerkModule : SharedLogicModule<PerkModuleState>, IItemTypeStorage, ILoadableModule
{
    private static readonly ILog _log = LogManager.GetLogger(typeof(PerkModule));
    /// <summary>
    /// Two classes with the same perk id make ToDictionary throw while this type is being
    /// initialized.
    /// </summary>
    private static readonly Dictionary<string, Type> PerksTypes =
        TypeScan.Marked<PerkAttribute>().ToDictionary(perk => perk.Attribute.PerkId, perk => perk.Type);

    [Dependency] private readonly Dictionary<string, PerkDef> _PerkDefs = null!;

    private readonly Dictionary<string, PerkBase> _AttachedPerks = [];

    public PerkModule() => PerkAttached = new(OrderedScheduledActionCaller);

    public OrderedScheduledAction<string> PerkAttached { get; }

    /// <summary>After every module that a perk can boost.</summary>
    public override int MakeDefaultStatePriority => -1;

    public ItemType[] SupportedItemTypes { get; } = [ItemType.Perk];

    public IReadOnlyList<PerkState> ActivePerksCopy => State.Perks;

    private IEnumerable<ISharedLogicModule> Modules => SharedLogic.ModulesOfKind<ISharedLogicModule>();

    public void Load()
    {
        // Does not schedule PerkAttached, which announces newly added perks.
        foreach (var perk in State.Perks)
            Attach(perk.ItemId);
    }

    public long GetItemCount(ItemType type, string itemId) => Holds(itemId) ? 1 : 0;

    public bool ItemCanBeAdded(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData) => type == ItemType.Perk;

    public void AddItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData)
    {
        // A perk is held once at most; a repeat neither attaches again nor announces anything.
        if (Holds(item.ItemId))
            return;

        State.Perks.Add(new PerkState { ItemId = item.ItemId });
        if (Attach(item.ItemId))
            PerkAttached.Schedule(item.ItemId);
    }

    public bool RemoveItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData)
    {
        if (State.Perks.RemoveAll(perk => perk.ItemId == item.ItemId) == 0)
            return false;

        // A perk that never attached has no object here, yet its removal still succeeds.
        if (_AttachedPerks.Remove(item.ItemId, out var attached))
            attached.DetachFrom(Modules);

        return true;
    }

    protected override void OnStateReplaced()
    {
        // Detaching needs the very instances that were attached, so it comes before the clear.
        foreach (var attached in _AttachedPerks.Values)
            attached.DetachFrom(Modules);

        _AttachedPerks.Clear();
    }

    private bool Holds(string perkId) => State.Perks.Exists(perk => perk.ItemId == perkId);

    /// <summary>A perk with an invalid row stays owned but has no effect: it must not stop the profile from loading.</summary>
    private bool Attach(string perkId)
    {
        if (TryCreate(perkId) is not { } perk)
            return false;

        // Throws unless exactly one module accepts this perk class, because the attach point is
        // found with Single.
        perk.AttachTo(Modules);
        _AttachedPerks[perkId] = perk;
        return true;
    }

    private PerkBase? TryCreate(string perkId)
    {
        if (!PerksTypes.TryGetValue(perkId, out var type) || !_PerkDefs.TryGetValue(perkId, out var def))
        {
            _log.Warn($"The perk {perkId} is not attached: it has no class or no definition.");
            return null;
        }

        try
        {
            return (PerkBase?)Activator.CreateInstance(type, def);
        }
        catch (TargetInvocationException failure) when (failure.InnerException is FormatException or OverflowException)
        {
            _log.Warn($"The perk {perkId} is not attached: its parameter \"{def.Parameter}\" cannot be read.");
            return null;
        }
    }
}
