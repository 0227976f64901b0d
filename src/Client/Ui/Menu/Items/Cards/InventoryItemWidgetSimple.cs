/*
 * Draws a card whose content and layout are set apart from each other. Two template factories
 * build it big or small, which fixes text sizes and foot height for the life of the widget. Setup
 * fills in picture, texts and colours for each new item, and ArrangeParts places the picture and
 * the caption whenever the box changes size. The services arrive through the base class during the
 * first Setup, so the amount text can't be built before that.
 */
using Brakmoor.Client.Content;
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using Common.Core.Features.Perks;
using MorvelLib.SharedLogic.Modules;
using QV.UI.ItemWidget;

namespace QV.UI.Menu;

/// <summary>
/// The card of countable goods: picture, amount and name on a background in their colour. In a wide card the words stand beside the picture.
/// </summary>
public sealed class InventoryItemWidgetSimple : InventoryItemWidgetBase
{
    /// <summary>A card is wide from this ratio of its sides on. The picture then takes this part of it.</summary>
    private const float WideRatio = 1.5f, WidePicturePart = .4f;

    /// <summary>
    /// The caption's bottom margin is the height of the ground's line plus 4, which keeps the words
    /// clear of that line.
    /// </summary>
    private const float PictureMargin = 4, CaptionMargin = CardGround.LineHeight + 4;

    [Dependency] private readonly PerksService _PerksService = null!;
    [Dependency] private readonly BattlePassService _BattlePassService = null!;
    [Dependency] private readonly ILocalization _Localization = null!;

    /// <summary>
    /// Height of the strip under the picture that holds the caption in a narrow card. A wide card
    /// has no such strip and sets the foot to 0.
    /// </summary>
    private readonly float _footHeight;
    private readonly CardGround _Rarity;
    private readonly Element _stage, _caption;
    private readonly Image _emblem;
    private readonly ItemPreviewWidget _preview;
    private readonly Text _InfoTitle;
    private readonly CardName _Title;
    private readonly CardMarks _marks;

    private InventoryItemWidgetSimple(bool isBig)
    {
        float margin = isBig ? 16 : 10;
        _footHeight = isBig ? 92 : 74;
        _marks = new CardMarks(isBig);
        Children =
        [
            _Rarity = new CardGround { Inset = 0, LineFill = 1 },
            _stage = new Element
            {
                Children = [_emblem = new Image(ItemGrounds.Whole) { Inset = 0 }, _preview = new ItemPreviewWidget()],
            },
            new Row { Right = margin, Top = margin, Children = [_marks.InfoIcon, _marks.EquippedMark] },
            _caption = new Column
            {
                Flow = Flow.CentredColumn,
                Children =
                [
                    _InfoTitle = new Count { Style = isBig ? TextStyles.Count : TextStyles.Amount, Height = isBig ? 44 : 34 },
                    _Title = new CardName(TextStyles.Note, twoLineSize: isBig ? 20 : 17) { Height = 30, Colour = Hue.Fog },
                ],
            },
        ];
        // The places depend on the real size, which is not known here, so they are worked out when
        // the box reports it.
        Box.SizeChanged += ArrangeParts;
    }

    public override void Setup(InventoryItemWidgetData data)
    {
        // Must come first: the first call injects the services that GetInfoTitle uses below.
        base.Setup(data);
        var item = data.Descriptor;
        var colour = Hue.Goods(MenuIcons.OfItem(item.ItemDef));
        _preview.Setup(item);
        ScalePrecookedPreview(_preview, item.ItemDef.ItemType);
        _Title.Show(LocalizationKeys.GetCountedItemNameKey(item.ItemDef, item.Count));
        _InfoTitle.Value = GetInfoTitle(item);
        // An empty text takes its line out of the column. The flag is set both ways, since a
        // pooled card may have hidden the line for its last item.
        _InfoTitle.IsActive = _InfoTitle.Value != "";
        _Rarity.Shading = (Colour.Mix(Hue.Iron, colour, .34f), Colour.Mix(Hue.Iron, colour, .08f));
        _Rarity.Line = (colour, colour);
        _emblem.Colour = colour;
        _marks.Show(Look, data.ShowInfo);
    }

    /// <summary>
    /// The path ends in the constant that ItemWidgetConstructionService uses to ask its big pool
    /// for this card.
    /// </summary>
    [Template($"{Folder}/{ItemWidgetConstructionService.ItemWidgetSimpleBigName}")]
    private static InventoryItemWidgetSimple Big() => new(isBig: true);

    [Template($"{Folder}/{ItemWidgetConstructionService.ItemWidgetSimpleSmallName}")]
    private static InventoryItemWidgetSimple Small() => new(isBig: false);

    private void ArrangeParts()
    {
        // A small card of 300 by 150 has ratio 2 and is wide: the picture gets 300 * .4 = 120, so
        // its right inset is 180 and the caption starts at 120. At 200 by 200 it is narrow: the
        // picture ends 74 + 4 = 78 above the bottom, and the caption starts at 200 - 74 = 126.
        var (width, height) = (Box.Size.X, Box.Size.Y);
        bool isWide = width > height * WideRatio;
        float picture = width * WidePicturePart;
        _Rarity.FootHeight = isWide ? 0 : _footHeight;
        _stage.Inset = isWide
            ? new Edges(PictureMargin, PictureMargin, width - picture, CaptionMargin)
            : new Edges(PictureMargin, PictureMargin, PictureMargin, _footHeight + PictureMargin);
        _caption.Inset = new Edges(isWide ? picture : Space.Inner, isWide ? 0 : height - _footHeight, Space.Inner, CaptionMargin);
        _InfoTitle.Align = _Title.Align = isWide ? 0 : .5f;
    }

    /// <summary>
    /// Perks show their parameter and battle passes their season where other goods show the amount.
    /// </summary>
    private string GetInfoTitle(InventoryItemDescriptor item) => item.ItemDef.ItemType switch
    {
        ItemType.Perk => _PerksService.GetPerkParameterDescription(item.ItemDef.Id),
        ItemType.BattlePass => _Localization.Format(LocalizationKeys.BattlePassSeasonNumber(), new SeasonLook(_BattlePassService).Number),
        _ => item.Count.ToCleverSymbolString(),
    };
}
