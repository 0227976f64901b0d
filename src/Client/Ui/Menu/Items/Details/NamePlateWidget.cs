/*
 * Heads an item's sheet with its name, rarity, kind and, if given, a rating. Setup fills the child
 * widgets and stores two rarity colours, then asks for a redraw. Draw paints the background from
 * those two colours, so the plate has its proper look after the first Setup.
 */
using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;
using Brakmoor.Client.Ui.Menu;
using MorvelLib.SharedLogic.Modules;

namespace QV.UI.Menu;

/// <summary>The head of an item's sheet: name, rarity and kind on the background of its rarity.</summary>
public sealed class NamePlateWidget : Graphic
{
    private readonly Text _name, _description, _rarity, _rating;
    private readonly Plate _rarityTag;
    private readonly Icon _icon;
    private readonly Row _ratingGroup;
    /// <summary>
    /// Colours of the current rarity, kept because Draw runs apart from Setup and takes no
    /// arguments but the pen.
    /// </summary>
    private Colour _main, _deep;

    public NamePlateWidget()
    {
        Height = 152;
        Children =
        [
            _name = new Title { Left = Space.Panel, Right = Space.Panel, Top = 16, Height = 72 },
            new Row
            {
                Left = Space.Panel, Right = Space.Panel, Top = 88, Height = 40, Gap = Space.Inner,
                Children =
                [
                    _rarityTag = new Plate(Hue.Fog)
                    {
                        Height = 32, Cut = 8, Round = 4, Flow = Flow.Row, Padding = (Space.Inner, 0),
                        Children = [_rarity = new Note { ForceCase = CapsMode.Upper, Colour = Hue.Ink }],
                    },
                    _icon = new Icon { Width = 44 },
                    _description = new Body { Grow = 1, Lines = 1, ForceCase = CapsMode.Upper },
                    _ratingGroup = new Row
                    {
                        Gap = Space.Inner,
                        Children = [new Icon(MenuIcons.Rating, 28) { Colour = Hue.Fog }, _rating = new Count()],
                    },
                ],
            },
        ];
    }

    /// <param name="rating">Null hides it.</param>
    public void Setup(ItemDef item, int? rating = null)
    {
        // Gives both the icon and the name of the kind, so the two always match.
        var kind = ItemKind.Of(item);
        (_, _main, _deep) = ContainerHolder.Container.Require<RarityColorConfig>().GetRarityColors(item.Rarity);
        _name.SetLocalized(LocalizationKeys.GetItemNameKey(item));
        _description.SetLocalized(kind.NameKey);
        _rarity.SetLocalized(LocalizationKeys.GetItemRarity(item.Rarity));
        _icon.Image = kind.Icon;
        _icon.Colour = _rarityTag.Colour = _main;
        // Null and 0 differ: a rating of 0 is shown, whereas null hides the group and the 0
        // written below stays unseen.
        _ratingGroup.IsActive = rating != null;
        _rating.Number = rating ?? 0;
        // The background colours are plain fields, so changing them does not repaint the plate by
        // itself.
        Redraw();
    }

    protected override void Draw(Pen pen)
    {
        // Shades from the deep rarity colour to a mix of it with slate; the strip along the bottom
        // edge then goes over it in the main colour.
        pen.ShadedPlate(pen.Area, _deep, Colour.Mix(_deep, Hue.Slate, .4f), cut: 0);
        pen.Fill(pen.Area.BottomStrip(8), _main);
    }
}
