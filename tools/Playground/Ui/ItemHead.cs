/*
 * Paints a two-tone ground in the colours of an item's rarity beneath its picture and tags; Show
 * stores the item for Draw and asks for a redraw.
 */
namespace Brakmoor.Playground.Ui;

/// <summary>The large picture of an item on the ground of its rarity.</summary>
internal sealed class ItemHead : Graphic
{
    private readonly Image _picture;
    private readonly Tag _rarity;
    /// <summary>
    /// Starts with the first sample, so that Draw has a rarity to paint before Show is first
    /// called.
    /// </summary>
    private Item _item = Item.All[0];

    public ItemHead() => Children =
    [
        _picture = new Image { Inset = Space.Edge, Colour = Hue.Bone },
        _rarity = new Tag(Hue.Heather) { Left = Space.Panel, Top = 24 },
        new Tag(Hue.Ink.Fade(.7f), "6", "bolt") { Right = Space.Panel, Top = 24 },
    ];

    public void Show(Item item)
    {
        _item = item;
        _picture.Sprite = item.Picture;
        _rarity.Text.SetLocalized($"Rarity/{item.Rarity}");
        _rarity.Colour = Hue.Rarity(item.Rarity).Main;
        Redraw();
    }

    protected override void Draw(Pen pen)
    {
        var (main, deep) = Hue.Rarity(_item.Rarity);
        pen.ShadedPlate(pen.Area, deep, Colour.Mix(deep, Hue.Slate, .5f), 0);
        // Drawn after the plate, which would otherwise cover the strip.
        pen.Fill(pen.Area.BottomStrip(8), main);
    }
}
