namespace Brakmoor.Client.Ui.Kit;

/// <summary>A key of the keyboard; held down it turns Gorse.</summary>
public sealed class KeyHint : Graphic, IContent
{
    private const float Lip = 4;

    private readonly Note _text;
    private readonly float _size;

    /// <param name="key">By its position; the hint shows its label.</param>
    public KeyHint(Key key = Key.None, float size = 36)
    {
        _size = size;
        Height = size + Lip;
        Children = [_text = new Note { Value = Markup.LabelOf(key), Top = 0, Bottom = Lip, Colour = Hue.Ink }];
    }

    /// <summary>The localisation key of the label, for a key whose name depends on the language.</summary>
    public string TextKey
    {
        set
        {
            _text.SetLocalized(value);
            Box.Invalidate();
        }
    }

    public bool IsHeld { get; set => Restyle(ref field, value); }

    float IContent.Measure(int axis, float width) => Math.Max(_size, _text.PreferredWidth + 18);

    protected override void Draw(Pen pen)
    {
        pen.Plate(pen.Area.BottomStrip(_size), Hue.Ink.Fade(.8f), 0, 6);
        pen.Plate(pen.Area.TopStrip(_size), IsHeld ? Hue.Gorse : Hue.Bone, 0, 6);
    }
}
