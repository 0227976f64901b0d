namespace Brakmoor.Client.Ui.Kit;

/// <summary>The crosshair: its ticks show the spread, the left arc the ammunition, the right arc the reload.</summary>
public sealed class Sight : Graphic
{
    private const float TickLength = 20, TickWidth = 6, Radius = 84;

    /// <summary>Degrees: the length of an arc, and the room between two rounds.</summary>
    private const float Sweep = 96, Between = 3.4f;

    /// <summary>A larger magazine is one arc without divisions.</summary>
    private const int MostDivisions = 12;

    public Sight()
    {
        Width = Radius * 2;
        Height = Radius * 2;
    }

    /// <summary>Gorse when the shot will hit.</summary>
    public bool WillHit { get; set => Restyle(ref field, value); }

    /// <summary>From the middle to the ticks.</summary>
    public float Spread { get; set => Restyle(ref field, value); } = 34;

    /// <summary>A magazine of 0 hides the left arc.</summary>
    public (int Rounds, int Magazine) Ammunition { get; set => Restyle(ref field, value); }

    /// <summary>0 to 1; none hides the right arc.</summary>
    public float? Reload { get; set => Restyle(ref field, value); }

    protected override void Draw(Pen pen)
    {
        var (centre, colour) = (pen.Area.Centre, WillHit ? Hue.Gorse : Hue.Bone);
        for (int side = -1; side <= 1; side += 2)
        {
            Tick(pen, Rect.Around(centre + new Vector2(side * Spread, 0), TickLength, TickWidth), colour);
            Tick(pen, Rect.Around(centre + new Vector2(0, side * Spread), TickWidth, TickLength), colour);
        }
        pen.Disc(centre, 5, colour);

        if (Ammunition.Magazine > 0)
            DrawAmmunition(pen, 270 - Sweep / 2);
        if (Reload is not { } reload)
            return;

        Ground(pen, 90 - Sweep / 2);
        Arc(pen, 90 + Sweep / 2 - Sweep * MathX.Clamp01(reload), 90 + Sweep / 2, Hue.Gorse);
    }

    private void DrawAmmunition(Pen pen, float start)
    {
        var (rounds, magazine) = Ammunition;
        Ground(pen, start);
        if (magazine > MostDivisions)
        {
            Arc(pen, start, start + Sweep * MathX.Clamp01((float)rounds / magazine), Hue.Bone);
            return;
        }

        float step = (Sweep + Between) / magazine;
        for (int i = 0; i < magazine; i++)
            Arc(pen, start + i * step, start + (i + 1) * step - Between, i < rounds ? Hue.Bone : Hue.Bone.Fade(.25f));
    }

    private static void Tick(Pen pen, Rect tick, Colour colour)
    {
        pen.Plate(tick.Inset(-2), Hue.Ink.Fade(.5f), 0, 4);
        pen.Plate(tick, colour, 0, 2);
    }

    private static void Ground(Pen pen, float start) =>
        pen.Arc(pen.Area.Centre, Radius, 14, start - 2, start + Sweep + 2, Hue.Ink.Fade(.55f));

    private static void Arc(Pen pen, float from, float to, Colour colour) => pen.Arc(pen.Area.Centre, Radius, 8, from, to, colour);
}
