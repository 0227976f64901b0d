using Brakmoor.Client.Ui.Framework;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;

namespace Brakmoor.Client.Features;

/// <summary>Prices and performs upgrades of owned items, and notifies the player when one is refused.</summary>
public sealed class UpgradesManagementService : ILoadableService, IUnloadableService
{
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly ILocalization _Localization = null!;
    [Dependency] private readonly Dictionary<string, ItemDef> _ItemDefs = null!;
    [Dependency] private readonly UpgradeModule _UpgradeModule = null!;
    [Dependency] private readonly ItemRoutingModule _ItemRoutingModule = null!;

    public void Load() => _UpgradeModule.ItemUpgraded.Subscribe(OnItemUpgraded);

    public void Unload() => _UpgradeModule.ItemUpgraded.Unsubscribe(OnItemUpgraded);

    public IUpgradableDef? GetUpgradableDef(string id) => _ItemRoutingModule.GetUpgradableDef(id);

    /// <summary>Returns the initial state of an upgradable item, or null for any other id.</summary>
    public IInventoryState? GetStockState(string id) => _ItemDefs.TryGetValue(id, out var item) && GetUpgradableDef(id) is { } upgradable
        ? new StockVersionPseudostate(id, upgradable.StartTier, item.ItemType)
        : null;

    /// <summary>
    /// Does nothing if the item is no longer owned. Any other outcome, success or not, is reported by an <see cref="ItemUpgradedSignal"/>.
    /// </summary>
    public void UpgradeItem(string ownedId)
    {
        if (UpgradableItemExists(ownedId))
            SharedLogicCommand.UpgradeModule.UpgradeItem(ownedId);
    }

    /// <summary>Returns null at the max level of the max tier.</summary>
    public List<InventoryItemData>? CalculateUpgradePrice(string ownedId) => _UpgradeModule.CalculateUpgradePrice(ownedId);

    public bool UpgradableItemExists(string? ownedId) => _ItemRoutingModule.GetInventoryState(ownedId) != null;

    private void OnItemUpgraded(UpgradeResult result)
    {
        _SignalBus.FireSignal(new ItemUpgradedSignal(result));
        string item = $"ItemID: {result.OwnedId}, Tier: {result.Tier}, Lvl: {result.Lvl}";
        if (result.ErrorId == UpgradeResult.ErrorType.None)
        {
            EngineLog.Info($"{result.ItemType} upgraded! {item}");
            return;
        }

        string message = _Localization.Get($"Error/{result.ErrorId}/Title");
        _SignalBus.NotifyFailure(message);
        EngineLog.Info($"{message}! ItemType: {result.ItemType} {item}");
    }

    private sealed record StockVersionPseudostate(string ItemId, int Tier, ItemType ItemType) : IInventoryState
    {
        public string Id => "";

        public int UpgradeLevel => 1;
    }
}
