using System.Globalization;
using Common.Core.Features.Purchasing;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;
using MorvelLib.SharedLogicClient.Common.Core.Features.Inapps;

namespace Brakmoor.Client.Features;

/// <summary>The price texts of an offer. A text that cannot be worked out is empty.</summary>
/// <param name="Discount">Such as "40%".</param>
public readonly record struct OfferPrice(string Price, string FormerPrice, string Discount)
{
    /// <summary>An offer of the battle pass is compared with the pass's regular price; any other states its own benefit.</summary>
    public static OfferPrice Of(OfferDef def, InappService inapps, PurchaseService purchases)
    {
        if (string.IsNullOrEmpty(def.PurchaseId))
            return new OfferPrice("0", "0", "0");

        decimal price = inapps.GetPrice(def.PurchaseId), former = 0;
        string discount = "";
        if (!purchases.ProductHasType(def.ProductId, ItemType.BattlePass))
        {
            former = def.Benefit < 1 ? price / (1 - (decimal)def.Benefit) : 0;
            discount = $"{decimal.Round((decimal)def.Benefit * 100)}%";
        }
        else if (inapps.GetPrice(ItemsConstants.BattlePassId) is > 0 and var passPrice)
        {
            former = passPrice;
            discount = $"{100 - decimal.Round(price / passPrice * 100)}%";
        }

        string formerAmount = decimal.Round(former, price.Scale).ToString($"F{price.Scale}", CultureInfo.InvariantCulture);
        return new OfferPrice(
            inapps.GetTextPrice(def.PurchaseId) ?? "", former > 0 ? inapps.FormatPrice(def.PurchaseId, formerAmount) : "", discount);
    }
}
