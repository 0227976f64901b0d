/*
 * Builds one card layout in two sizes through the template methods Big and Small, which differ in
 * amount style and picture size. Setup then refills picture, name, amount and colour for each
 * item, as a pooled card still holds those of the last one. The background is drawn by Ground,
 * which shares the foot height with the layout so that the dark strip lies behind both texts.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using QV.UI.ItemWidget;

namespace QV.UI.Menu;

/// <summary>A card for countable goods: picture, amount and name on a background in their colour.</summary>
public sealed class InventoryItemWidgetSimple : InventoryItemWidgetBase
{
    private const float Line = 8;

    private readonly Ground _Rarity;
    private readonly ItemPreviewWidget _preview;
    private readonly Text _InfoTitle, _Title;

    private InventoryItemWidgetSimple(TextStyle amountStyle, float pictureSize)
    {
        // The name reaches from 16 to 48 above the bottom edge and the amount stands on top of it.
        // The remaining 8 are space above the amount: a style of size 32 gives an amount height of
        // 40 and a foot of 96.
        float amountHeight = amountStyle.Size * 1.25f, foot = amountHeight + 56;
        Children =
        [
            _Rarity = new Ground(foot) { Inset = 0 },
            new Element
            {
                Inset = new Edges(0, 0, 0, foot),
                Children = [_preview = new ItemPreviewWidget { Width = pictureSize, Height = pictureSize }],
            },
            _InfoTitle = new Count { Bottom = 48, Height = amountHeight, Style = amountStyle },
            _Title = new Note { Left = Space.Inner, Right = Space.Inner, Bottom = 2 * Line, Height = 32, Align = .5f, Colour = Hue.Fog },
        ];
    }

    public override void Setup(InventoryItemWidgetData data)
    {
        base.Setup(data);
        var item = data.Descriptor;
        _preview.Setup(item);
        _Title.SetLocalized(LocalizationKeys.GetItemNameKey(item.ItemDef));
        _InfoTitle.Value = item.Count.ToCleverSymbolString();
        _Rarity.Colour = Hue.Goods(MenuIcons.OfGoods(item.ItemDef.Id));
    }

    [Template($"{Folder}/{ItemWidgetConstructionService.ItemWidgetSimpleBigName}")]
    private static InventoryItemWidgetSimple Big() => new(TextStyles.Count, pictureSize: 128);

    [Template($"{Folder}/{ItemWidgetConstructionService.ItemWidgetSimpleSmallName}")]
    private static InventoryItemWidgetSimple Small() => new(TextStyles.Amount, pictureSize: 64);

    private sealed class Ground(float foot) : Graphic
    {
        public Colour Colour { get; set => Restyle(ref field, value); }

        protected override void Draw(Pen pen)
        {
            // Painted from back to front: the tinted plate, the dark foot over it, and last the
            // coloured line, which would be dimmed if it came before the foot.
            pen.ShadedPlate(pen.Area, Colour.Mix(Hue.Iron, Colour, .34f), Colour.Mix(Hue.Iron, Colour, .08f));
            pen.Plate(pen.Area, Hue.Ink.Fade(.72f), part: pen.Area.BottomStrip(foot));
            pen.Plate(pen.Area, Colour, part: pen.Area.BottomStrip(Line));
        }
    }
}
