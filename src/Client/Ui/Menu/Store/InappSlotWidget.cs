/*
 * Lays out one store pack in a wide or a tall form and fills it with a product's data. The
 * constructor fixes the form for the slot's lifetime, placing the same icon, count, price and
 * button widgets in either layout. Setup can then be called repeatedly, since InappWindow reuses
 * slots for other products, and it overwrites what the previous product left.
 */
using Brakmoor.Client.Ui.Kit;
using Common.Core.Features.Purchasing;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>One pack of the store: its picture, amount and price.</summary>
public sealed class InappSlotWidget : Plate
{
    private const float LineWidth = 6;

    private readonly PackStage _stage;
    private readonly Image _line;
    private readonly Image _ItemSmallIcon = new() { Width = 48, Height = 48 };
    private readonly Title _ItemCount = new();
    private readonly FormerPrice _LastPriceText = new();
    private readonly Button _BuyButton = new() { Grow = 1 };
    private readonly HolidayPointsBadge _holidayPoints = new() { Left = 12 };

    /// <param name="isWide">Puts the picture beside the text instead of above it.</param>
    public InappSlotWidget(bool isWide) : base(Hue.Iron)
    {
        Width = isWide ? 544 : 320;
        Height = isWide ? 272 : 472;
        // The positions depend on the stage sizes. In the wide form the line covers 290 to 296,
        // the last 6 units of the stage; in the tall form it starts below the stage at 304 and the
        // count row follows at 310.
        Children = isWide
            ?
            [
                _stage = new PackStage(296, 272),
                _line = new Image { Left = 290, Top = 0, Bottom = 0, Width = LineWidth },
                new Element
                {
                    Inset = new Edges(312, Space.Part, Space.Part, Space.Part),
                    Children =
                    [
                        new Row { Top = 36, Gap = 12, Children = [_ItemSmallIcon, _ItemCount] },
                        new Row { Bottom = 72, Children = [_LastPriceText] },
                        new Row { Left = 0, Right = 0, Bottom = 0, Children = [_BuyButton] },
                    ],
                },
            ]
            :
            [
                _stage = new PackStage(320, 304),
                _line = new Image { Left = 0, Right = 0, Top = 304, Height = LineWidth },
                new Row { Top = 310, Height = 80, Gap = 12, Children = [_ItemSmallIcon, _ItemCount] },
                new Row { Left = Space.Part, Right = Space.Part, Bottom = Space.Part, Gap = 12, Children = [_LastPriceText, _BuyButton] },
            ];
        // Either value puts the badge's top 60 units above the stage's lower edge: 272 - 60 = 212
        // and 304 - 60 = 244.
        _holidayPoints.Top = isWide ? 212 : 244;
        SceneObject.AddChild(_holidayPoints);
    }

    public string CurrentProductId { get; private set; } = "";

    /// <param name="price">Null while the store is not connected.</param>
    /// <param name="formerPrice">Empty for none.</param>
    public void Setup(InappProductData data, ProductDef product, string? price, string formerPrice, Action onClick)
    {
        string goods = MenuIcons.OfGoods(product.ItemId);
        CurrentProductId = _holidayPoints.ProductId = data.ProductId;
        _stage.Show(data.BigIcon, goods, data.Bonus);
        _ItemSmallIcon.Sprite = data.SmallIcon;
        // The same goods key picks the picture and this colour, so icon and line match the stage.
        _ItemSmallIcon.Colour = _line.Colour = Hue.Goods(goods);
        _ItemCount.Value = product.Count.ToCleverSymbolString();
        _LastPriceText.Value = formerPrice;
        _BuyButton.ShowStorePrice(price);
        // Assigned, not added, so a reused slot drops the previous product's handler.
        _BuyButton.Clicked = onClick;
    }
}
