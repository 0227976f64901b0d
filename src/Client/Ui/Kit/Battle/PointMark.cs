namespace Brakmoor.Client.Ui.Kit;

/// <summary>A control point: it fills from below while a team takes it, and turns solid when it is held.</summary>
public sealed class PointMark : Graphic
{
    private readonly Heading _letter;

    public PointMark()
    {
        Width = 64;
        Height = 64;
        Children = [_letter = new Heading()];
    }

    public string Letter { set => _letter.Value = value; }

    /// <summary>The colour of the team that is capturing or holding it.</summary>
    public Colour Team { get; set => Restyle(ref field, value); } = Hue.Neutral;

    /// <summary>0 to 1.</summary>
    public float Taken
    {
        get;
        set
        {
            Restyle(ref field, MathX.Clamp01(value));
            _letter.Colour = field < 1 ? Hue.Bone : Hue.Ink;
        }
    }

    protected override void Draw(Pen pen)
    {
        if (Taken == 1)
        {
            pen.Plate(pen.Area, Team);
            return;
        }

        pen.Plate(pen.Area, Hue.Ink.Fade(.8f));
        pen.Plate(pen.Area, Colour.Mix(Team, Hue.Ink, .55f), part: pen.Area.BottomStrip(pen.Area.Height * Taken));
        pen.Frame(pen.Area, Team, gap: -4);
    }
}
