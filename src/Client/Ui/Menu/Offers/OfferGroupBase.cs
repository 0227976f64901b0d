using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A part of the offers screen: a title and a line of text above a row of cards.</summary>
public abstract class OfferGroupBase : Row
{
    protected const float CardGap = 24;

    private const float HeaderHeight = 104, SeparatorWidth = 64;

    protected readonly Row _OffersContainer;

    protected OfferGroupBase(string titleKey, string textKey, bool showSeparator) => Children =
    [
        new Column
        {
            Padding = new Edges(0, HeaderHeight, 0, 0),
            Children =
            [
                new Heading(titleKey) { IsFree = true, Left = 0, Right = 0, Top = 0, Height = 48 },
                new Body(textKey) { IsFree = true, Left = 0, Right = 0, Top = 48, Colour = Hue.Fog, Lines = 1 },
                _OffersContainer = new Row { Gap = CardGap },
            ],
        },
        new Element
        {
            Width = SeparatorWidth, IsActive = showSeparator, Children = [new Plate(Hue.Iron) { Width = 4, Cut = 0, Round = 2 }],
        },
    ];
}
