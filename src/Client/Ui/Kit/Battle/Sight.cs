namespace Brakmoor.Client.Ui.Kit;

/// <summary>The crosshair: a dot, and four ticks that show the spread.</summary>
public sealed class Sight : Graphic
{
    public static readonly Colour AimedColor = Hue.Gorse, UnaimedColor = Hue.Bone;

    private const float TickLength = 16, TickWidth = 5;

    /// <summary>Whether the shot will hit, which its colour tells.</summary>
    public bool WillHit { get; set => Restyle(ref field, value); }

    /// <summary>The distance from the centre to the ticks.</summary>
    public float Spread { get; set => Restyle(ref field, value); } = 34;

    protected override void Draw(Pen pen)
    {
        var colour = WillHit ? AimedColor : UnaimedColor;
        pen.Ticks(pen.Area.Centre, Spread, TickLength, TickWidth, colour);
        pen.Disc(pen.Area.Centre, 6, Hue.Halo);
        pen.Disc(pen.Area.Centre, 4, colour);
    }
}
