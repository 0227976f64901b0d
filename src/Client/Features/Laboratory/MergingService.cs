/*
 * Keeps the laboratory's recipes on offer and turns merge requests into a shared logic command.
 * Load indexes the recipe tables once, then asks for the active sets and starts a routine that
 * repeats this when _RefreshUTC has passed; RebuildCaches derives the offered ids from the
 * module's sets and fillers. Item, vehicle and level events are translated into this class's own
 * events, with _unopenedBlueprints remembering recipes announced as completable. Queries and
 * TryMergeItems read the indexes, so they need Load to have run. Unload undoes the subscriptions
 * and stops the routine.
 */
using System.Collections;
using Brakmoor.Client.Backend;
using Brakmoor.Client.Ui.Framework;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;

namespace Brakmoor.Client.Features;

/// <summary>Lists the laboratory's recipes, rotates them every week, and merges owned items into their products.</summary>
public sealed class MergingService : ILoadableService, IUnloadableService
{
    public const string RequiredLevelKey = "laboratory_required_level";

    /// <summary>The wait after a refresh that had no effect, as while commands are blocked.</summary>
    private static readonly TimeSpan RetryDelay = TimeSpan.FromMinutes(1);

    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly ItemsService _ItemsService = null!;
    [Dependency] private readonly List<MergingRecipeDef> _MergeProducts = null!;
    [Dependency] private readonly List<MergingRecipeComponentDef> _MergeComponents = null!;
    [Dependency] private readonly List<MergeRecipeGroupDef> _MergeGroups = null!;
    [Dependency] private readonly PlayerLevelManagementService _PlayerLevelManagementService = null!;
    [Dependency] private readonly RemoteConfigService _RemoteConfigService = null!;
    [Dependency] private readonly SharedTimeService _SharedTimeService = null!;
    [Dependency] private readonly ILocalization _Localization = null!;
    [Dependency] private readonly EngineEventProvider _EngineEventProvider = null!;
    [Dependency] private readonly ItemsAvailabilityService _ItemsAvailabilityService = null!;
    [Dependency] private readonly MergingModule _MergingModule = null!;
    [Dependency] private readonly VehicleModule _VehicleModule = null!;

    private readonly HashSet<string> _unopenedBlueprints = [];
    /// <summary>
    /// Replaced as a whole by RebuildCaches and not changed in place, so a caller that is
    /// enumerating RecepiList, or AnnounceCompletable while its handlers run, keeps a consistent
    /// older list.
    /// </summary>
    private List<string> _AvailableRecipes = [];
    /// <summary>
    /// Recipe id to products. A lookup gives an empty sequence for an unknown id, whereas the
    /// indexer of _ComponentCaches throws for a recipe without component rows.
    /// </summary>
    private ILookup<string, InventoryItemData> _ProductCaches = null!;
    private Dictionary<string, Dictionary<int, string>> _ComponentCaches = [];
    /// <summary>
    /// Component item id to the recipes that need it. Items that no recipe uses give an empty
    /// sequence, so their signals announce nothing.
    /// </summary>
    private ILookup<string, string> _ComponentRequirementMap = null!;
    private DateTime _RefreshUTC;
    private Routine? _ListRefreshRoutine;

    /// <summary>An item was added, and the player now has all components of this recipe.</summary>
    public event Action<string>? BlueprintCompletable;

    /// <summary>An item was removed, and the player lacks a component of this recipe.</summary>
    public event Action<string>? BlueprintComponentMissing;

    public event Action<string>? BlueprintOpened;

    /// <summary>Raised for every level change at or above the required level.</summary>
    public event Action? MergingUnlocked;

    /// <summary>The weekly rotation has happened.</summary>
    public event Action? RecipyListUpdated;

    public bool IsMergingUnlocked => _PlayerLevelManagementService.CurrentLevel >= RequiredLevel;

    /// <summary>The ids of the recipes on offer.</summary>
    public IReadOnlyList<string> RecepiList => _AvailableRecipes;

    /// <summary>The recipes announced as completable that the player has not opened since. The badges end with the menu.</summary>
    public IReadOnlySet<string> UnopenedBlueprints => _unopenedBlueprints;

    /// <summary>
    /// Negative from the moment the refresh is due until the routine's next check.
    /// </summary>
    public TimeSpan TillRefresh => _RefreshUTC - _SharedTimeService.UtcNow;

    private int RequiredLevel => _RemoteConfigService.GetValue<int>(RequiredLevelKey);

    public void Load()
    {
        // Must come first: RebuildCaches, which RefreshList and RecipeListChanged both call, reads
        // _ProductCaches, and that is null until here.
        IndexRecipes();
        _MergingModule.RecipeListChanged.Subscribe(RebuildCaches);
        _VehicleModule.VehicleRemoved.Subscribe(OnVehicleRemoved);
        // Sets _RefreshUTC before the routine starts; with the default date its first check would
        // count as overdue. Passing false leaves RecipyListUpdated unraised for this first build.
        RefreshList(refresh: false);
        _EngineEventProvider.StartRoutineSafe(RefreshWhenDue(), ref _ListRefreshRoutine);

        _SignalBus.Subscribe<ItemAddedSignal>(signal => AnnounceCompletable(_ComponentRequirementMap[signal.Id]), this);
        _SignalBus.Subscribe<ItemRemovedSignal>(signal => AnnounceIncomplete(_ComponentRequirementMap[signal.Id]), this);
        _SignalBus.Subscribe<PlayerLevelChangedSignal>(OnPlayerLevelChanged, this);
    }

    public void Unload()
    {
        _EngineEventProvider.StopRoutineSafe(ref _ListRefreshRoutine);
        _MergingModule.RecipeListChanged.Unsubscribe(RebuildCaches);
        _VehicleModule.VehicleRemoved.Unsubscribe(OnVehicleRemoved);
        _SignalBus.UnSubscribeFromAll(this);
    }

    public string FormatLaboratoryLockText(string localizationKey) => _Localization.Format(localizationKey, RequiredLevel);

    /// <summary>Returns null for a recipe that is not on offer.</summary>
    public MergeRecipeDescriptor? GetRecipeDescriptor(string recipeId)
    {
        // A recipe without product rows can be on offer, as RebuildCaches lets it through, so the
        // product is checked as well.
        if (!_AvailableRecipes.Contains(recipeId) || _ProductCaches[recipeId].FirstOrDefault() is not { } product)
            return null;

        var components = _ComponentCaches[recipeId].ToDictionary(slot => slot.Key, slot => _ItemsService.GetItemDescriptor(slot.Value, 1));
        return new MergeRecipeDescriptor(recipeId, _ItemsService.GetItemDescriptor(product.ItemId, product.Count), components);
    }

    /// <summary>The recipes on offer, by the type of their first product.</summary>
    public Dictionary<ItemType, List<string>> GetGroupedProducts() => _AvailableRecipes
        .Where(_ProductCaches.Contains)
        .GroupBy(recipeId => _ItemsService.GetItemType(_ProductCaches[recipeId].First().ItemId))
        .ToDictionary(group => group.Key, group => group.ToList());

    /// <summary>The player's instances of the item that the slot needs.</summary>
    public IEnumerable<IInventoryState> GetAvailableItems(string recipeId, int slotId) =>
        _ComponentCaches.GetValueOrDefault(recipeId)?.GetValueOrDefault(slotId) is { } itemId ? _ItemsService.GetItemStates(itemId) : [];

    /// <summary>Whether the player has enough of the slot's item for all slots of the recipe that need it.</summary>
    public bool IsComponentAvailable(string recipeId, int slotId) => _MergingModule.ComponentAvailable(recipeId, slotId);

    public bool BlueprintFulfilled(string recipeId) => _ComponentCaches[recipeId].Keys.All(slot => IsComponentAvailable(recipeId, slot));

    public void BlueprintInteracted(string blueprintId)
    {
        _unopenedBlueprints.Remove(blueprintId);
        BlueprintOpened?.Invoke(blueprintId);
    }

    /// <summary>
    /// Announces again what is completable on offer, so recipes that the player has already opened
    /// return to UnopenedBlueprints.
    /// </summary>
    public void RenotifyCompletableBlueprints() => AnnounceCompletable(_AvailableRecipes);

    /// <summary>Refuses a recipe that is not on offer and components that are in use; the rules would accept both.</summary>
    public bool TryMergeItems(string recipeId, IEnumerable<(int Slot, string OwnedId)> components)
    {
        var slots = _ComponentCaches[recipeId];
        // Pairs the item that the slot demands with the instance the player chose; the item id
        // comes from the recipe, not from the caller. A slot number unknown to the recipe throws.
        var designations = components
            .Select(chosen => new MergeComponentDesignation
            {
                PositionId = chosen.Slot, ItemId = slots[chosen.Slot], ItemOwnedId = chosen.OwnedId,
            })
            .ToList();
        bool isAnyInUse = designations.Exists(item => _ItemsService.IsItemEquipped(item.ItemId!, item.ItemOwnedId!));
        if (isAnyInUse || !_AvailableRecipes.Contains(recipeId))
            return false;
        if (!SharedLogicCommand.MergingModule.Merge(recipeId, new MergeComponentDesignationList { List = designations }))
            return false;

        _SignalBus.FireSignal(new ItemsMergedSignal(recipeId));
        return true;
    }

    private void IndexRecipes()
    {
        _ProductCaches = _MergeProducts
            .ToLookup(row => row.MergeRecipeId, row => new InventoryItemData(row.MergedItemId, row.MergedItemCount));
        // Slot positions must be unique within a recipe, since ToDictionary throws on a repeated
        // key.
        _ComponentCaches = _MergeComponents
            .GroupBy(row => row.MergeRecipeId)
            .ToDictionary(rows => rows.Key, rows => rows.ToDictionary(row => row.ComponentDisplayPosition, row => row.ComponentItemId));
        // A recipe that needs one item in slots 1 and 2 has two rows but is kept once, so that
        // adding the item raises BlueprintCompletable once for it instead of twice.
        _ComponentRequirementMap = _MergeComponents
            .DistinctBy(row => (row.ComponentItemId, row.MergeRecipeId))
            .ToLookup(row => row.ComponentItemId, row => row.MergeRecipeId);
    }

    /// <summary>
    /// Collects the recipes of the active groups in order, then the fillers. Union drops repeats:
    /// groups giving A, B and fillers B, C yield A, B, C. One unavailable product removes the
    /// recipe, and null sets or fillers count as empty.
    /// </summary>
    private void RebuildCaches() => _AvailableRecipes =
    [
        .. (_MergingModule.ActiveSets ?? [])
            .SelectMany(groupId => _MergeGroups.Where(row => row.GroupId == groupId), (_, row) => row.PecipyProductId)
            .Union(_MergingModule.Fillers ?? [])
            .Where(recipeId => _ProductCaches[recipeId].All(product => _ItemsAvailabilityService.GetItemAvailability(product.ItemId))),
    ];

    private void RefreshList(bool refresh)
    {
        var nextRotation = new DateTime(SharedLogicCommand.MergingModule.RefreshActiveSets(), DateTimeKind.Utc);
        var now = _SharedTimeService.UtcNow;
        // A time that is not in the future would make the routine refresh on each check. If the
        // command returns 11:00 at 12:00, the next attempt is due at 12:01 instead.
        _RefreshUTC = nextRotation > now ? nextRotation : now + RetryDelay;
        // Rebuilt before the event so that listeners read the new list, even if the module raised
        // no RecipeListChanged.
        RebuildCaches();
        if (refresh)
            RecipyListUpdated?.Invoke();
    }

    private IEnumerator RefreshWhenDue()
    {
        while (true)
        {
            // Yields before checking, so starting the routine triggers no refresh. The loop has no
            // end of its own and runs until Unload stops it.
            yield return null;
            if (_SharedTimeService.UtcNow > _RefreshUTC)
                RefreshList(refresh: true);
        }
    }

    private void AnnounceCompletable(IEnumerable<string> recipeIds)
    {
        // Recipes that come from ItemAddedSignal are not limited to those on offer. The set holds
        // an id once, while the event is raised at each announcement.
        foreach (string recipeId in recipeIds.Where(BlueprintFulfilled))
        {
            _unopenedBlueprints.Add(recipeId);
            BlueprintCompletable?.Invoke(recipeId);
        }
    }

    private void AnnounceIncomplete(IEnumerable<string> recipeIds)
    {
        // The removal may leave enough of the item, so recipes that are still fulfilled keep their
        // badge.
        foreach (string recipeId in recipeIds.Where(recipeId => !BlueprintFulfilled(recipeId)))
        {
            _unopenedBlueprints.Remove(recipeId);
            BlueprintComponentMissing?.Invoke(recipeId);
        }
    }

    // A vehicle's removal fires no ItemRemovedSignal, and its event does not name the chassis.
    private void OnVehicleRemoved(string ownedId) => AnnounceIncomplete(_ComponentRequirementMap
        .Where(recipes => _ItemsService.GetItemType(recipes.Key) == ItemType.Chassis)
        .SelectMany(recipes => recipes)
        .Distinct());

    /// <summary>
    /// Tests the current level and not the one in the signal, so a delayed signal for level 4
    /// raises the event if the player is already at a required 5.
    /// </summary>
    private void OnPlayerLevelChanged(PlayerLevelChangedSignal signal)
    {
        if (IsMergingUnlocked)
            MergingUnlocked?.Invoke();
    }
}
