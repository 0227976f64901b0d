using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;

namespace Brakmoor.Client.Features;

/// <summary>Prices and orders the upgrades of owned items, and tells the player when one is refused.</summary>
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

    /// <summary>An upgradable item as it is first obtained; none for any other id.</summary>
    public IInventoryState? GetStockState(string id) => _ItemDefs.TryGetValue(id, out var item) && GetUpgradableDef(id) is { } upgradable
        ? new StockVersionPseudostate(id, upgradable.StartTier, item.ItemType)
        : null;

    /// <summary>The outcome comes as an <see cref="ItemUpgradedSignal"/>, a refusal too.</summary>
    public void UpgradeItem(string ownedId) => SharedLogicCommand.UpgradeModule.UpgradeItem(ownedId);

    /// <summary>None at the highest level of the highest tier.</summary>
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
        _SignalBus.FireSignal(new EnqueueNotificationSignal(new MenuNotificationDescriptor(message, MenuNotificationIconType.Fail)));
        EngineLog.Info($"{message}! ItemType: {result.ItemType} {item}");
    }

    private sealed record StockVersionPseudostate(string ItemId, int Tier, ItemType ItemType) : IInventoryState
    {
        public string Id => "";

        public int UpgradeLevel => 1;
    }
}
