/*
 * Draws a small plate with an icon and a number, whose text and colours are set through Show.
 */
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>A number with a small icon, on an item card.</summary>
internal sealed class CardChip : Plate
{
    private readonly Icon _icon;
    private readonly Note _text;

    public CardChip(string icon) : base(Hue.Ink)
    {
        Height = 28;
        Cut = 8;
        Round = 4;
        CatchesPointer = false;
        Flow = Flow.Row;
        Gap = 2;
        Padding = new Edges(4, 0, 7, 0);
        Children = [_icon = new Icon(icon, 20), _text = new Note()];
    }

    /// <summary>
    /// Showing also activates the chip; hiding it is left to the card, which clears IsActive.
    /// </summary>
    public void Show(string text, Colour ground, Colour ink)
    {
        IsActive = true;
        Colour = ground;
        _text.Value = text;
        _text.Colour = _icon.Colour = ink;
    }
}
