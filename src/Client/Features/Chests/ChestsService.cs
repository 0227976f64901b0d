using Brakmoor.Client.Backend;
using Brakmoor.Client.Ui.Framework;
using Common.Core.Features.Purchasing;
using CommonProtocol.Constants;
using MorvelLib.ClientConfig;
using MorvelLib.ServerClientUtils;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient;

namespace Brakmoor.Client.Features;

/// <summary>Lists the chests that are for sale, and buys and opens them.</summary>
public sealed class ChestsService
{
    [Dependency] private readonly PurchaseService _PurchaseService = null!;
    [Dependency] private readonly SignalBus _SignalBus = null!;
    [Dependency] private readonly UIWindowsService _UIWindowsService = null!;
    [Dependency] private readonly ILocalization _Localization = null!;
    [Dependency] private readonly Dictionary<string, ChestDef> _ChestsDefsDict = null!;
    [Dependency] private readonly Dictionary<string, ItemDef> _ItemDefs = null!;
    [Dependency] private readonly List<ProductPriceDef> _ProductsPricesDefs = null!;
    [Dependency] private readonly List<ProductDef> _ProductsDefs = null!;
    [Dependency] private readonly List<LootPoolItemDef> _LootPoolItems = null!;
    [Dependency] private readonly ItemsAvailabilityService _ItemsAvailabilityService = null!;
    [Dependency] private readonly SharedTimeService _SharedTime = null!;
    [Dependency] private readonly NetworkState _networkState = null!;
    [Dependency] private readonly Config _config = null!;
    [Dependency] private readonly ChestModule _ChestModule = null!;

    private Dictionary<string, ChestProductData>? _Chests;

    /// <summary>The chests by product id. Every read removes the loot that is no longer available from their lists.</summary>
    public IReadOnlyDictionary<string, ChestProductData> Chests
    {
        get
        {
            _Chests ??= GetChests();
            foreach (var chest in _Chests.Values)
                chest.LootItems.RemoveAll(loot => !_ItemsAvailabilityService.GetItemAvailability(loot.ItemDef.Id));
            return _Chests;
        }
    }

    /// <summary>0 once the points have expired.</summary>
    public float MegaChestPoints => GetMegaChestPointsTimeLeft() < 1 ? 0 : _ChestModule.ChestPoints;

    public float MegaChestCost => _ChestModule.MegaChestCost;

    // Local-state mode and a backend on this machine work without a network.
    private bool IsBackendOutOfReach =>
        !_config.UseLocalState
        && !(Uri.TryCreate(_config.DynamicURL, UriKind.Absolute, out var backend) && backend.IsLoopback)
        && _networkState.NetworkReachability == NetworkReachability.NotReachable;

    public ChestProductData GetChestProductData(string chestProductId) => Chests[chestProductId];

    public int GetChestPrice(string chestProductId) => PriceOf(chestProductId).Count;

    /// <summary>Returns how many of a chest the player can pay for.</summary>
    public int GetAvailableChestsCount(string chestProductId)
    {
        var price = PriceOf(chestProductId);
        return (int)Math.Min(int.MaxValue, _PurchaseService.GetItemCount(price.ItemId) / Math.Max(1, price.Count));
    }

    /// <summary>Returns the time in ticks until the points expire, or 0 if there are none.</summary>
    public long GetMegaChestPointsTimeLeft() => _ChestModule.GetMegaChestPointsTimeLeft(_SharedTime.UtcNow);

    public bool IsMegaChestAvailable() => _ChestModule.IsAvailableMegaChest(_SharedTime.UtcNow);

    /// <summary>
    /// Buys and opens chests. After a success, offers do not pop up until <see cref="PlayerGotChestRewards"/> is called.
    /// If keys are missing, it opens the keys store.
    /// </summary>
    public bool OpenChest(string chestProductId, int count, out List<InventoryItemData> loot)
    {
        loot = [];
        if (IsBackendOutOfReach)
        {
            _SignalBus.NotifyFailure(_Localization.Get("Menu/Chests/NoConnection"));
            return false;
        }

        // The rules would accept expired points.
        if (chestProductId == ItemsConstants.MegaChestId && !IsMegaChestAvailable())
            return false;

        if (count < 1 || !_PurchaseService.CheckCurrencies(_PurchaseService.GetProductPrice(chestProductId, 1), count))
        {
            _UIWindowsService.OpenKeysStoreWindow();
            return false;
        }

        string chestId = GetChestProductData(chestProductId).Product.ItemId;
        _SignalBus.FireSignal(new SetActiveSilenceModeSignal(true));
        if (_PurchaseService.PurchaseProduct(chestProductId, count))
            loot = SharedLogicCommand.ChestModule.OpenAllChests(chestId) ?? [];

        if (loot.Count == 0)
        {
            PlayerGotChestRewards();
            return false;
        }

        _SignalBus.FireSignal(new ChestOpenedSignal(loot, chestProductId, count, chestId));
        return true;
    }

    /// <summary>Lets offers pop up again.</summary>
    public void PlayerGotChestRewards() => _SignalBus.FireSignal(new SetActiveSilenceModeSignal(false));

    private InventoryItemData PriceOf(string chestProductId) => _PurchaseService.GetProductPrice(chestProductId)[0];

    private Dictionary<string, ChestProductData> GetChests()
    {
        foreach (var row in _LootPoolItems.Where(row => !_ItemDefs.ContainsKey(row.ItemId)))
            EngineLog.Error($"error item! {row.ItemId}");

        Dictionary<string, ChestProductData> chests = [];
        foreach (var product in _ProductsDefs.Where(row => _ItemDefs.GetValueOrDefault(row.ItemId)?.ItemType == ItemType.Chest))
        {
            var chest = _ChestsDefsDict[product.ItemId];
            var prices = _ProductsPricesDefs.FindAll(price => price.ProductId == product.ProductId);
            var loot = from row in _LootPoolItems
                       where row.PoolId == chest.LootPoolId && _ItemDefs.ContainsKey(row.ItemId)
                       select new LootItemData(row, _ItemDefs[row.ItemId]);
            if (!chests.TryAdd(product.ProductId, new ChestProductData(product, prices, chest, [.. loot])))
                EngineLog.Error("multiple items in chest product!");
        }

        return chests;
    }
}
