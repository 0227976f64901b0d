using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;

namespace QV.UI.Menu;

/// <summary>The part of a price that is paid in one currency.</summary>
public sealed class PriceComponentDisplay : Row
{
    private readonly Label _Number;

    public PriceComponentDisplay(CurrencyType currency)
    {
        string icon = MenuIcons.OfGoods(currency.AsItemId());
        Currency = currency;
        Gap = Space.Inner;
        Children = [new Icon(icon) { Colour = Hue.Goods(icon) }, _Number = new Label()];
    }

    public CurrencyType Currency { get; }

    /// <summary>Thousands as "K", millions as "M".</summary>
    public bool UseLetterNatation { get; init; }

    public bool Allow0Count { get; init; }

    /// <summary>Shows the currency, as 0, even if the price does not include it.</summary>
    public bool ForceZeroCount { get; init; }

    /// <summary>A negative number hides it.</summary>
    public void Setup(int number)
    {
        IsActive = number > 0 || (number == 0 && Allow0Count);
        _Number.Value = UseLetterNatation ? number.ToCleverSymbolString() : number.ToSpacedString();
    }
}
