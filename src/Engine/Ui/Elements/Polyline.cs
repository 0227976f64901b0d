namespace Brakmoor.Engine.Ui;

/// <summary>A line through points, drawn from its start up to <see cref="FillAmount"/>.</summary>
public class Polyline : Graphic, ITinted
{
    /// <summary>Reference units from the lower left corner of the element.</summary>
    public Vector2[] Points { get; set => Restyle(ref field, value); } = [];

    public float Thickness { get; set => Restyle(ref field, value); } = 4;
    public Colour Colour { get; set => Restyle(ref field, value); } = Colour.White;

    /// <summary>How much of its length is shown, 0 to 1.</summary>
    public float FillAmount { get; set => Restyle(ref field, MathX.Clamp01(value)); } = 1;

    protected override void Draw(Pen pen)
    {
        float length = 0;
        for (int i = 1; i < Points.Length; i++)
            length += Vector2.Distance(Points[i - 1], Points[i]);
        pen.Stroke(Points, Thickness, Colour, length * FillAmount);
    }
}
