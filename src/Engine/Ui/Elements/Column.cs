namespace Brakmoor.Engine.Ui;

/// <summary>Children one below the other.</summary>
public class Column : Element
{
    public Column() => Flow = Flow.Column;
}
