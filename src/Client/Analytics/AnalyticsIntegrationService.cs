using Brakmoor.Client.Features;
using Common.Core.Features.Matchmaker;
using Common.Core.Features.Stats;
using GameServerProtocol.Sources.Data;
using GameServerProtocol.Sources.Extensions;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Common.Core.Features.Developer;

namespace Brakmoor.Client.Analytics;

/// <summary>Turns the game's signals into the events of one analytics service.</summary>
/// <remarks>
/// An integration loads before the login, so that it can report the start. Its optional dependencies are null until
/// <see cref="AnalyticsService"/> injects it a second time.
/// </remarks>
public abstract class AnalyticsIntegrationService : ILoadableService, IUnloadableService, IDependent
{
    protected const string ChestProductType = nameof(ItemType.Chest);

    [Dependency] protected readonly Container _Container = null!;
    [Dependency] protected readonly SignalBus _SignalBus = null!;
    [Dependency] protected readonly IAnalyticsOutlet _AnalyticsOutlet = null!;
    [Dependency] protected readonly Dictionary<string, ItemDef> ItemsDefsDict = null!;
    [Dependency] protected readonly Dictionary<string, OfferDef> _OffersDefsDict = null!;
    [Dependency] protected readonly List<ProductDef> ProductDefs = null!;
    [Dependency] protected readonly List<ProductPriceDef> ProductPricesDefs = null!;
    [Dependency(IsOptional = true)] protected readonly DeveloperService? DeveloperService = null;
    [Dependency(IsOptional = true)] protected readonly SettingsService? _SettingsService = null;

    private FuncCacheProvider<string, List<ProductDef>> _ProductDefsCache = null!;
    private FuncCacheProvider<string, List<ProductPriceDef>> _ProductPricesDefsCache = null!;

    /// <summary>False until the second injection, and while a developer has muted analytics.</summary>
    public bool AnalyticsEnabled => DeveloperService is { LockAnalytics: false };

    protected int? GraphicsLevel => _SettingsService?.Settings.GraphicsLevel.AppliedValue;

    // The login may replace the definitions, so each injection starts with empty caches.
    public void OnInjected()
    {
        _ProductDefsCache = new(id => ProductDefs.FindAll(row => row.ProductId == id));
        _ProductPricesDefsCache = new(id => ProductPricesDefs.FindAll(row => row.ProductId == id));
    }

    public virtual void SetABGroup(bool inTestGroup) { }

    public virtual void IAPEvent(PurchaseInfo purchaseInfo) { }

    /// <summary>Called after the second injection.</summary>
    public virtual void SharedLogicDependenciesInjected() { }

    public abstract void Load();

    public virtual void Unload() => _SignalBus.UnSubscribeFromAll(this);

    /// <summary>Returns "Pack" for several items, else the item's type; null for an unknown product.</summary>
    /// <param name="premium">Whether the product is sold for real money.</param>
    public string? GetProductType(string productId, out bool premium)
    {
        var rows = _ProductDefsCache.Get(productId);
        premium = rows is [{ PremiumProduct: true }, ..];
        return rows switch
        {
            [] => null,
            [var only] => ItemsDefsDict[only.ItemId].ItemType.ToString(),
            _ => "Pack",
        };
    }

    /// <summary>Returns what one purchase of the product grants.</summary>
    public List<InventoryItemData> ProductItems(string productId) =>
        _ProductDefsCache.Get(productId).ConvertAll(row => new InventoryItemData(row.ItemId, row.Count));

    public (string? CurrencyId, int Count) GetProductPrice(string productId) =>
        _ProductPricesDefsCache.Get(productId) is [var first, ..] ? (first.CurrencyId, first.Count) : (null, 0);

    /// <summary>Logs a fault instead of throwing it: it would end the firing of a signal, and could abandon a scene's load.</summary>
    internal void Guard<T>(Action<T> action, T argument)
    {
        try
        {
            action(argument);
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, GetType().Name);
        }
    }

    internal void Guard(Action action) => Guard(static run => run(), action);

    protected static string GetExperimentGroupName(bool inTestGroup) => inTestGroup ? "GroupB" : "GroupA";

    protected void Listen<T>(Action<T> handler) => _SignalBus.Subscribe<T>(signal => Guard(handler, signal), this);

    /// <summary>Returns a service or rules module, or null if it does not exist at the moment.</summary>
    protected T? Find<T>() where T : class => _Container.ResolveOptional<T>();

    protected ItemType TypeOf(string itemId) => ItemsDefsDict.GetValueOrDefault(itemId)?.ItemType ?? ItemType.None;

    protected IEnumerable<InventoryItemData> CurrenciesAmong(IEnumerable<InventoryItemData> items) =>
        items.Where(item => TypeOf(item.ItemId) == ItemType.Currency);

    protected List<InventoryItemData> OfferItems(string offerId) =>
        _OffersDefsDict.TryGetValue(offerId, out var offer) ? ProductItems(offer.ProductId) : [];

    protected IEnumerable<InventoryItemData> RewardsForReaching(int level) =>
        Find<AccountExperienceModule>()?.GetLevelRewards(level - 1) ?? [];

    protected BattlePassChallenge? FindPassChallenge(string id) =>
        Find<Dictionary<string, BattlePassDailyChallenge>>()?.GetValueOrDefault(id) as BattlePassChallenge
        ?? Find<Dictionary<string, BattlePassEpicChallenge>>()?.GetValueOrDefault(id);

    protected string TaskTypeOf(string id) =>
        Find<Dictionary<string, BattlePassDailyChallenge>>()?.ContainsKey(id) == true ? "daily" : "epic";

    protected string? MergedItemOf(string recipeId) =>
        Find<List<MergingRecipeDef>>()?.Find(recipe => recipe.MergeRecipeId == recipeId)?.MergedItemId;

    /// <summary>Returns the player's vehicles in the current match.</summary>
    protected List<VehicleData> LocalVehicles()
    {
        string? playerId = Find<ClientMatchData>()?.LocalPlayer;
        return Find<MatchData>()?.PlayersData.FirstOrDefault(player => player.UserId == playerId)?.Vehicles ?? [];
    }

    /// <summary>Returns the battle force of the chassis, the suspension and the weapons together.</summary>
    protected static int PowerOf(VehicleData vehicle, IStatsService stats)
    {
        var chassis = stats.CreateStatsController(
            new StatsDescriptor(vehicle.ChassisId, ItemType.Chassis, vehicle.ChassisTier, vehicle.ChassisUpgradeLevel));
        if (vehicle.SuspensionId is { Length: > 0 } suspension)
            AddPart(new(suspension, ItemType.Suspension, vehicle.SuspensionTier, vehicle.SuspensionUpgradeLevel));

        foreach (var weapon in vehicle.Weapons)
        {
            if (weapon is { WeaponId.Length: > 0 })
                AddPart(new(weapon.WeaponId, ItemType.Weapon, weapon.Tier, weapon.UpgradeLevel));
        }
        return (int)chassis.GetStatValuesInChildren<float>(StatId.BattleForce).Sum();

        void AddPart(StatsDescriptor part) => chassis.AddChild(stats.CreateStatsController(part));
    }
}
