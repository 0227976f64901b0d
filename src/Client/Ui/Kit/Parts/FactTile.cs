namespace Brakmoor.Client.Ui.Kit;

/// <summary>How a <see cref="FactTile"/> arranges its icon, value and name.</summary>
public enum FactTileStyle
{
    /// <summary>One above the other; three tiles share a row.</summary>
    Narrow,

    /// <summary>The icon beside the value and name; two tiles share a row.</summary>
    Half,

    /// <summary>Side by side, with a large value; one tile fills a row.</summary>
    Wide,

    /// <summary>A low table row without a plate, with a column for the gain.</summary>
    Line,
}

/// <summary>One figure with its icon and name.</summary>
public class FactTile : Plate
{
    public FactTile(FactTileStyle style = FactTileStyle.Half, string nameKey = "") : base(Hue.Iron)
    {
        CatchesPointer = false;
        Gain = new Amount { Colour = Hue.Success, IsActive = false };
        switch (style)
        {
            case FactTileStyle.Narrow:
                Height = 136;
                Children =
                [
                    Icon = new Icon(size: 36) { Top = 16 },
                    Value = new Count { Left = 4, Right = 4, Top = 54, Height = 44, Align = .5f },
                    Caption = new Note(nameKey) { Left = 4, Right = 4, Top = 96, Height = 28, Align = .5f, Colour = Hue.Fog },
                    Gain,
                ];
                Gain.Style = TextStyles.Note;
                Gain.Right = Space.Inner;
                Gain.Top = Space.Inner;
                break;
            case FactTileStyle.Half:
                Height = 96;
                Children =
                [
                    Icon = new Icon(size: 44) { Left = 20 },
                    new Column
                    {
                        Left = 80, Right = Space.Part,
                        Children =
                        [
                            new Row { Height = 42, Gap = Space.Inner, Children = [Value = new Count(), Gain] },
                            Caption = new Note(nameKey) { Height = 28, Colour = Hue.Fog },
                        ],
                    },
                ];
                Gain.Style = TextStyles.Note;
                break;
            case FactTileStyle.Wide:
                Height = 112;
                Flow = Flow.Row;
                Gap = 20;
                Padding = (28, 0);
                Children =
                [
                    Icon = new Icon(size: 56),
                    Caption = new Label(nameKey) { Grow = 1, Lines = 2, ForceCase = CapsMode.None, Colour = Hue.Fog },
                    Value = new Title { ForceCase = CapsMode.None },
                    Gain,
                ];
                break;
            default:
                Colour = Hue.Iron.Fade(0);
                Height = 38;
                Flow = Flow.Row;
                Gap = 12;
                Children = [Icon = new Icon(size: 28), Caption = new Body(nameKey) { Grow = 1, Lines = 1 }, Value = new Amount(), Gain];
                Gain.Width = 96;
                Gain.Align = 1;
                break;
        }
    }

    public Icon Icon { get; }

    public Text Value { get; }

    public Text Caption { get; }

    /// <summary>What the next level adds. Inactive until it is needed.</summary>
    public Text Gain { get; }

    public void SetIcon((string Icon, Colour Colour) mark)
    {
        Icon.Image = mark.Icon;
        Icon.Colour = mark.Colour;
    }
}
