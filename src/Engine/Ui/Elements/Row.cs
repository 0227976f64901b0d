namespace Brakmoor.Engine.Ui;

/// <summary>Children side by side.</summary>
public class Row : Element
{
    public Row() => Flow = Flow.Row;
}
