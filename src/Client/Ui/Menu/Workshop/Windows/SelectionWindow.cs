using Brakmoor.Client.Ui.Framework;
using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Ui.Menu;

/// <summary>A large window with a title, a filter, a scrolling grid of choices and a tip.</summary>
public abstract class SelectionWindow<T> : WindowBase<T>
{
    private const float HeaderHeight = 96, FooterHeight = 72;

    private readonly ScrollPane _scroll;

    protected SelectionWindow(string titleKey, string tipKey, Vector2 cellSize, Element filter)
    {
        Choices = new Element { Flow = Flow.Cells(cellSize), Gap = 20, Padding = ScrollPane.Margin };
        Content =
        [
            new Panel
            {
                Width = 1592, Top = 136, Bottom = Space.Edge,
                Children =
                [
                    new Row
                    {
                        Left = Space.Panel, Right = Space.Panel, Top = 0, Height = HeaderHeight + Space.Inner, Gap = Space.Part,
                        Children = [new Heading(titleKey) { Grow = 1 }, filter, CloseButton = new IconButton("close", 48)],
                    },
                    _scroll = new ScrollPane(Choices, Hue.Slate) { Inset = new Edges(20, HeaderHeight, 16, FooterHeight) },
                    new Row
                    {
                        Left = Space.Panel, Right = Space.Panel, Bottom = 0, Height = FooterHeight + Space.Part, Gap = 12,
                        Children = [new Icon("hint", 28) { Colour = Hue.Brass }, new Body(tipKey) { Lines = 1, Colour = Hue.Fog }],
                    },
                ],
            },
        ];
    }

    protected Element Choices { get; }

    protected void Rewind() => _scroll.View.MoveTo(0);
}
