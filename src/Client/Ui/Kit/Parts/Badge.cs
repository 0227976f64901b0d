namespace Brakmoor.Client.Ui.Kit;

/// <summary>A notification badge on the upper right corner of its parent: a number or a dot.</summary>
public sealed class Badge : Graphic, IContent
{
    public const float Side = 32, Overhang = 10;

    private readonly Note _text;

    public Badge(string text = "")
    {
        IsFree = true;
        Right = -Overhang;
        Top = -Overhang;
        Children = [_text = new Note { Colour = Hue.Ink }];
        Value = text;
    }

    /// <summary>Empty for a dot.</summary>
    public string Value { get; set { Reshape(ref field, value); _text.Value = value; } } = "";

    /// <summary>The badge on the corner: a number, empty for a dot, or null for no badge.</summary>
    internal static void Show(ref Badge? badge, Element owner, string? news)
    {
        if (news != null)
            (badge ??= owner.SceneObject.AddChild(new Badge())).Value = news;
        badge?.IsActive = news != null;
    }

    float IContent.Measure(int axis, float width) => axis == 0 ? Math.Max(Side, _text.PreferredWidth + 18) : Side;

    protected override void Draw(Pen pen)
    {
        pen.Frame(pen.Area, Hue.Peat, 4, 8, -1, 6);
        pen.Plate(pen.Area, Hue.Rust, 8, 6);
        if (Value == "")
            pen.Disc(pen.Area.Centre, 5, Hue.Ink);
    }
}
