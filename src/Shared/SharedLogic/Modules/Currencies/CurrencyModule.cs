/*
 * Keeps currency balances in the saved state, one entry per currency id. New states and loaded
 * ones both pass through AddDefaultCurrenciesCount, which creates the entries that adding and
 * removing rely on. Adding to a currency without an entry does nothing, and removing from one
 * returns false. Availability is decided apart from balances, by asking the holiday module.
 */
namespace MorvelLib.SharedLogic.Modules;

/// <summary>Keeps a balance and a lifetime total for every currency.</summary>
public sealed class CurrencyModule : SharedLogicModule<CurrencyModuleState>, IItemTypeStorage, IItemAvailabilityProvider, ILoadableModule
{
    [Dependency] private readonly List<CurrencyDef> _CurrencyDefs = null!;
    [Dependency] private readonly HolidayModule _HolidayModule = null!;

    public ItemType[] SupportedItemTypes { get; } = [ItemType.Currency];

    public override void MakeDefaultState()
    {
        base.MakeDefaultState();
        AddDefaultCurrenciesCount();
    }

    public void Load() => AddDefaultCurrenciesCount();

    public long GetCurrentCurrency(string itemId) => State.CurrencyStates.GetValueOrDefault(itemId)?.Count ?? 0;

    /// <summary>
    /// Throws for a currency without an entry, where GetCurrentCurrency returns 0.
    /// </summary>
    public long GetTotalEarnedCurrency(string itemId) => State.CurrencyStates[itemId].TotalEarned;

    public long GetItemCount(ItemType type, string itemId) => GetCurrentCurrency(itemId);

    public bool ItemCanBeAdded(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData) =>
        State.CurrencyStates.ContainsKey(item.ItemId);

    public void AddItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData)
    {
        if (!State.CurrencyStates.TryGetValue(item.ItemId, out var balance))
            return;

        balance.Count += item.Count;
        balance.TotalEarned += item.Count;
    }

    /// <summary>
    /// Takes the whole amount or nothing: with 50 held, a request for 60 returns false and leaves
    /// 50. TotalEarned stays as it is, because spending does not undo earning.
    /// </summary>
    public bool RemoveItem(ItemType type, InventoryItemData item, TransactionDataContainer? transactionData)
    {
        if (!State.CurrencyStates.TryGetValue(item.ItemId, out var balance) || balance.Count < item.Count)
            return false;

        balance.Count -= item.Count;
        return true;
    }

    /// <summary>The currency of a holiday is available only while its event is running and not yet completed.</summary>
    public bool GetItemAvailability(string itemId, ItemType itemType) =>
        !_HolidayModule.IsHolidayCurrency(itemId)
        || (_HolidayModule is { EventIsCompleted: false, CurrentEventDef: not null } && itemId == _HolidayModule.HolidayCurrencyItemId);

    /// <summary>
    /// TryAdd leaves existing entries alone, so repeating this on load gives only newly defined
    /// currencies their starting amount and does not refill a spent balance.
    /// </summary>
    private void AddDefaultCurrenciesCount()
    {
        foreach (var def in _CurrencyDefs)
            State.CurrencyStates.TryAdd(def.Id, new CurrencyState { Count = def.DefaultCount, TotalEarned = def.DefaultCount });
    }
}
