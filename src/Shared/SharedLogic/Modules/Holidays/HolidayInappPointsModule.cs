/*
 * Matches a purchase paid with money to a points row and passes that row's count to HolidayModule,
 * which does the crediting. Load subscribes to the purchase event, so nothing is granted until it
 * has run. The handler and the public query share FindPoints and so choose rows alike, each with
 * its own time.
 */
namespace MorvelLib.SharedLogic.Modules;

/// <summary>Adds holiday currency to purchases for money while a holiday runs.</summary>
public sealed class HolidayInappPointsModule : SharedLogicModule<HolidayInappPointsState>, ILoadableModule
{
    private const string AnyCurrency = "DEFAULT";

    [Dependency] private readonly List<HolidayInappPointsDef> _HolidayInappPointsDefs = null!;
    [Dependency] private readonly HolidayModule _HolidayModule = null!;
    [Dependency] private readonly InappsPurchaseModule _InappsPurchaseModule = null!;

    public void Load() => _InappsPurchaseModule.ProductPurchased += OnProductPurchased;

    public int GetProductPointsCount(string productId, DateTime time) => FindPoints(productId, time)?.Count ?? 0;

    private void OnProductPurchased(PurchaseResult purchase)
    {
        if (purchase.Success && FindPoints(purchase.ItemId, CommandTimestamp) is { } points)
            _HolidayModule.GivePoints(points.Count, points.ShowRewardWindow);
    }

    /// <summary>A row for the current holiday's own currency takes precedence over a default row.</summary>
    private HolidayInappPointsDef? FindPoints(string productId, DateTime time)
    {
        // Also false once all reward steps are completed, even if the holiday still has time left.
        if (!_HolidayModule.EventGivesPoints(time))
            return null;

        var rows = _HolidayInappPointsDefs.FindAll(row => row.InappId == productId);
        // A row for another holiday's currency matches neither search, so a product with rows can
        // still give null.
        return rows.Find(row => row.CurrencyId == _HolidayModule.HolidayCurrencyItemId) ?? rows.Find(IsForAnyCurrency);
    }

    /// <summary>
    /// An empty cell counts, and so does " default " with its spaces and in any letter case.
    /// </summary>
    private static bool IsForAnyCurrency(HolidayInappPointsDef row) =>
        string.IsNullOrEmpty(row.CurrencyId) || row.CurrencyId.Trim().Equals(AnyCurrency, StringComparison.OrdinalIgnoreCase);
}
