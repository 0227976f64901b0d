namespace Brakmoor.Client.Ui.Kit;

/// <summary>A frame around its parent, which marks it as chosen or current.</summary>
public sealed class PlateFrame : Graphic, ITinted
{
    private readonly float _cut;

    public PlateFrame(Colour colour, float cut = 16)
    {
        _cut = cut;
        Colour = colour;
        IsFree = true;
        Inset = 0;
    }

    public Colour Colour { get; set => Restyle(ref field, value); }

    protected override void Draw(Pen pen) => pen.Frame(pen.Area, Colour, 4, _cut, gap: 2);
}
