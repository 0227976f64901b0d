/*
 * Joins the item definitions with providers registered per item type, so that callers can ask
 * about owned or equipped items without knowing the type. It also turns the routing module's added
 * and removed events into signals, and shows received goods as cards in a reward window.
 * ShowRewardWindow either schedules that window or queues it until a gate next collects window
 * requests. While ShowTogether runs a command, additions gather in a shared list instead and
 * become one window at the end. Load has to run before additions are noticed and queued windows
 * are handed over.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;
using QV.UI;
using QV.UI.ItemWidget;
using QV.UI.Menu;

namespace Brakmoor.Client.Features;

/// <summary>Queries items of any type, and fires signals when the player gains or loses them.</summary>
public sealed class ItemsService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly ISceneStatus _SceneStatus = null!;
    [Dependency] private readonly Dictionary<string, ItemDef> _ItemsDefsDict = null!;
    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;

    private readonly Dictionary<ItemType, IInventoryStateProvider> _StateProviders = [];
    private readonly Dictionary<ItemType, IEquippedStateProvider> _EquippedStateProviders = [];
    /// <summary>
    /// Windows that could not be shown when their goods arrived; they leave in order of arrival.
    /// </summary>
    private readonly Queue<UIWindowGateRequest> _rewardsForMenu = [];
    /// <summary>
    /// Non-null only while ShowTogether runs its command, which tells OnItemAdded to collect cards
    /// here instead of opening a window.
    /// </summary>
    private List<InventoryItemWidgetData>? _shownTogether;
    /// <summary>
    /// True from the end of a battle until the next scene has loaded, so rewards can be shown over
    /// the finished battle.
    /// </summary>
    private bool _isBattleOver;

    // In a battle, choosing the vehicle and the countdown included, a window would cover what the player has to do.
    private bool CanShowCards => _SceneStatus is { IsLoading: false } && (_SceneStatus.CurrentScene == SceneType.Menu || _isBattleOver)
        && ContainerHolder.Container.IsRegistred<ItemWidgetConstructionService>() && ContainerHolder.Container.IsRegistred<UIManager>();

    public void Load()
    {
        _ItemRoutingModule.ItemAdded.Subscribe(OnItemAdded);
        _ItemRoutingModule.ItemRemoved.Subscribe(OnItemRemoved);
        _SignalBus.Subscribe<RegisterWindowGateRequestsSignal>(OnRegisterWindowGateRequests, this);
        _SignalBus.Subscribe<BattleFinishedSignal>(_ => _isBattleOver = true, this);
        _SignalBus.Subscribe<SceneLoadEndSignal>(_ => _isBattleOver = false, this);
    }

    public void Unload()
    {
        _ItemRoutingModule.ItemAdded.Unsubscribe(OnItemAdded);
        _ItemRoutingModule.ItemRemoved.Unsubscribe(OnItemRemoved);
        _SignalBus.UnSubscribeFromAll(this);
    }

    public ItemType GetItemType(string id) => _ItemsDefsDict[id].ItemType;

    public int GetItemRarity(string id) => _ItemsDefsDict[id].Rarity;

    public long GetItemCount(string id) => _ItemRoutingModule.GetItemCount(id);

    public InventoryItemDescriptor GetItemDescriptor(string itemId, int count, IInventoryState? state = null) =>
        new(_ItemsDefsDict[itemId], count, state);

    public InventoryItemDescriptor GetItemDescriptor(IInventoryState state) => GetItemDescriptor(state.ItemId, count: 1, state);

    /// <summary>
    /// Add throws if the type already has a provider, so the old one must be unregistered first.
    /// </summary>
    public void RegisterInventoryStateProvider(ItemType type, IInventoryStateProvider provider) => _StateProviders.Add(type, provider);

    public void UnregisterInventoryStateProvider(ItemType type) => _StateProviders.Remove(type);

    public void RegisterEquippedStateProvider(ItemType type, IEquippedStateProvider provider) =>
        _EquippedStateProviders.Add(type, provider);

    public void UnregisterEquippedStateProvider(ItemType type) => _EquippedStateProviders.Remove(type);

    public IInventoryState? GetItemState(string itemId, string? itemOwnedId) => StateProviderOf(itemId)?.GetState(itemOwnedId);

    /// <summary>
    /// An unknown id and a type without a provider both give an empty sequence.
    /// </summary>
    public IEnumerable<IInventoryState> GetItemStates(string itemId) => StateProviderOf(itemId)?.GetStates(itemId) ?? [];

    public IEnumerable<IInventoryState> GetItemStates(ItemType itemType) => _StateProviders.GetValueOrDefault(itemType)?.GetStates() ?? [];

    public bool IsItemEquipped(string itemId, string itemOwnedId)
    {
        if (!_ItemsDefsDict.TryGetValue(itemId, out var def))
            throw new ArgumentException("Unrecognised item ID: " + itemId);

        // Without a provider for the type the answer is false; only an unknown id is an error.
        return _EquippedStateProviders.TryGetValue(def.ItemType, out var provider) && provider.IsEquipped(itemOwnedId);
    }

    /// <summary>Whether the player still owns this instance, and it is neither fitted nor in the deck.</summary>
    public bool IsSpare(InventoryItemDescriptor item) =>
        GetItemState(item.ItemDef.Id, item.Id) != null && !IsItemEquipped(item.ItemDef.Id, item.Id);

    /// <summary>Card data for a received item: its amount if countable, otherwise one piece. Null if no piece was added.</summary>
    public InventoryItemWidgetData? CreateInventoryItemWidgetData(ItemAddResult itemChange)
    {
        // Countable goods put their whole amount on one card, so 500 of a currency shows 500,
        // while a weapon with a delta of 3 still shows 1.
        bool isCounted = GetItemType(itemChange.Id)
            is ItemType.Currency or ItemType.Bonus or ItemType.Experience or ItemType.Shard or ItemType.Ticket;
        if (!isCounted && itemChange.Delta < 1)
            return null;

        return new(GetItemDescriptor(itemChange.Id, isCounted ? itemChange.Delta : 1), showInfo: true, fullRP: false);
    }

    /// <summary>Shows goods that the player has just been given. Several entries for one item are added up.</summary>
    /// <param name="onClosed">Also called, at once, if there is nothing to show.</param>
    public void ShowRewardWindow(IEnumerable<InventoryItemData> goods, string? titleKey = null, Action? onClosed = null)
    {
        // Entries of 50 and 25 for one item become a single card of 75, and an item whose total is
        // zero or less gets no card. Sum throws if the total exceeds an int.
        var items =
            from item in goods
            group item.Count by item.ItemId into counts
            where counts.Sum() > 0
            select new InventoryItemWidgetData(GetItemDescriptor(counts.Key, counts.Sum()), showInfo: true, fullRP: false);
        ShowRewardWindow(items.ToList(), titleKey, onClosed);
    }

    /// <summary>The window waits for the menu from the start of a scene change to the end of the battle.</summary>
    public void ShowRewardWindow(List<InventoryItemWidgetData> items, string? titleKey = null, Action? onClosed = null)
    {
        if (items.Count == 0)
        {
            onClosed?.Invoke();
            return;
        }

        // Counts cards, not pieces: a single card of 75 gets the title for one item.
        titleKey ??= items.Count > 1 ? "Menu/ManyItemsAdded/Title" : "Menu/ItemAdded/Title";
        var data = new SetupDataContainer().Set(new RewardsWindowSetupData(items, titleKey));
        var parameters = QVWindowParameters.DefaultRewardWindow;
        if (CanShowCards)
            _UIWindowsService.ScheduleWindowOpening(typeof(RewardsWindow), parameters, data, _ => onClosed?.Invoke());
        else
            _rewardsForMenu.Enqueue(new UIWindowGateRequest(typeof(RewardsWindow), _ => true, parameters, data, _ => onClosed?.Invoke()));
    }

    /// <summary>Runs a command, and shows everything that it brings in one window instead of several on top of each other.</summary>
    public bool ShowTogether(Func<bool> command)
    {
        // The local and the field share one list: OnItemAdded fills it through the field, and the
        // local still holds it once the field is cleared. Only additions reported before the
        // command returns are collected.
        var received = _shownTogether = [];
        try
        {
            return command();
        }
        finally
        {
            // Placed in the finally block, so goods that arrived before a command threw are still
            // shown. Clearing the field sends later additions to windows of their own.
            _shownTogether = null;
            ShowRewardWindow(received);
        }
    }

    private void OnRegisterWindowGateRequests(RegisterWindowGateRequestsSignal signal)
    {
        // Dequeuing hands each request over once, so a later gate does not receive it again.
        while (_rewardsForMenu.TryDequeue(out var request))
            signal.Gate.RegisterWindowRequest(request);
    }

    private IInventoryStateProvider? StateProviderOf(string itemId) =>
        _ItemsDefsDict.TryGetValue(itemId, out var def) ? _StateProviders.GetValueOrDefault(def.ItemType) : null;

    private void OnItemAdded(ItemAddResult[] addResults, TransactionDataContainer? transactionData)
    {
        foreach (var result in addResults.Where(result => result.Success))
        {
            string? ownedId = transactionData.GetSafe<OwnedItemIdData>(result.Id)?.ItemOwnedId;
            var reason = result.IsRefund ? ItemAddReason.Refunded : ItemAddReason.Added;
            _SignalBus.FireSignal(new ItemAddedSignal(result.Id, result.Delta, result.Count, ownedId, reason, result.Source));
        }

        // Show decides only about the card; the signals above have gone out regardless.
        // CreateInventoryItemWidgetData gives null when no piece was added, and OfType drops those
        // nulls.
        var shown = addResults.Where(result => result is { Success: true, Show: true }).Select(CreateInventoryItemWidgetData);
        var items = shown.OfType<InventoryItemWidgetData>().ToList();
        if (_shownTogether != null)
            _shownTogether.AddRange(items);
        else
            ShowRewardWindow(items);
    }

    private void OnItemRemoved(string id, int delta, long count) => _SignalBus.FireSignal(new ItemRemovedSignal(id, delta, count));
}
