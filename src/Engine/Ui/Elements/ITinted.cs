namespace Brakmoor.Engine.Ui;

/// <summary>A graphic that is drawn in one colour, or multiplied by it.</summary>
public interface ITinted
{
    Colour Colour { get; set; }
}
