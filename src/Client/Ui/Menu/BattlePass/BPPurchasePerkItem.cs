/*
 * Lays out a row of fixed height: a check icon, then the text for the given key, which takes the
 * remaining width.
 */
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>One line of what the season pass grants.</summary>
public sealed class BPPurchasePerkItem : Plate
{
    public BPPurchasePerkItem(string key) : base(Hue.Iron)
    {
        Height = 56;
        Flow = Flow.Row;
        Gap = Space.Part;
        Padding = (Space.Part, 0);
        Children = [new Icon("check", 28) { Colour = Hue.Lichen }, new Body(key) { Grow = 1, Lines = 1 }];
    }
}
