/*
 * Arranges an offer in two halves, a stage with the hero on the left and a column with the name,
 * timer, extras and buy button on the right. Setup fills the hero first, since the ground takes
 * its colours from it, then the extras, and last decides whether the caption above them is needed.
 */
using Brakmoor.Client.Features;
using Brakmoor.Client.Ui.Kit;
using MorvelLib.SharedLogic.Modules;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>An offer's card in its window: the first item on the left; the others, the time and the price on the right.</summary>
public sealed class OfferWindowWidget : OfferBaseWidget
{
    /// <summary>
    /// The window sizes its panel from this too, so both change together.
    /// </summary>
    public static readonly Vector2 Size = new(1360, 760);

    /// <summary>
    /// The right column starts 40 past the stage and ends 40 before the edge: 1360 − 760 − 40
    /// leaves it 560 wide.
    /// </summary>
    private const float StageWidth = 720;

    private readonly MoorGround _ground;
    private readonly OfferHero _hero;
    private readonly Note _extrasCaption;
    private readonly Column _passPerks;
    private readonly OfferLayout _OfferLayout;

    public OfferWindowWidget() : base(TextStyles.Title with { LineHeight = 1.2f }, TextStyles.Title, TextStyles.Amount)
    {
        _NameText.Lines = 2;
        // Narrower than the column by 64, because the window puts its close button in the top
        // right corner.
        _NameText.Width = 496;
        _holidayPoints.Right = _holidayPoints.Top = Space.Panel;
        _BuyButton.Height = 112;
        _BuyButton.Role = Role.Main;
        Children =
        [
            new Element
            {
                Left = 0, Width = StageWidth,
                Children =
                [
                    _ground = new MoorGround(new Vector2(StageWidth, Size.Y), new Vector2(StageWidth / 2, 320), 236, 420),
                    _hero = new OfferHero(TextStyles.Title, heapScale: 1.2f) { Inset = new Edges(32, 140, 32, 32) },
                    new Row { Left = Space.Panel, Top = Space.Panel, Children = [_DiscountText] },
                    _holidayPoints,
                ],
            },
            new Column
            {
                Inset = new Edges(StageWidth + 40, 24, 40, 40), Gap = Space.Inner,
                Children =
                [
                    _NameText,
                    new Row { Gap = 12, Children = [new Body("Menu/Offers/EndsIn") { Colour = Hue.Fog, Lines = 1 }, _Timer] },
                    new Element { Grow = 1 },
                    _extrasCaption = new Note("Menu/Offers/ComesWith") { Colour = Hue.Fog },
                    _OfferLayout = new OfferLayout(264),
                    _passPerks = new Column
                    {
                        Gap = Space.Inner,
                        Children = [.. BattlePassService.GetPurchasePerkKeys.Select(key => new BPPurchasePerkItem(key))],
                    },
                    new Element { Grow = 1 },
                    new Row { Flow = Flow.CentredRow, Height = 44, Children = [_LastPriceText] },
                    _BuyButton,
                ],
            },
        ];
    }

    public override void Setup(OfferWidgetSetupData data)
    {
        base.Setup(data);
        _hero.Setup(Items[0]);
        // The hero's Setup computes Colours; read earlier, they would still be unset.
        _ground.Colours = _hero.Colours;
        _OfferLayout.Setup(Items[1..]);
        // The perk rows are built once in the constructor from a fixed list of keys, so here they
        // are just shown for a battle pass and hidden for other items.
        _passPerks.IsActive = Items[0].ItemDef.ItemType == ItemType.BattlePass;
        // Depends on both values set above. A single item that is no battle pass leaves nothing to
        // caption.
        _extrasCaption.IsActive = _OfferLayout.IsActive || _passPerks.IsActive;
    }

    protected override void ShowPrice(string price)
    {
        base.ShowPrice(price);
        // An empty price leaves the caption as the base method left it.
        if (price != "")
            _BuyButton.Caption.SetLocalized("Menu/Offers/BuyFor", price);
    }
}
