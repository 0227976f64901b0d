namespace Brakmoor.Playground.Ui;

/// <summary>One thing to look at on a sheet, under its name.</summary>
internal sealed class Exhibit : Plate
{
    public Exhibit(string name, Element shown) : base(Hue.Slate)
    {
        Height = 312;
        Children =
        [
            new Note { Left = 24, Top = 16, Value = name, Colour = Hue.Fog },
            new Element { Inset = new Edges(24, 60, 24, 24), Children = [shown] },
        ];
    }
}
