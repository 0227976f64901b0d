using Brakmoor.Client.Ui.Kit;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>A price in one or more currencies. A currency for which it has no display is not shown.</summary>
public sealed class PriceDisplayWidget : Row
{
    private const int Absent = -1;

    private readonly PriceComponentDisplay[] _InfoDisplays;

    public PriceDisplayWidget(params PriceComponentDisplay[] displays)
    {
        _InfoDisplays = displays;
        Gap = Space.Part;
        Children = [.. displays];
    }

    /// <summary>The object to hide for an empty price, instead of the widget itself.</summary>
    public SceneObject? OverrideRoot { get; set; }

    /// <summary>Shown instead of an empty price.</summary>
    public SceneObject? NoContent { get; set; }

    public void Setup(IEnumerable<ProductPriceDef>? prices) =>
        Setup(prices?.Select(row => new InventoryItemData(row.CurrencyId, row.Count)));

    public void Setup(IEnumerable<InventoryItemData>? prices)
    {
        var amounts = (prices ?? []).ToLookup(price => price.ItemId, price => price.Count);
        bool isEmpty = true;
        foreach (var display in _InfoDisplays)
        {
            string currencyId = display.Currency.AsItemId();
            bool isPart = display.ForceZeroCount || amounts.Contains(currencyId);
            display.Setup(isPart ? amounts[currencyId].Sum() : Absent);
            isEmpty &= !isPart;
        }

        NoContent?.IsActive = isEmpty;
        (OverrideRoot ?? SceneObject).IsActive = !isEmpty;
    }
}
