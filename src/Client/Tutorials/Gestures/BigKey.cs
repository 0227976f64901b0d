using Brakmoor.Client.Ui.Kit;

namespace Brakmoor.Client.Tutorials;

/// <summary>A key of the keyboard, large enough to be the subject of a picture.</summary>
public sealed class BigKey : Graphic
{
    private const float Travel = 6;

    private readonly bool _isLit;

    /// <param name="key">By its position; it shows its label.</param>
    public BigKey(Key key, bool isLit = false)
    {
        _isLit = isLit;
        Width = 80;
        Height = 88;
        Children = [new Heading { Value = Markup.LabelOf(key), Colour = Hue.Ink, Top = 0, Height = 76 }];
    }

    /// <summary>From 0, released, to 1, held down.</summary>
    public float Press
    {
        get;
        set
        {
            if (Restyle(ref field, value))
                Box.Scroll = new Vector2(0, -Travel * value);
        }
    }

    protected override void Draw(Pen pen)
    {
        var key = pen.Area.BottomStrip(pen.Area.Height - Travel * Press);
        pen.Plate(key.Inset(-4), Hue.Halo, 0, 14);
        pen.Plate(key, _isLit ? Hue.GorseDeep : Hue.Fog, 0, 10);
        pen.Plate(key.TopStrip(76), _isLit ? Hue.Gorse : Hue.Bone, 0, 10);
    }
}
