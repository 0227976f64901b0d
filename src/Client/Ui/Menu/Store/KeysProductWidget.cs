using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Purchasing;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>One pack of keys: its picture, amount and price.</summary>
public sealed class KeysProductWidget : Plate
{
    private const string Goods = "key";
    private const float CardWidth = 432, PictureHeight = 440;

    private readonly PackStage _Icon;
    private readonly Title _AmountText;
    private readonly Button _BuyButton;
    private readonly HolidayPointsBadge _holidayPoints;

    public KeysProductWidget(Role role) : base(Hue.Iron)
    {
        Width = CardWidth;
        Height = 624;
        Children =
        [
            _Icon = new PackStage(CardWidth, PictureHeight),
            new Image { Left = 0, Right = 0, Top = PictureHeight, Height = 6, Colour = Hue.Goods(Goods) },
            new Row
            {
                Top = PictureHeight + 6, Height = 80, Gap = 12,
                Children = [new Icon(Goods, 48) { Colour = Hue.Goods(Goods) }, _AmountText = new Title()],
            },
            _BuyButton = new Button { Left = Space.Part, Right = Space.Part, Bottom = Space.Part, Height = 80, Role = role },
            _holidayPoints = new HolidayPointsBadge { Left = 12, Top = PictureHeight - 60 },
        ];
    }

    public string CurrentProductId { get; private set; } = "";

    /// <param name="price">Null while the store is not connected.</param>
    public void Setup(Sprite? previewSprite, ProductDef product, string? price, InappProductData? productData, Action? buttonCallback)
    {
        CurrentProductId = _holidayPoints.ProductId = product.ProductId;
        _Icon.Show(previewSprite, Goods, productData?.Bonus ?? 0);
        _AmountText.Value = product.Count.ToCleverSymbolString();
        _BuyButton.ShowStorePrice(price);
        _BuyButton.Clicked = buttonCallback;
    }
}
