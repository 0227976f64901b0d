namespace Brakmoor.Engine.Ui;

/// <summary>Children in rows of equally wide cells.</summary>
public class Grid : Element
{
    public Grid(int columns) => Flow = Flow.Grid(columns);
}
