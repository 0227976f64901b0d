using CommonProtocol.Constants;
using CommonProtocol.Sources.CommonProtocol.Utils;

namespace MorvelLib.SharedLogic.Modules;

/// <summary>Raises an owned item by a level for soft currency or, from the last level of a tier, by a tier for gears.</summary>
public sealed class UpgradeModule : SharedLogicModule<UpgradeModuleState>
{
    private const decimal PriceGrowthPerLevel = 1.5m;

    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;
    [Dependency] private readonly PurchaseModule _PurchaseModule = null!;

    public UpgradeModule() => ItemUpgraded = new(ScheduledActionCaller);

    /// <summary>Every attempt, refused ones too.</summary>
    public ScheduledAction<UpgradeResult> ItemUpgraded { get; }

    private Dictionary<ItemType, IUpgradableItemStorage> HandlersMap =>
        field ??= SharedLogic.ModulesOfKind<IUpgradableItemStorage>().ToDictionary(storage => storage.UpgradableItemType);

    /// <summary>The price of the next step; null when the item is finished.</summary>
    public List<InventoryItemData>? CalculateUpgradePrice(IUpgradableDef def, int tier, int upgradeLevel)
    {
        if (upgradeLevel < def.MaxLevel)
        {
            decimal price = def.LvlSpecificUpgradeStartPriceSoft(tier) * MathUtils.PowUint(PriceGrowthPerLevel, (uint)(upgradeLevel - 1));
            return [new InventoryItemData(ItemsConstants.CurrencySoft, RoundToTwoDigits(price))];
        }

        return tier < def.MaxTier
            ? [new InventoryItemData(ItemsConstants.CurrencyGears, MorvelMathf.RoundToInt(def.TierSpecificUpgradeStartPriceGears(tier)))]
            : null;
    }

    public List<InventoryItemData>? CalculateUpgradePrice(string ownedId)
    {
        var item = _ItemRoutingModule.GetInventoryState(ownedId) ?? throw new KeyNotFoundException($"The player owns no item {ownedId}.");
        return CalculateUpgradePrice(DefOf(item), item.Tier, item.UpgradeLevel);
    }

    [SharedCommand]
    private void UpgradeItem(string ownedId)
    {
        var item = _ItemRoutingModule.GetInventoryState(ownedId)
            ?? throw new KeyNotFoundException($"you are trying to upgrade nonexistent item with id: {ownedId}");
        var def = DefOf(item);
        int oldTier = item.Tier;
        int oldLevel = item.UpgradeLevel;
        var price = CalculateUpgradePrice(def, oldTier, oldLevel);

        var error = CheckPrice(price);
        bool success = error == UpgradeResult.ErrorType.None;
        if (success)
        {
            TakeStep(item, def);
            _PurchaseModule.Pay(price);
        }

        bool tierUp = item.Tier != oldTier;
        ItemUpgraded.Schedule(new UpgradeResult(
            ownedId, item.ItemType, success, tierUp, oldTier, oldLevel, item.Tier, item.UpgradeLevel, error, price, item.ItemId));
    }

    private UpgradeResult.ErrorType CheckPrice(List<InventoryItemData>? price)
    {
        if (price is null)
            return UpgradeResult.ErrorType.MaxLvlAndTierReached;

        return _PurchaseModule.CheckCurrencies(price) ? UpgradeResult.ErrorType.None : UpgradeResult.ErrorType.NotEnoughCurrency;
    }

    private void TakeStep(IInventoryState item, IUpgradableDef def)
    {
        var storage = HandlersMap[item.ItemType];
        if (item.UpgradeLevel < def.MaxLevel)
            storage.UpgradeItemLevel(item.Id);
        else
            storage.UpgradeItemTier(item.Id);
    }

    private IUpgradableDef DefOf(IInventoryState item) =>
        _ItemRoutingModule.GetUpgradableDef(item.ItemId)
        ?? throw new KeyNotFoundException($"upgradable definition not found: {item.ItemId}");

    /// <summary>To two significant digits, and at least to an integer; midpoints round to even.</summary>
    private static int RoundToTwoDigits(decimal price)
    {
        decimal unit = 1m;
        while (price >= 100 * unit)
            unit *= 10;

        return (int)(Math.Round(price / unit) * unit);
    }
}
