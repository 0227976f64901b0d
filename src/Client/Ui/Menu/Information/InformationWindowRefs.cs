using Brakmoor.Client.Content;
using Brakmoor.Client.Ui.Kit;

namespace QV.UI.Menu;

/// <summary>The parts of the information window that a layout fills: the showcase at its left, with the ribbon, and the title.</summary>
public sealed class InformationWindowRefs : Plate
{
    private const float RibbonHeight = 64, LineHeight = 8;

    private readonly Element _minSize;
    private readonly LargeImage _scenery;
    private readonly Image _emblem;
    private readonly Ribbon _ribbon;
    private readonly Icon _lineIcon;
    private readonly Label _LineText;
    private readonly ShardProgress _progress;

    public InformationWindowRefs() : base(Hue.FogDeep)
    {
        Cut = 0;
        Flow = Flow.Column;
        Children =
        [
            _minSize = new Element(),
            _scenery = new LargeImage { Inset = new Edges(0, 0, 0, RibbonHeight) },
            PictureArea = new Element { IsFree = true, Inset = 0, Children = [_emblem = new Image { Inset = Space.Part }] },
            CountWidget = new Tag(Hue.Bone) { IsFree = true, Left = 24, Top = 24 },
            _ribbon = new Ribbon
            {
                IsFree = true, Left = 0, Right = 0, Bottom = 0, Flow = Flow.CentredRow, Gap = 12, Padding = (24, 0),
                Children = [_lineIcon = new Icon(), _LineText = new Label(), _progress = new ShardProgress { Grow = 1, Track = Hue.Iron }],
            },
        ];
    }

    public Text Title { get; } = new Title { Lines = 2 };

    /// <summary>The word that follows the title for shards.</summary>
    public Text PartOfTextObject { get; } = new Heading("Menu/InformationWindow/PartsOf") { Colour = Hue.Fog };

    public Tag CountWidget { get; }

    /// <summary>Holds the pictures of the contents.</summary>
    public Element PictureArea { get; }

    /// <summary>Shows a plain background with a disc, or with another emblem, behind the picture.</summary>
    public void SetBackground(Colour ground, Sprite? emblem = null, Colour? emblemColour = null)
    {
        Colour = ground;
        _scenery.IsActive = false;
        _emblem.IsActive = true;
        _emblem.Sprite = emblem ?? ItemGrounds.Whole;
        _emblem.Colour = emblemColour ?? Colour.White;
    }

    /// <param name="ground">Shown until the scenery has been painted.</param>
    public void SetScenery(Colour ground, Sprite scenery)
    {
        Colour = ground;
        _emblem.IsActive = false;
        _scenery.Sprite = scenery;
        _scenery.IsActive = true;
    }

    /// <param name="text">Already localized. Without one, the ribbon is a thin line.</param>
    public void SetLine(Colour colour, string text = "", string icon = "")
    {
        SetRibbon(colour, text == "" ? LineHeight : RibbonHeight);
        _progress.IsActive = false;
        _LineText.IsActive = text != "";
        _LineText.Value = text;
        _lineIcon.IsActive = icon != "";
        _lineIcon.Image = icon;
        _LineText.Colour = _lineIcon.Colour = Hue.On(colour);
    }

    public void SetProgress(int count, int required, int rarity)
    {
        SetRibbon(Hue.Peat, RibbonHeight);
        _LineText.IsActive = _lineIcon.IsActive = false;
        _progress.IsActive = true;
        _progress.Show(count, required, rarity);
    }

    internal void SetMinSize(float side) => _minSize.Width = _minSize.Height = side;

    private void SetRibbon(Colour colour, float height)
    {
        _ribbon.Colour = colour;
        _ribbon.Height = height;
        PictureArea.Bottom = height;
    }

    /// <summary>A strip whose lower left corner follows the window's round one.</summary>
    private sealed class Ribbon : Graphic
    {
        private const float Round = 8;

        public Colour Colour { get; set => Restyle(ref field, value); }

        protected override void Draw(Pen pen)
        {
            pen.Plate(pen.Area with { Height = pen.Area.Height + 2 * Round }, Colour, cut: 0, Round, part: pen.Area);
            pen.Fill(pen.Area.RightStrip(Round), Colour);
        }
    }
}
