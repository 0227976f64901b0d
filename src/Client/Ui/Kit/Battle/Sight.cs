namespace Brakmoor.Client.Ui.Kit;

/// <summary>The crosshair: a dot, and four ticks that show the spread.</summary>
public sealed class Sight : Graphic
{
    private const float TickLength = 16, TickWidth = 5;

    /// <summary>Gorse when the shot will hit.</summary>
    public bool WillHit { get; set => Restyle(ref field, value); }

    /// <summary>The distance from the centre to the ticks.</summary>
    public float Spread { get; set => Restyle(ref field, value); } = 34;

    protected override void Draw(Pen pen)
    {
        var colour = WillHit ? Hue.Gorse : Hue.Bone;
        pen.Ticks(pen.Area.Centre, Spread, TickLength, TickWidth, colour);
        pen.Disc(pen.Area.Centre, 6, Hue.Halo);
        pen.Disc(pen.Area.Centre, 4, colour);
    }
}
