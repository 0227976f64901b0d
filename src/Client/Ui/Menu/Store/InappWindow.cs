/*
 * Fills two shelves with currency packs, tall slots for hard currency and wide ones for soft.
 * ShowProducts calls Fill for each shelf, which matches products with their configured data,
 * reuses or creates slots, and hides the slots left over.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Purchasing;
using CommonProtocol.Constants;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>Sells packs of heatherglass and brass.</summary>
[Window("InappWindow")]
public sealed class InappWindow : StoreWindowBase
{
    private readonly Row _hardPacks, _softPacks;

    [Template("Prefabs/UI/Windows/InappWindow")]
    public InappWindow() : base("Menu/Store/Title") =>
        Shelves = [_hardPacks = new Row { Gap = Space.Part }, _softPacks = new Row { Gap = Space.Part }];

    protected override void ShowProducts()
    {
        Fill(_hardPacks, ItemsConstants.CurrencyHard, isWide: false);
        Fill(_softPacks, ItemsConstants.CurrencySoft, isWide: true);
    }

    // The window is cached, so the slots of earlier openings are reused.
    private void Fill(Row shelf, string currencyId, bool isWide)
    {
        // Hidden slots must be included, or they would be replaced by new ones. Reuse stays within
        // a shelf because a slot's form cannot change.
        var spareSlots = new Queue<InappSlotWidget>(shelf.SceneObject.AllBelow<InappSlotWidget>(includeInactive: true));
        foreach (var product in PacksOf(currencyId))
        {
            // Checked before a slot is taken, so a skipped product leaves no gap.
            if (_InappsProductsConfigProvider.InappsProductsConfig.Find(product.ProductId) is not { } data)
            {
                EngineLog.Warning($"product data is missing for {product.ProductId}");
                continue;
            }

            var slot = spareSlots.TryDequeue(out var spare) ? spare : shelf.SceneObject.AddChild(new InappSlotWidget(isWide));
            slot.IsActive = true;
            slot.Setup(data, product, _InappService.GetTextPrice(product.ProductId), FormerPriceOf(data), () =>
                _PurchaseService.PurchaseInappProduct(product.ProductId, CartType.InappShop, null));
        }

        foreach (var slot in spareSlots)
            slot.IsActive = false;
    }

    private string FormerPriceOf(InappProductData data)
    {
        // An empty text hides the crossed-out price. Otherwise the fraction is cut before
        // multiplying: 4.99 with a multiplier of 3 gives 4 * 3 = 12.
        if (data.LastPriceMultiplier is 0 or 1 || _InappService.GetPrice(data.ProductId) is not (> 0 and var price))
            return "";

        return _InappService.FormatPrice(data.ProductId, $"{(int)MathF.Round((int)price * data.LastPriceMultiplier)}");
    }
}
