using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using CommonProtocol.Constants;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu.Base;

/// <summary>An amount with the icon of its currency.</summary>
public sealed class CurrencyDisplayWidget : Row
{
    private readonly Icon _CurrencyIcon;
    private readonly Label _CountText;
    private string _CurrentItemId = "";

    public CurrencyDisplayWidget(TextStyle? style = null)
    {
        style ??= TextStyles.Label;
        Gap = Space.Inner;
        Children = [_CurrencyIcon = new Icon(size: style.Size * 1.1f), _CountText = new Label { Style = style }];
    }

    /// <summary>One colour for icon and amount, as on a main button. Null uses the currency's own colour.</summary>
    public Colour? Tint
    {
        get;
        set
        {
            field = value;
            Paint();
        }
    }

    /// <summary>Whether large amounts of soft currency are written with "K" and "M".</summary>
    public bool ShortensAmount { get; init; } = true;

    public void Refresh(InventoryItemData item) => Refresh(item.ItemId, item.Count);

    public void Refresh(string currencyItemId, int count)
    {
        _CurrentItemId = currencyItemId;
        _CurrencyIcon.Image = MenuIcons.OfGoods(currencyItemId);
        Paint();
        FillCurrencyText(count);
    }

    public void FillCurrencyText(int count) =>
        _CountText.Value = ShortensAmount && _CurrentItemId == ItemsConstants.CurrencySoft
            ? count.ToCleverSymbolString()
            : count.ToSpacedString();

    private void Paint()
    {
        _CurrencyIcon.Colour = Tint ?? Hue.Goods(_CurrencyIcon.Image);
        _CountText.Colour = Tint ?? Hue.Bone;
    }
}
