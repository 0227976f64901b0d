/*
 * Shows an item as a picture with optional marks over a background coloured by rarity. The
 * constructor builds the parts once; the setters fill them and switch them on or off. Rarity and
 * IsLocked also go through Tint, which recolours the child parts and redraws, while Draw paints
 * the ground first and then a frame. Subclasses can replace the ground through DrawGround.
 */
namespace Brakmoor.Client.Ui.Kit;

/// <summary>An item on the background of its rarity, used in the garage, chests and rewards. Unset parts are hidden.</summary>
public class Card : Pressable
{
    private const float Foot = 48, Line = 8;

    private readonly Image _picture;
    private readonly Icon _kind, _lock;
    private readonly Stars _stars;
    private readonly Label _level;
    private readonly Tag _condition;
    private readonly Plate _used;
    private Badge? _badge;

    /// <param name="hasFoot">False leaves the name out and puts the level at the top, for low cards.</param>
    public Card(bool hasFoot = true)
    {
        FootHeight = hasFoot ? Foot : 0;
        // With a foot, the stars sit 48 + 8 = 56 above the bottom and the caption gets the 48 - 8
        // = 40 between the coloured line and the top of the foot. Without one, the stars drop to 8
        // + 8 = 16.
        Children =
        [
            _picture = new Image { Inset = hasFoot ? new Edges(8, 16, 8, Foot + 12) : new Edges(8, 40, 8, 12), IsActive = false },
            _kind = new Icon(size: 28) { Left = 14, Top = 14 },
            _stars = new Stars { Left = 14, Bottom = (hasFoot ? Foot : Line) + 8, IsActive = false },
            Caption = new Note { Left = 16, Right = 56, Bottom = Line, Height = Foot - Line, IsActive = hasFoot },
            _level = hasFoot ? new Label { Right = 16, Bottom = Line, Height = Foot - Line } : new Label { Right = 16, Top = 8 },
            _used = new Plate(Hue.Bone)
            {
                Right = 12, Top = 12, Width = 32, Height = 32, Cut = 8, Round = 6, IsActive = false,
                Children = [new Icon("check", 20) { Colour = Hue.Ink }],
            },
            _lock = new Icon("lock", 48) { Top = 52, IsActive = false },
            _condition = new Tag(Hue.Ink.Fade(.8f)) { Top = 108, IsActive = false },
        ];
        // Rarity's initial 1 does not run its setter, so the first colours are applied here, after
        // the parts that Tint touches exist.
        Tint();
    }

    /// <summary>The name of the item.</summary>
    public Text Caption { get; }

    /// <summary>The unlock condition, shown while the item is locked.</summary>
    public Text Condition => _condition.Text;

    public Sprite? Picture { set { _picture.Sprite = value; _picture.IsActive = value != null; } }

    /// <summary>The icon of its kind.</summary>
    public string Kind { set => _kind.Image = value; }

    public int Rarity { get; set { field = value; Tint(); } } = 1;
    /// <summary>
    /// Null hides the label; 0 is a level like any other and stays visible.
    /// </summary>
    public int? Level { set { _level.Number = value ?? 0; _level.IsActive = value != null; } }
    public int Stars { set { _stars.Count = value; _stars.IsActive = value > 0; } }
    public bool IsUsed { set => _used.IsActive = value; }
    /// <summary>
    /// The assignment stores the new value before Tint runs, which reads IsLocked.
    /// </summary>
    public bool IsLocked { get; set { _lock.IsActive = _condition.IsActive = field = value; Tint(); } }
    public bool IsChosen { get; set => Restyle(ref field, value); }

    /// <inheritdoc cref="Badge.Show"/>
    public string? News { set => Badge.Show(ref _badge, this, value); }

    /// <summary>The height of the dark strip behind the caption.</summary>
    protected float FootHeight { get; init; }

    protected override void Draw(Pen pen)
    {
        DrawGround(pen);
        // The selection frame replaces the one for focus and hover, so a chosen card looks the
        // same in each of these states.
        if (IsChosen)
            pen.SelectionFrame(pen.Area);
        else if (HasFocus || State is ControlState.Highlighted or ControlState.Pressed)
            pen.Frame(pen.Area, Hue.Bone);
    }

    protected virtual void DrawGround(Pen pen)
    {
        var (main, deep) = IsLocked ? (Hue.Steel, Hue.Slate) : Hue.Rarity(Rarity);
        pen.ShadedPlate(pen.Area, deep, Colour.Mix(deep, Hue.Slate, .35f));
        if (FootHeight > 0)
            pen.Plate(pen.Area, Hue.Ink.Fade(.62f), part: pen.Area.BottomStrip(FootHeight));
        // Drawn last, since the foot covers the same bottom strip and would darken the line.
        pen.Plate(pen.Area, main, part: pen.Area.BottomStrip(Line));
    }

    private void Tint()
    {
        _picture.Colour = Colour.White.Fade(IsLocked ? .35f : 1);
        _kind.Colour = IsLocked ? Hue.Fog : Hue.Rarity(Rarity).Main;
        Caption.Colour = IsLocked ? Hue.Fog : Hue.Bone;
        Redraw();
    }
}
